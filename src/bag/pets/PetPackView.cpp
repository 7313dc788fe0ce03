/*
 * Builds the tab bar with its help text and a scrolling grid of the pet pack, and lets the player
 * put pet equipment on the current pet. A tab tap goes to the owner through mOnTab, and the owner
 * decides with showProps() whether the grid is seen. A click on a cell opens a menu whose wear
 * action leads to wearPetEquipment(), while a double click goes there directly. setPet() supplies
 * the pet that receives the equipment, so it has to follow the pet on display.
 */
#include "bag/pets/PetPackView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/pets/PackPropGrid.h"
#include "bag/pets/PetManager.h"
#include "bag/pets/PetPage.h"
#include "bag/popups/ItemActions.h"
#include "bag/popups/PackContentMenu.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "ui/Layout.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/lists/ScrollListView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

struct PetTabLook {
    const char *off, *on, *help;
    const char* disabled = "";
};
// In the order of PetTab.
constexpr PetTabLook kPetTabs[] = {
    {"btn_pet_nor.png", "btn_pet_sel.png", "TXT_TREA_PET_SHOULAN_NEWHELP"},
    {"btn_props_nor.png", "btn_props_sel.png", "TXT_TREA_PET_DAOJU_NEWHELP"},
    {"btn_skill_nor.png", "btn_skill_sel.png", "TXT_TREA_PET_SKILL_NEWHELP"},
    {"btn_nature_nor.png", "btn_nature_sel.png", "TXT_TREA_PET_STATS_HELP", "btn_nature_dis.png"}};

constexpr int kPetWeaponSlot = 0, kPetDeputyWeaponSlot = 1, kFirstAidSlot = 2, kSecondAidSlot = 3;

}  // namespace

PetPackView::PetPackView(Callback<PetTab> onTab, Callback<> onBack)
    : mOnTab(std::move(onTab)), mActions(make<ItemActions>()) {
    const ResPath images(kPetPictures);
    // Replaces what the wear action does, so that the menu and the double click share the same
    // checks.
    mActions->onWear = slot<&PetPackView::wearPetEquipment>(this);
    setSize(kPetHalf);
    addPanel(*this, "pet_petgoods_bg.png", {{}, kPetHalf});
    addPetBackButton(*this, std::move(onBack));

    mHelp = &addPetBox(*this, {{15, 15}, {450, 100}})
                 .add(make<ScrollTextView>(text("TXT_VIP_PET_SHOULAN_BANGZHU"), Size{430, 94}), {.at = {10, 3}});

    mTabs = &add(make<MutexButtonGroup>(slot<&PetPackView::changeTab>(this)), {.at = {16, 516}});
    int tag = 0;
    // Tags run from 1 to 4, which are the values of PetTab, so changeTab() can cast them.
    for (const PetTabLook& tab : kPetTabs) mTabs->appendButton(tab.off, tab.on, ++tag, tab.disabled);
    // Needs the finished tabs: it disables the nature tab until a suitable pet is set.
    setPet(nullptr);

    mPage = &addPetBox(*this, {kPetPageCorner, kPetPage});
    mPage->setVisible(false);
    mGrid = &mPage->add(make<ScrollListView>(
        kPetPage, ScrollListLayout{.columns = 5, .interval = {90, 90}, .start = {5, 5}, .tile = {80, 80}}));
    const auto putOn = [this](Grid& cell) {
        if (PackageProp* held = PackPropGrid::heldBy(cell)) wearPetEquipment(*held);
    };
    mGrid->setEvents({.click = slot<&PetPackView::offerActions>(this), .doubleClick = slot(this, putOn)});
}

// Defined here because the header only declares ItemActions, while this file has its full type.
PetPackView::~PetPackView() = default;

void PetPackView::setPet(const Pet* pet) {
    mPet = pet;
    // The nature tab needs a pet that is both fighting and advanced. This is worked out only here,
    // so call setPet() again when either changes.
    mTabs->setButtonEnabled(static_cast<int>(PetTab::nature), pet && pet->isFighting && pet->isPetAdvanced());
}

