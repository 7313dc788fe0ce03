/*
 * Sorts the guild's members by whether they are online.
 */
#include "social/friends/UnionHero.h"

#include "social/friends/Friend.h"

namespace game {

void UnionMembers::sortUnionMembers() {
    sortByPresence(unionHeros, &UnionHero::isOnline);
}

}  // namespace game
