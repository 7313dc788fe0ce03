/*
 * Draws one page of the smithy and plays its animations, while the values and rules come from the
 * SmithyLogic it is given. The constructor builds what stays fixed for the page from a layout
 * table; updatePage() then reads the logic's values and brings cells, texts and buttons in line
 * with them, so it has to run after each change that should be seen. A forging step goes through
 * playBegin(), then playResult(), and on pages with animations on to tellResult(), which ends in
 * onResultShown. The result itself is read from PackManage, so it must be stored there before
 * playResult() is called.
 */
#include "smithy/forge/SmithyPageView.h"

#include "bag/PackManage.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/system/Sound.h"
#include "items/views/GoodsView.h"
#include "session/CommonManage.h"
#include "ui/animation/AnimationView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

// Each layer is kept differently: ground and mark are added once, items are replaced cell by cell,
// and the bars are cleared and set anew at each update.
enum PageCellLayer { kGroundLayer, kItemLayer, kBarredLayer, kMarkLayer };

const std::vector<std::string> kPageFolders{"UI/Smithy", "UI/Pack", "UI/Mall"};
constexpr int kBeforeAllPopups = -50'000;
constexpr Point kTargetPlace{548, 200};
constexpr float kLeftColumn = 106, kRightColumn = 300, kFirstRow = 238, kRowStep = 26, kHoleStep = 30;

// A page with a beginSheet also needs a mainCell other than -1, because playBegin() plays the
// sheet at that cell.
struct PageLayout {
    std::vector<Point> cells;
    int mainCell;  // the large one; -1 without
    const char *title, *button, *disabledButton;
    // Null also leaves out the result's animation, and with it tellResult() and onResultShown.
    const char* beginSheet = nullptr;  // null: no animation
};

const PageLayout& layoutOf(SmithyPage page) {
    // The rows follow the numeric order of SmithyPage, and the places within a row follow the cell
    // numbers of the page's data. A new page or cell needs its entry at the matching position, or
    // the wrong look or place is used.
    static const PageLayout kLayouts[] = {
        {{{205, 485}, {341, 564}, {477, 485}, {343, 406}, {205, 328}, {477, 328}},
         3,
         "smithy_strengthen_text.png",
         "btn_strengthen_nor.png",
         "btn_strengthen_dis.png",
         "qianghua biankuang"},
        {{{343, 472}, {203, 552}, {483, 552}, {483, 392}, {203, 392}},
         0,
         "smithy_composite_text.png",
         "btn_composite_nor.png",
         "btn_composite_dis.png",
         "qianghua biankuang1"},
        {{{341, 485}, {341, 328}}, -1, "smithy_up_text.png", "btn_up_nor.png", "btn_up_dis.png"},
        {{{341, 564}, {343, 406}},
         1,
         "smithy_refining_text.png",
         "btn_refining_large_nor.png",
         "btn_refining_large_dis.png"},
        {{{341, 485}, {341, 328}}, -1, "smithy_assembly_text.png", "btn_uninstall_nor.png", "btn_uninstall_dis.png"},
        {{{341, 564}, {343, 406}}, 1, "smithy_inlay_text.png", "btn_inlay_large_nor.png", "btn_inlay_large_dis.png"},
        {{{343, 406}}, 0, "txt_recast.png", "btn_recast_nor.png", "btn_recast_dis.png"}};
    return kLayouts[static_cast<int>(page)];
}

// The special grounds are tried first; any other combination, large or not, falls through to the
// table. The table starts with the type whose number is 1, hence the subtraction, and covers the
// numbers 1 to 10 in the order of the enum.
const char* cellGround(SmithyCellType type, bool isLarge, SmithyOwner owner) {
    static constexpr const char* kGrounds[] = {"smithy_stone_small_bg.png", "smithy_strenthstone_bg.png",
                                               "smithy_gifts_bg.png",       "smithy_luck_bg.png",
                                               "smithy_ore_bg.png",         "smithy_equipment_bg.png",
                                               "smithy_material_bg.png",    "smithy_energystone_bg.png",
                                               "smithy_gem_bg.png",         "smithy_complex_bg.png"};
    if (isLarge && type == SmithyCellType::soulStone) return "smithy_stone_large_bg.png";
    if (isLarge && type == SmithyCellType::equipment) return "smithy_equipment_large_bg.png";
    if (owner == SmithyOwner::pet && type == SmithyCellType::energyStone) return "smithy_pet_energystone_bg.png";
    return kGrounds[static_cast<int>(type) - 1];
}

