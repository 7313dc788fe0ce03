#pragma once

namespace game {

// What not every member of a guild may do. The last four are done to another member.
enum class UnionRight {
    editIntroduction,
    editDeclaration,
    recruit,
    renamePositions,
    resign,
    shareWealth,
    enlistForWar,
    levelUp,
    promote,
    demote,
    expel,
    handOver
};

// By the own player's position, and by that of the member whom it is done to.
bool hasUnionRight(UnionRight right, int targetPosition = 0);

}  // namespace game
