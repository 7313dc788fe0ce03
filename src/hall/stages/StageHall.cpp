/*
 * Fills the shared hall layout for one stage: the open rooms on the right, and the difficulty tabs
 * with the entries that are left. A tapped tab is turned into an index into levels(), which sets
 * the chosen level, its rewards and the two facts on the picture. Pages of rooms are merged into
 * mRooms, and the list reads its rows from there by index. So mRooms and the row count must change
 * together, as takePage does.
 */
#include "hall/stages/StageHall.h"

#include <algorithm>

#include "actors/tables/PVEConfigManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "hall/arena/LobbyRoomEntry.h"
#include "hall/stages/SwitchButtonScrollview.h"
#include "ui/buttons/TextRow.h"
#include "ui/lists/ListView.h"

namespace game {

namespace {

constexpr int kPressedRoomTag = 100;

// Parts hang from the middle of their left edge at a fixed x, so a missing lock leaves a gap and
// moves nothing else. The room number alone is centred on its x.
Ref<Node> taskRoomListItem(const ListedRoom& room) {
    constexpr float kMiddle = 29, kNameWidth = 205;
    const auto row = make<Sprite>(room.isFighting ? "bg_taskroom_item_dis.png" : "bg_taskroom_item_nor.png");
    const auto put = [&](Ref<Node> part, float x) { row->add(part, {.at = {x, kMiddle}, .anchor = {0, 0.5f}}); };
    const PVEConfig* level = PVEConfigManage::shared().getPveConfig(room.map);
    row->add(room.numberText("fontTaskRoomId"), {.at = {60, kMiddle}, .anchor = {0.5f, 0.5f}});
    put(make<Sprite>(room.stateIcon()), 105);
    if (room.hasPassword) put(make<Sprite>("ic_room_lock.png"), 190);
    put(room.nameText(kWhite, kNameWidth), 230);
    // A room whose map has no config still gets a row, with the icon for difficulty 0.
    put(make<Sprite>(PVEConfigManage::diffcaultIconWithDiff(level ? level->difficulty() : 0)), 440);
    put(room.playersText(), 600);
    return row;
}

void unhighlightRoom(TableCell& cell) {
    if (Node* mark = cell.childWithTag(kPressedRoomTag)) mark->remove();
}

}  // namespace

// addFact needs the picture, which the base constructor has made by the time these members are
// initialised.
StageHall::StageHall(int stage)
    : TaskLobbyRoomHallView(stage, {.listTitle = "title_task_roomlist.png",
                                    .rewardBox = {10, 20, 480, 190},
                                    .listBox = {5, 360, 735, 230},
                                    .list = {4, 0, 735, 200},
                                    .rowHeight = 65}),
      mRecommended(&addFact("TXT_PVE_RECOMMEND_LEVEL", 358)),
      mDifficulty(&addFact("TXT_PVE_SELECT_DIFFICULTY", 330)) {
    const ResPath images(kFolders);
    addButton(HallButton::quickJoin, textButton("btn_task_bg.png", "TXT_MENU_KSUJIA"), {583, 23});
    addButton(HallButton::search, textButton("btn_task_bg.png", "TXT_MENU_SEARCH"), {784, 23});
    addButton(HallButton::create, "btn_task_lobby_create_team.png", {985, 23});
    addDifficulties();
    // Must follow addDifficulties, which fills mLevelsOfTabs. Level 0 is chosen from the start, so
    // this loads no rewards again and just fills in the two facts.
    SwitchButtonIndexChange(0);

    list().onRow(slot(this, [this](TableCell& cell) { askToJoin(roomOf(cell)); }));
    list().onHighlight(slot<&StageHall::highlight>(this));
    list().onUnhighlight(slot(this, unhighlightRoom));
}

// ---- difficulties

Label& StageHall::addFact(const char* caption, float y) {
    const auto& named = picture().add(make<Label>(text(caption) + ":", TextStyle{.color = {255, 212, 113}}),
                                      {.at = {20, y}, .anchor = {0, 0}});
    // The caption starts at 20, so the value begins 4 past its end, but never left of 68: a
    // caption 100 wide puts it at 124, one 30 wide at 68.
    return picture().add(make<Label>(), {.at = {std::max(68.0f, named.size().width + 24), y}, .anchor = {0, 0}});
}

void StageHall::addDifficulties() {
    constexpr float kMiddle = 897, kWidestBar = 694, kNarrowestEntries = 540;
    const auto& stages = PVEConfigManage::shared();
    std::vector<std::string> names;
    for (std::size_t level = 0; level < levels().size(); ++level) {
        const std::string& name = stages.pveDiffcaultTextWithPveSID(levels()[level]->sId);
        // Levels with the same difficulty name share a tab, which stands for the first of them.
        // Names A, A, B give the tabs A and B, and mLevelsOfTabs holds 0 and 2.
        if (std::ranges::count(names, name) > 0) continue;
        names.push_back(name);
        mLevelsOfTabs.push_back(level);
    }
    const auto& bar =
        add(make<SwitchButtonScrollview>(names, kWidestBar, stage(), slot<&StageHall::SwitchButtonIndexChange>(this)),
            {.at = {kMiddle, 280}, .anchor = {0.5f, 0}});
    stages.checkPveLaveWithPveIndex(stage());
    mEntries = &add(make<PVEMapLaveView>(stage(), Size{std::max(bar.size().width, kNarrowestEntries), 120}),
                    {.at = {kMiddle, 150}, .anchor = {0.5f, 0}});
}

void StageHall::SwitchButtonIndexChange(int index) {
    if (index >= std::ssize(mLevelsOfTabs)) return;  // a stage without levels
    chooseLevel(mLevelsOfTabs[static_cast<std::size_t>(index)]);
    // Not null here, since the indices in mLevelsOfTabs all come from levels().
    const PVEConfig* level = chosenLevel();
    mRecommended->setText(level->recommend);
    mDifficulty->setText(PVEConfigManage::shared().pveDiffcaultTextWithPveSID(level->sId));
}

// ---- rooms

void StageHall::takePage(int start, std::vector<ListedRoom> page) {
    if (start == 0) mRooms.clear();
    for (ListedRoom& room : page) {
        // Keeps ids unique, within a page too. With 5, 7, 9 listed, a page of 7, 11 gives 5, 9, 7,
        // 11.
        std::erase_if(mRooms, [&](const ListedRoom& listed) { return listed.id == room.id; });
        mRooms.push_back(std::move(room));
    }
    showRows(mRooms.size());
}

// The reference points into mRooms, so it must not be kept beyond the next takePage.
const ListedRoom& StageHall::roomOf(const TableCell& cell) const {
    return mRooms[static_cast<std::size_t>(cell.row())];
}

void StageHall::fillRow(TableCell& cell) {
    const ResPath images("UI/Lobby");
    cell.add(taskRoomListItem(roomOf(cell)), {.at = Rect({}, cell.size()).centre()});
}

void StageHall::highlight(TableCell& cell) {
    // A room that is fighting gets no mark, so unhighlightRoom has to cope with finding none.
    if (roomOf(cell).isFighting) return;
    const ResPath images(kFolders);
    cell.add(make<Sprite>("box_taskroom_item_sel.png"), {.at = Rect({}, cell.size()).centre(), .tag = kPressedRoomTag});
}

}  // namespace game
