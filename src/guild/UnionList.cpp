/*
 * Lays out a list in columns. Captions, texts and separators take their places from the same
 * widths through middleOf(), so they stay in line with each other. The callback given to the
 * constructor fills a row by calling write(), writeHero() and addSeparators().
 */
#include "guild/UnionList.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "social/ShownName.h"
#include "social/friends/UnionHero.h"

namespace game {

namespace {

constexpr const char* kFocusPicture = "union_list_cell_focus.png";

float widthOf(std::span<const UnionColumn> columns) {
    float width = 0;
    for (const UnionColumn& column : columns) width += column.width;
    return width;
}

float unionRowHeight() {
    return makeFrom<Sprite>(kUnionImages, kFocusPicture)->size().height + 4;
}

}  // namespace

// The base class is built before mColumns, so the width has to come from the parameter.
UnionList::UnionList(std::span<const UnionColumn> columns, float height, Callback<TableCell&> fill)
    : ListView({widthOf(columns), height}, unionRowHeight(), std::move(fill)),
      mColumns(columns.begin(), columns.end()) {
    setStripes("list_row0_bg.png", "list_row1_bg.png");
}

Ref<Node> UnionList::captions() const {
    auto line = make<Node>();
    for (std::size_t i = 0; i < mColumns.size(); ++i) {
        // Only x comes from the column; the line stands outside the rows and has its own height.
        line->add(make<FontLabel>(text(mColumns[i].caption), "ui_bmfont_24_nor.fnt"), {.at = {middleOf(i).x, 20}});
    }
    return line;
}

void UnionList::markChosenRow() {
    const ResPath images(kUnionImages);
    // The 2 is half of the 4 by which a row is higher than this picture.
    setMark(kFocusPicture, {0, 2});
}

// Adds half the column to the widths before it: with widths 200 and 100, column 1 has its middle
// at 250. The column has to exist.
Point UnionList::middleOf(std::size_t column) const {
    return {widthOf(std::span(mColumns).first(column)) + mColumns[column].width / 2, rowLength() / 2};
}

void UnionList::write(TableCell& cell, std::size_t column, std::string_view words, const TextStyle& style) const {
    cell.add(fittedLabel(words, mColumns[column].width - 12, style), {.at = middleOf(column)});
}

void UnionList::writeHero(TableCell& cell, const UnionHero& hero, Color color, bool isGreyed) const {
    const float y = rowLength() / 2;
    const std::string icon = fmt::format("ic_{}{}.png", hero.sex != 0 ? "male" : "female", isGreyed ? "_dis" : "");
    cell.add(make<Sprite>(icon), {.at = {30, y}});
    // The name begins at 54 and ends 8 before the column does: a column of 200 leaves it 138, up
    // to 192.
    cell.add(fittedLabel(shownName(hero.name), mColumns.front().width - 62, {.size = 26, .color = color}),
             {.at = {54, y}, .anchor = {0, 0.5f}});
}

void UnionList::addSeparators(TableCell& cell) const {
    // Starts at 1, because a separator stands at the left edge of its column and the first needs
    // none.
    for (std::size_t i = 1; i < mColumns.size(); ++i) {
        cell.add(make<Sprite>("separator.png"), {.at = middleOf(i) - Point{mColumns[i].width / 2, 0}});
    }
}

void UnionList::fill(TableCell& cell) {
    // Has to live until the callback returns, as the callback makes sprites too.
    const ResPath images(kUnionImages);
    ListView::fill(cell);
}

}  // namespace game
