/*
 * Turns the bonus columns of a table into key and value pairs and words them for the player.
 * kBonusKinds drives both sides: its keys name the columns to load, and its wording and function
 * describe a value later. A bonus is kept as the cell's raw text, so it is parsed anew for each
 * description.
 */
#include "activities/practice/AttributeAward.h"

#include <fmt/format.h>

#include "actors/tables/PVEConfigManage.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"

namespace game {

namespace {

constexpr float kWidestShortBonus = 100;

std::string inHundredths(std::string_view fraction) {
    // Turns a fraction into a percentage number without the sign: "0.05" becomes "5.00".
    return fmt::format("{:.2f}", toFloat(fraction) * 100);
}

std::string describeAmount(const std::string& wording, std::string_view value) {
    return fill(wording, {{"/s", value}});
}

std::string describeFraction(const std::string& wording, std::string_view value) {
    return fill(wording, {{"/s", inHundredths(value)}});
}

// Expects "stage;fraction". For "12;0.2" the amount is "20.00" and the name is that of stage 12,
// or empty if there is no such stage. A value with fewer than two parts gives an empty text, which
// getAwardDescription skips.
std::string describeStageBonus(const std::string& wording, std::string_view value) {
    const auto parts = splitString(value, ";");
    if (parts.size() < 2) return "";
    const PVEConfig* stage = PVEConfigManage::shared().getPveConfig(toInt(parts[0]));
    // The longer pattern stands first because "/s" also occurs inside "+ /s"; the amount and the
    // stage's name must not be mixed up.
    return fill(wording, {{"+ /s", inHundredths(parts[1])}, {"/s", stage ? stage->name : ""}});
}

struct BonusKind {
    const char *key, *wording;
    // Plain amounts use this default; just the fractions and stage bonuses name a function of
    // their own.
    std::string (*describe)(const std::string& wording, std::string_view value) = describeAmount;
};

constexpr BonusKind kBonusKinds[] = {
    {"life", "TXT_TREA_PRACTICE_ATTRIBUTES_HP"},
    {"damage", "TXT_TREA_PRACTICE_ATTRIBUTES_DMG"},
    {"decrDamage", "TXT_TREA_PRACTICE_ATTRIBUTES_RDIJ"},
    {"phyAttack", "TXT_TREA_PRACTICE_ATTRIBUTES_PHYSICSATTACK"},
    {"magicAttack", "TXT_TREA_PRACTICE_ATTRIBUTES_MAGICATTACK"},
    {"phyDef", "TXT_TREA_PRACTICE_ATTRIBUTES_PHYSICSDEFENSE"},
    {"magicDef", "TXT_TREA_PRACTICE_ATTRIBUTES_MAGICDEFENSE"},
    {"luck", "TXT_TREA_PRACTICE_ATTRIBUTES_LUCKY"},
    {"tenacity", "TXT_TREA_PRACTICE_ATTRIBUTES_TOUGHNESS"},
    {"talent", "TXT_TREA_PRACTICE_ATTRIBUTES_AGILE"},
    {"critical", "TXT_TREA_PRACTICE_ATTRIBUTES_CRIT"},
    {"addPvpExpPct", "TXT_TREA_PRACTICE_PVP_EXP", describeFraction},
    {"addPveExpPct", "TXT_TREA_PRACTICE_PVE_EXP", describeFraction},
    {"addPvpMoneyPct", "TXT_TREA_PRACTICE_PVP_GOLD", describeFraction},
    {"addPveMoneyPct", "TXT_TREA_PRACTICE_PVE_GOLD", describeFraction},
    {"addPveDamagePct", "TXT_TREA_PRACTICE_BUFF_DMG", describeStageBonus},
    {"addPveDecrDamagePct", "TXT_TREA_PRACTICE_BUFF_RDIJ", describeStageBonus},
};

const Column<AttributeAward> kAttributeAwardKey[] = {{"sid", &AttributeAward::sid}};

std::vector<Column<AttributeAward>> bonusColumns() {
    std::vector<Column<AttributeAward>> columns;
    for (const BonusKind& kind : kBonusKinds) {
        columns.emplace_back(kind.key, [key = kind.key](AttributeAward& award, std::string_view cell) {
            // A cell of 0 means no bonus and is left out. The second test keeps a value of several
            // parts, such as "12;0.2", whatever its start reads as.
            if (toFloat(cell) > 0 || splitString(cell, ";").size() > 1) {
                // The cell is only a view, so its text is copied into the award.
                award.attributes.push_back({key, std::string(cell)});
            }
        });
    }
    return columns;
}

}  // namespace

std::string AttributeAward::getAwardDiscriptionByKey(std::string_view key, std::string_view value) {
    for (const BonusKind& kind : kBonusKinds) {
        if (kind.key == key) return kind.describe(text(kind.wording), value);
    }
    return "";
}

std::string AttributeAward::getAwardDescription() const {
    std::string whole;
    int shortOnes = 0;
    for (const auto& [key, value] : attributes) {
        const std::string bonus = getAwardDiscriptionByKey(key, value);
        if (bonus.empty()) continue;
        // A bonus exactly 100 wide still counts as short. The size of 16 should match the label
        // that shows the text, or the pairs will not fit as measured.
        if (Label::measure(bonus, {.size = 16}).width > kWidestShortBonus) {
            whole += whole.empty() ? bonus : '\n' + bonus;
        } else {
            // Odd short ones open a line and even ones close it. Three short bonuses A, B and C
            // give "A    B", a line break, then "C". Long ones do not change the count.
            whole += ++shortOnes % 2 == 1 ? bonus : "    " + bonus + '\n';
        }
    }
    return whole;
}

AttributeAwardConfigManage::AttributeAwardConfigManage()
    : mAwards(loadTable("AttributeAward.bin", kAttributeAwardKey, bonusColumns())) {}

}  // namespace game
