/*
 * Shows what the player wears beside his bag, and lets one IconMover carry icons between the two.
 * Gestures on either side end in putOn() or takeOff(), which exchange the icons at once and then
 * send the request. The bag's notifications reach hearBag(), which reloads the worn cells when a
 * list of them arrives or a dressing was refused. Tapping equipment in the bag compares the
 * player's values with those he would have in it.
 */
#include "bag/windows/PackAndRoleView.h"

#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/lock/SafetyLockView.h"
#include "bag/popups/ItemActions.h"
#include "bag/windows/IconMover.h"
#include "bag/windows/PackRoleView.h"
#include "bag/windows/PackView.h"
#include "bag/windows/PropInfoView2.h"
#include "bag/windows/RolePropertiesView.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"
#include "session/guide/GuideManage.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

const std::vector<std::string> kButtonFolders{"UI/Common", "UI/Pack"};
constexpr int kPetCell = static_cast<int>(WearType::pet);

// The role's cells are numbered by WearType, and a worn slot's position is the same number.
int cellOfWear(const WearableProp& item) {
    return static_cast<int>(item.wearType());
}

// The icon's item, or null when it can't be put on. Only equipment can: the request names a place in its pack.
const WearableProp* wearableOf(const GoodsView* icon) {
    if (!icon || icon->heldSlot()->pack != PackType::equipment) return nullptr;
    const auto* item = icon->heldSlot()->prop->as<WearableProp>();
    return item && PackRoleView::hasCell(item->wearType()) ? item : nullptr;
}

// Whether the player can wear the item in this cell. If not he is told why, unless it is only the wrong cell.
bool tryPutOnWear(const WearableProp& item, int cell) {
    const Player& self = ownPlayer();
    const int sex = item.row().needSex;
    // Only the first reason that applies is shown, in the order level, sex, expiry. At level 9, an
    // expired item that needs level 10 brings the hint about the level.
    const char* refusal = item.row().needLevel > self.level   ? "TXT_PACKAGE_TIPS_LEVEL_NOT_MATCH"
                          : sex != kAnySex && sex != self.sex ? "TXT_PACKAGE_SEX_MATCH"
                          : item.isExpired()                  ? "TXT_PACKAGE_GOODS_DUE"
                                                              : nullptr;
    if (refusal) PopHintBaseView::showMessage(text(refusal));
    // With the wrong cell the result is false without a hint, and dropFromBag() goes on to treat
    // the drop as a move within the bag.
    return !refusal && cell == cellOfWear(item);
}

// The player's values with this item in place of the one that he wears.
HeroInfo heroWearing(const Equipment& item) {
    // The outfit consists of copies, so the player's own slots aren't touched. The worn item with
    // the same position is left out below, so that the cell doesn't count twice.
    Slots outfit{make<PackageProp>(PackType::worn, cellOfWear(item), item.copy())};
    for (const auto& worn : ownPlayer().wears) {
        if (worn->position != cellOfWear(item)) outfit.push_back(worn->copy());
    }
    activeSuitAttribute(outfit);
    return getHeroInfoFromEquipments(outfit);
}

}  // namespace

Ref<PackAndRoleView> PackAndRoleView::open() {
    sendGetInfo();
    auto window = make<PackAndRoleView>();
    window->show();
    // The guide goes on only once the window is shown, and only if it was running when the window
    // was built.
    if (window->mIsGuided) GuideManage::shared().getNextGuideLayer();
    return window;
}

void PackAndRoleView::sendGetInfo() {
    PackManage& bag = PackManage::shared();
    // Asks just for the lists that are empty here. A pack that really holds nothing is therefore
    // asked for at every opening.
    if (bag.slots(PackType::items).empty()) bag.sendGetPropPack();
    if (bag.slots(PackType::equipment).empty()) bag.sendGetEquipmentPack();
    if (bag.slots(PackType::worn).empty()) bag.sendGetWears();
}

PackAndRoleView::PackAndRoleView() : mIsGuided(GuideManage::shared().isGUide()) {
    constexpr float kRoleX = 2, kPackX = kRoleX + PackRoleView::kSize.width, kPanelX = kPackX + PackView::kSize.width;
    centerConetentView({Stage::size().width, PackView::kSize.height});
    content().add(make<ColorLayer>(kBlack, 255, content().size()));
    // Created before the role and the bag, which both get a reference to it. Its order keeps it
    // above them although they are added later.
    mMover = &content().add(make<IconMover>(), {.order = 1});
    mPanel = &content().add(make<PropInfoView2>(), {.at = {kPanelX, 0}});
    mRole = &content().add(make<PackRoleView>(*mMover), {.at = {kRoleX, 0}});
    PackViewHost& host = *this;
    mPack = &content().add(make<PackView>(host, PackViewMode::bag, *mMover, *mPanel), {.at = {kPackX, 0}});
    mProperties = &content().add(make<RolePropertiesView>(), {.at = {kRoleX + 2, 0}});
    // Needs mRole as well as mProperties, so it can't run earlier. The panel lies over the role
    // and would cover it.
    hideProperties();
    addButtons();

    mProperties->onTouchBeside = slot<&PackAndRoleView::hideProperties>(this);
    mRole->cells().container().onGesture(slot<&PackAndRoleView::touchWorn>(this));
    mMover->onMoving =
        slot(this, [this](const GoodsView* icon) { mRole->highlightCellFor(icon ? icon->getProp() : nullptr); });
    observe<&PackAndRoleView::hearBag>(PackManage::kQueue);
}

