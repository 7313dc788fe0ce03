/*
 * Lets the player choose a weapon and one of its skill slots, then pay for candidates, take one or
 * have the slot swallow them. Selecting a weapon asks the manager for its slots; the answer comes
 * back as a notification that rebuilds the slot grids and, through selectSlot, the details, texts
 * and candidate grids. The selected weapon grid and slot type are the shared state, and slot data
 * is looked up through them anew rather than kept. Requests that change a slot pass through send,
 * which closes the window when the weapon has left its place. While an answer is awaited, an
 * undimmed popup blocks input.
 */
#include "smithy/skills/SkillRefiningView.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/Wallet.h"
#include "bag/details/PropDetailView.h"
#include "bag/details/SkillInfoView.h"
#include "core/Texts.h"
#include "core/scenes/Nodes.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "items/model/Equipment.h"
#include "items/model/PropManage.h"
#include "session/CommonManage.h"
#include "smithy/skills/ListAllSkillsView.h"
#include "smithy/skills/RefiningGrids.h"
#include "smithy/skills/RefiningPanes.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// Key under which a weapon grid remembers its place in the list, so that restore can put it back
// after it was selected or dragged.
constexpr std::string_view kWeaponListPlace = "srgrid_backup_key_table";
constexpr Point kSelectionPlace{55, 366};
// The lower left corners of the slots' pictures, in the order of RefiningSkillType.
constexpr Point kSkillSlotPlaces[] = {{40, 86}, {40, 216}};
// The x of the two refine buttons. Each price stands 170 and each note 40 to the left, so the
// single price begins at 780 - 170 = 610.
constexpr float kRefineColumn = 780, kBatchColumn = 1110;
constexpr int kWeaponOrder = 201;
// A batch is counted as ten candidates plus the extra ones of the slot's rule, and must fit below
// the most that a slot may hold.
constexpr int kCandidatesOfBatch = 10, kMostCandidates = 100;

SkillRefiningManager& skillRefining() {
    return SkillRefiningManager::shared();
}

// Returns nothing, so the handlers below can leave with "return refiningHint(...)".
void refiningHint(std::string_view key) {
    PopHintBaseView::showMessage(text(key));
}

// Places in rows that are filled from the top left. Two rows are seen; the view scrolls when there are more.
struct RefiningRows {
    // Rounds up to whole rows, but never below two: 11 entries in 5 columns give (11 + 4) / 5 = 3
    // rows, while an empty list gives 0 and is raised to 2.
    RefiningRows(std::size_t count, int columnCount, Size distance)
        : columns(columnCount),
          rows(std::max(2, (static_cast<int>(count) + columns - 1) / columns)),
          interval(distance) {}

    // y grows upwards, so the row number is turned round to put index 0 at the top. With 3 rows of
    // 5 and a distance of {125, 91}, index 7 is in column 2 of row 1 and lands at x = 15 + 250 =
    // 265, y = 5 + 91 * 1 = 96.
    Place placeOf(int index) const {
        return {.at = {15 + interval.width * static_cast<float>(index % columns),
                       5 + interval.height * static_cast<float>(rows - 1 - index / columns)},
                .anchor = {0, 0}};
    }
    // Gives the content the height of its rows, which may exceed that of the view: three candidate
    // rows need 91 * 3 + 5 = 278 in a view of 190.
    void fit(ScrollView& view, float margin) const {
        view.content().setSize({view.size().width, interval.height * static_cast<float>(rows) + margin});
        view.setScrollable(rows > 2);
    }

    int columns, rows;
    Size interval;
};

Ref<Sprite> makeConsumeIcon(const RefiningOperateConfig& operation) {
    const auto icon = make<Sprite>(operation.getConsumeIconPath());
    icon->setScale(0.4f);
    return icon;
}

void showRefiningHelp() {
    HelpInfoPopView::showRules("TXT_UNION_XILIANHELP", "title_union_war_rules.png");
}

}  // namespace

