/*
 * Shows the equipment pack and the item pack as two tabs and keeps them in step with touches and
 * with news from the server. A touch passes cellOnTouchAction(), which drops it or updates the
 * selection and calls the host; what a drag or a double tap then does is the host's affair. News
 * arrives in hearBag() and reaches the grids through reload(), which informs the host last.
 * Selecting and clearing work on the grid of the shown tab, so their order around a change of tab
 * matters.
 */
#include "bag/windows/PackView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/buying/MoneyLine.h"
#include "bag/popups/ItemActions.h"
#include "bag/windows/IconMover.h"
#include "bag/windows/PropInfoView2.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "session/guide/GuideManage.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"

namespace game {

namespace {

struct PackTab {
    PackType pack;
    int Player::*openCells;
    const char *picture, *chosenPicture;
    Point at;
};
// The row number is also the index in mTabs, the tag of the tab button and the result of
// tabOfPack(), so these must change together.
constexpr PackTab kPackTabs[] = {
    {PackType::equipment, &Player::equipmentPackSize, "btn_weapon_nor.png", "btn_weapon_sel.png", {31, 542}},
    {PackType::items, &Player::itemPackSize, "btn_props_nor.png", "btn_props_sel.png", {139, 542}}};

// Any other pack counts as the item pack. A caller that may hold a different one has to check
// first, as showChangedItem() does.
std::size_t tabOfPack(PackType pack) {
    return pack == PackType::equipment ? 0 : 1;
}

}  // namespace

PackView::PackView(PackViewHost& host, PackViewMode mode, IconMover& mover, PropInfoView2& panel)
    : mHost(host), mMode(mode), mMover(mover), mPanel(panel), mActions(make<ItemActions>()) {
    const ResPath images("UI/Pack");
    setSize(kSize);
    const Rect area = getPackageArea();
    addPanel(*this, "pop_bg.png", {{}, kSize});
    addPanel(*this, "bg_ellipse_5.png", area);
    add(make<FontLabel>(text("TXT_MENU_BEIBAO"), "ui_bmfont_30_nor.fnt"), {.at = {240, 615}, .anchor = {0.5f, 0.5f}});
    addMoney();
    addButtons();
    addGrids();
    // Needs the buttons and grids made above. It loads the first tab without calling the host,
    // which may itself still be under construction.
    showTab();

    mActions->onWear = slot<&PackView::putOn>(this);
    observe<&PackView::hearBag>(PackManage::kQueue);
    observe<&PackView::showChangedItem>(kItemChanged);
}

// Stands here because ItemActions is a complete type here, while the header only declares it.
PackView::~PackView() = default;

void PackView::addMoney() {
    add(make<Sprite>("pack_info.png"), {.at = {11, 6}, .anchor = {0, 0}});
    add(moneyLine({BuyType::point, BuyType::gifts}, {159, 0}, {.color = kPopupTextColor}), {.at = {43, 83}});
    add(moneyLine({BuyType::medal, BuyType::gold}, {159, 0}, {.color = kPopupTextColor}), {.at = {43, 36}});
}

void PackView::addButtons() {
    mTabButtons = &add(make<MutexButtonGroup>(slot<&PackView::tapTab>(this)));
    int tag = 0;
    for (const PackTab& tab : kPackTabs) {
        mTabButtons->appendButton(tab.picture, tab.chosenPicture, tag++).setPosition(tab.at);
    }
    add(make<Menu>())
        .addItem({"btn_goods_nor.png", {}, "btn_goods_dis.png"}, {.at = {404, 57}}, slot<&PackView::collate>(this))
        .setEnabled(mMode != PackViewMode::mail);
}

void PackView::addGrids() {
    const int cellCount = std::max(0, toInt(ServerSwitches::getValueByKey("propGridUpLimit")));
    for (std::size_t tab = 0; tab < mTabs.size(); ++tab) {
        auto& grid = add(make<PackGrid>(Size{448, 418}, cellCount, kPackTabs[tab].pack, mMover), {.at = {16, 119}});
        grid.setScrollable(!GuideManage::shared().isGUide());
        grid.tiles().onGesture(
            slot(this, [this, tab](int index, Gesture gesture) { cellOnTouchAction(tab, index, gesture); }));
        mTabs[tab].grid = &grid;
    }
    updateLocks();
}

// ---- the tabs

PackGrid& PackView::grid(PackType pack) const {
    return *mTabs[tabOfPack(pack)].grid;
}

void PackView::setCurrentPackageWithType(PackType pack) {
    setCurrentPackage(tabOfPack(pack));
}

void PackView::setCurrentPackage(std::size_t tab) {
    // Comes before mTab changes, as clearSelection() works on the shown grid; later it would leave
    // the highlight in the old one.
    if (tab != mTab) clearSelection();
    mTab = tab;
    showTab();
}

// A tab gets its icons only when it is first shown, so that pictures which nobody sees are not loaded.
void PackView::showTab() {
    for (std::size_t tab = 0; tab < mTabs.size(); ++tab) mTabs[tab].grid->setVisible(tab == mTab);
    mTabButtons->setSelect(static_cast<int>(mTab));
    // exchange() sets the flag and returns the old one, so the icons are made on the first
    // showing. From then on reload() keeps them up to date, even while the tab is hidden.
    if (!std::exchange(mTabs[mTab].isLoaded, true)) grid().cells().reload();
}

void PackView::tapTab(int tag) {
    // During a move the current tab is set again, which also returns the chosen button to it.
    setCurrentPackage(mMover.isBusy() ? mTab : static_cast<std::size_t>(tag));
}

void PackView::collate() {
    if (!mMover.isBusy()) PackManage::shared().sendCollatePack(getCurPackType());
}

// ---- the cells

// A tap is reported some time after the finger has gone. The other tab may be shown by then.
void PackView::cellOnTouchAction(std::size_t tab, int index, Gesture gesture) {
    if (tab != mTab || mMover.isBusy()) return;
    if (gesture != Gesture::doubleTap && GuideManage::shared().isGUide()) return;
    // Comes before the cell is looked at, so that a tap on an empty cell ends the selection.
    clearSelection();
    const GoodsView* icon = grid().cells().icon(index);
    if (!icon) return;
    if (gesture == Gesture::doubleTap) return mHost.onDClickGoodsView(index);
    if (gesture != Gesture::tap) return mHost.onDragGoodsView(index);
    select(*icon->heldSlot());
    mHost.onClickGoodsView(index);
}

void PackView::select(PackageProp& held) {
    grid().highlight(held.position);
    // The Ref keeps the slot alive for the panel's actions when a reload or a move has given the
    // icon another one.
    const auto act = [this, chosen = Ref<PackageProp>(&held)](ItemAction action) { mActions->run(action, *chosen); };
    const auto type = mMode == PackViewMode::bag ? PropInfoType::bag : PropInfoType::information;
    mPanel.updateWithProp(*held.prop, type, slot(this, act));
}

void PackView::clearSelection() {
    grid().highlight(-1);
    mPanel.clear();
}

// Takes the way of a double tap, so an action from the panel is dropped too when the other tab is
// shown or an icon moves.
void PackView::putOn(const PackageProp& held) {
    cellOnTouchAction(tabOfPack(held.pack), held.position, Gesture::doubleTap);
}

// ---- news

void PackView::hearBag() {
    const PackManage& bag = PackManage::shared();
    switch (bag.lastCommand()) {
        case PackManage::kItemPack:
            return reload(PackType::items);
        case PackManage::kEquipmentPack:
            return reload(PackType::equipment);
        case PackManage::kMoved:
            // The icon has moved before this answer. When refused it has to go back, and the server may send no list.
            if (bag.result() == kSuccess) return;
            for (const PackTab& tab : kPackTabs) reload(tab.pack);
            return;
        case PackManage::kDressed:
            if (bag.result() == 0) reload(PackType::equipment);
            return;
        case PackManage::kRenewed:
            if (bag.result() == kSuccess) clearSelection();
            return;
        case PackManage::kPackSizes:
            return updateLocks();
    }
}

void PackView::reload(PackType pack) {
    clearSelection();
    // A tab that was never shown is left out, as showTab() will read the list then. A refused move
    // comes through here once for each tab, so the host must bear repeated calls of
    // onPackDataUpdated().
    if (const Tab& tab = mTabs[tabOfPack(pack)]; tab.isLoaded) tab.grid->cells().reload();
    mHost.onPackDataUpdated();
}

void PackView::updateLocks() {
    for (std::size_t tab = 0; tab < mTabs.size(); ++tab) {
        mTabs[tab].grid->setOpenCells(ownPlayer().*kPackTabs[tab].openCells);
    }
}

void PackView::showChangedItem(Object* held) {
    auto* changed = dynamic_cast<PackageProp*>(held);
    if (!changed || (changed->pack != PackType::equipment && changed->pack != PackType::items)) return;
    // The tab comes first, since select() marks a cell in the shown grid.
    setCurrentPackageWithType(changed->pack);
    select(*changed);
}

}  // namespace game
