/*
 * Fills the shared hall layout for the tower: the ranking on the right, and the own record in two
 * floor bars and a rank label. Pages of the ranking are gathered in mRanks, numbered by their
 * position, and the list builds its rows from there. updateTowerInfomation sets the whole record,
 * and a reset redraws the current floor alone. A touched row opens its player's details and
 * carries a mark until the list scrolls or another row is touched.
 */
#include "hall/stages/TowerHall.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "social/ShownName.h"
#include "social/profile/RoleOtherInfoView.h"
#include "ui/lists/ListView.h"
#include "ui/text/SpriteText.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

constexpr int kLastMedalPlace = 3;
constexpr Point kRankCorner{12, 3};

Ref<FontLabel> towerCaption(const char* key) {
    return make<FontLabel>(text(key), "ui_bmfont_24_nor.fnt");
}

// Both floor bars count up to nine and stay without a text until showFloor gives them one.
Ref<ProgressView> floorBar() {
    constexpr int kFull = 9;
    const auto bar = make<ProgressView>("bar_cur_tow_progress_bg.png", "bar_cur_tow_progress_val.png",
                                        TextStyle{.color = {193, 160, 158}});
    bar->setMaxValue(kFull);
    bar->setDisplayText("");
    return bar;
}

void showFloor(ProgressView& bar, int floor, int filled) {
    bar.setDisplayText(fill(text("TXT_MENU_FLOOR_NUM"), {{"/d", floor}}));
    bar.setCurValue(filled);
}

// A place of 0 or less means no rank and gets a text instead of a number. The check also keeps the
// index into kMedalPlaces from going negative: 1 gives 1st, 4 gives 4th.
std::string towerPlaceText(int place) {
    constexpr const char* kMedalPlaces[] = {"1st", "2nd", "3rd"};
    if (place <= 0) return text("TXT_PVE_TOWER_RANK");
    return place <= kLastMedalPlace ? kMedalPlaces[place - 1] : fmt::format("{}th", place);
}

Ref<Node> towerRankItem(const TowerRank& rank) {
    // Odd and even places alternate between two backgrounds.
    const auto row = make<Sprite>(rank.place % 2 ? "bg_item_tower_rank_1.png" : "bg_item_tower_rank_2.png");
    const auto put = [&](Ref<Node> part, float x) {
        row->add(part, {.at = {x, row->size().height / 2}, .anchor = {0.5f, 0.5f}});
    };
    // There is no lower bound here: places start at 1, as takePage hands them out.
    const bool hasMedal = rank.place <= kLastMedalPlace;
    if (hasMedal) {
        put(make<Sprite>(fmt::format("rank_no{}.png", rank.place)), 48);
    } else {
        put(make<SpriteText>("normalFont", towerPlaceText(rank.place)), 48);
    }
    put(make<Label>(shownName(rank.name), TextStyle{.color = hasMedal ? Color{255, 209, 136} : kWhite}), 210);
    put(make<Label>(std::to_string(rank.bestFloor)), 405);

    // Whole per cents, rounded down: a progress of 4550 shows as 45%.
    const int percent = rank.progress / 100;
    const auto bar = make<ProgressView>("bar_tow_progress_bg.png", "bar_tow_progress_val.png", TextStyle{});
    bar->setCurValue(percent);
    bar->setDisplayText(fmt::format("{}%", percent));
    put(bar, 590);
    return row;
}

}  // namespace