// The weapons are listed before the window is made, because its constructor builds the grids from
// that list and doesn't refresh it later.
Ref<SkillRefiningView> SkillRefiningView::open() {
    skillRefining().filterEquipments();
    const auto view = make<SkillRefiningView>();
    view->show();
    return view;
}

// The node pointers have no value until they are assigned here, so the first updates run only
// after the lists, labels and count boxes have been added.
SkillRefiningView::SkillRefiningView()
    : FramedPopup({.size = {1280, 720},
                   .picture = "bg_weapon_up.jpg",
                   .folders = {kRefiningFolders.begin(), kRefiningFolders.end()}}) {
    const ResPath pictures = images();
    // The anchor sets which way a text grows: 0 to the right of the point, 1 to the left of it,
    // 0.5 to both sides.
    const auto addLine = [this](Point at, float anchor) {
        return &content().add(make<Label>("", TextStyle{.color = kPopupTextColor}),
                              {.at = at, .anchor = {anchor, 0.5f}});
    };
    addButtons();
    addWeaponList();
    for (const Point at : kSkillSlotPlaces)
        content().add(make<Sprite>("text_weapon_up_1.png"), {.at = at, .anchor = {0, 0}});
    // The slots' grids get a parent of their own, so removing its children clears them and leaves
    // the slot pictures in place.
    mSlots = &content().add(make<Node>());
    mDetails = &content().add(make<RefiningDetails>(), {.at = {205, 107}});
    mCandidateList = &content().add(make<ScrollView>(Size{632, 190}), {.at = {590, 462}});
    content().add(make<RefiningLogView>(), {.at = {601, 282}});
    mGradeBar = &content().add(make<RefiningGradeBar>(), {.at = {635, 230}});
    mExperience = addLine({600, 168}, 0);
    mRemainTimes = addLine({1215, 168}, 1);
    mRefineNote = addLine({kRefineColumn - 40, 48}, 0.5f);
    mBatchNote = addLine({kBatchColumn - 40, 48}, 0.5f);
    addCost(RefiningOperateConfig::kWithItem, kRefineColumn - 170);
    addCost(RefiningOperateConfig::kWithDiamonds, kBatchColumn - 170);
    for (const auto& operation : skillRefining().operations()) addCountBox(operation);
    updateCounts();
    updateRemainTimes();
    updateAllSkills();

    // Registered last, when the nodes that the handlers write to exist. A warning and the end of a
    // request can lift the blocker too, so it doesn't depend on skill info arriving.
    observe<&SkillRefiningView::updateCurSkills>(SkillRefiningManager::kSkillInfo);
    observe<&SkillRefiningView::updateCounts>(SkillRefiningManager::kMeansChanged);
    observe<&SkillRefiningView::enableInteraction>(SkillRefiningManager::kWarned);
    observe<&SkillRefiningView::endWaiting>(PendingRequest::kEnded);
    observe<&SkillRefiningView::updateRemainTimes>(CommonManage::kQueue);
}

// The blocker is a popup of its own and is held only weakly here, so it has to be taken away
// explicitly before the window goes.
void SkillRefiningView::dismiss() {
    enableInteraction();
    FramedPopup::dismiss();
}

void SkillRefiningView::addButtons() {
    addButton("btn_special_swallow_nor.png", {.at = {790, 425}}, slot<&SkillRefiningView::specialSwallow>(this));
    addButton("btn_all_swallow_nor.png", {.at = {1020, 425}}, slot<&SkillRefiningView::allSwallow>(this));
    addButton("btn_all_skills_nor.png", {.at = {905, 370}}, slot(this, [] { make<ListAllSkillsView>()->show(); }));
    addButton("btn_refine_nor.png", {.at = {kRefineColumn, 105}}, slot<&SkillRefiningView::refine>(this));
    addButton("btn_refine_batch_nor.png", {.at = {kBatchColumn, 105}}, slot<&SkillRefiningView::refineBatch>(this));
    addButton("btn_help_nor.png", {.at = {470, 46}}, slot(this, [] { showRefiningHelp(); }));
}

