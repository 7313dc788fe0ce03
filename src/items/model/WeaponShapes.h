#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "core/TableText.h"

namespace game {

// The table of weapon shapes. A weapon is read from a joined line: the cells of its own line, then those of its shape.
class WeaponShapes {
  public:
    WeaponShapes();

    bool has(int shape) const { return mLines.contains(shape); }
    // Joins a line of the weapons' table with that of the shape, if there is such a shape.
    std::string join(const TableText& weapons, std::string_view line, int shape) const;

    // The captions of a joined line, as a table without rows. For a template: the first column of a caption counts.
    TableText joinedCaptions(const TableText& weapons) const;
    // For a weapon that has been given another shape: a caption that comes twice does not count, except for prices,
    // which count only when they come twice or more.
    TableText mergedCaptions(const TableText& weapons) const;

  private:
    std::vector<std::string_view> captionsWith(const TableText& weapons) const;

    TableText mText;
    std::unordered_map<int, std::string_view> mLines;
};

// Reads the number in one column from any line of a table.
class NumberColumn {
  public:
    NumberColumn(const TableText& table, std::string_view caption);

    int operator()(std::string_view line) const;

  private:
    std::size_t mPosition;
    bool mExists;
};

}  // namespace game
