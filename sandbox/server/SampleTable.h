#pragma once

#include <string>

#include "core/TableText.h"

namespace game {

// A table of the sample package, for the stand-in. Any thread may ask, since the game's search paths are not used.
TableText sampleTable(const std::string& name);
// A cell of such a table. Rows and columns count from 0. A missing cell is 0.
int sampleNumber(const std::string& name, int row, int column);

// A cell in the row of an item that the smithy works on or uses, whichever table has the item; 0 when there is none.
double smithyCell(int sid, const std::string& caption);
int smithyNumber(int sid, const std::string& caption);

}  // namespace game
