/*
 * Shows the player's bag as a scrolling grid of icons, and in the derived view also a slot, two
 * price boxes and a button to put an item up for sale. News of the bag marks the grid as stale,
 * and it is rebuilt at once if visible, otherwise when next shown. For a sale the icon itself
 * moves from its cell into the slot and back, with mTakenFrom as its way home. sell() checks the
 * input and hands over to AuctionManage; the slot is emptied by the reload that follows a change
 * of the bag.
 */
#include "shop/auction/AuctionPackView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/windows/IconMover.h"
#include "core/SearchPaths.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/input/Menu.h"
#include "items/views/GoodsView.h"
#include "shop/auction/AuctionManage.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/TextRules.h"

namespace game {

AuctionPackView::AuctionPackView(Callback<const Prop&> onShowItem, Rect grid)
    : mOnShowItem(std::move(onShowItem)), mGridPlace(grid) {
    observe<&AuctionPackView::hearBag>(PackManage::kQueue);
}

void AuctionPackView::setShown(bool shown) {
    setVisible(shown);
    // The flag is cleared only when the view is shown. A hidden view keeps it, so several changes
    // of the bag cost one rebuild.
    if (shown && std::exchange(mIsStale, false)) reload();
}

void AuctionPackView::hearBag() {
    const int command = PackManage::shared().lastCommand();
    if (command != PackManage::kItemPack && command != PackManage::kEquipmentPack) return;
    mIsStale = true;
    // This changes no visibility. It runs the reload now if the view is on the screen.
    setShown(isVisible());
}

void AuctionPackView::reload() {
    constexpr int kColumns = 4, kRowHeight = 84;
    Slots listed;
    for (const PackType pack : {PackType::equipment, PackType::items}) {
        for (const Ref<PackageProp>& held : PackManage::shared().slots(pack)) {
            if (lists(*held->prop)) listed.push_back(held);
        }
    }
    const int count = static_cast<int>(listed.size());
    // The rows are rounded up, and at least fill the view: with a height of 255 there are 255 / 84
    // = 3 rows for 9 items and 4 for 13.
    const int rows = std::max((count + kColumns - 1) / kColumns, static_cast<int>(mGridPlace.height) / kRowHeight);

    // The distance from the start is kept, not the raw offset, because the start can move with the
    // number of rows. It must be read before the old grid goes, and inRange() corrects it if the
    // new grid is shorter.
    const Point scrolled = mGrid ? mGrid->offset() - mGrid->start() : Point{};
    if (mGrid) mGrid->remove();
    const Tiles cells{.count = rows * kColumns, .columns = kColumns, .cell = GoodsView::kSize, .gap = {4, 4}};
    mGrid = &add(make<TiledScrollView>(Size{mGridPlace.width, mGridPlace.height}, cells),
                 {.at = {mGridPlace.x, mGridPlace.y}});
    mGrid->setOffset(mGrid->inRange(mGrid->start() + scrolled));

    const ResPath images("UI/Pack");
    // Layer 0 gets a frame for every cell, so that unused cells show too. The icons lie in their
    // own layer, with the same index.
    for (int i = 0; i < cells.count; ++i) tiles().addCell(make<Sprite>("lattice.png"), 0, i);
    for (int i = 0; const Ref<PackageProp>& held : listed) tiles().addCell(make<GoodsView>(*held), kIconLayer, i++);
    tiles().onGesture(slot<&AuctionPackView::touchCell>(this));
    mHighlight = &tiles().add(make<Sprite>("pack_highlight.png"), {.order = kIconLayer + 1});
    mHighlight->setVisible(false);
}

void AuctionPackView::touchCell(int index, Gesture gesture) {
    // There is no icon in an unused cell, nor in the one whose item lies in the sale slot. The
    // cast holds because reload() puts nothing but GoodsView into this layer.
    auto* icon = static_cast<GoodsView*>(tiles().getCell(kIconLayer, index));
    if (icon && gesture == Gesture::tap) showItem(index, *icon);
    if (icon && gesture == Gesture::doubleTap) tappedTwice(index, *icon);
}

void AuctionPackView::showItem(int index, const GoodsView& icon) {
    mHighlight->setVisible(true);
    mHighlight->setPosition(tiles().cellPositionByIndex(index));
    mOnShowItem(*icon.getProp());
}

// ---- selling

AuctionSaleView::AuctionSaleView(Callback<const Prop&> onShowItem)
    : AuctionPackView(std::move(onShowItem), {0, 285, 340, 255}) {
    const ResPath images("UI/Common", "UI/Auction");
    add(make<Sprite>("auction_goods_bg.png"), {.at = {0, 0}, .anchor = {0, 0}});
    mSlot = &add(make<BaseContainer>(GoodsView::kSize, 1, [](int) { return Point{64, 218}; }));
    mSlot->onGesture(slot<&AuctionSaleView::touchSlot>(this));
    mDeposit = &add(make<Label>("", TextStyle{.size = 22}), {.at = {172, 198}, .anchor = {0, 0.5f}});
    mBasePrice = &addPriceBox({250, 146});
    mFlatlyPrice = &addPriceBox({250, 100});
    add(make<Menu>()).addItem("btn_beginauction_nor.png", {.at = {170, 42}}, slot<&AuctionSaleView::sell>(this));
    mMover = &add(make<IconMover>(), {.order = 1});
}

EditBox& AuctionSaleView::addPriceBox(Point at) {
    auto& price = add(make<EditBox>("com_editbox_bg.png", Size{140, 28}), {.at = at});
    // Six digits allow at most 999999, which fits an int.
    price.setMaxLength(6);
    price.setRule(onlyDigits);
    return price;
}

bool AuctionSaleView::lists(const Prop& item) const {
    return !item.bound && !item.isExpired() && item.getDepositPrice() >= 1;
}

void AuctionSaleView::reload() {
    // The order matters. A flight would end with an index into the old grid, so it is stopped
    // first; then the icon returns to its cell before that grid is removed. At the first reload
    // the slot is empty and no grid is touched.
    mMover->interrupt();
    emptySlot();
    AuctionPackView::reload();
}

GoodsView* AuctionSaleView::saleIcon() const {
    return static_cast<GoodsView*>(mSlot->getCell(0, 0));
}

void AuctionSaleView::tappedTwice(int index, GoodsView& icon) {
    mMover->fly(icon, mSlot->toWindow(mSlot->cellPositionByIndex(0)),
                slot(this, [this, index] { putIntoSlot(index); }));
}

void AuctionSaleView::putIntoSlot(int index) {
    // The previous icon has to go home before mTakenFrom is overwritten: with item 2 in the slot
    // and item 5 arriving, 2 returns to cell 2 and then 5 is noted.
    if (saleIcon()) emptySlot();
    mTakenFrom = index;
    mSlot->addCell(tiles().removeCell(kIconLayer, index), 0, 0);
    mDeposit->setText(std::to_string(saleIcon()->getProp()->getDepositPrice()));
}

void AuctionSaleView::touchSlot(int, Gesture gesture) {
    if (saleIcon() && gesture == Gesture::tap) mOnShowItem(*saleIcon()->getProp());
    if (saleIcon() && gesture == Gesture::doubleTap) emptySlot();
}

// The prices belong to the item in the slot, so they are cleared along with it.
void AuctionSaleView::emptySlot() {
    if (saleIcon()) tiles().addCell(mSlot->removeCell(0, 0), kIconLayer, mTakenFrom);
    mDeposit->setText("");
    mBasePrice->setText("");
    mFlatlyPrice->setText("");
}

void AuctionSaleView::sell() {
    const auto refuse = [](const char* key) { PopHintBaseView::showMessage(text(key)); };
    const PackageProp* held = saleIcon() ? saleIcon()->heldSlot() : nullptr;
    const int basePrice = toInt(mBasePrice->text()), flatlyPrice = toInt(mFlatlyPrice->text());
    // The bag may have changed since the icon was made, so the slot is checked again before the
    // item is offered.
    if (!held || !PackManage::shared().isStillThere(*held)) return refuse("TXT_MALL_WUPINFANGRU");
    if (ownPlayer().gold.amount < held->prop->getDepositPrice()) return refuse("TXT_MALL_YAJIN");
    if (basePrice <= 0) return refuse("TXT_MALL_SHURUJIAGE");
    // The flat price must be higher than the base price: 100 and 100 are refused, 100 and 101
    // pass.
    if (basePrice >= flatlyPrice) return refuse("TXT_MALL_YIKOUJIA");
    AuctionManage::shared().sendAuctionProp(*held, basePrice, flatlyPrice);
}

}  // namespace game