void SkillRefiningView::addWeaponList() {
    const auto& weapons = skillRefining().equipments();
    const RefiningRows places(weapons.size(), 4, {104, 90});
    mWeaponList = &content().add(make<ScrollView>(Size{442, 181}), {.at = {40, 466}});
    Node& list = mWeaponList->content();
    // Draws a background for each cell, including those without a weapon: 9 weapons in 4 columns
    // make 3 rows and 12 backgrounds.
    for (int index = 0; index < places.rows * places.columns; ++index) {
        list.add(make<Sprite>("bg_weapon_skill_btn.png"), places.placeOf(index));
    }
    int index = 0;
    for (const auto& weapon : weapons) {
        auto& grid = list.add(make<WeaponGrid>(*weapon), places.placeOf(index++));
        grid.setOrder(kWeaponOrder);
        // The place is stored after the grid was added to the list; selectEquip and dropWeapon
        // move it to the window's content and rely on this to bring it back.
        grid.backup(kWeaponListPlace);
        grid.setEvents({.click = slot<&SkillRefiningView::showWeapon>(this),
                        .doubleClick = slot<&SkillRefiningView::toggleWeapon>(this),
                        .drag = slot<&SkillRefiningView::carryWeapon>(this),
                        .dragEnd = slot<&SkillRefiningView::dropWeapon>(this)});
    }
    places.fit(*mWeaponList, 0);
    mWeaponList->setOffset(mWeaponList->start());
    content().add(make<Sprite>("bg_weapon_skill_btn.png"), {.at = kSelectionPlace, .anchor = {0, 0}});
}

// Shows no price when the table lacks the operation.
void SkillRefiningView::addCost(int operation, float x) {
    const auto* row = skillRefining().getOperateConfigBySid(operation);
    if (!row) return;
    content().add(makeConsumeIcon(*row), {.at = {x, 105}});
    content().add(make<Label>(fmt::format("x {}", row->consumeNumber)), {.at = {x + 20, 105}, .anchor = {0, 0.5f}});
}

// The sign of propSid decides between the item's box and that of the diamonds. The label pointer
// of a kind without a row stays null, which updateCounts allows for.
void SkillRefiningView::addCountBox(const RefiningOperateConfig& operation) {
    const bool isOfItem = operation.propSid > 0;
    const float x = isOfItem ? 40.0f : 225.0f, y = 46;
    content().add(make<NineSlice>("bg_ellipse_7.png", Size{165, 40}), {.at = {x, y}, .anchor = {0, 0.5f}});
    content().add(makeConsumeIcon(operation), {.at = {x + 22, y}});
    (isOfItem ? mItemCount : mDiamondCount) = &content().add(make<Label>(), {.at = {x + 82, y}});
    // Without charging, the diamonds are shown but get no button to buy more; the item keeps its
    // button.
    if (!isOfItem && !ChargeManager::isOpenCharge()) return;
    addButton("btn_addGem.png", {.at = {x + 145, y}}, slot(this, [isOfItem] {
                  if (!isOfItem) return ChargeManager::shared().doCharge();
                  BuyView::offer(skillRefining().getRefiningPropId());
              }));
}

void SkillRefiningView::updateCounts() {
    const int items = PackManage::shared().findPropCount(skillRefining().getRefiningPropId(), PackType::items);
    if (mItemCount) mItemCount->setText(std::to_string(items));
    if (mDiamondCount) mDiamondCount->setText(std::to_string(ownPlayer().diamonds.amount));
}

// An empty text hides the line when the daily number isn't limited.
void SkillRefiningView::updateRemainTimes() {
    const DailyLimit& limit = CommonManage::shared().skillRefining;
    mRemainTimes->setText(limit.isLimited ? limit.toText() : "");
}

