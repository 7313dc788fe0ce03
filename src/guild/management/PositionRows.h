#pragma once

#include <cstddef>

#include "engine/scene/Node.h"

// The guild's positions on the left of a popup, one below the other: the chairman stands in row 0, at the top.
namespace game {

inline constexpr Size kPositionRow{210, 70};

int positionInRow(std::size_t row);
// The middle of the row, in the popup's content.
Point positionRowAt(std::size_t row);
// The present names of all positions, each in its row.
Ref<Node> positionNames();

}  // namespace game
