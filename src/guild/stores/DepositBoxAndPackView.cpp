/*
 * Shows the deposit box beside the bag and moves icons between them at once, before the server has
 * answered. A drag and a double tap both end in transfer(), which notes the move in mTransfers,
 * puts the icon into its new cell and sends the request. The answers arrive in hearBag(), which
 * compares the noted moves with the bag's data and reloads the grids whose icons turned out wrong.
 * The box and the bag share one mover and one information panel, so a selection on one side has to
 * be dropped when the other side is used.
 */
#include "guild/stores/DepositBoxAndPackView.h"

#include "bag/PackManage.h"
#include "bag/SameItem.h"
#include "bag/windows/IconMover.h"
#include "bag/windows/PropInfoView2.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "guild/stores/DepositBoxView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

Ref<DepositBoxAndPackView> DepositBoxAndPackView::open() {
    auto window = make<DepositBoxAndPackView>();
    window->show();
    // The constructor has subscribed to the bag's queue by now, so the answer finds its listener.
    PackManage::shared().sendGetWareHouse();
    return window;
}

DepositBoxAndPackView::DepositBoxAndPackView() {
    constexpr float kPackX = DepositBoxView::kSize.width, kPanelX = kPackX + PackView::kSize.width;
    centerConetentView({Stage::size().width, DepositBoxView::kSize.height});
    content().add(make<ColorLayer>(kBlack, 255, content().size()));
    // The mover and the panel come first because the box and the bag view take references to them.
    // Its order of 1 draws a moving icon above both grids.
    mMover = &content().add(make<IconMover>(), {.order = 1});
    mPanel = &content().add(make<PropInfoView2>(), {.at = {kPanelX, 0}});
    mBox = &content().add(make<DepositBoxView>(*mMover)).grid();
    PackViewHost& host = *this;
    mPack = &content().add(make<PackView>(host, PackViewMode::warehouse, *mMover, *mPanel), {.at = {kPackX, 0}});
    // The button has the same place as in the bag's own window: further right it would cover the item's name.
    content()
        .add(make<Menu>())
        .addItem("ic_back_big_nor.png", {.at = {kPanelX - 8, 635}, .anchor = {1, 1}},
                 slot(this, [this] { dismiss(); }));

    // gridOf() reads mBox and mPack, so this loop has to stay behind the creation of both.
    for (const PackType pack : {PackType::depositBox, PackType::equipment, PackType::items}) {
        gridOf(pack).askAtFullStacks();
    }
    mBox->tiles().onGesture(slot<&DepositBoxAndPackView::touchBox>(this));
    mMover->onMoving = slot(this, [this](const GoodsView*) { unselectInBox(); });
    observe<&DepositBoxAndPackView::hearBag>(PackManage::kQueue);
}

// ---- the box's cells

void DepositBoxAndPackView::touchBox(int index, Gesture gesture) {
    // A negative index names no cell, and a busy mover must not be given a second icon. Past this
    // check both sides lose their selection, so a touch on an empty cell just clears what was
    // selected.
    if (index < 0 || mMover->isBusy()) return;
    mPack->clearSelection();
    unselectInBox();
    const GoodsView* icon = mBox->cells().icon(index);
    if (!icon) return;
    if (gesture == Gesture::tap) return selectInBox(*icon->heldSlot());
    gesture == Gesture::doubleTap ? flyAcross(*mBox, index) : drag(*mBox, index);
}

void DepositBoxAndPackView::selectInBox(const PackageProp& held) {
    // The flag records that the panel describes an item of the box. reloadBox() needs it to decide
    // whether the panel's text has become stale.
    mHasSelectionInBox = true;
    mBox->highlight(held.position);
    mPanel->updateWithProp(*held.prop, PropInfoType::information);
}

void DepositBoxAndPackView::unselectInBox() {
    // The panel keeps its text here, since the caller may be about to fill it with an item from
    // the bag.
    mHasSelectionInBox = false;
    mBox->highlight(-1);
}

// ---- moves

PackGrid& DepositBoxAndPackView::gridOf(PackType pack) const {
    return pack == PackType::depositBox ? *mBox : mPack->grid(pack);
}

// The cell must hold an icon when the source is the box, because the item's type picks the
// equipment or the items page. From the bag the target is the box, whatever the type.
PackGrid& DepositBoxAndPackView::gridAcross(PackGrid& from, int index) const {
    if (&from != mBox) return *mBox;
    const PropType type = from.cells().icon(index)->getProp()->row().propType;
    return gridOf(type == PropType::wear || type == PropType::soulStone ? PackType::equipment : PackType::items);
}

void DepositBoxAndPackView::drag(PackGrid& from, int index) {
    mMover->drag(*from.cells().icon(index),
                 slot(this, [this, &from, index](GoodsView&, const Touch& touch) { drop(from, index, touch); }));
}

void DepositBoxAndPackView::drop(PackGrid& from, int index, const Touch& touch) {
    // The target grid is found first, while the icon still lies in its old cell. If transfer()
    // refuses, the same touch is read as a move within the grid that the icon came from.
    PackGrid& across = gridAcross(from, index);
    if (transfer(from, index, across, across.tiles().getIndexByTouch(touch))) return;
    from.moveWithin(index, from.tiles().getIndexByTouch(touch));
}