// Repeated calls keep the one blocker, so a drag may call this at each move and a single
// enableInteraction undoes it.
void SkillRefiningView::disableInteraction() {
    if (mBlocker) return;
    const auto blocker = make<PopViewBase>(PopupKind{.dimmed = false});
    blocker->show();
    mBlocker = blocker;
}

void SkillRefiningView::enableInteraction() {
    // The member is emptied before the popup is dismissed, and the local reference keeps the popup
    // alive until that is done. Without a blocker this does nothing.
    if (const Ref<PopViewBase> blocker = std::exchange(mBlocker, {}).get()) blocker->dismiss();
}

// The end of one request isn't enough: a change and a question can both be awaited, and input
// stays blocked until neither is.
void SkillRefiningView::endWaiting() {
    if (!skillRefining().isAwaitingAnswer()) enableInteraction();
}

// ---- the weapon

void SkillRefiningView::showWeapon(Grid& grid) {
    // The selected weapon stands outside the list, so a click on it leaves the list's mark where
    // it is.
    if (&grid != mWeapon) {
        if (mListMark) mListMark->remove();
        mListMark = &grid.add(makeRefiningMark());
    }
    // The details name the skills, which may have been replaced since the window was opened.
    const RefiningProp& listed = *static_cast<WeaponGrid&>(grid).weapon;
    // Falls back to the weapon as it was when listed if it no longer lies in its place.
    const Prop* now = listed.findInBag();
    PropDetailView::open(now ? now : listed.held->prop.get());
}

// A double click on the selected weapon puts it back; on another one it selects that instead.
void SkillRefiningView::toggleWeapon(Grid& grid) {
    selectEquip(&grid == mWeapon ? nullptr : static_cast<WeaponGrid*>(&grid));
}

void SkillRefiningView::carryWeapon(Grid& grid, const Touch& touch) {
    disableInteraction();
    // The first move takes the grid out of the scrolling list into the window's content; the
    // reference keeps it alive while it changes parents.
    if (grid.parent() != &content()) content().add(Ref<Grid>(&grid));
    // The grid's position is kept 40 left of and below the finger: a touch at {300, 200} in the
    // content puts it at {260, 160}.
    grid.setPosition(content().fromWindow(touch.now) - Point{40, 40});
}

void SkillRefiningView::dropWeapon(Grid& grid) {
    // This must come before selectEquip, which blocks input again for its own request; the other
    // way round that new blocker would be lifted at once.
    enableInteraction();
    // The drag also ends when the window closes.
    if (!grid.isOnStage()) return;
    // The selected weapon is given up only when dropped across the list, and otherwise snaps back.
    // One from the list is selected when it touches the selection place, and otherwise returns to
    // its cell.
    if (&grid == mWeapon) {
        if (Utils::checkCross(grid, *mWeaponList)) return selectEquip(nullptr);
        grid.setPosition(kSelectionPlace);
    } else if (grid.windowBox().intersects({content().toWindow(kSelectionPlace), grid.size()})) {
        selectEquip(static_cast<WeaponGrid*>(&grid));
    } else {
        grid.restore(kWeaponListPlace);
    }
}

// The former weapon goes back to the list before the pointer is overwritten. Slots and selection
// are cleared even when another weapon follows, so nothing of the former one is shown while the
// answer is awaited.
void SkillRefiningView::selectEquip(WeaponGrid* grid) {
    if (mWeapon) mWeapon->restore(kWeaponListPlace);
    mWeapon = grid;
    if (mListMark) mListMark->remove();
    mSlots->removeChildren();
    selectSlot(std::nullopt);
    if (!grid) return;
    if (!grid->weapon->findInBag()) return dismiss();
    content().add(Ref<Grid>(grid), {.at = kSelectionPlace});
    // The answer is heard by updateCurSkills, which fills the slots and ends the waiting.
    skillRefining().requestForRefiningInfo(*grid->weapon);
    disableInteraction();
}

// ---- the weapon's slots

