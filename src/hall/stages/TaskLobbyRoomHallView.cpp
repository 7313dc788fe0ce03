/*
 * Builds the frame that the halls share and runs its two moving parts. On the left, the chosen
 * level decides the grid of rewards, and a touch on the story folds or unfolds it. On the right, a
 * pull on the list starts a PendingRequest, blocks the list and leaves the asking to onButton. The
 * derived class stores the page and calls showRows, which frees the list again. A request that
 * ends without an answer frees it with the old rows.
 */
#include "hall/stages/TaskLobbyRoomHallView.h"

#include <fmt/core.h>

#include <utility>

#include "actors/players/PlayerManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "bag/details/PropDetailView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "ui/Layout.h"
#include "ui/lists/ListView.h"
#include "ui/widgets/CCActivityIndicatorEx.h"

namespace game {

namespace {

Node& addHallPanel(Node& parent, int shade, const Rect& box, int order = 0) {
    return addPanel(parent, fmt::format("task_lobbby_bg_ellipse_{}.png", shade), box, order);
}

}  // namespace

// mLevels must be set before the panels, since addLeftPanel already loads the rewards of the first
// level. The derived constructor can then rely on picture() and list().
TaskLobbyRoomHallView::TaskLobbyRoomHallView(int stage, const Layout& layout)
    : mStage(stage),
      mLevels(PVEConfigManage::shared().allFirstPVEConfigWithIndex(stage, ownPlayer().level)),
      mMenu(&add(make<Menu>(), {.order = 3})) {
    const ResPath images(kFolders);
    add(make<Sprite>("grid_bg.png"), {.at = Rect({}, size()).centre()});
    add(make<Sprite>("title_task_list.png"), {.at = {0, size().height}, .anchor = {0, 1}});
    mMenu->addItem("ic_back_big_nor.png", {.at = {size().width - 2, size().height - 2}, .anchor = {1, 1}},
                   slot(this, [this] { onButton(HallButton::back); }));
    addHallPanel(*this, 1, {5, 5, 1270, 650});
    addLeftPanel(layout);
    addRightPanel(layout);
}

void TaskLobbyRoomHallView::addButton(HallButton button, const Looks& looks, Point corner) {
    // onButton is read when the button is tapped, so the owner may set it after the hall has been
    // built.
    mMenu->addItem(looks, {.at = corner, .anchor = {0, 0}}, slot(this, [this, button] { onButton(button); }));
}

// ---- the stage

void TaskLobbyRoomHallView::addLeftPanel(const Layout& layout) {
    auto& panel = addHallPanel(*this, 2, {15, 15, 500, 633});
    mPicture =
        &panel.add(make<Sprite>(fmt::format("task_manifest_{}.jpg", mStage)), {.at = {10, 225}, .anchor = {0, 0}});
    mIntroBox = &mPicture->add(make<ColorLayer>(Color{0, 0, 0}, 100), {.at = {12, 10}});
    mIntro = &mIntroBox->add(make<Label>("", TextStyle{.box = {449, 0}, .align = Align::left}), {.anchor = {0, 1}});
    showIntro(false);

    const float height = layout.rewardBox.height;
    auto& box = addHallPanel(panel, 3, layout.rewardBox);
    box.add(make<Sprite>("txt_task_reward.png"), {.at = {30, height / 2}});
    mRewards = &box.add(make<ScrollView>(Size{420, height}), {.at = {56, 0}});
    loadRewards();
}

// Switches between the short intro and the full description. An empty key stays an empty text and
// isn't looked up.
void TaskLobbyRoomHallView::showIntro(bool isUnfolded) {
    const auto& stages = PVEConfigManage::shared();
    const std::string& key = isUnfolded ? stages.getPveDesc(mStage) : stages.getPveIntro(mStage);
    const float height = isUnfolded ? 280 : 90;
    mIsIntroUnfolded = isUnfolded;
    mIntroBox->setSize({455, height});
    mIntro->setText(key.empty() ? key : text(key));
    // The label hangs from its top left corner, so its y has to follow the box: 86 when folded,
    // 276 when unfolded.
    mIntro->setPosition({3, height - 4});
}

bool TaskLobbyRoomHallView::touchBegan(const Touch& touch) {
    if (mIntroBox->covers(touch.now)) showIntro(!mIsIntroUnfolded);
    return true;
}

const PVEConfig* TaskLobbyRoomHallView::chosenLevel() const {
    // mChosen starts at 0, so a stage without levels ends up with null here.
    return mChosen < mLevels.size() ? mLevels[mChosen] : nullptr;
}

void TaskLobbyRoomHallView::chooseLevel(std::size_t index) {
    // exchange returns the former index, so choosing the same level again doesn't rebuild the
    // grid.
    if (std::exchange(mChosen, index) != index) loadRewards();
}

void TaskLobbyRoomHallView::loadRewards() {
    constexpr int kColumns = 6;
    constexpr Size kStep{70, 65};
    const ResPath images(kFolders);
    std::vector<int> ids = chosenLevel() ? chosenLevel()->rewards : std::vector<int>{};
    // Rounds up to whole rows, and the ids are then padded with 0. Eight rewards give (8 + 5) / 6
    // = 2 rows, so 12 ids, the last four of them 0; no rewards give no rows.
    const int rows = (static_cast<int>(ids.size()) + kColumns - 1) / kColumns;
    ids.resize(static_cast<std::size_t>(rows * kColumns));

    Node& grid = mRewards->content();
    grid.removeChildren();
    grid.setSize({mRewards->size().width, static_cast<float>(rows) * kStep.height + 5});
    auto& cells = grid.add(make<Menu>());
    for (int place = 0; const int id : ids) {
        // Places are counted from the top left, while y grows upwards. With two rows, place 0 is
        // at (8, 68) and place 7 at (78, 3).
        const Point at{static_cast<float>(place % kColumns) * kStep.width + 8,
                       static_cast<float>(rows - place / kColumns) * kStep.height - 62};
        ++place;
        // The tag carries the id to menuRewardCallback, which looks the item up again.
        auto& cell = cells.addItem("bg_btn_reward.png", {.at = at, .anchor = {0, 0}, .tag = id});
        const Prop* item = id == 0 ? nullptr : PropManage::shared().find(id);
        // Padding and unknown ids keep their frame but can't be tapped.
        cell.setEnabled(item != nullptr);
        if (!item) continue;
        cell.add(make<GoodsView>(item), {.at = Rect({}, cell.size()).centre(), .order = 1}).scaleTo(cell.size());
        cell.onTap(slot<&TaskLobbyRoomHallView::menuRewardCallback>(this));
    }
    // The content may have changed its height, so the view goes back to its start.
    mRewards->setOffset(mRewards->start());
}

void TaskLobbyRoomHallView::menuRewardCallback(MenuItem& cell) {
    const auto details =
        PropDetailView::open(PropManage::shared().find(cell.tag()), {.preview = true, .showTime = false});
    if (details) details->setShowPosition(cell.windowBox().origin() + Point{0, 60});
}

// ---- the list

void TaskLobbyRoomHallView::addRightPanel(const Layout& layout) {
    auto& panel = addHallPanel(*this, 2, {525, 15, 744, 600});
    panel.add(make<Sprite>(layout.listTitle), {.at = {0, 588}, .anchor = {0, 0}, .order = 1});
    auto& box = addHallPanel(panel, 3, layout.listBox, 2);
    mLoadingMark = &box.add(make<CCActivityIndicatorEx>(), {.at = Rect({}, box.size()).centre(), .order = 3});
    // fillRow belongs to the derived class, so this must not run before that class has been
    // constructed.
    const auto fill = slot(this, [this](TableCell& cell) { fillRow(cell); });
    mList = &box.add(make<ListView>(layout.list.size(), layout.rowHeight, fill), {.at = layout.list.origin()});
    mList->onMore(ListView::More::whenPulled, slot<&TaskLobbyRoomHallView::askForNextPage>(this));
    observe<&TaskLobbyRoomHallView::onPageEnded>(PendingRequest::kEnded);
}

int TaskLobbyRoomHallView::rowCount() const {
    return mList->rowCount();
}

void TaskLobbyRoomHallView::askForNextPage() {
    mPage = make<PendingRequest>(kRooms, kTowerRanks);
    // Nothing is blocked or asked for unless the request could begin. From here on the list
    // ignores touches until showRows.
    if (!mPage->begin()) return;
    mLoadingMark->startAnimating();
    mList->ignoreTouches();
    onButton(HallButton::nextPage);
}

void TaskLobbyRoomHallView::onPageEnded(Object* request) {
    // The notification comes for other requests too, hence the comparison. An answered page is
    // left to the derived class, which calls showRows with the new count.
    if (request == mPage.get() && !mPage->wasAnswered()) showRows(static_cast<std::size_t>(rowCount()));
}

void TaskLobbyRoomHallView::showRows(std::size_t rows) {
    mList->reload(rows);
    mLoadingMark->stopAnimating();
    mList->takeTouches();
}

}  // namespace game
