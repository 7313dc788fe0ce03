#pragma once

#include <optional>
#include <vector>

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// A task of an activity, and how it stands.
struct FlexibleQuest {
    static constexpr int kDone = 0, kNotBegun = 2;  // 1: in progress

    int sid = 0, state = 0;
};

// An event of limited time that the server has announced.
struct FlexibleViewListInfo {
    int activityId = 0;
    int activityKey = 0;  // of its row in the table
    bool isNew = false;
    std::vector<FlexibleQuest> quests;
};

// The events that are on. The server tells of them by itself.
class FlexibleManage : public Keeper<FlexibleManage, QueueKeeper<>> {
  public:
    FlexibleManage();

    const std::vector<FlexibleViewListInfo>& activities() const { return mActivities; }
    bool FlexibleListIsNotNil() const { return !mActivities.empty(); }

    void sendGetQuests(int activityId);
    // Gets the answer: the open window.
    Callback<const std::vector<FlexibleQuest>&> onQuests;

  private:
    void readActivities(PackageUnit& in);
    void readChosenQuests(PackageUnit& in);

    std::vector<FlexibleViewListInfo> mActivities;
    std::optional<int> mAskedActivity;
};

}  // namespace game
