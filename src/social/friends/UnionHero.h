#pragma once

#include <vector>

#include "actors/Hero.h"
#include "core/Keeper.h"

namespace game {

// A member of a guild.
struct UnionHero : Hero {
    static constexpr int kOnline = -1;

    int offlineSeconds = 0;  // since he was last online; below 0 while he is
    int position = 0;        // from 0, an ordinary member, to 4, the chairman
    int contribution = 0;
    int combat = 0;  // the fighting strength that the guild's tables show

    bool isOnline() const { return offlineSeconds < 0; }
};

// The members of the player's own guild. The guild fills the list; the contacts show it and mark who comes and goes.
class UnionMembers : public Keeper<UnionMembers> {
  public:
    void sortUnionMembers();

    std::vector<UnionHero> unionHeros;
};

}  // namespace game
