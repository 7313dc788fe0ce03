#pragma once

#include <string>
#include <vector>

#include "social/friends/UnionHero.h"

namespace game {

class PackageUnit;

// A guild's positions count from the ordinary member up to its chairman.
inline constexpr int kOrdinaryMember = 0, kChairman = 4, kUnionPositions = 5;

// A guild. The members of the player's own are in UnionMembers.
struct Union {
    int id = 0, level = 0, memberCount = 0, wealth = 0, rank = 0;
    std::string unionName, heroName, unionIntroduction;  // the hero is its chairman

    // Known only of the own one.
    std::string unionDeclaration;
    std::vector<std::string> unionEvents;
    bool partakes = false;  // in the next guild war

    // By its level; 0 when the table lacks that.
    int getUnionMaintain() const;
    int getUnionPackCount() const;
    int getMaxNumber() const;
    int getUpLevelNeedWealth() const;
};

// Somebody who wants to join the own guild.
struct UnionApplyRecord {
    int applyId = 0;
    UnionHero hero;
};

// An application that the player has sent, or an invitation that he has got.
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