// Rows are counted downwards from y 238 in steps of 26, so row 3 lies at 238 - 78 = 160.
Point textPlace(float column, int row) {
    return {column, kFirstRow - kRowStep * static_cast<float>(row)};
}

// A missing value becomes an empty text, which addLine() skips; the caption then stands without a
// number.
std::string figureOf(std::optional<float> percent) {
    return percent ? percentText(*percent) : "";
}

std::string figureOf(std::optional<int> number) {
    return number ? std::to_string(*number) : "";
}

}  // namespace

// For a pet the switch has no say. Otherwise a switch without a value counts as on, and a value
// that reads as 0 turns buying off.
bool isCanQuickBuy(const SmithyLogic& logic) {
    const std::string value(ServerSwitches::getValueByKey("isCanQuickBuy_Smithy"));
    return logic.owner() == SmithyOwner::pet || value.empty() || toInt(value) != 0;
}

SmithyPageView::SmithyPageView(SmithyLogic& logic) : mLogic(&logic), mPage(logic.page()) {
    const ResPath images(kPageFolders);
    if (mPage == SmithyPage::strengthen) add(make<Sprite>("smithy_strengthen_bg.png"), {.at = {343, 446}});
    if (mPage == SmithyPage::fusion) add(make<Sprite>("smithy_fusion_bg.png"), {.at = {343, 472}});
    add(make<Sprite>(layoutOf(mPage).title), {.at = {592, 624}, .anchor = {1, 0.5f}});
    if (mPage == SmithyPage::strengthen && isCanQuickBuy(logic)) {
        add(make<Label>(text("TXT_MENU_CLICK_ITEMS_BUY"), TextStyle{.size = 18}), {.at = {348, 273}});
    }
    addCells();
    // Texts and daily count have a node each, because updateTexts() empties mTexts completely
    // while the count is renewed only by its own event.
    mTexts = &add(make<Node>());
    mDailyCount = &add(make<Node>());
    addButtons();
    // A pet's page shows no daily count, so it doesn't listen for changes of it either.
    if (logic.owner() == SmithyOwner::pet) return;
    updateDailyCount();
    observe<&SmithyPageView::updateDailyCount>(CommonManage::kQueue);
}

void SmithyPageView::addCells() {
    const PageLayout& layout = layoutOf(mPage);
    const SmithyPageData& data = mLogic->data();
    // The lambda may keep its reference to the layout, since the table is static and outlives
    // every page.
    mCells =
        &add(make<BaseContainer>(Size{90, 90}, data.cellCount(), [&layout](int cell) { return layout.cells[cell]; }));
    mCells->setActionEnabled(Gesture::swipeUp, true);
    mCells->setActionEnabled(Gesture::swipeDown, true);
    for (int cell = 0; cell < data.cellCount(); ++cell) {
        // A mainCell of -1 matches no cell, so such a page has small cells only.
        const bool isLarge = cell == layout.mainCell;
        mCells->addCell(make<Sprite>(cellGround(data.cellType(cell), isLarge, mLogic->owner())), kGroundLayer, cell);
        mCells->addCell(make<Sprite>(isLarge ? "smithy_highlight_large.png" : "smithy_highlight_small.png"), kMarkLayer,
                        cell);
    }
    // Hides the marks just added; they appear only once an entry is given.
    highlightCellsFor(nullptr);
}

void SmithyPageView::addButtons() {
    const PageLayout& layout = layoutOf(mPage);
    // The guide lets touches through only at the two ends of this row.
    constexpr Point kLeft{104, 70}, kMiddle{326, 70}, kRight{516, 70};
    const bool hasAuto = mPage == SmithyPage::strengthen || mPage == SmithyPage::fusion;
    const bool installs = mPage == SmithyPage::install;
    // The install page's two buttons share this callback. It looks up onExecute at the moment of
    // the tap, so the owner can set it after construction.
    const auto execute = slot(this, [this] { onExecute(); });
    mMenu = &add(make<Menu>());
    mMain = &mMenu->addItem({layout.button, {}, layout.disabledButton}, {.at = kRight}, execute);
    if (installs)
        mInstall = &mMenu->addItem(Looks("btn_assembly_nor.png", {}, "btn_assembly_dis.png"), {.at = kLeft}, execute);
    // The button has a menu of its own because updatePage() changes the touch number of the whole
    // menu; in mMenu the other buttons would be raised above the popups too. It has no looks until
    // the first updatePage().
    if (hasAuto) mAuto = &add(make<Menu>()).addItem({}, {.at = kMiddle}, slot<&SmithyLogic::autoOperate>(mLogic.get()));
    if (mPage == SmithyPage::fusion) addAutoControls();
    mTargetInfo =
        &mMenu->addItem("smithy_questionmark.png", {.at = kTargetPlace}, slot(this, [this] { onTargetInfo(); }));
    mTargetInfo->setVisible(!installs);
}

