#pragma once

#include <cstddef>
#include <cstdlib>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Characters.h"

namespace game {

// A line of a text file whose cells are parted by tabs. Cells that are missing are empty, numbers then 0.
class CellLine {
  public:
    explicit CellLine(std::string_view line) {
        if (line.ends_with('\r')) line.remove_suffix(1);
        while (!line.empty()) mCells.push_back(takePiece(line, '\t'));
    }

    std::size_t count() const { return mCells.size(); }
    std::string_view text(std::size_t cell) const { return cell < mCells.size() ? mCells[cell] : std::string_view(); }
    float number(std::size_t cell) const { return std::strtof(std::string(text(cell)).c_str(), nullptr); }

  private:
    std::vector<std::string_view> mCells;
};

// Calls the function with every line that is not empty.
template <class Function>
void forEachCellLine(std::string_view text, Function&& function) {
    while (!text.empty()) {
        if (const auto line = takePiece(text, '\n'); !line.empty()) function(CellLine(line));
    }
}

}  // namespace game
