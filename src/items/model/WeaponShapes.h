#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "core/TableText.h"

namespace game {

// The table of the shapes that weapons have. A weapon is read from its own cells followed by those of a shape.
class WeaponShapes {
  public:
    WeaponShapes();

    bool has(int shape) const { return mLines.contains(shape); }
    // The cells of a line of the weapons' table, followed by the shape's if there is one.
    std::string join(const TableText& weapons, std::string_view line, int shape) const;

    // The captions of such lines, as a table without rows: for a template, where the first column of a caption counts,
    TableText joinedCaptions(const TableText& weapons) const;
    // and for a weapon that has been given a shape, where a caption counts only once and prices only as a list.
    TableText mergedCaptions(const TableText& weapons) const;

  private:
    std::vector<std::string_view> captionsWith(const TableText& weapons) const;

    TableText mText;
    std::unordered_map<int, std::string_view> mLines;
};

// The number in one column of a table's lines.
class NumberColumn {
  public:
    NumberColumn(const TableText& table, std::string_view caption);

    int operator()(std::string_view line) const;

  private:
    std::size_t mPosition;
    bool mExists;
};

}  // namespace game
