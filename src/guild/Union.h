#pragma once

#include <string>
#include <vector>

#include "social/friends/UnionHero.h"

namespace game {

class PackageUnit;

// A guild's positions count from the ordinary member up to its chairman.
inline constexpr int kOrdinaryMember = 0, kChairman = 4, kUnionPositions = 5;

// A guild. UnionMembers has the members of the player's own guild.
struct Union {
    int id = 0, level = 0, memberCount = 0, wealth = 0, rank = 0;
    std::string unionName, heroName, unionIntroduction;  // heroName: the chairman's

    // Only known of the player's own guild.
    std::string unionDeclaration;
    std::vector<std::string> unionEvents;
    bool partakes = false;  // in the next guild war

    // These depend on the guild's level; they are 0 when the table lacks that level.
    int getUnionMaintain() const;
    int getUnionPackCount() const;
    int getMaxNumber() const;
    int getUpLevelNeedWealth() const;
};

// A player who wants to join the own guild.
struct UnionApplyRecord {
    int applyId = 0;
    UnionHero hero;
};

// An application that the player has sent to a guild, or an invitation that the player has got from one.
struct UnionRecord {
    bool isInvitation = false;
    int id = 0;
    std::string unionName, chairmanName;
};

Union readUnionHeader(PackageUnit& in);
UnionHero readUnionMember(PackageUnit& in);
UnionApplyRecord readUnionApplicant(PackageUnit& in);
UnionRecord readUnionRecord(PackageUnit& in);

}  // namespace game
