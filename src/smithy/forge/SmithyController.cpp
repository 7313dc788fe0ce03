/*
 * Runs the smithy window, in which items move between the lists on the right and the cells of the
 * open page. SmithyLogic holds the state: touches end in calls such as put(), and the window
 * redraws when the logic reports an event. While an item moves, mMoving and mMovingIcon hold it,
 * until IconMover passes a null icon and endMove() clears them. isBusy() holds back item touches,
 * tabs and operations during a move or the opening animation. Tabs, lists and mover are made once,
 * while changePage() replaces the page view.
 */
#include "smithy/forge/SmithyController.h"

#include "bag/buying/BuyView.h"
#include "bag/details/PropDetailView.h"
#include "bag/windows/IconMover.h"
#include "core/Log.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "session/guide/GuideManage.h"
#include "smithy/forge/SmithyPackView.h"
#include "smithy/forge/SmithyPageView.h"
#include "ui/Layout.h"
#include "ui/popups/HelpInfoPopView.h"

namespace game {

namespace {

constexpr float kSmithyFlightTime = 0.3f;
constexpr float kPackFrameX = 614, kUpperFrameY = 374, kLowerFrameY = 100;
constexpr const char* kForgeSounds[] = {"sfx_smithy_success.ogg", "sfx_smithy_fail.ogg", "sfx_menu_choose.ogg"};

// How the window around a page looks while that page is open.
struct PageDress {
    const char *tab, *chosenTab;
    Point tabPlace;  // the guide points at the tabs of strengthening and installing
    const char *upperCaption, *lowerCaption;
    std::string_view help;  // a picture, or the key of a text
};

// Indexed by the value of SmithyPage, so the rows must keep the order of that enum. The last two
// rows stand at x 140, level with the refining and strengthening tabs that they belong to.
constexpr PageDress kPageDresses[] = {
    {"btn_strenth_nor.png",
     "btn_strenth_sel.png",
     {47, 575},
     "smithy_stone_text.png",
     "smithy_prop_text.png",
     "help_strengthen.png"},
    {"btn_fusion_nor.png",
     "btn_fusion_sel.png",
     {47, 487},
     "smithy_material1_text.png",
     "smithy_material2_text.png",
     "help_composite.png"},
    {"btn_uppage_nor.png",
     "btn_uppage_sel.png",
     {47, 399},
     "smithy_equipment_text.png",
     "smithy_energystone_text.png",
     "help_levelup.png"},
    {"btn_refining_nor.png",
     "btn_refining_sel.png",
     {47, 311},
     "smithy_stone_text.png",
     "smithy_ore_text.png",
     "help_refining.png"},
    {"btn_install_nor.png",
     "btn_install_sel.png",
     {47, 223},
     "smithy_equipment_text.png",
     "smithy_stone_text.png",
     "help_assembly.png"},
    {"btn_inaly_nor.png",
     "btn_inlay_sel.png",
     {140, 311},
     "smithy_equipment_text.png",
     "smithy_gem_text.png",
     "TXT_VIP_GEM_HELP"},
    {"btn_reCast_small_nor.png", "btn_reCast_small_sel.png", {140, 575}, "", "", "TXT_TREA_CHONGZHU_HELP"}};

// Returns a copy, since a pet's window changes some of the fields. Its upgrade tab is the only one
// shown, so it moves from {47, 399} to the first place, {47, 575}.
PageDress dressOf(SmithyPage page, SmithyOwner owner) {
    PageDress dress = kPageDresses[static_cast<int>(page)];
    if (owner != SmithyOwner::pet) return dress;
    if (page == SmithyPage::strengthen || page == SmithyPage::upgrade) dress.help = "TXT_TREA_PET_WEAPONUP_HELP";
    if (page == SmithyPage::upgrade) {
        dress.tabPlace = kPageDresses[0].tabPlace;
        dress.lowerCaption = "smithy_pet_energystone_text.png";
    }
    return dress;
}

// Each of the two small tabs is shown only while the page of the large tab beside it is open.
bool isTabShown(SmithyPage tab, const SmithyLogic& logic) {
    if (logic.owner() == SmithyOwner::pet) return tab == SmithyPage::upgrade;
    // Comes before the rules for the small tabs, so that each of them stays visible while its own
    // page is open. With recasting open, the strengthening tab shows as well, but the inlay tab
    // does not.
    if (tab == logic.page()) return true;
    if (tab == SmithyPage::inlay) return logic.page() == SmithyPage::refining;
    return tab != SmithyPage::recast || logic.page() == SmithyPage::strengthen;
}

}  // namespace

Ref<SmithyController> SmithyController::open(SmithyPage page, SmithyOwner owner) {
    auto window = make<SmithyController>(page, owner);
    window->show();
    // The guide moves on after show(), when its next step has a window to point into.
    window->advanceGuide();
    return window;
}

SmithyController::SmithyController(SmithyPage page, SmithyOwner owner)
    : mLogic(make<SmithyLogic>(page, owner)), mIsGuided(GuideManage::shared().isGUide()) {
    const ResPath images("UI/Smithy");
    centerConetentView({1280, 720});
    addFrame();
    addTabs();
    // Packs 0 and 1 are the upper and the lower list, with their feet at 382 and 108. Pack 2 is
    // the tall list for recasting, at 135; it would overlap both, so showPackFrames() never shows
    // it together with them.
    for (int pack = 0; pack < SmithyPageData::kPacks; ++pack) {
        constexpr float kFeet[] = {kUpperFrameY + 8, kLowerFrameY + 8, kLowerFrameY + 35};
        mPacks[pack] = &content().add(make<SmithyPackView>(Size{638, pack == 2 ? 470.f : 220.f}, !mIsGuided),
                                      {.at = {kPackFrameX + 10, kFeet[pack]}});
        mPacks[pack]->onGesture =
            slot(this, [this, pack](int index, Gesture gesture) { touchList(pack, index, gesture); });
    }
    mMover = &content().add(make<IconMover>(), {.order = 2});
    mMover->onMoving = slot(this, [this](const GoodsView* icon) { icon ? showCounts() : endMove(); });
    mLogic->onEvent = slot<&SmithyController::onSmithyLogicEvent>(this);
    // Has to follow the tabs, the packs and the mover, since changePage() uses them all at once.
    // It also creates mPageView, which isBusy() uses without a check.
    changePage();
    for (const char* sound : kForgeSounds) Sound::shared().loadEffect(sound);
}

void SmithyController::onLeave() {
    PopViewBase::onLeave();
    mLogic->stopAuto();
    for (const char* sound : kForgeSounds) Sound::shared().unloadEffect(sound);
}

void SmithyController::addFrame() {
    const bool isPets = mLogic->owner() == SmithyOwner::pet;
    content().add(make<ColorLayer>(Color{112, 44, 34}, 255, content().size()));
    content().add(make<Sprite>("smithy_bg1.png"), {.anchor = {0, 0}});
    content().add(make<Sprite>("smithy_bg2.png"), {.at = {92, 260}, .anchor = {0, 0}});
    content().add(make<Sprite>("smithy_bg3.png"), {.at = {92, 112}, .anchor = {0, 0}});
    content().add(make<Sprite>(isPets ? "txt_smithy_pet_caption.png" : "smithy_title.png"),
                  {.at = {20, 688}, .anchor = {0, 0.5f}});
    content().add(make<FontLabel>(text("TXT_MENU_XZWUPIN"), "ui_bmfont_24_nor.fnt"),
                  {.at = {kPackFrameX + 10, 686}, .anchor = {0, 0.5f}});
    content().add(make<SmithyPackInfoView>(), {.at = {kPackFrameX, 14}});
    mPackFrames = &content().add(make<Node>());
    auto& menu = content().add(make<Menu>());
    menu.addItem("btn_help_nor.png", {.at = {1140, 688}}, slot<&SmithyController::popHelpInfo>(this));
    menu.addItem("ic_back_big_nor.png", {.at = {1242, 688}}, slot<&SmithyController::close>(this));
}

void SmithyController::addTabs() {
    auto& menu = content().add(make<Menu>(), {.order = 1});
    for (std::size_t tab = 0; tab < mTabs.size(); ++tab) {
        const auto page = static_cast<SmithyPage>(tab);
        const PageDress dress = dressOf(page, mLogic->owner());
        mTabs[tab] = &menu.addItem({dress.tab, dress.chosenTab}, {.at = dress.tabPlace},
                                   slot(this, [this, page] { chooseTab(page); }));
    }
}

// ---- buttons

bool SmithyController::isBusy() const {
    return mMover->isBusy() || mPageView->isBeginPlaying() || mLogic->isRefilled();
}

void SmithyController::advanceGuide() const {
    if (mIsGuided) GuideManage::shared().getNextGuideLayer();
}

void SmithyController::chooseTab(SmithyPage page) {
    Sound::shared().playEffect("sfx_menu_choose.ogg");
    if (isBusy()) return;
    // The window follows through the logic's rebuilt event, which runs changePage().
    mLogic->setSmithyPage(page);
    advanceGuide();
}

// Does not ask isBusy(): outside the guide, the window can be closed during a move or an
// animation.
void SmithyController::close() {
    if (mIsGuided && mMover->isBusy()) return;  // the next step would point into a window that has gone
    Sound::shared().playEffect("sfx_menu_choose.ogg");
    dismiss();
    Sound::shared().playEffect("sfx_mail_operate.ogg");
    advanceGuide();
}

void SmithyController::popHelpInfo() {
    Sound::shared().playEffect("sfx_menu_choose.ogg");
    const std::string_view help = dressOf(mLogic->page(), mLogic->owner()).help;
    // The ending tells a picture from a text key: help_refining.png is handed over as it is, while
    // TXT_VIP_GEM_HELP goes through text() first.
    if (help.ends_with(".png")) return make<HelpInfoPopView>(help)->show();
    make<HelpInfoPopView>(text(help), "txt_help.png", kWhite, 24.f)->show();
}

void SmithyController::popPropInfo(const Prop* item) {
    if (!item || mIsGuided) return;
    if (mPropInfo) mPropInfo->dismiss();
    mPropInfo = PropDetailView::open(item).get();
}

// Three kinds of cell have a server switch that names the goods to offer; for the others the key
// stays null and the tap does nothing. An id of -1 is logged and not offered.
void SmithyController::quickBuy(SmithyCellType type) {
    const char* key = type == SmithyCellType::strongStone ? "strengStoneProp"
                      : type == SmithyCellType::godRune   ? "godRuneProp"
                      : type == SmithyCellType::luckyRune ? "luckyRuneProp"
                                                          : nullptr;
    if (!key || !isCanQuickBuy(*mLogic)) return;
    const int sid = toInt(ServerSwitches::getValueByKey(key));
    if (sid == -1) return gameLog.error("Quik buy prop id: -1");
    if (!BuyView::offer(sid)) gameLog.error("Quik buy goods = NULL (id:{})", sid);
}

// ---- following the logic

void SmithyController::onSmithyLogicEvent(SmithyLogicEvent event) {
    if (event == SmithyLogicEvent::rebuilt) return changePage();
    if (event == SmithyLogicEvent::began) mPageView->playBegin();
    if (event == SmithyLogicEvent::result) {
        updatePacks();
        mPageView->playResult();
        // The guide takes one step for each cell that is filled after the result: with two filled
        // cells it moves on twice.
        for (const auto& entry : mLogic->data().cells) {
            if (entry) advanceGuide();
        }
    }
    mPageView->updatePage();
    showCounts();
}

void SmithyController::changePage() {
    // Goes first because it interrupts the mover: an icon picked up from a cell is a child of the
    // old page view's cells, and that view is removed below.
    updatePacks();
    showPackFrames();
    for (std::size_t tab = 0; tab < mTabs.size(); ++tab) {
        mTabs[tab]->setVisible(isTabShown(static_cast<SmithyPage>(tab), *mLogic));
        mTabs[tab]->setHighlighted(static_cast<SmithyPage>(tab) == mLogic->page());
    }
    if (mPageView) mPageView->remove();
    mPageView = &content().add(make<SmithyPageView>(*mLogic));
    mPageView->cells().onGesture(slot<&SmithyController::touchCell>(this));
    mPageView->onTargetInfo = slot(this, [this] { popPropInfo(mLogic->values().target.get()); });
    mPageView->onExecute = slot(this, [this] {
        Sound::shared().playEffect("sfx_menu_choose.ogg");
        if (!isBusy()) mLogic->executeOperation();
    });
    mPageView->onResultShown = slot(this, [this] {
        // An automatic run goes on from here, so a move that is still under way is interrupted
        // first.
        if (mLogic->isAutoRunning()) mMover->interrupt();
        mLogic->continueAutoOperate();
    });
    mPageView->updatePage();
}

void SmithyController::showPackFrames() {
    const ResPath images("UI/Smithy");
    const bool isRecast = mLogic->page() == SmithyPage::recast;
    for (int pack = 0; pack < SmithyPageData::kPacks; ++pack) mPacks[pack]->setVisible((pack == 2) == isRecast);
    mPackFrames->removeChildren();
    const auto addPackFrame = [this](float y, float height) {
        addPanel(*mPackFrames, "smithy_bg4.png", {kPackFrameX, y, 658, height});
    };
    // Both layouts fill the same height, from 100 to 640: one frame of 540, or two of 266 with a
    // gap between 366 and 374.
    if (isRecast) return addPackFrame(kLowerFrameY, 540);
    const PageDress dress = dressOf(mLogic->page(), mLogic->owner());
    for (const auto& [y, caption] : {std::pair(kUpperFrameY, dress.upperCaption), {kLowerFrameY, dress.lowerCaption}}) {
        addPackFrame(y, 266);
        for (const char* picture : {"smithy_bg4_title.png", caption}) {
            mPackFrames->add(make<Sprite>(picture), {.at = {kPackFrameX + 329, y + 247}});
        }
    }
}

void SmithyController::updatePacks() {
    // The icon on the way may hang in the tiles of a list, so the move is interrupted before the
    // lists are updated.
    mMover->interrupt();
    for (int pack = 0; pack < SmithyPageData::kPacks; ++pack) mPacks[pack]->updatePack(mLogic->data().packs[pack]);
}

void SmithyController::showCounts() {
    for (SmithyPackView* pack : mPacks) pack->showCounts(mLogic->data(), mMoving.get());
}

// ---- moving items

Point SmithyController::centreOfCell(int cell) const {
    return mPageView->cells().toWindow(mPageView->cells().cellPositionByIndex(cell));
}

// The entry has to be in one of the lists: packOf() falls back to pack 2 without looking there,
// and indexOf() would then have no place to give.
Point SmithyController::centreInList(const SmithyEntry& entry) const {
    const SmithyPackView& pack = packOf(entry);
    return pack.tiles().toWindow(pack.tiles().cellPositionByIndex(pack.indexOf(entry)));
}

SmithyPackView& SmithyController::packOf(const SmithyEntry& entry) const {
    return *mPacks[mPacks[0]->indexOf(entry) >= 0 ? 0 : mPacks[1]->indexOf(entry) >= 0 ? 1 : 2];
}

void SmithyController::touchList(int pack, int index, Gesture gesture) {
    if (isBusy()) return;
    SmithyEntry& entry = *mLogic->data().packs[pack][index];
    SmithyPackView& list = *mPacks[pack];
    if (gesture == Gesture::tap) {
        list.highlight(index);
        return popPropInfo(entry.prop.get());
    }
    const bool flies = gesture == Gesture::doubleTap;
    const int cell = flies ? mLogic->data().getCellIndex(entry.cellType) : -1;
    // A double tap needs a cell that takes the item, and a negative index means there is none. Any
    // other gesture that gets here is a drag, which the guide does not allow from a list.
    if (flies ? cell < 0 : mIsGuided) return;
    list.highlight(-1);
    GoodsView& icon = pickUp(entry, list.tiles(), list.tiles().cellPositionByIndex(index));
    flies ? fly(icon, cell) : drag(icon, -1);
}

void SmithyController::touchCell(int cell, Gesture gesture) {
    if (isBusy()) return;
    // Holds a Ref of its own, because put(cell, nullptr) below empties the cell while the entry is
    // still needed.
    const Ref<SmithyEntry> entry = mLogic->data().cells[cell];
    const SmithyCellType type = mLogic->data().cellType(cell);
    if (gesture == Gesture::tap) return entry ? popPropInfo(entry->prop.get()) : quickBuy(type);
    if (!entry) return;
    GoodsView& icon = pickUp(*entry, mPageView->cells(), mPageView->cells().cellPositionByIndex(cell));
    mLogic->put(cell, nullptr);
    if (gesture == Gesture::doubleTap) return fly(icon, -1);
    // An item taken from the result cell is not put back there: with -1, a drop that finds no cell
    // leaves it in its list.
    drag(icon, type == SmithyCellType::result ? -1 : cell);
}

// Makes an icon for the move. The list keeps its own icon for the rest of the stack.
GoodsView& SmithyController::pickUp(SmithyEntry& entry, Node& from, Point at) {
    mMoving = &entry;
    mMovingIcon = &from.add(make<GoodsView>(entry), {.at = at});
    mMovingIcon->setCount(entry.portion());
    return *mMovingIcon;
}

void SmithyController::drag(GoodsView& icon, int fromCell) {
    mPageView->highlightCellsFor(mMoving.get());
    // Decides where a dropped item goes. A cell of its own type takes it; anywhere else outside
    // its list, it returns to fromCell. Over its list nothing is put, so an item dragged there
    // from cell 1 leaves that cell empty. mMoving must still be set here, so the mover has to
    // report the drop before the end of the move.
    mMover->drag(icon, slot(this, [this, fromCell](GoodsView&, const Touch& touch) {
                     const int cell = mPageView->cells().getIndexByTouch(touch);
                     if (cell >= 0 && mLogic->data().cellType(cell) == mMoving->cellType) return land(cell);
                     if (!packOf(*mMoving).covers(touch.now)) land(fromCell);
                 }));
}

// Lets the icon fly to this cell, or with -1 back to its list.
void SmithyController::fly(GoodsView& icon, int toCell) {
    const Point to = toCell < 0 ? centreInList(*mMoving) : centreOfCell(toCell);
    mMover->fly(icon, to, slot(this, [this, toCell] { land(toCell); }), kSmithyFlightTime);
    if (mIsGuided) GuideManage::shared().hideArrow();
}

// An item that lands in no cell (-1) is in its list again.
void SmithyController::land(int cell) {
    if (cell < 0) return;
    // exchange() clears mMoving before put() runs, so counts that are redrawn during the call no
    // longer treat the item as moving. The temporary Ref that it returns keeps its hold on the
    // entry until put() is done.
    mLogic->put(cell, std::exchange(mMoving, nullptr).get());
    advanceGuide();
}

void SmithyController::endMove() {
    // Relies on an icon from pickUp(), as the pointer is used without a check. mMoving is cleared
    // before showCounts(), which would otherwise still hand the finished move to the lists.
    std::exchange(mMovingIcon, nullptr)->remove();
    mMoving = nullptr;
    mPageView->highlightCellsFor(nullptr);
    showCounts();
}

}  // namespace game