void SmithyPageView::addAutoControls() {
    // The order of -1 keeps the box beneath the number that updateTexts() puts at the same place
    // into the older node mTexts.
    add(make<Sprite>("com_editbox_bg.png"), {.at = {290, 184}, .order = -1}).scaleTo({90, 44});
    add(make<Sprite>("smithy_fution_text.png"), {.at = {290, 138}});
    // Only the logic's count changes here; the number on the page follows with the next
    // updateTexts().
    mMenu->addItem("btn_decrease_small_nor.png", {.at = {214, 184}},
                   slot(this, [this] { mLogic->changeAutoCount(-1); }));
    mMenu->addItem("btn_add_small_nor.png", {.at = {366, 184}}, slot(this, [this] { mLogic->changeAutoCount(1); }));
}

// ---- what changes

void SmithyPageView::updatePage() {
    const ResPath images(kPageFolders);
    const SmithyValues& values = mLogic->values();
    updateCells();
    updateTexts();
    // mInstall exists only on the install page. There the main button is the one for uninstalling
    // and follows canUninstall, while mInstall takes over isReady.
    mMain->setEnabled(mInstall ? values.canUninstall : values.isReady);
    if (mInstall) mInstall->setEnabled(values.isReady);
    if (!mAuto) return;
    mAuto->setLooks(mLogic->isAutoRunning() ? Looks("btn_stopoperate_nor.png")
                                            : Looks("btn_operate_nor.png", {}, "btn_operate_dis.png"));
    // A running operation keeps the button enabled even when the cells are no longer ready, or it
    // could not be stopped.
    mAuto->setEnabled(values.isReady || mLogic->isAutoRunning());
    // The hints of the results take nearly every touch, but the player must be able to stop the automatic operation.
    mAuto->parent()->setTouchNumber(mLogic->isAutoRunning() ? kBeforeAllPopups : kMenuTouches);
}

void SmithyPageView::updateCells() {
    const SmithyPageData& data = mLogic->data();
    // Cell types are read afresh at each update. Without the cleanup, bars would pile up and stay
    // on cells that have become available.
    mCells->cleanupLayer(kBarredLayer);
    for (int cell = 0; cell < data.cellCount(); ++cell) {
        if (data.cellType(cell) == SmithyCellType::unavailable) {
            mCells->addCell(make<Sprite>("smithy_not_available_bg.png"), kBarredLayer, cell);
        }
        SmithyEntry* entry = data.cells[cell].get();
        Node* shown = mCells->getCell(kItemLayer, cell);
        // An icon stays as long as its cell holds the same entry. Otherwise the old one is removed
        // first, and a cell that has become empty gets no new one.
        if (shown && shown->userObject() == entry) continue;
        if (shown) shown->remove();
        if (!entry) continue;
        const auto icon = make<GoodsView>(*entry);
        icon->setCount(entry->portion());
        mCells->addCell(icon, kItemLayer, cell);
    }
}

