#pragma once

namespace game {

// What only some members of a guild may do. The last four are done to another member.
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

// Whether the own player's position gives this right. For the last four, the other member's position counts, too.
bool hasUnionRight(UnionRight right, int targetPosition = 0);

}  // namespace game
