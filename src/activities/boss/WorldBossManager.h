#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"
#include "guild/war/RecordPlayer.h"

namespace game {

class WorldBossRankingView;
class WorldBossRealiveView;

struct WorldBossConfig {
    bool canEnterWithPlayerLevel(int level) const { return level >= requiredLevel; }

    int sid = 0, pveId = 0, requiredLevel = 0;
    std::string name, description, tips;
    std::string headImage, image;
    bool isOpen = false;  // as the server has told last
};

// A way back into the fight.
struct WorldBossRealiveStyleConfig {
    int sid = 0;
    std::string cost;  // in diamonds
    std::string buttonImage;
};

// Who has dealt how much damage (`score`) in the last fight.
struct WorldBossRanking {
    int bossSid = -1;
    std::vector<RecordPlayer> ranks;
    std::optional<RecordPlayer> own;
    std::optional<std::string> lastHitter;  // none when the boss has got away
};

// The fight of many players against one boss: which bosses are open, how long a fallen player has to wait, and the
// ranking. Its replies open windows, so they wait while popups are not allowed.
class WorldBossManager : public Keeper<WorldBossManager, QueueKeeper<>> {
  public:
    // The server has let the player into the boss's room.
    static constexpr const char* kEntered = "game_hall_join_world_boss_fight";

    WorldBossManager();

    const std::vector<WorldBossConfig>& getConfigInfos() const { return mBosses; }
    const std::vector<WorldBossRealiveStyleConfig>& getRealiveConfigs() const { return mStyles; }
    // The last row of this sid; null when there is none.
    WorldBossConfig* getBossConfigBySid(int sid);
    // -1 when no style is free.
    int getPaymentSidForFreeCharge() const;
    // Empty when the player need not wait.
    std::string getRealiveCountDownStr() const;

    void requestNeedShowWorldBoss();
    // Whether the request was sent: one at a time. A player whose level is too low is told so.
    bool enterFight(int bossSid, int styleSid);
    bool isEntering() const { return mEntry->isAwaited(); }
    // The list of bosses, or the ways back into the fight while he has to wait.
    void showEntranceView();

    // Shows and hides the hall's icon.
    Callback<bool> onOpen;

  private:
    bool isReady() const override;
    void readOpenBosses(PackageUnit& in);
    void readEntry(PackageUnit& in);
    void readClosing() { onOpen(false); }
    void readRanking(PackageUnit& in);

    bool canShowRealiveView() const;
    void showRealiveView();

    std::vector<WorldBossConfig> mBosses;
    std::vector<WorldBossRealiveStyleConfig> mStyles;
    std::int64_t mReviveDeadline = 0;  // on the engine's clock, in milliseconds
    // Until he is back from the fight that it begins: then the hall asks for the open bosses. The answer to a second
    // request would take the map from that fight, or begin another after it.
    const Ref<PendingRequest> mEntry = make<PendingRequest>(9901);
    Weak<WorldBossRealiveView> mReviveView;
    Weak<WorldBossRankingView> mRankingView;
};

}  // namespace game
