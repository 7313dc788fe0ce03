/*
 * Holds the running events and passes their quests on to whoever set onQuests. One packet replaces
 * the whole list and posts a notification; the other answers sendGetQuests and updates a single
 * event.
 */
#include "activities/news/FlexibleManage.h"

#include "core/network/SendablePack.h"

namespace game {

namespace {

std::vector<FlexibleQuest> readFlexibleQuests(PackageUnit& in) {
    // The braces fix the order of the two reads: the sid, then the state.
    return readList(in, in.readInt(), [](PackageUnit& unit) { return FlexibleQuest{unit.readInt(), unit.readInt()}; });
}

FlexibleViewListInfo readFlexibleActivity(PackageUnit& in) {
    FlexibleViewListInfo activity{.activityId = in.readInt(), .activityKey = in.readInt()};
    // A text, a number and the time of its end, which no window shows.
    in.readString();
    in.readInt();
    in.readInt();
    activity.isNew = in.readByte() != 0;
    activity.quests = readFlexibleQuests(in);
    return activity;
}

}  // namespace

FlexibleManage::FlexibleManage() : Keeper("FLEXIBLE_RECV_BUFFER_IDENTIFY", Polling{.interval = 0.05f, .posts = false}) {
    on<&FlexibleManage::readActivities>(7515);
    on<&FlexibleManage::readChosenQuests>(7517);
}

void FlexibleManage::sendGetQuests(int activityId) {
    // The answer is read as quests alone, without an event id, so the id is remembered here for
    // readChosenQuests.
    mAskedActivity = activityId;
    SendablePack(7500, 7516).writeInt(activityId).send();
}

void FlexibleManage::readActivities(PackageUnit& in) {
    mActivities = readList(in, in.readInt(), readFlexibleActivity);
    post("FLEXIBLE_BTN_CHANGE");
}

void FlexibleManage::readChosenQuests(PackageUnit& in) {
    const auto quests = readFlexibleQuests(in);
    for (FlexibleViewListInfo& activity : mActivities) {
        // Before the first request mAskedActivity is empty and equals no id, so no event is
        // changed.
        if (activity.activityId == mAskedActivity) activity.quests = quests;
    }
    onQuests(quests);
}

}  // namespace game