// Rebuilds all texts from nothing, so no value of an earlier state can remain. Two cases fall
// through on purpose: fusion adds its automatic count to the refining texts, and upgrade adds a
// progress bar to the install texts.
void SmithyPageView::updateTexts() {
    const SmithyValues& values = mLogic->values();
    // The pet captions belong to the upgrade page alone; a pet's install page uses the ordinary
    // ones.
    const bool isPets = mLogic->owner() == SmithyOwner::pet && mPage == SmithyPage::upgrade;
    mTexts->removeChildren();
    switch (mPage) {
        case SmithyPage::strengthen:
            addFigure("smithy_base_text.png", textPlace(kLeftColumn, 0), figureOf(values.baseRate));
            addFigure("smithy_luck_text.png", textPlace(kRightColumn, 0), figureOf(values.luckyRate));
            addFigure("smithy_vip_text.png", textPlace(kLeftColumn, 1), figureOf(values.vipRate));
            addFigure("smithy_probability_text.png", textPlace(kRightColumn, 1), figureOf(values.rate));
            addLine(values.line, textPlace(kLeftColumn, 2));
            // The cost shares row 3 with the daily count. That label's box runs from x 106 to 391,
            // and the coin is centred at 404 + 18 = 422, so they don't meet.
            addCost({}, textPlace(404, 3));
            addProgress("TXT_MENU_SMITHY_GROWTH_VALUE");
            break;
        case SmithyPage::fusion:
            mTexts->add(make<Label>(std::to_string(mLogic->autoCount())), {.at = {290, 184}});
            [[fallthrough]];
        case SmithyPage::refining:
            addFigure("smithy_success_text.png", textPlace(kLeftColumn, 0), figureOf(values.rate));
            addCost("smithy_cost_text.png", textPlace(kRightColumn, 0));
            addLine(values.line, textPlace(kLeftColumn, 2));
            break;
        case SmithyPage::upgrade:
            addProgress("TXT_MENU_SMITHY_ENERGY_VALUE");
            [[fallthrough]];
        case SmithyPage::install:
            addFigure(isPets ? "txt_petsmithy_current_text.png" : "smithy_current_text.png", {kLeftColumn, 220},
                      figureOf(values.combatBefore));
            addFigure(isPets ? "txt_petsmithy_after_text.png" : "smithy_after_text.png", {kLeftColumn, 176},
                      figureOf(values.combatAfter));
            break;
        case SmithyPage::inlay:
            addFigure("smithy_gem_attribute_text.png", textPlace(kLeftColumn, 0), values.line);
            addCost("smithy_cost_text.png", textPlace(kLeftColumn, 1));
            // Holes are set 30 apart instead of the usual 26: the first at y 186, the second at
            // 156.
            for (Point at = textPlace(kLeftColumn, 2); const std::string& hole : values.holes) {
                addLine(hole, at);
                at.y -= kHoleStep;
            }
            break;
        case SmithyPage::recast:
            break;
    }
    if (!values.target) return;
    mTexts->add(make<GoodsView>(values.target.get(), GoodsSize::lifted), {.at = kTargetPlace}).setShowBackground(true);
}

void SmithyPageView::updateDailyCount() {
    if (mPage != SmithyPage::strengthen && mPage != SmithyPage::refining) return;
    const CommonManage& common = CommonManage::shared();
    const DailyLimit& limit = mPage == SmithyPage::strengthen ? common.strengthening : common.refining;
    // The old label goes before the limit is tested, so that it also disappears when the limit is
    // lifted.
    mDailyCount->removeChildren();
    if (!limit.isLimited) return;
    mDailyCount->add(make<Label>(limit.toText(), TextStyle{.box = {285, 0}, .align = Align::left}),
                     {.at = textPlace(kLeftColumn, 3), .anchor = {0, 0.5f}});
}

// The value's place depends on the width of the caption's image: a caption 70 wide at x 106 puts
// the value at 182.
void SmithyPageView::addFigure(std::string_view caption, Point at, const std::string& value) {
    const float width = mTexts->add(make<Sprite>(caption), {.at = at, .anchor = {0, 0.5f}}).size().width;
    addLine(value, at + Point{width + 6, 0});
}

// A caption moves coin and number to the right by its width: 60 wide at x 300, it puts the coin's
// centre at 378 and the number at 396. The coin is drawn even when there is no cost to show.
void SmithyPageView::addCost(std::string_view caption, Point at) {
    if (!caption.empty()) at.x += mTexts->add(make<Sprite>(caption), {.at = at, .anchor = {0, 0.5f}}).size().width;
    mTexts->add(make<Sprite>("pack_gold.png"), {.at = at + Point{18, 0}}).scaleTo({28, 0});
    addLine(figureOf(mLogic->values().cost), at + Point{36, 0});
}

void SmithyPageView::addLine(std::string_view line, Point at) {
    if (!line.empty()) mTexts->add(make<Label>(line), {.at = at, .anchor = {0, 0.5f}});
}

