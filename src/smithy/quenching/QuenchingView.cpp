/*
 * Lets the player pick stacks to use up on one piece of equipment and asks the server to quench
 * it. A refresh fills the right-hand entries from the bag, empties the selection and redraws the
 * window. From then on a double click or a drop runs through moveOver() to moveEntry(), which
 * changes the two entry vectors and rebuilds both lists from them, so the vectors hold the state
 * and the cells only show it. quench() sends the selection, and the kQuenched notice leads back to
 * refresh().
 */
#include "smithy/quenching/QuenchingView.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/details/PropDetailView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/scenes/Nodes.h"
#include "engine/scene/Label.h"
#include "engine/scene/ProgressBar.h"
#include "items/model/Equipment.h"
#include "items/views/GoodsView.h"
#include "smithy/quenching/SplitNoticeBox.h"
#include "ui/Layout.h"
#include "ui/lists/ScrollListView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr Color kQuenchingTextColor{235, 224, 148}, kQuenchingBarTextColor{221, 191, 181}, kTooDearColor{255, 0, 0};
constexpr Size kQuenchingBarSize{338, 30};
// A cell saves its place under this key when a list adds it, so that a drag that moves nothing can
// be undone.
constexpr std::string_view kQuenchingCellPlace = "quench_grid_backup_key";

// A cell that a new list has replaced meanwhile has no place to go back to.
void putBackIntoList(Grid& cell) {
    if (cell.isOnStage()) cell.restore(kQuenchingCellPlace);
}

}  // namespace

// A stage of quenching: framed when the equipment is at it, dimmed while it is still ahead.
class QuenchingIconView : public Node {
  public:
    explicit QuenchingIconView(const QuenchingConfig& stage) : mStage(stage.sid) {
        constexpr float kScale = 0.75f;
        const ResPath images("UI/Quenching");
        auto& icon = add(make<Sprite>(stage.getIcon()), {.at = {0, 0}, .anchor = {0, 0}});
        icon.setScale(kScale);
        mFrame = &add(make<Sprite>("quench_icon_sel.png"), {.at = {-3, -2}, .anchor = {0, 0}});
        // The shade is a child of this node and not of the scaled icon, so it takes the icon's
        // bounding box, which includes the scale.
        mShade = &add(make<ColorLayer>(kBlack, 128, icon.boundingBox().size()));
    }

    // With stage 2 as the current one, stage 1 is plain, stage 2 is framed and stage 3 is shaded.
    void showCurrent(int stage) {
        mFrame->setVisible(mStage == stage);
        mShade->setVisible(mStage > stage);
    }

  private:
    int mStage;
    Node *mFrame, *mShade;
};

// Holds its own copy of the entry, so a cell still being dragged or asked about keeps the count it
// was shown with, even after moveEntry() has changed the vectors. It keeps its touches, so the
// list doesn't scroll while the player drags it.
class QuenchingListCell : public Grid {
  public:
    explicit QuenchingListCell(QuenchingCellDataStruct shown) : Grid(kListTouches - 1, true), entry(std::move(shown)) {
        const auto icon = make<GoodsView>(entry.stack->prop.get());
        icon->setCount(entry.count);
        show(icon);
    }

    const QuenchingCellDataStruct entry;
};

// The label, bar, button and lists have to exist before the closing refresh(), which writes to
// them.
QuenchingView::QuenchingView(PackageProp& equipment)
    : FramedPopup({.size = {697, 600}, .picture = "quenching_bg.png", .folders = {"UI/Quenching", "UI/Pack"}}) {
    const ResPath pictures = images();
    const TextStyle style{.color = kQuenchingTextColor};
    content().add(make<Label>(text("TXT_UNION_CUIHUO_02"), style), {.at = {30, 515}, .anchor = {0, 0.5f}});
    for (const auto& stage : QuenchingManager::shared().stages()) {
        // The number of icons made so far gives the column: the first three stand at 36, 126 and
        // 216.
        const float x = 36 + 90 * static_cast<float>(mStageIcons.size());
        mStageIcons.push_back(&content().add(make<QuenchingIconView>(stage), {.at = {x, 425}}));
    }
    content().add(make<Label>(text("TXT_UNION_CUIHUO_01"), style), {.at = {585, 480}});
    mCost = &content().add(make<Label>("0", style), {.at = {585, 448}});
    mBar = &content().add(make<Node>(), {.at = {30, 372}});
    mQuench = &addButton("btn_quench_nor.png", {.at = {585, 392}}, slot<&QuenchingView::quench>(this));
    mQuench->setLook(ItemState::disabled, "btn_quench_dis.png");
    addList(mSelected, 3, 22);
    addList(mMaterials, 4, 309);
    // A dragged cell is moved into this node, which has a higher order than the content, so that
    // it isn't hidden behind the lists.
    mCarried = &add(make<Node>(), {.order = 1});
    observe<&QuenchingView::onNotiRefresh>(QuenchingManager::kQuenched);
    refresh(equipment);
}