void SkillRefiningView::updateCurSkills() {
    endWaiting();
    // An answer can arrive after the player has put the weapon back; there is nothing to fill
    // then.
    if (!mWeapon) return;
    using enum RefiningSkillType;
    mSlots->removeChildren();
    addSlotGrid(passive);
    addSlotGrid(active);
    const auto isOpen = [this](RefiningSkillType type) {
        return mSlots->childWithTag<SkillGrid>(static_cast<int>(type));
    };
    // Active stays selected across a refresh; otherwise passive is preferred and active is the
    // substitute when passive isn't open. With both open, a newly chosen weapon thus starts on
    // passive. If the resulting type has no skill grid, no slot is selected.
    const RefiningSkillType type = mSlotType == active || !isOpen(passive) ? active : passive;
    selectSlot(isOpen(type) ? std::optional(type) : std::nullopt);
}

void SkillRefiningView::addSlotGrid(RefiningSkillType type) {
    // The enum's number serves as index of the place and as tag, from which selectSlot gets the
    // type back. Active is 0 and stands at {40 + 15, 86 + 15} = {55, 101}.
    const int tag = static_cast<int>(type);
    const Place place{.at = kSkillSlotPlaces[tag] + Point{15, 15}, .anchor = {0, 0}, .tag = tag};
    if (!mWeapon->weapon->canRefine(type)) {
        // A slot that can't be refined shows a lock; one that can, but whose data hasn't come,
        // gets no grid at all.
        mSlots->add(make<LockedGrid>(type), place);
    } else if (const auto* data = mWeapon->weapon->getRefiningDataByType(type)) {
        mSlots->add(make<SkillGrid>(data->skillSid), place).setEvents({.click = slot(this, [this, type] {
                                                                           // Selecting a slot rebuilds its candidates and would
                                                                           // drop the player's marks, so a click on the
                                                                           // selected slot is ignored.
                                                                           if (mSlotType != type) selectSlot(type);
                                                                       })});
    }
}

void SkillRefiningView::selectSlot(std::optional<RefiningSkillType> type) {
    // Set first, since slotData, slotSkill and updateAllSkills read it. Without a type they yield
    // null or an empty list, and the same steps then clear the window.
    mSlotType = type;
    for (const auto& child : mSlots->children()) {
        // An empty type equals no tag, so it unselects both grids.
        if (auto* grid = dynamic_cast<SkillGrid*>(child.get())) grid->setSelect(type == RefiningSkillType{grid->tag()});
    }
    const SkillRefiningData* data = slotData();
    const EquipSkill* skill = slotSkill();
    const RefiningRuleConfig* rule = data ? skillRefining().getRuleBySkillQuality(data->grade) : nullptr;
    updateAllSkills();
    mGradeBar->showGradeOf(data);
    mDetails->showSkill(skill, data);
    // A skill is found only by way of the slot's data, so data isn't null where skill isn't. An
    // empty slot has data but no skill and shows no experience.
    mExperience->setText(skill ? fill(text("TXT_UNION_XILIANTIPS19"), {{"/d", skillRefining().getSkillExpDisc(*data)}})
                               : "");
    mRefineNote->setText(rule ? rule->desc : "");
    mBatchNote->setText(rule ? rule->batchDesc : "");
}

void SkillRefiningView::updateAllSkills() {
    // These pointers don't own the grids, so they are dropped before the grids are removed.
    mCandidates.clear();
    mCandidateList->content().removeChildren();
    const auto sids = slotData() ? slotData()->candidates : std::vector<int>();
    const RefiningRows places(sids.size(), 5, {125, 91});
    for (const int sid : sids) {
        const int index = static_cast<int>(mCandidates.size());
        auto& grid = mCandidateList->content().add(make<SkillGrid>(sid), places.placeOf(index));
        // The tag is the candidate's place in the slot's list, which is how the requests name it.
        // It holds only until the list is rebuilt.
        grid.setTag(index);
        // A click only marks the candidate for specialSwallow; a double click offers to replace
        // the slot's skill by it.
        grid.setEvents({.click = slot(&grid, [&grid] { grid.setSelect(!grid.getSelect()); }),
                        .doubleClick = slot(this, [this, &grid] { replaceBy(grid); }),
                        .longTap = slot(&grid, [&grid] {
                            if (grid.skill) make<SkillInfoView>(*grid.skill)->show();
                        })});
        mCandidates.push_back(&grid);
    }
    places.fit(*mCandidateList, 5);
    mCandidateList->setOffset({0, 0});
}

