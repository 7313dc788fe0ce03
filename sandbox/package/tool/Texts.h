#pragma once

#include "sandbox/package/tool/Workshop.h"

namespace game {

// "NAME.tsv" holds a table as the game reads it, decoded: a comment line, the captions, the rows, with tabs between the
// cells. "Version.txt" stays as it is.
void addTables(Workshop& workshop, const std::string& folder);

// "GROUP.txt" holds a group of texts: on each line a key, blanks, and the text, with "\n" for a new line.
void addTexts(Workshop& workshop, const std::string& folder);

}  // namespace game