void QuenchingView::addList(Side& side, int columns, float x) {
    const ScrollListLayout layout{columns, {90, 90}, {6, 6}, GoodsView::kSize, 4};
    side.list =
        &content().add(make<ScrollListView>(Size{90 * static_cast<float>(columns), 297}, layout), {.at = {x, 22}});
    const auto listed = [](Grid & cell) -> auto& {
        return static_cast<QuenchingListCell&>(cell);
    };
    const auto showDetails = [listed](Grid& cell) {
        PropDetailView::open(listed(cell).entry.stack->prop.get(), {.preview = true});
    };
    // The handlers refer to the side itself, which is a member of the view, and so see its current
    // entries whenever they run.
    side.list->setEvents(
        {.click = slot(this, showDetails),
         .doubleClick = slot(this, [this, &side, listed](Grid& cell) { moveOver(side, listed(cell)); }),
         .drag = slot<&QuenchingView::carry>(this),
         .dragEnd = slot(this, [this, &side, listed](Grid& cell) { drop(side, listed(cell)); })});
    side.list->onCellAddToParent(slot(this, [](Grid& cell) { cell.backup(kQuenchingCellPlace); }));
}

void QuenchingView::onNotiRefresh(Object* carried) {
    auto* quenched = dynamic_cast<PackageProp*>(carried);
    if (!quenched) return;
    // A late answer may be about the item of an earlier window, to which this window must not change.
    const bool isAtOwnPlace = quenched->pack == mEquipment->pack && quenched->position == mEquipment->position;
    // If the equipment left its slot while this window waited for an answer, the answer names
    // another slot. It is then accepted although the places differ.
    const bool hasMoved = mAwaitsAnswer && !PackManage::shared().isStillThere(*mEquipment);
    if (isAtOwnPlace || hasMoved) refresh(*quenched);
}

void QuenchingView::refresh(PackageProp& equipment) {
    mEquipment = &equipment;
    mAwaitsAnswer = false;
    mSelected.entries.clear();
    mMaterials.entries.clear();
    int index = 0;
    for (const auto& held : QuenchingManager::filterQuenchingItems()) {
        const bool isItself = held->pack == equipment.pack && held->position == equipment.position;
        if (!isItself) mMaterials.entries.push_back({held, index, held->prop->count});
        // The index also counts the equipment itself, which is left out of the list. If it is the
        // third of five items, the others keep 0, 1, 3 and 4. moveEntry() sorts by these numbers.
        ++index;
    }
    showStage();
    showExperience();
    listEntries();
}

// Both checks are needed: an item that can't be quenched at all isn't at the last stage either.
bool QuenchingView::isAtLastStage() const {
    return mEquipment->prop->getCanQuenching() && !mEquipment->prop->getCanBeQuenched();
}

void QuenchingView::showStage() {
    // It stays -1 if the equipment is not the item of a stage; then no stage with a sid of 0 or
    // more is framed, and those are shaded.
    int current = -1;
    for (const auto& stage : QuenchingManager::shared().stages()) {
        if (stage.propId == mEquipment->prop->sid()) current = stage.sid;
    }
    for (auto* icon : mStageIcons) icon->showCurrent(current);
}

void QuenchingView::showExperience() {
    const ResPath pictures = images();
    const auto write = [this](std::string_view words) {
        mBar->add(make<Label>(words, TextStyle{.color = kQuenchingBarTextColor}),
                  {.at = Rect({}, kQuenchingBarSize).centre()});
    };
    // The bar is built anew each time, because the last stage shows only words while the others
    // also need the two pictures.
    mBar->removeChildren();
    if (isAtLastStage()) {
        write(text("TXT_VIP_DENGJIZUIGAO"));
        mQuench->setEnabled(false);
    } else if (const auto* item = mEquipment->prop->as<QuenchingProtocol>()) {
        const int current = item->currentExp(), needed = item->upgradeExp();
        addPanel(*mBar, "quench_progress_back.png", {{}, kQuenchingBarSize});
        // 30 of 120 points give 25 percent. Without a positive goal the bar stays empty instead of
        // dividing by zero.
        mBar->add(make<ProgressBar>("quench_progress_front.png"), {.at = {5, 5}, .anchor = {0, 0}})
            .setPercent(needed > 0 ? 100 * static_cast<float>(current) / static_cast<float>(needed) : 0);
        write(fmt::format("{} / {}", current, needed));
    }
}

void QuenchingView::listEntries() {
    // A dropped cell hangs here and not in its list, so refreshing the lists wouldn't remove it.
    mCarried->removeChildren();
    for (const Side* side : {&mMaterials, &mSelected}) {
        side->list->refreshList(side->entries.size(), [side](int index) {
            return make<QuenchingListCell>(side->entries[static_cast<std::size_t>(index)]);
        });
    }
    updateCost();
}

