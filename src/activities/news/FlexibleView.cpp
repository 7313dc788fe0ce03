/*
 * Shows the running events as a list of cards and, beside it, the name, description and quests of
 * the chosen one. The texts come from a table, found by each event's activityKey; the events and
 * first quests come from FlexibleManage. A tap on a card updates the texts at once and asks for
 * fresh quests, which come back through onQuests into reFreshQuestView. mChosen indexes
 * mActivities and ties the two sides together.
 */
#include "activities/news/FlexibleView.h"

#include "activities/tasks/TaskManage.h"
#include "activities/tasks/TaskView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/TableView.h"
#include "engine/scene/NineSlice.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

const Column<FlexibleData> kFlexibleColumns[] = {{"ActivityID", &FlexibleData::id},
                                                 {"Activityname", &FlexibleData::name, text},
                                                 {"Activityaward", &FlexibleData::award, text},
                                                 {"Activitydes", &FlexibleData::description, text},
                                                 {"Icon", &FlexibleData::icon}};

TextStyle flexibleText(float size, float width) {
    return {.size = size, .color = {240, 240, 240}, .box = {width, 0}, .align = Align::left};
}

}  // namespace

// mActivities is a copy taken at opening, so a new list in FlexibleManage cannot shift the rows or
// make mChosen point to another event while the window is open.
FlexibleView::FlexibleView()
    : FramedPopup({.size = {857, 496},
                   .picture = "FlexibleViewBg.png",
                   .closeButton = {},
                   .folders = {"UI/Announce", "UI/Common", "UI/Vip", "UI/NewPlayerLead"}}),
      mData(loadTable("Activitydes.bin", kFlexibleColumns)),
      mActivities(FlexibleManage::shared().activities()) {
    const ResPath pictures = images();
    addButton("btn_chat_close_nor.png", {.at = {852, 491}, .anchor = {1, 1}}, slot<&FlexibleView::dismiss>(this));
    content().add(make<Sprite>("FlexibleList.png"), {.at = {163, 228}});
    content().add(make<Sprite>("FlexibleInfo.png"), {.at = {572, 228}});
    mCards =
        &content().add(make<TableView>(Size{266, 404}, 150, slot<&FlexibleView::fillCard>(this)), {.at = {30, 26}});
    mCards->onRow(slot<&FlexibleView::handleSingleTap>(this));
    mCards->reload(mActivities.size());
    mName = &content().add(make<Label>("", TextStyle{.size = 26}), {.at = {572, 402}});
    mDescription = &content().add(make<ScrollTextView>("", Size{487, 170}, flexibleText(17, 487)), {.at = {328, 200}});
    mQuestRows =
        &content().add(make<TableView>(Size{480, 120}, 50, slot<&FlexibleView::fillQuest>(this)), {.at = {332, 30}});
    // Set only after the quest table exists, because reFreshQuestView fills it. The callback is a
    // single one, so this replaces the one set before.
    FlexibleManage::shared().onQuests = slot<&FlexibleView::reFreshQuestView>(this);
    // mChosen starts at 0, which is no valid index in an empty list, so nothing may be described
    // then.
    if (mActivities.empty()) return;
    describeChosen();
    reFreshQuestView(mActivities.front().quests);
}

void FlexibleView::fillCard(TableCell& cell) {
    const ResPath icons("UI/Icon");
    constexpr Point kMiddle{133, 75}, kIcon{66, 75};
    const FlexibleViewListInfo& activity = mActivities[cell.row()];
    const FlexibleData& data = mData[activity.activityKey];
    // Added before the background and larger than it, 265 by 155 against 230 by 115, so that it
    // shows as a border of 17.5 at the sides and 20 above and below.
    if (cell.row() == mChosen) cell.add(make<NineSlice>("FlexibleItemChoose.png", Size{265, 155}), {.at = kMiddle});
    cell.add(make<NineSlice>("FlexibleItembg.png", Size{230, 115}), {.at = kMiddle});
    cell.add(make<Sprite>("FlexibleItemFrame.png"), {.at = kIcon});
    if (!data.icon.empty()) cell.add(make<Sprite>(data.icon), {.at = kIcon}).scaleTo({68, 0});
    // The name stands on y = 78 and the award hangs from y = 72. They grow away from each other,
    // so texts of several lines keep the gap of 6.
    cell.add(make<Label>(data.name, flexibleText(17, 132)), {.at = {112, 78}, .anchor = {0, 0}});
    cell.add(make<Label>(fill(data.award, {{"/d", ""}}), flexibleText(12, 132)), {.at = {112, 72}, .anchor = {0, 1}});
    if (activity.isNew) cell.add(make<Sprite>("FlexibleItemNew.png"), {.at = {44, 126}});
}

void FlexibleView::handleSingleTap(TableCell& cell) {
    // A second tap on the chosen card does nothing, which also saves a request.
    if (cell.row() == mChosen) return;
    mChosen = cell.row();
    // Must come before the reload below, which draws the cards anew and so removes the badge and
    // moves the border.
    mActivities[mChosen].isNew = false;
    describeChosen();
    mCards->reload();
    // Until the answer comes, the right side still lists the quests of the event chosen before.
    FlexibleManage::shared().sendGetQuests(mActivities[mChosen].activityId);
}

void FlexibleView::describeChosen() {
    const FlexibleData& data = mData[mActivities[mChosen].activityKey];
    mName->setText(data.name);
    mDescription->setContent(data.description);
}

void FlexibleView::reFreshQuestView(const std::vector<FlexibleQuest>& quests) {
    mQuests = quests;
    // Drops quests that TaskManage does not know. fillQuest uses the found task without a null
    // check, so it relies on this filter.
    std::erase_if(mQuests, [](const FlexibleQuest& quest) { return !TaskManage::shared().getQuestById(quest.sid); });
    mQuestRows->reload(mQuests.size());
    mQuestRows->setOffset(mQuestRows->start());
}

void FlexibleView::fillQuest(TableCell& cell) {
    // Indexed by the quest's state, so the order must stay: done, in progress, not begun. A state
    // outside 0 to 2 gets a row without a picture.
    constexpr const char* kStates[] = {"FlexibleWancheng.png", "FlexibleActing.png", "FlexibleNotdone.png"};
    const auto [sid, state] = mQuests[cell.row()];
    cell.add(make<Label>(TaskManage::shared().getQuestById(sid)->name, flexibleText(17, 240)),
             {.at = {6, 25}, .anchor = {0, 0.5f}});
    if (state >= 0 && state < std::ssize(kStates)) cell.add(make<Sprite>(kStates[state]), {.at = {310, 25}});
    cell.add(make<Menu>())
        .addItem({"FlexibleshowBtn_nor.png", {}, "FlexibleshowBtn_dis.png"}, {.at = {428, 25}},
                 slot(this, [this, shown = state] { gotoTaskBtn(shown); }));
}

// Done and not begun end with a message and leave the window open. Any other state, such as 1 for
// in progress, closes it and opens the tasks.
void FlexibleView::gotoTaskBtn(int state) {
    if (state == FlexibleQuest::kDone) return PopHintBaseView::showMessage(text("TXT_TREA_3_NEWACTIVITY"));
    if (state == FlexibleQuest::kNotBegun) return PopHintBaseView::showMessage(text("TXT_TREA_2_NEWACTIVITY"));
    dismiss();
    TaskView::open();
}

}  // namespace game
