/*
 * Shows the sum of the received practice bonuses on a sheet, beside a list of the practice tasks
 * still open. Awards are added up by slot key, and each slot draws the total found under its key.
 * Choosing a task stores it in mPreviewed and redraws both sides, so that its award appears as a
 * second number after each total it would raise. The keys of AttributeAward, the sums and the
 * slots must therefore agree.
 */
#include "activities/practice/AwardSheetPage.h"

#include <fmt/format.h>

#include <map>

#include "activities/practice/PracticeNetwork.h"
#include "activities/tasks/TaskManage.h"
#include "actors/tables/PVEConfigManage.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

namespace game {

namespace {

// The key is the link to SheetSums. Values of fraction slots are kept as fractions and become
// percentages only when drawn.
struct SheetSlot {
    std::string key;
    Point at;  // the number's place on the sheet's picture
    bool isFraction = false;
};

// The stages that have a line on the sheet, from the top, and the height of each line.
constexpr std::pair<const char*, float> kSheetStages[] = {{"TXT_PVE_NAME_SEABED", 212}, {"TXT_PVE_NAME_PANDA", 178},
                                                          {"TXT_PVE_NAME_CANDY", 144},  {"TXT_PVE_NAME_PANDORA", 110},
                                                          {"TXT_PVE_NAME_SNOW", 76},    {"TXT_PVE_NAME_ZHUSHEN", 42},
                                                          {"TXT_PVE_NAME_FACTORY", 6}};

enum StageBonus { kMoreDamage = 1, kLessDamageTaken = 2 };

std::string stageSlotKey(int line, StageBonus kind) {
    return fmt::format("dungeon_{}_{}", line, static_cast<int>(kind));
}

std::vector<SheetSlot> sheetSlots() {
    std::vector<SheetSlot> slots{{"life", {56, 554}},
                                 {"phyAttack", {56, 519}},
                                 {"magicAttack", {56, 483}},
                                 {"talent", {56, 449}},
                                 {"luck", {56, 415}},
                                 {"decrDamage", {56, 382}},
                                 {"phyDef", {302, 554}},
                                 {"magicDef", {302, 519}},
                                 {"critical", {302, 483}},
                                 {"tenacity", {302, 449}},
                                 {"damage", {302, 415}},
                                 {"addPveExpPct", {132, 312}, true},
                                 {"addPvpExpPct", {400, 312}, true}};
    // Each stage line gives two slots. The counter rises in the first push and is reused in the
    // second, so lines count from 1, as in getDungeonInfoIdentifier.
    for (int line = 0; const auto& [name, y] : kSheetStages) {
        slots.push_back({stageSlotKey(++line, kMoreDamage), {144, y}, true});
        slots.push_back({stageSlotKey(line, kLessDamageTaken), {412, y}, true});
    }
    return slots;
}

// The levels of a stage share its name, by which its line is found. Empty for a stage without a line.
std::string getDungeonInfoIdentifier(int stageId, StageBonus kind) {
    const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(stageId);
    for (int line = 0; const auto& [name, y] : kSheetStages) {
        ++line;
        // Compared with the translated text, since the stage's name is shown text too. An unknown
        // stage id gives null and matches no line.
        if (stage && stage->name == text(name)) return stageSlotKey(line, kind);
    }
    return {};
}

using SheetSums = std::map<std::string, double>;  // by the keys of the slots

void addToSums(const AttributeAward& award, SheetSums& sums) {
    for (const auto& [key, value] : award.attributes) {
        // The ending of the key tells how to read the value: without "Pct" it is a whole amount,
        // otherwise a fraction, alone or after a stage id.
        if (!key.ends_with("Pct")) {
            sums[key] += toInt(value);
        } else if (const auto parts = splitString(value, ";"); parts.size() < 2) {
            sums[key] += toFloat(value);
        } else {
            // Tells the two stage bonuses apart: "addPveDecrDamagePct" contains "DecrDamage" and
            // lowers the damage taken, while "addPveDamagePct" does not and raises the damage
            // dealt.
            const StageBonus kind = key.find("DecrDamage") == std::string::npos ? kMoreDamage : kLessDamageTaken;
            // A stage without a line adds to the empty key. No slot has that key, so the sum is
            // never drawn.
            sums[getDungeonInfoIdentifier(toInt(parts[0]), kind)] += toFloat(parts[1]);
        }
    }
}

Ref<Label> sheetNumber(const SheetSlot& slot, double value, Color color) {
    // A fraction of 0.125 is shown as "12.5%", a plain amount without decimals.
    return make<Label>(slot.isFraction ? fmt::format("{:.1f}%", value * 100) : fmt::format("{:.0f}", value),
                       TextStyle{.size = 14, .color = color});
}

}  // namespace

// The rows' buttons and mPreviewed hold addresses of elements of mTasks, so the list must not be
// changed or refilled while the page lives.
AwardSheetPage::AwardSheetPage() : mTasks(TaskManage::shared().filterUncompletedPractice()) {
    add(make<Sprite>("img_practice_page_1.png"), {.at = {448, 202}});
    mSheet = &add(make<ScrollView>(Size{540, 368}), {.at = {18, 18}});
    // The scrolled area takes the size of the sheet's picture, and the slots' places are measured
    // on that picture.
    mSheet->content().setSize(mSheet->content().add(make<Sprite>("img_awardlist.png"), {.anchor = {0, 0}}).size());
    mSheet->setOffset(mSheet->start());
    // The numbers have a node of their own, so that awardsChanged can clear them all and leave the
    // picture alone.
    mNumbers = &mSheet->content().add(make<Node>());
    mTable = &add(make<TableView>(Size{290, 366}, 34, slot<&AwardSheetPage::fillRow>(this)), {.at = {590, 19}});
    // Two rows more than tasks: the list's title and the titles of the columns.
    mTable->reload(mTasks.size() + 2);
    PracticeNetwork::shared().sendGetAttributesAwards();
}

void AwardSheetPage::awardsChanged() {
    constexpr Color kPreviewColor{130, 230, 90};
    const ResPath images = practiceImages();
    SheetSums totals, previews;
    for (const AttributeAward& award : PracticeNetwork::shared().receivedAwards()) addToSums(award, totals);
    if (mPreviewed) {
        // A task whose award is not in the table leaves previews empty, so the sheet shows the
        // totals alone.
        if (const auto* award = AttributeAwardConfigManage::shared().getAwardBySid(mPreviewed->attributeAward))
            addToSums(*award, previews);
    }

    mNumbers->removeChildren();
    mSheet->setOffset(mSheet->start());
    for (const SheetSlot& slot : sheetSlots()) {
        Point at = slot.at;
        const auto append = [&](const Ref<Node>& node) {
            // Moves the pen past what was just added. A total 30 wide at x = 56 puts the arrow at
            // 56 + 30 + 4 = 90, and the preview follows the arrow in the same way.
            at.x += mNumbers->add(node, {.at = at, .anchor = {0, 0}}).size().width + 4;
        };
        // The lookup creates a missing sum as 0, so a slot without any bonus still shows a zero.
        append(sheetNumber(slot, totals[slot.key], kPopupTextColor));
        // Tested with contains, as indexing would create an entry and hide the difference between
        // no preview and a preview of 0.
        if (!previews.contains(slot.key)) continue;
        append(make<Sprite>("img_attributeup.png"));
        append(sheetNumber(slot, previews[slot.key], kPreviewColor));
    }
}

// The entries count from the bottom row up: first the tasks, then the titles of the columns, then the list's own title.
void AwardSheetPage::fillRow(TableCell& cell) {
    const ResPath images = practiceImages();
    // With 3 tasks there are 5 rows: row 0 is entry 4, the list's title; row 1 is entry 3, the
    // column titles; row 4 is entry 0, the first task. Rows up to size + 1 keep the unsigned
    // result from wrapping.
    const std::size_t entry = mTasks.size() + 1 - static_cast<std::size_t>(cell.row());
    constexpr Point kMiddle{145, 17}, kName{90, 17}, kButton{232, 17};
    if (entry % 2) cell.add(make<Sprite>("img_notcompletepracticeitemseparator.png"), {.at = kMiddle});
    if (entry > mTasks.size()) {
        cell.add(make<Sprite>("txt_uncompletedpractice.png"), {.at = kMiddle});
    } else if (entry == mTasks.size()) {
        cell.add(make<Sprite>("txt_practice.png"), {.at = kName});
        cell.add(make<Sprite>("txt_seedetail.png"), {.at = kButton});
    } else {
        // Has to be a reference into mTasks: its address goes to preview and is compared with
        // mPreviewed below, so a copy would never match.
        const Task& task = mTasks[entry];
        const TextStyle style{
            .size = 12, .color = kPopupTextColor, .box = {160, 30}, .vertical = AlignVertical::centre};
        cell.add(make<Label>(task.name, style), {.at = kName});
        cell.add(make<Menu>())
            .addItem({"btn_seedetail_nor.png", {}, "btn_seedetail_dis.png"}, {.at = kButton},
                     slot(this, [this, &task] { preview(task); }))
            .setEnabled(&task != mPreviewed);
    }
}

void AwardSheetPage::preview(const Task& task) {
    // Set before both redraws, since fillRow reads it for the buttons and awardsChanged for the
    // second numbers.
    mPreviewed = &task;
    mTable->reload();
    awardsChanged();
}

}  // namespace game
