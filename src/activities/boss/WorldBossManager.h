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

// A way back into the fight for a fallen player.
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
    std::optional<std::string> lastHitter;  // none when the boss was not beaten
};

// The fight of many players against one boss: which bosses are open, how long a fallen player has to wait, and the
// ranking. Its replies open windows, so they wait while popups are not allowed.
class WorldBossManager : public Keeper<WorldBossManager, QueueKeeper<>> {
  public:
    // Posted when the server has let the player into the fight.
    static constexpr const char* kEntered = "game_hall_join_world_boss_fight";

    WorldBossManager();

    const std::vector<WorldBossConfig>& getConfigInfos() const { return mBosses; }
    const std::vector<WorldBossRealiveStyleConfig>& getRealiveConfigs() const { return mStyles; }
    // The last row of this sid; null when there is none.
    WorldBossConfig* getBossConfigBySid(int sid);
    // The sid of the style that costs nothing; -1 when there is none.
    int getPaymentSidForFreeCharge() const;
    // How long a fallen player still has to wait; empty when he need not.
    std::string getRealiveCountDownStr() const;

    void requestNeedShowWorldBoss();
    // False when nothing was sent: an earlier entry is pending, or the player's level is too low for the boss.
    bool enterFight(int bossSid, int styleSid);
    bool isEntering() const { return mEntry->isAwaited(); }
    // Shows the list of bosses or, while a fallen player has to wait, the ways back into the fight.
    void showEntranceView();

    // Tells the hall whether to show the world boss's icon.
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
    // Still pending on the way into the fight: a second entry would change the map of that fight, or begin another one
    // after it. It ends with the open bosses (9901), for which the hall asks next, or after the longest wait.
    const Ref<PendingRequest> mEntry = make<PendingRequest>(9901);
    Weak<WorldBossRealiveView> mReviveView;
    Weak<WorldBossRankingView> mRankingView;
};

}  // namespace game