void QuenchingView::updateCost() {
    const int cost = QuenchingManager::costOf(mSelected.entries);
    const bool isTooDear = !mSelected.entries.empty() && ownPlayer().gold.amount < cost;
    mCost->setText(std::to_string(cost));
    mCost->setColor(isTooDear ? kTooDearColor : kQuenchingTextColor);
    // At the last stage the button is left as showExperience() has set it, however much gold the
    // player has.
    if (!mSelected.entries.empty() && !isAtLastStage()) mQuench->setEnabled(!isTooDear);
}

void QuenchingView::carry(Grid& cell, const Touch& touch) {
    // The list may have been rebuilt during the drag, for instance by an answer from the server;
    // the old cell must not come back on stage.
    if (!cell.isOnStage()) return;
    // The first movement takes the cell out of its list; later ones only change its position.
    if (cell.parent() != mCarried) mCarried->add(Ref<Grid>(&cell));
    cell.setPosition(mCarried->fromWindow(touch.now) - Point{40, 40});
}

// Only a cell that touches the opposite list is moved over. If moveOver() then asks for a count,
// the cell stays where it was dropped until the box closes.
void QuenchingView::drop(Side& from, QuenchingListCell& cell) {
    if (cell.isOnStage() && Utils::checkCross(cell, *sideOpposite(from).list)) return moveOver(from, cell);
    putBackIntoList(cell);
}

void QuenchingView::moveOver(Side& from, QuenchingListCell& cell) {
    // The copy keeps the stack alive while moveEntry() rebuilds the lists and so may destroy the
    // cell.
    const auto entry = cell.entry;
    // Going back to the materials takes the whole entry, and a single piece leaves nothing to ask.
    // Past this line the source is therefore the material side.
    if (&from == &mSelected || entry.count == 1) return moveEntry(from, *entry.stack, entry.count);
    const auto question = make<SplitNoticeBox>(entry.count);
    question->onWillDismiss = slot(this, [this, asked = Ref<QuenchingListCell>(&cell)](PopViewBase& box) {
        const int count = static_cast<SplitNoticeBox&>(box).chosenCount();
        // The cell goes back in any case. If pieces were chosen, moveEntry() then redraws the
        // lists; with a count of 0 this is all that happens.
        putBackIntoList(*asked);
        if (count > 0) moveEntry(mMaterials, *asked->entry.stack, count);
    });
    question->show();
}

// Takes pieces from one side to the other and merges them with an entry of the same stack there.
// Of 10 pieces, moving 4 leaves 6 and 4; moving those 4 back gives 10 again and removes the
// selected entry.
void QuenchingView::moveEntry(Side& from, const PackageProp& stack, int count) {
    const auto isOfStack = [&stack](const QuenchingCellDataStruct& entry) { return entry.stack == &stack; };
    const auto source = std::ranges::find_if(from.entries, isOfStack);
    // The answer to a quench may have brought other stacks while the player was asked.
    if (source == from.entries.end() || source->count < count) return;
    auto& to = sideOpposite(from).entries;
    if (const auto known = std::ranges::find_if(to, isOfStack); known != to.end()) {
        known->count += count;
    } else {
        // The two sides are different vectors, so growing this one leaves the source iterator
        // valid.
        to.push_back({source->stack, source->index, count});
    }
    source->count -= count;
    if (source->count == 0) from.entries.erase(source);
    // A returning stack is appended at the end, so sorting by index puts it back at its old place.
    // The selection keeps the order in which the player chose.
    std::ranges::sort(mMaterials.entries, {}, &QuenchingCellDataStruct::index);
    listEntries();
}

void QuenchingView::quench() {
    if (mSelected.entries.empty()) return PopHintBaseView::showMessage(text("TXT_UNION_CUIHUOWUPIN"));
    auto& keeper = QuenchingManager::shared();
    const auto& bag = PackManage::shared();
    const auto isThere = [&bag](const QuenchingCellDataStruct& entry) { return bag.isStillThere(*entry.stack); };
    // The equipment and each selected stack must still lie where the player saw them, as the
    // request carries only their places.
    if (bag.isStillThere(*mEquipment) && std::ranges::all_of(mSelected.entries, isThere)) {
        if (keeper.sendQuench(mEquipment->pack, mEquipment->position, mSelected.entries)) mAwaitsAnswer = true;
        return;
    }
    // A request names only places, and other items lie there now: the player has to choose again.
    PackageProp* now = findSlot(bag.slots(mEquipment->pack), mEquipment->position);
    // The same kind of item in the slot is taken as the equipment, and refresh() drops the
    // outdated selection.
    if (now && now->prop->sid() == mEquipment->prop->sid()) return refresh(*now);
    // While a request is pending the window stays open, since its answer may still bring the
    // equipment through onNotiRefresh().
    if (!keeper.isQuenching()) dismiss();
}

}  // namespace game
