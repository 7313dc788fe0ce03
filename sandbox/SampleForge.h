#pragma once

#include "smithy/forge/SmithyController.h"

namespace game::sample {

// Lays the first unused item of each sid into the cell that a double tap would choose.
inline void fillCells(SmithyLogic& logic, const std::vector<int>& sids) {
    for (const int sid : sids) {
        SmithyEntry* entry = logic.data().findUnused(sid);
        if (entry) logic.put(logic.data().getCellIndex(entry->cellType), entry);
    }
}

}  // namespace game::sample