void PetPackView::changeTab(int tag) {
    mOnTab(static_cast<PetTab>(tag));
    // Tags start at 1 and the table at 0: tag 2, the items tab, takes its help from kPetTabs[1].
    mHelp->setContent(text(kPetTabs[tag - 1].help));
}

void PetPackView::showProps(bool shown) {
    // Must come before reloadProps(), which does nothing while the page is hidden. Changes missed
    // in that time are caught up with here.
    mPage->setVisible(shown);
    reloadProps();
}

void PetPackView::reloadProps() {
    if (!mPage->isVisible()) return;
    const Slots& held = PackManage::shared().slots(PackType::pet);
    // A negative pack size counts as 0, since the cast would otherwise turn it into a huge number
    // of cells.
    const auto cells = static_cast<std::size_t>(std::max(ownPlayer().petPackSize, 0));
    // The position is kept as a distance from the start, because the start may move when the
    // number of cells changes.
    const Point scrolled = mGrid->offset() - mGrid->start();
    const bool wasListed = !mGrid->content().children().empty();
    mGrid->refreshList(cells, [&held](int cell) {
        const auto index = static_cast<std::size_t>(cell);
        // Cells past the end of the list stay empty. With a pack size of 20 and 12 slots, cells 12
        // to 19 get null.
        return make<PackPropGrid>(index < held.size() ? held[index].get() : nullptr, PackPropGrid::Ground::none);
    });
    // The first filling has no position to restore. Later ones are held in range, as the list may
    // have become shorter.
    if (wasListed) mGrid->setOffset(mGrid->inRange(mGrid->start() + scrolled));
}

void PetPackView::offerActions(Grid& cell) {
    PackageProp* held = PackPropGrid::heldBy(cell);
    if (!held) return;
    mGrid->refreshStatus(&cell);
    make<PackContentMenu>(*held, slot(this, [this](PackageProp& item, ItemAction action) {
        // A new list may have come while the menu was open.
        if (PackManage::shared().isStillThere(item)) mActions->run(action, item);
    }))->show();
}

void PetPackView::wearPetEquipment(PackageProp& held) {
    const auto* wear = held.prop->as<Equipment>();
    // Drops the call without a message when no pet is set or the item isn't pet equipment. The
    // code below relies on mPet and wear being non-null.
    if (!mPet || !wear || wear->row().propType != PropType::petWear || !wear->as<PetWearPropProtocl>()) return;
    if (const int needed = wear->row().needStage; mPet->stage < needed) {
        return PopHintBaseView::showMessage(fill(text("TXT_TREA_PET_EQUIPMENT_LIMIT"), {{"/s", needed}}));
    }
    const auto putInto = [&](int wearSlot) {
        PetManager::shared().sendPetWearEquipmentWithSrcIndex(held.position, wearSlot, *mPet);
    };
    const WearType type = wear->row().wearType;
    if (type == WearType::petWeapon) return putInto(kPetWeaponSlot);
    if (type == WearType::petDeputyWeapon) return putInto(kPetDeputyWeaponSlot);
    if (type != WearType::petAid) return;
    // The slot is chosen before the flag flips. The flag flips for each aid, also when a free slot
    // was found. From two free slots, the first aid goes to slot 2 and the next to slot 3; once
    // both are taken, the third replaces slot 2 and the fourth slot 3.
    putInto(findPetWearAidIndex());
    mReplacesFirstAid = !mReplacesFirstAid;
}

// A free slot for an aid. When both are taken, the two are replaced in turn.
int PetPackView::findPetWearAidIndex() const {
    for (const int aid : {kFirstAidSlot, kSecondAidSlot}) {
        if (!findSlot(mPet->wears, aid)) return aid;
    }
    return mReplacesFirstAid ? kFirstAidSlot : kSecondAidSlot;
}

}  // namespace game