void PackAndRoleView::addButtons() {
    const ResPath images(kButtonFolders);
    auto& menu = content().add(make<Menu>());
    menu.addItem("ic_back_big_nor.png", {.at = {947, 635}, .anchor = {1, 1}}, slot<&PackAndRoleView::close>(this));
    // Added without a picture; updateLockButton() below gives it the first one.
    mLockButton = &menu.addItem({}, {.at = {877, 625}, .anchor = {1, 1}}, slot(this, [this] {
                                    if (!mMover->isBusy()) make<SafetyLockView>()->show();
                                }));
    updateLockButton();
}

void PackAndRoleView::updateLockButton() {
    const ResPath images(kButtonFolders);
    const bool isLocked = PackManage::shared().lockState() == BagLockState::locked;
    mLockButton->setLooks(isLocked ? "btn_lock_nor.png" : "btn_lock_sel.png");
}

void PackAndRoleView::close() {
    // Closing has to wait until the moving icon is home or has landed.
    if (mMover->isBusy()) return;
    dismiss();
    if (!mIsGuided) return;
    // The state is posted before the guide is asked for its next layer.
    post(GuideManage::kStateUpdated, box(std::string(GuideManage::kToPack)));
    GuideManage::shared().getNextGuideLayer();
}

void PackAndRoleView::hearBag() {
    const PackManage& bag = PackManage::shared();
    const int command = bag.lastCommand();
    if (command == PackManage::kLockState) updateLockButton();
    // Only result 0 counts as a refusal. After a successful dressing there is nothing to do here,
    // since exchange() has already moved the icons.
    const bool isRefusal = command == PackManage::kDressed && bag.result() == 0;
    if (command != PackManage::kWears && !isRefusal) return;
    // Brings a moving icon home first, so that it isn't away from its cell during the reload.
    mMover->interrupt();
    mRole->cells().reload();
    endComparison();
    // The flag is cleared with the first list of worn items, so one dressing moves the guide on
    // once. A refusal leaves it set for the next attempt.
    if (!isRefusal && std::exchange(mGuideAwaitsWears, false)) GuideManage::shared().getNextGuideLayer();
}

// ---- gestures in the bag

void PackAndRoleView::onDragGoodsView(int index) {
    mMover->drag(*mPack->grid().cells().icon(index),
                 slot(this, [this, index](GoodsView&, const Touch& touch) { dropFromBag(index, touch); }));
}

void PackAndRoleView::dropFromBag(int index, const Touch& touch) {
    PackGrid& grid = mPack->grid();
    // The mover has already put the icon back, so it is found in its old cell again. That is why
    // the callback needs only the index.
    const WearableProp* item = wearableOf(grid.cells().icon(index));
    const int cell = mRole->cells().container().getIndexByTouch(touch);
    if (item && cell >= 0 && tryPutOnWear(*item, cell)) return putOn(index, cell);
    // Reached when no worn cell was hit, or when the item can't go into the one that was.
    grid.moveWithin(index, grid.tiles().getIndexByTouch(touch));
}

void PackAndRoleView::onDClickGoodsView(int index) {
    GoodsView* icon = mPack->grid().cells().icon(index);
    const WearableProp* item = wearableOf(icon);
    if (!item || item->row().propType != PropType::wear) return;
    const int cell = cellOfWear(*item);
    // Checked before the flight, so that a refused item stays where it is and only the hint
    // appears.
    if (!tryPutOnWear(*item, cell)) return;
    mMover->fly(*icon, mRole->cells().centreOf(cell), slot(this, [this, index, cell] { putOn(index, cell); }));
}

void PackAndRoleView::onClickGoodsView(int index) {
    const auto* item = mPack->grid().cells().icon(index)->heldSlot()->prop->as<Equipment>();
    // Other items and expired equipment have no values to compare, so an earlier comparison is
    // dropped.
    if (!item || item->isExpired()) return endComparison();
    const HeroInfo hero = heroWearing(*item);
    showProperties(&hero);
}

// After a new list the place to which an icon is moving may be taken, and no item is chosen any more.
void PackAndRoleView::onPackDataUpdated() {
    mMover->interrupt();
    endComparison();
}

// ---- gestures on what is worn