// The result points into the weapon's own data, so it is fetched again after an answer instead of
// being stored.
const SkillRefiningData* SkillRefiningView::slotData() const {
    return mWeapon && mSlotType ? mWeapon->weapon->getRefiningDataByType(*mSlotType) : nullptr;
}

const EquipSkill* SkillRefiningView::slotSkill() const {
    return slotData() ? PropManage::shared().equipmentSkillWithSkillID(slotData()->skillSid) : nullptr;
}

// ---- what the player does with the selected slot

void SkillRefiningView::replaceBy(SkillGrid& candidate) {
    // A candidate that no table knows, or that can't be used, is refused before the player is
    // asked.
    if (!candidate.skill || !candidate.skill->canUse) return refiningHint("TXT_UNION_XILIANTIPS12");
    const std::string replaced = slotSkill() ? slotSkill()->name : "";
    askThenSend(fill(text("TXT_UNION_XILIANTIPS11"), {{"/s", candidate.skill->name}, {"/d", replaced}}),
                [index = candidate.tag()](RefiningProp& weapon, const SkillRefiningData& data) {
                    // The place is captured as a number, because the candidate's grid may have
                    // been replaced by the time the player answers.
                    return skillRefining().requestReplaceSkill(weapon, data, index);
                });
}

// The player may want to keep a candidate that is at least as good as the slot's skill.
bool SkillRefiningView::isWorthAsking(const SkillGrid& candidate) const {
    // Equal quality counts too: 3 against 3 asks, 2 against 3 doesn't. An unknown candidate or an
    // empty slot never asks.
    return candidate.skill && slotSkill() && candidate.skill->quality >= slotSkill()->quality;
}

void SkillRefiningView::allSwallow() {
    if (!mWeapon) return refiningHint("TXT_UNION_XILIANTIPS8");
    // Candidates exist only for a selected slot with data, so passing this check also ensures the
    // data that askThenSend and send read.
    if (mCandidates.empty()) return refiningHint("TXT_UNION_XILIANTIPS2");
    const Request request = [](RefiningProp& weapon, const SkillRefiningData& data) {
        return skillRefining().requestSwallow(weapon, data.type);
    };
    // One candidate worth keeping is enough to ask about the whole list.
    const bool asks = std::ranges::any_of(mCandidates, [this](const SkillGrid* grid) { return isWorthAsking(*grid); });
    if (asks) return askThenSend(text("TXT_UNION_XILIANTIPS5"), request);
    if (send(request)) disableInteraction();
}

void SkillRefiningView::specialSwallow() {
    if (!mWeapon) return refiningHint("TXT_UNION_XILIANTIPS8");
    std::vector<int> marked;
    bool asks = false;
    for (const SkillGrid* grid : mCandidates) {
        if (!grid->getSelect()) continue;
        // Collects places, not sids: marks on the second and fourth candidate give {1, 3}.
        marked.push_back(grid->tag());
        asks = asks || isWorthAsking(*grid);
    }
    if (marked.empty()) return refiningHint("TXT_VIP_ZHUANHUAJINENGSHIBAI");
    const Request request = [this, marked](RefiningProp& weapon, const SkillRefiningData& data) {
        // While another change is pending nothing is sent, and the marks stay for a later try.
        if (!skillRefining().requestSpecialSwallow(weapon, data, marked)) return false;
        // The candidates that are left move up into these places.
        for (SkillGrid* grid : mCandidates) grid->setSelect(false);
        return true;
    };
    if (asks) return askThenSend(text("TXT_UNION_XILIANTIPS5"), request);
    send(request);
}