// The bar is drawn in any case; without progress only its numbers are hidden and its values are
// left unset.
void SmithyPageView::addProgress(std::string_view key) {
    constexpr float kY = 131;
    const auto& progress = mLogic->values().progress;
    addLine(text(key), {kLeftColumn, kY});
    auto& bar =
        mTexts->add(make<ProgressView>("smithy_progress_bg.png", "smithy_progress.png", ProgressView::Text::numbers),
                    {.at = {396, kY}, .anchor = {0.5f, 0.5f}});
    bar.label()->setVisible(progress.has_value());
    if (!progress) return;
    bar.setMaxValue(progress->most);
    bar.setCurValue(progress->value);
}

// Compares types only, so a cell that is already filled is marked as well.
void SmithyPageView::highlightCellsFor(const SmithyEntry* entry) {
    for (int cell = 0; cell < mCells->cellCount(); ++cell) {
        mCells->getCell(kMarkLayer, cell)->setVisible(entry && mLogic->data().cellType(cell) == entry->cellType);
    }
}

// ---- animations

Node& SmithyPageView::play(std::string_view sheet, int cell, Callback<> onEnd) {
    auto& animation =
        add(make<AnimationView>(loadSheet("gfx/Ui", sheet), 0, Play::once), {.at = mCells->cellPositionByIndex(cell)});
    animation.onAnimationEnd = slot(this, [this, onEnd](AnimationView& ended) {
        // Cleared before onEnd runs, so isBeginPlaying() is already false for whoever is told.
        if (mBeginAnimation.get() == &ended) mBeginAnimation = nullptr;
        ended.remove();
        onEnd();
    });
    return animation;
}

void SmithyPageView::playBegin() {
    const PageLayout& layout = layoutOf(mPage);
    // The end of the last result's animation would tell that result again, and start a second automatic step.
    if (mResultAnimation) mResultAnimation->remove();
    // No callback is passed: the end of this animation tells nothing, it only makes
    // isBeginPlaying() false.
    if (layout.beginSheet) mBeginAnimation = &play(layout.beginSheet, layout.mainCell);
}

void SmithyPageView::playResult() {
    constexpr int kPlainKind = 3;
    const ForgeResult& result = PackManage::shared().forgeResult();
    const bool isSuccess = result.result == kSuccess;
    // The plain kind gets its sound whatever the result was.
    Sound::shared().playEffect(result.kind == kPlainKind ? "sfx_menu_choose.ogg"
                               : isSuccess               ? "sfx_smithy_success.ogg"
                                                         : "sfx_smithy_fail.ogg");
    // The begin animation may still be running when the answer arrives; it is cut short here so
    // that it doesn't overlap the result's.
    for (Weak<Node>* running : {&mBeginAnimation, &mResultAnimation}) {
        if (Node* animation = std::exchange(*running, nullptr).get()) animation->remove();
    }

    const PageLayout& layout = layoutOf(mPage);
    // Pages without animations stop here, after the sound, so a caller must not wait for
    // onResultShown on them.
    if (!layout.beginSheet) return;
    // After a success the main item shines, after a failure all items around it break.
    Callback<> onEnd = slot<&SmithyPageView::tellResult>(this);
    for (int cell = 0; cell < mCells->cellCount(); ++cell) {
        // With six cells and main cell 3, a success plays at cell 3 only, a failure at 0, 1, 2, 4
        // and 5, whether or not they hold an item.
        if ((cell == layout.mainCell) != isSuccess) continue;
        Node& animation = play(isSuccess ? "qianghua shanguang" : "hecheng_poshui", cell, onEnd);
        // The first animation takes the callback and the others get none, so a failure with
        // several animations is told once. Only that first one is remembered, since it is the one
        // playBegin() has to stop.
        if (std::exchange(onEnd, nullptr)) mResultAnimation = &animation;
    }
}

// Only strengthening and fusion show a message, but onResultShown is called for every kind, and
// last.
void SmithyPageView::tellResult() {
    const ForgeResult& result = PackManage::shared().forgeResult();
    const bool isSuccess = result.result == kSuccess;
    if (result.kind == ForgeResult::kStrengthening)
        PopHintBaseView::showMessage(text(isSuccess ? "TXT_FORGE_EVENT_SUCCESS" : "TXT_FORGE_WARN_EVENT_FAILED"));
    if (result.kind == ForgeResult::kFusion)
        PopHintBaseView::showMessage(text(isSuccess ? "TXT_FORGE_SYNTHSUCCESS" : "TXT_FORGE_WARN_SYNTH_FAILED"));
    onResultShown();
}

}  // namespace game