void PackAndRoleView::touchWorn(int cell, Gesture gesture) {
    // A tap selects, a double tap takes off, and any other gesture starts a drag. A tap on an
    // empty cell only clears the selection. The pet can be selected, but neither flown to the bag
    // nor dragged from here.
    if (mMover->isBusy()) return;
    GoodsView* icon = mRole->cells().icon(cell);
    if (gesture == Gesture::tap) return icon ? selectWorn(*icon->heldSlot()) : mPack->clearSelection();
    if (!icon || cell == kPetCell) return;
    mPack->clearSelection();
    if (gesture == Gesture::doubleTap) return flyToBag(cell);
    mMover->drag(*icon, slot(this, [this, cell](GoodsView&, const Touch& touch) { dropFromRole(cell, touch); }));
}

void PackAndRoleView::selectWorn(PackageProp& worn) {
    mPack->clearSelection();
    showProperties(nullptr);
    // The list may change before the player presses a button in the panel, so the callback keeps
    // its own reference to the slot and asks the bag again. Taking off then follows the path of a
    // double tap; other actions are run by the bag.
    const auto act = [this, chosen = Ref<PackageProp>(&worn)](ItemAction action) {
        if (action != ItemAction::use) return mPack->actions().run(action, *chosen);
        if (PackManage::shared().isStillThere(*chosen)) touchWorn(chosen->position, Gesture::doubleTap);
    };
    mPanel->updateWithProp(*worn.prop, PropInfoType::takeOff, slot(this, act));
}

void PackAndRoleView::flyToBag(int cell) {
    GoodsView& icon = *mRole->cells().icon(cell);
    if (icon.getProp()->row().propType != PropType::wear) return;
    // Looks at the icons for a free cell: the server's list may still lack what was taken off a moment ago.
    const int index = mPack->grid(PackType::equipment).firstFreeCell();
    if (index < 0) return PopHintBaseView::showMessage(text("TXT_PACKAGE_WARN_PACK_FULL"));
    // The bag is switched first, so that the grid asked for the target below is the one with the
    // free cell.
    mPack->setCurrentPackageWithType(PackType::equipment);
    mMover->fly(icon, mPack->grid().cells().centreOf(index), slot(this, [this, cell, index] { takeOff(cell, index); }));
}

void PackAndRoleView::dropFromRole(int cell, const Touch& touch) {
    // The index is about to be used as a place in the equipment pack, so a drop on another pack
    // does nothing.
    if (mPack->getCurPackType() != PackType::equipment) return;
    PackGrid& grid = mPack->grid();
    const int index = grid.tiles().getIndexByTouch(touch);
    const WearableProp* met = wearableOf(grid.cells().icon(index));
    // On an occupied cell the drop is a swap, so the item met there must be one that the player
    // can wear in the cell being vacated. If it isn't wearable at all, the cell isn't free either
    // and nothing happens.
    if (met ? tryPutOnWear(*met, cell) : grid.isFree(index)) takeOff(cell, index);
}

// ---- dressing

// The requests name places of the equipment pack. While the server sorts it nothing is sent, and the icon goes back.
void PackAndRoleView::putOn(int bagIndex, int cell) {
    if (PackManage::shared().isBeingSorted(PackType::equipment)) return;
    // The icons change places before the server answers; a refusal makes hearBag() reload the worn
    // cells.
    exchange(bagIndex, cell);
    // Set before sending, so that hearBag() finds it when the new list of worn items comes.
    mGuideAwaitsWears = mIsGuided;
    PackManage::shared().sendPutOnEquipment(bagIndex, cell);
}

void PackAndRoleView::takeOff(int cell, int bagIndex) {
    if (PackManage::shared().isBeingSorted(PackType::equipment)) return;
    exchange(bagIndex, cell);
    // Here the worn cell is named first and the place in the bag second, the reverse of putting
    // on.
    PackManage::shared().sendTakeOffEquipment(cell, bagIndex);
}

// One of the two cells may be empty.
void PackAndRoleView::exchange(int bagIndex, int cell) {
    PackCells &bag = mPack->grid(PackType::equipment).cells(), &role = mRole->cells();
    // Both icons are looked up and held before either is put elsewhere, since the first put()
    // already changes one of the two cells.
    const Ref<GoodsView> next = bag.icon(bagIndex), worn = role.icon(cell);
    if (worn) bag.put(*worn, bagIndex);
    // Nothing comes into the worn cell, so the figure loses that piece.
    if (!next) return mRole->figure().removePlayerWear(static_cast<WearType>(cell));
    role.put(*next, cell);
    mRole->figure().updatePlayerWear(*next->getProp());
}

// ---- the attributes

void PackAndRoleView::showProperties(const HeroInfo* other) {
    // Null shows the player's own values without a comparison, and the combat value is then
    // compared with 0, as when the panel is hidden.
    mProperties->compareWithPlayer(other);
    mProperties->setVisible(true);
    mRole->compareCombat(other ? other->combat : 0);
}

void PackAndRoleView::hideProperties() {
    mProperties->setVisible(false);
    mRole->compareCombat(0);
}

// Unlike hideProperties(), leaves the panel as visible or hidden as it was and drops only the
// comparison.
void PackAndRoleView::endComparison() {
    mProperties->compareWithPlayer();
    mRole->compareCombat(0);
}

}  // namespace game