TowerHall::TowerHall()
    : TaskLobbyRoomHallView(kStage, {.listTitle = "title_pro_rank.png",
                                     .rewardBox = {10, 75, 480, 142},
                                     .listBox = {5, 98, 735, 496},
                                     .list = {4, 10, 735, 440},
                                     .rowHeight = 60}) {
    const ResPath images(kFolders);
    addCurrentFloor();
    addBestResult();
    addButton(HallButton::resetTower, captioned("btn_task_tower_bg.png", "txt_reset_progress.png"), {835, 21});
    addButton(HallButton::enterTower, captioned("btn_task_tower_bg.png", "txt_enter_tower_nor.png"), {1052, 21});
    // Order 3 lifts the title above the panels that the base class has added.
    add(make<Sprite>("title_tow_rank_list.png"), {.at = {542, 568}, .anchor = {0, 0}, .order = 3});
    list().onRow(slot<&TowerHall::showClimber>(this));
    list().onScroll(slot<&TowerHall::removeMark>(this));
}

// ---- the own record

void TowerHall::addCurrentFloor() {
    auto& panel = add(make<Sprite>("cur_progress_bg.png"), {.at = {544, 26}, .anchor = {0, 0}});
    panel.add(towerCaption("TXT_CHAT_DANGQIAN"), {.at = {130, 68}, .anchor = {0.5f, 1}});
    mCurrentFloor = &panel.add(floorBar(), {.at = {panel.size().width / 2, 5}, .anchor = {0.5f, 0}});
}

void TowerHall::addBestResult() {
    add(towerCaption("TXT_CHAT_CHENGJI"), {.at = {30, 56}, .anchor = {0, 0}});
    mBestFloor = &add(floorBar(), {.at = {31, 21}, .anchor = {0, 0}});
    // The caption ends at 360 and the box starts at 365, so a longer translation grows to the
    // left.
    add(towerCaption("TXT_MENU_TOP_RANKING"), {.at = {360, 50}, .anchor = {1, 0.5f}});
    auto& box = add(make<Sprite>("bg_tow_best_rank.png"), {.at = {365, 50}, .anchor = {0, 0.5f}});
    mRank = &box.add(make<Label>(), {.at = Rect({}, box.size()).centre()});
}

void TowerHall::updateTowerInfomation(const TowerRecord& record) {
    // The best floor serves as both number and filling: floor 4 fills four of nine parts.
    showFloor(*mBestFloor, record.bestFloor, record.bestFloor);
    // This progress is counted in parts of the bar, from 0 to 9, unlike that of a TowerRank, which
    // is in hundredths of a per cent.
    showFloor(*mCurrentFloor, record.floor, record.progress);
    mRank->setText(towerPlaceText(record.rank));
}

// Changes the display and nothing else; the best floor and the rank stay as they are.
void TowerHall::resetTowerCurrentProgress() {
    showFloor(*mCurrentFloor, 1, 0);
}

// ---- the ranking

void TowerHall::takePage(int start, std::vector<TowerRank> page) {
    if (start == 0) mRanks.clear();
    for (int place = start; TowerRank & rank : page) {
        // The place follows from the position and overwrites what the page brought: after a
        // `start` of 20 the first one gets 21. So `start` has to match the number of ranks that
        // came before.
        rank.place = ++place;
        mRanks.push_back(std::move(rank));
    }
    showRows(mRanks.size());
}

void TowerHall::fillRow(TableCell& cell) {
    const ResPath images("UI/RankingList");
    // The row shares its corner with the mark in showClimber, so that the two line up.
    cell.add(towerRankItem(mRanks[static_cast<std::size_t>(cell.row())]), {.at = kRankCorner, .anchor = {0, 0}});
}

void TowerHall::showClimber(TableCell& cell) {
    const ResPath images("UI/RankingList");
    // The former mark goes first, so no two rows are marked at once.
    removeMark();
    mMark = &cell.add(make<NineSlice>("rank_cell_selected.png", Size{703, 55}), {.at = kRankCorner, .anchor = {0, 0}});
    make<RoleOtherInfoView>(mRanks[static_cast<std::size_t>(cell.row())].player)->show();
}

void TowerHall::removeMark() {
    // mMark is weak, so a mark that has gone along with its cell is simply skipped.
    if (Node* mark = mMark.get()) mark->remove();
}

}  // namespace game
