#pragma once

#include <optional>
#include <vector>

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// A task of an event, and its state.
struct FlexibleQuest {
    static constexpr int kDone = 0, kNotBegun = 2;  // 1: in progress

    int sid = 0, state = 0;
};

// An event of limited time that the server has announced.
struct FlexibleViewListInfo {
    int activityId = 0;
    int activityKey = 0;  // the id of the event's row in the table
    bool isNew = false;
    std::vector<FlexibleQuest> quests;
};

// The events that are on. The server sends them without being asked.
class FlexibleManage : public Keeper<FlexibleManage, QueueKeeper<>> {
  public:
    FlexibleManage();

    const std::vector<FlexibleViewListInfo>& activities() const { return mActivities; }
    bool FlexibleListIsNotNil() const { return !mActivities.empty(); }

    void sendGetQuests(int activityId);
    // Called with the answer. The window sets it when it opens.
    Callback<const std::vector<FlexibleQuest>&> onQuests;

  private:
    void readActivities(PackageUnit& in);
    void readChosenQuests(PackageUnit& in);

    std::vector<FlexibleViewListInfo> mActivities;
    std::optional<int> mAskedActivity;
};

}  // namespace game