// Tells the player the first reason that applies. True promises a selected weapon, slot data and a
// rule for its grade, which the callers then read without checking again.
bool SkillRefiningView::checkRefiningConditions() const {
    using enum RefiningSkillType;
    if (CommonManage::shared().skillRefining.isUsedUp()) {
        refiningHint("TXT_VIP_NOT_REMAINING_TIMES");
    } else if (!mWeapon) {
        refiningHint("TXT_UNION_XILIANTIPS8");
    } else if (!mWeapon->weapon->canRefine(active) && !mWeapon->weapon->canRefine(passive)) {
        refiningHint("TXT_UNION_XILIANTIPS17");
    } else {
        // There is no data when the server has refused to send the slots.
        return slotData() && skillRefining().getRuleBySkillQuality(slotData()->grade);
    }
    return false;
}

void SkillRefiningView::refine() {
    const int item = skillRefining().getRefiningPropId();
    // The conditions are tested first, so their hint appears even when the table names no item.
    if (!checkRefiningConditions() || item <= 0) return;
    if (!PackManage::shared().findProp(item, PackType::items)) {
        BuyView::offer(item);
        return;
    }
    const auto* grade = skillRefining().getGradConfigBySid(slotData()->grade);
    // The server is asked only if the table has the slot's grade and allows refining for it.
    if (grade && grade->canConcise) sendRefining(RefiningKind::once);
}

void SkillRefiningView::refineBatch() {
    const auto* price = skillRefining().getOperateConfigBySid(RefiningOperateConfig::kWithDiamonds);
    if (!checkRefiningConditions() || !price) return;
    // What is left after the batch's ten. With 85 candidates the room is 100 - 10 - 85 = 5, so a
    // rule with 5 extra skills still fits and one with 6 is refused. Above 90 candidates the room
    // is negative and even a rule without extras is refused.
    const int room = kMostCandidates - kCandidatesOfBatch - static_cast<int>(mCandidates.size());
    if (skillRefining().getRuleBySkillQuality(slotData()->grade)->extraGetSkillCount > room) {
        return refiningHint("TXT_VIP_SHULIANGSHANGXIAN");
    }
    if (Wallet::checkFunds(BuyType::point, price->consumeNumber)) sendRefining(RefiningKind::batch);
}

void SkillRefiningView::sendRefining(RefiningKind kind) {
    const bool isSent = send([kind](RefiningProp& weapon, const SkillRefiningData& data) {
        return skillRefining().requestRefining(weapon, kind, data.type);
    });
    // Blocks only after a successful send: a failed one may have just closed the window.
    if (isSent) disableInteraction();
}

void SkillRefiningView::askThenSend(const std::string& question, Request request) {
    // No question is put while a change is pending, as its request would be refused anyway.
    if (skillRefining().isPending()) return;
    const ResPath pictures = images();
    // The weapon and a copy of the slot's data are kept with the question and compared in full on
    // confirmation. A difference in experience alone cancels the request, and so does another
    // list, in which place 2 could mean another skill.
    AlertView::ask({.message = question, .cancellable = true, .cancelButton = "btn_pve_discard_nor.png"},
                   slot(this, [this, request, weapon = mWeapon, seen = *slotData()] {
                       // A late answer may have brought other candidates than those that the player has agreed to.
                       if (mWeapon == weapon && slotData() && *slotData() == seen) send(request);
                   }));
}

// Needs a selected weapon and a slot with data; the callers see to both. The bag is checked at
// this moment because the weapon may have moved since it was listed.
bool SkillRefiningView::send(const Request& request) {
    if (!mWeapon->weapon->findInBag()) {
        dismiss();
        return false;
    }
    return request(*mWeapon->weapon, *slotData());
}

}  // namespace game
