/*
 * Decides from a table of rules whether the own player may do something in the guild.
 * hasUnionRight() looks up the rule of the right and compares it with the player's present
 * position and, where another member is concerned, with that member's. Nothing is stored between
 * calls, so a changed position counts at the next one.
 */
#include "guild/UnionRights.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "guild/Union.h"

namespace game {

namespace {

struct RightRule {
    UnionRight right;
    int lowest = kOrdinaryMember, highest = kChairman;  // own positions that have the right
    // If set, the value of this server switch is used instead of lowest.
    const char* lowestBySwitch = nullptr;
    int stepsAboveTarget = 0, lowestTarget = kOrdinaryMember;
};

// Each UnionRight needs an entry here, because the lookup does not handle a missing one. For
// promote, two steps mean that position 4 can promote position 2 but not 3.
constexpr RightRule kRightRules[] = {
    {.right = UnionRight::editIntroduction, .lowest = kChairman},
    {.right = UnionRight::editDeclaration, .lowest = kChairman - 1},
    {.right = UnionRight::recruit, .lowestBySwitch = "recruitMemberPost"},
    {.right = UnionRight::renamePositions, .lowest = kChairman},
    {.right = UnionRight::resign, .lowest = kOrdinaryMember + 1, .highest = kChairman - 1},
    {.right = UnionRight::shareWealth, .lowest = kChairman},
    {.right = UnionRight::enlistForWar, .lowest = kChairman},
    {.right = UnionRight::levelUp, .lowest = kChairman},
    {.right = UnionRight::promote, .stepsAboveTarget = 2},
    {.right = UnionRight::demote, .stepsAboveTarget = 1, .lowestTarget = kOrdinaryMember + 1},
    {.right = UnionRight::expel, .lowestBySwitch = "fireMemberPost", .stepsAboveTarget = 1},
    {.right = UnionRight::handOver, .lowest = kChairman, .stepsAboveTarget = 1}};

}  // namespace

bool hasUnionRight(UnionRight right, int targetPosition) {
    const RightRule& rule = *std::ranges::find(kRightRules, right, &RightRule::right);
    const int own = ownPlayer().guildPost;
    const int lowest = rule.lowestBySwitch ? toInt(ServerSwitches::getValueByKey(rule.lowestBySwitch)) : rule.lowest;
    return own >= lowest && own <= rule.highest && targetPosition >= rule.lowestTarget &&
           own - targetPosition >= rule.stepsAboveTarget;
}

}  // namespace game
