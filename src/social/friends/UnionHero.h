#pragma once

#include <vector>

#include "actors/Hero.h"
#include "core/Keeper.h"

namespace game {

// A member of a guild.
struct UnionHero : Hero {
    static constexpr int kOnline = -1;

    int offlineSeconds = 0;  // since the member was last online; below 0 while online
    int position = 0;        // from 0, an ordinary member, to 4, the chairman
    int contribution = 0;
    int combat = 0;  // the fighting strength, as the guild's lists show it

    bool isOnline() const { return offlineSeconds < 0; }
};

// The members of the player's own guild. UnionManage fills the list; FriendControl shows it among the contacts and
// marks who comes online or goes offline.
class UnionMembers : public Keeper<UnionMembers> {
  public:
    void sortUnionMembers();

    std::vector<UnionHero> unionHeros;
};

}  // namespace game
