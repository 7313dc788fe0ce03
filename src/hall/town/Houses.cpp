/*
 * Holds the table of houses and tests the player against a house's level. passesGate picks the row
 * and the level it asks for; reachesLevel compares and, when it refuses, shows the hint.
 */
#include "hall/town/Houses.h"

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

// passesGate uses the House value as the index, so the rows must keep the order of that enum. The
// table is static, so the span stays valid.
std::span<const HousePlan> housePlans() {
    // clang-format off
    static const HousePlan kPlans[] = {
        {"pk",        {530, 356},  {655, 419},  {40, 50, 80, 70}},
        {"task",      {217, 632},  {305, 645},  {20, 20, 40, 35},  nullptr,                "TXT_MENU_BUILDING_MATOU", 1},
        {"union",     {207, 272},  {277, 292},  {20, 20, 40, 40},  "unionOptNeedLevel",    "TXT_PVE_TIPS_LEVEL_NOT_ENOUGH"},
        {"rank",      {1008, 722}, {1058, 717}, {20, 20, 40, 35},  "rankOptNeedLevel",     "TXT_MENU_BUILDING_RONGYAO"},
        {"repair",    {1149, 469}, {1245, 472}, {30, 30, 30, 30},  nullptr,                "TXT_MENU_BUILDING_TIE", 1},
        {"unionwar",  {1100, 100}, {1187, 107}, {20, 20, 60, 150}, "unionOptNeedLevel",    "TXT_UNION_GUILD_FIGHT_NOCOM"},
        {"mall",      {655, 116},  {686, 126},  {20, 20, 40, 60},  "auctionOptNeedLevel",  "TXT_UNION_PAIMAI"},
        {"marry",     {550, 714},  {642, 732},  {20, 20, 40, 40},  "marryOptNeedLevel",    "TXT_MARRY_MARRY_CAN_NOT_OPEN"},
        {"cardskill", {920, 270},  {920, 300},  {40, 50, 80, 70},  "pvp_card_start_level", "TXT_SKILL_CARDSKILLHOUSE_START_LEVEL"},
    };
    // clang-format on
    return kPlans;
}

bool passesGate(House house) {
    const HousePlan& plan = housePlans()[static_cast<std::size_t>(house)];
    // A named server switch takes precedence over the row's own level.
    const int level = plan.levelSwitch ? toInt(ServerSwitches::getValueByKey(plan.levelSwitch)) : plan.level;
    // An empty hint, as in the first row, lets everyone in. Its first character is read, so the
    // hint must not be null.
    return !*plan.hint || reachesLevel(level, plan.hint);
}

bool reachesLevel(int level, const char* hint) {
    if (ownPlayer().level >= level) return true;
    // At level 12 with 15 required, either mark in the text becomes 15.
    PopHintBaseView::showMessage(fill(text(hint), {{"/s", level}, {"/d", level}}));
    return false;
}

}  // namespace game