void DepositBoxAndPackView::flyAcross(PackGrid& from, int index) {
    PackGrid& to = gridAcross(from, index);
    const PackType pack = to.cells().pack();
    // Two sources have to agree that there is room: the bag's data and the icons. If either finds
    // no free cell, the player gets the message and nothing moves.
    const bool hasRoom = PackManage::shared().firstEmptyPositionInPack(pack) >= 0;
    // The bag turns to the page that will receive the item before the target cell's centre is
    // worked out.
    if (hasRoom && &from == mBox) mPack->setCurrentPackageWithType(pack);
    // The icons tell which cell is free: the bag's list does not have yet what was moved a moment ago.
    const int cell = hasRoom ? to.firstFreeCell() : -1;
    if (cell < 0) return PopHintBaseView::showMessage(text("TXT_PACKAGE_WARN_PACK_FULL"));
    // The callback goes through transfer(), which tests the cell and the sorting again, as either
    // may have changed since the cell was picked.
    mMover->fly(*from.cells().icon(index), to.cells().centreOf(cell),
                slot(this, [this, &from, index, &to, cell] { transfer(from, index, to, cell); }));
}

bool DepositBoxAndPackView::transfer(PackGrid& from, int index, PackGrid& to, int cell) {
    auto& bag = PackManage::shared();
    const PackType pack = from.cells().pack(), toPack = to.cells().pack();
    // The checks stand before the first change, so a refusal leaves the icon, mTransfers and the
    // server untouched. While either pack is being sorted, cell numbers cannot be relied on.
    if (!to.isFree(cell) || bag.isBeingSorted(pack) || bag.isBeingSorted(toPack)) return false;
    GoodsView& icon = *from.cells().icon(index);
    // The slot is noted before put() gives the icon its new cell, because checkTransfers() later
    // takes the source pack from it.
    mTransfers.push_back({icon.heldSlot(), toPack, cell});
    to.cells().put(icon, cell);
    bag.sendMoveProp(pack, index, toPack, cell);
    return true;
}

// ---- the server's answers

void DepositBoxAndPackView::onPackDataUpdated() {
    // New data may put other items into the cells, so a move that began in this grid is broken off
    // before its index can name the wrong one.
    mMover->interruptFrom(mPack->grid().tiles());
    unselectInBox();
}

void DepositBoxAndPackView::hearBag() {
    const PackManage& bag = PackManage::shared();
    switch (bag.lastCommand()) {
        case PackManage::kItemPack:
            return checkTransfers(PackType::items);
        case PackManage::kEquipmentPack:
            return checkTransfers(PackType::equipment);
        case PackManage::kDepositBox:
            // The box's icons are brought up to date first, then the noted moves are compared with
            // the same list.
            reloadBox();
            return checkTransfers(PackType::depositBox);
        case PackManage::kMoved:
            // A successful answer needs no work here: the lists of the packs settle the noted
            // moves.
            if (bag.result() != kSuccess) takeBackTransfers();
            return;
        case PackManage::kLocked:
            return takeBackTransfers();
    }
}

void DepositBoxAndPackView::reloadBox() {
    // The flag has to be read before unselectInBox() resets it. An item of the bag that the panel
    // shows stays there.
    if (mHasSelectionInBox) mPanel->clear();
    unselectInBox();
    mBox->cells().reload();
}

// The server may refuse a move by sending the list of only one side. Then the icons of the other side are reloaded,
// too, or the item would show twice or nowhere.
void DepositBoxAndPackView::checkTransfers(PackType listed) {
    const PackManage& bag = PackManage::shared();
    std::erase_if(mTransfers, [&](const Transfer& move) {
        if (listed == move.from->pack) {
            // Suppose an item went from the items page to cell 3 of the box. If the new list of
            // the items page still has it, the move failed, and reloading the box removes the icon
            // from cell 3.
            if (bag.isStillThere(*move.from)) gridOf(move.toPack).cells().reload();
        } else if (listed == move.toPack) {
            // Another item may lie in the target cell, which the icons did not show yet.
            const PackageProp* there = bag.getPackageProp(move.toPosition, listed);
            // In the same example a box list without that item in cell 3 means that it never
            // arrived, so the items page is reloaded to show it again.
            if (!there || !isSameItem(*there->prop, *move.from->prop)) gridOf(move.from->pack).cells().reload();
        }
        // The first list from either side settles a move, which is then forgotten. Moves between
        // other packs keep waiting.
        return listed == move.from->pack || listed == move.toPack;
    });
}

void DepositBoxAndPackView::takeBackTransfers() {
    // No single move is picked out as the refused one. The whole list is dropped and the three
    // grids go back to what the bag's data says.
    mTransfers.clear();
    reloadBox();
    for (const PackType pack : {PackType::equipment, PackType::items}) gridOf(pack).cells().reload();
}

}  // namespace game
