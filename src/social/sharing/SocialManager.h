#pragma once

#include <deque>
#include <optional>
#include <string>

#include "core/Keeper.h"
#include "core/Table.h"
#include "core/network/QueueKeeper.h"
#include "social/sharing/SocialShareStrategy.h"

namespace game {

// A piece of news that the player can post on a social network, for a reward.
struct SocialItem {
    int sid = 0;
    std::string name, shareContent;
};

// Keeps the shares that wait to be posted, and lets the strategy post them one after the other.
class SocialManager : public Keeper<SocialManager, QueueKeeper<>> {
  public:
    SocialManager();

    void setStrategy(Ref<GeneralShareStrategy> strategy) { mStrategy = std::move(strategy); }

    static bool isOpen();
    bool isSidValid(int sid) const { return mItems.find(sid); }
    // Null for a screenshot, and for a sid that the table lacks.
    const SocialItem* getCurrentSocialItem() const;

    void onShareCommand(int sid);
    void onShareScreenshot();

    // The sid of the share that the award for the last level-up offers.
    int levelUpShareSid = 0;

  private:
    bool isReady() const override;
    void readOffer(PackageUnit& in);
    void onShareResult(Object* state);
    void onResultHandler();
    void invokeStrategy();

    Table<SocialItem> mItems;
    std::deque<int> mWaiting;  // sids; the first is being shared, or was put off by the player
    Ref<GeneralShareStrategy> mStrategy = make<SocialShareStrategy>();
    std::optional<ShareState> mReport;
};

}  // namespace game
