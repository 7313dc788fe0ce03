#pragma once

#include <string>

#include "core/TableText.h"

namespace game {

// A table of the sample package for the stand-in, on any thread: it is read without the game's search paths.
TableText sampleTable(const std::string& name);
// One of its cells; rows and columns count from 0. A missing one is 0.
int sampleNumber(const std::string& name, int row, int column);

// A cell in the row of something that the smithy works on or with, whichever table has it; 0 where there is none.
double smithyCell(int sid, const std::string& caption);
int smithyNumber(int sid, const std::string& caption);

}  // namespace game
