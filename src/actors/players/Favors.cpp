/*
 * Loads the favor tables, turns a favor's bonus into a text, and holds the player's own favors as
 * lists of sids. FavorCfgManager knows the rows and FavorCtrl knows what is owned, so each asks
 * the other: one to filter its rows, the other to find the combination of two favors. Sending a
 * request changes no list here; the lists change when readFavorInfo reads a reply, and it posts
 * kChanged last, so that listeners find the new state.
 */
#include "actors/players/Favors.h"

#include <fmt/format.h>

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

// Ties a column of the favor table, named by the caption, to the member that it fills and to the
// key of the label shown for it.
struct FavorBonus {
    const char *caption, *label;
    int Attributes::*value;
};

// A favor shows only the first of these bonuses that it has.
constexpr FavorBonus kFavorBonuses[] = {{"magicAttack", "TXT_MENU_MAGICATTACK", &Attributes::magicAttack},
                                        {"phyDefense", "TXT_MENU_PHYSICSDEFENSE", &Attributes::phyDef},
                                        {"decrDamage", "TXT_MENU_RDIJ", &Attributes::decrDamage},
                                        {"luck", "TXT_MENU_LUCKY", &Attributes::luck},
                                        {"talent", "TXT_MENU_AGILE", &Attributes::talent},
                                        {"critical", "TXT_MENU_CRIT", &Attributes::critical},
                                        {"phyAttack", "TXT_MENU_PHYSICSATTACK", &Attributes::phyAttack},
                                        {"magicDefense", "TXT_MENU_MAGICDEFENSE", &Attributes::magicDef},
                                        {"tenacity", "TXT_MENU_TOUGHNESS", &Attributes::tenacity},
                                        {"damage", "TXT_MENU_SHANGHAI", &Attributes::damage}};

// Uses the same array as getAddAttr, so a bonus added there is both loaded and shown.
std::vector<Column<Favor>> favorBonusColumns() {
    std::vector<Column<Favor>> columns;
    for (const FavorBonus& bonus : kFavorBonuses) columns.emplace_back(bonus.caption, bonus.value);
    return columns;
}

// The number isn't checked: a row with 3 gets a kind that is neither first nor second, and
// getAllFavors finds it for neither of them.
FavorType toFavorType(std::string_view cell) {
    return static_cast<FavorType>(toInt(cell));
}

const Column<Favor> kFavorColumns[] = {{"sid", &Favor::sid},
                                       {"favorclassify", &Favor::kind, toFavorType},
                                       {"favorname", &Favor::name, text},
                                       {"favorlevel", &Favor::stage},
                                       {"favorup", &Favor::pointsUp},
                                       {"combinesid", &Favor::combineSid},
                                       {"nextid", &Favor::nextSid},
                                       {"displaynum", &Favor::displayNumber}};

const Column<FavorCfgManager::Combination> kCombinationColumns[] = {
    {"sid", &FavorCfgManager::Combination::sid},
    {"honormedal", &FavorCfgManager::Combination::medal},
    {"price", &FavorCfgManager::Combination::price}};

}  // namespace

std::string Favor::getAddAttr() const {
    // A display number takes the place of the bonuses, even when the favor has some.
    if (displayNumber != 0) return fill(text("TXT_TREA_FAVOR_UI_02"), {{"%s", displayNumber}});
    for (const FavorBonus& bonus : kFavorBonuses) {
        // The order of the array decides. A favor with luck 5 and damage 8 gives the luck label
        // followed by "+5", because luck stands before damage; a 0 is passed over.
        if (const int amount = this->*bonus.value) return fmt::format("{}+{}", text(bonus.label), amount);
    }
    return "";
}

FavorCfgManager::FavorCfgManager()
    : mFavors(loadTable("Favor.bin", SameKey::earlierWins, kFavorColumns, favorBonusColumns())),
      mCombinations(loadTable("Combine.bin", SameKey::earlierWins, kCombinationColumns)) {}

std::vector<Favor> FavorCfgManager::getAllFavors(FavorType kind) const {
    std::vector<Favor> owned;
    for (const Favor& favor : mFavors) {
        if (favor.kind == kind && FavorCtrl::shared().owns(favor.sid)) owned.push_back(favor);
    }
    return owned;
}

// Two favors with combineSid 7 give 7. With 7 and 8, with 0 and 0, or when either sid isn't in the
// table, the result is -1.
int FavorCfgManager::getCombineSid(int first, int second) const {
    const Favor *one = getFavorBySid(first), *other = getFavorBySid(second);
    return one && other && one->combineSid == other->combineSid && other->combineSid != 0 ? other->combineSid : -1;
}

void FavorCtrl::sendCombine(int first, int second) {
    // Goes through the pending request, which is what isCombining asks. sendUse sends its pack
    // directly and leaves that state alone.
    mCombining->send(SendablePack(5000, 5217).writeInt(first).writeInt(second));
}

void FavorCtrl::sendUse(int favor) {
    SendablePack(5000, 5218).writeInt(favor).send();
}

void FavorCtrl::readFavorInfo(PackageUnit& in) {
    mOwned = readList(in, in.readInt(), &PackageUnit::readInt);
    mCombined = readList(in, in.readInt(), &PackageUnit::readInt);
    // A value that can't be read whole keeps what it had before.
    for (int* value : {&kindOnePoints, &kindTwoPoints, &usedFavorSid, &usedCombineSid})
        *value = readWhole(in, &PackageUnit::readInt).value_or(*value);
    ownPlayer().favor = usedCombineSid;
    post(kChanged);
}

bool FavorCtrl::owns(int favor) const {
    return std::ranges::find(mOwned, favor) != mOwned.end();
}

bool FavorCtrl::doesCombineHappedBefore(int first, int second) const {
    const int combination = FavorCfgManager::shared().getCombineSid(first, second);
    // The -1 must be ruled out first, as it means that there is no combination to look for.
    return combination != -1 && std::ranges::find(mCombined, combination) != mCombined.end();
}

}  // namespace game
