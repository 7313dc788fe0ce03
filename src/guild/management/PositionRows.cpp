/*
 * Fixes which position stands in which row and where, and builds the name labels from that, so
 * that buttons and names placed with these functions line up.
 */
#include "guild/management/PositionRows.h"

#include "core/Colors.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"

namespace game {

// Each row down is one position lower; row has to be below kUnionPositions.
int positionInRow(std::size_t row) {
    return kChairman - static_cast<int>(row);
}

// The middle is at x = 20 + 105 = 125; y falls from 440 in row 0 to 120 in row 4.
Point positionRowAt(std::size_t row) {
    return {20 + kPositionRow.width / 2, 440 - 80 * static_cast<float>(row)};
}

Ref<Node> positionNames() {
    auto names = make<Node>();
    for (std::size_t row = 0; row < kUnionPositions; ++row) {
        names->add(fittedLabel(UnionManage::shared().postName(positionInRow(row)), kPositionRow.width - 10,
                               {.size = 24, .color = kPopupTextColor}),
                   {.at = positionRowAt(row)});
    }
    return names;
}

}  // namespace game
