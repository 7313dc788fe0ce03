/*
 * Provides the parts from which the guild's popups and lists are put together. The free functions
 * make labels, buttons and position rows, turn numbers and look up hints. UnionList derives its
 * total width and the middle of each column from one set of column widths, so captions, texts and
 * separators line up. A screen's fill callback runs inside UnionList::fill and places its texts by
 * column number.
 */
#include "guild/screens/UnionWidgets.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionManage.h"
#include "social/ShownName.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr const char* kFocusPicture = "union_list_cell_focus.png";

float widthOf(std::span<const UnionColumn> columns) {
    float width = 0;
    for (const UnionColumn& column : columns) width += column.width;
    return width;
}

// The row takes its height from the picture that marks the chosen row, with 4 to spare. It is a
// free function because the base class needs the height before the list itself exists.
float unionRowHeight() {
    return makeFrom<Sprite>(kUnionImages, kFocusPicture)->size().height + 4;
}

}  // namespace

PopupFrame unionFrame(Size size, std::string_view title, std::string_view picture) {
    return {size, title, picture, "ic_back_big_nor.png", {kUnionImages}};
}

Ref<Label> fittedLabel(std::string_view words, float room, const TextStyle& style) {
    constexpr int kLongestLine = 200;
    auto label = make<Label>(firstLine(words, kLongestLine), style);
    shrinkToWidth(*label, room);
    return label;
}

Look stretchedButton(std::string_view picture, std::string_view key, float width, std::string_view font) {
    const auto caption = make<FontLabel>(text(key), font);
    const auto ground = make<NineSlice>(picture);
    // A width of zero or less counts as not given: a caption 90 wide then gets a ground of 150.
    ground->setSize({width > 0 ? width : caption->size().width + 60, ground->size().height});
    return captioned(ground, caption);
}

Look confirmButton() {
    return stretchedButton("button_hor_scale.png", "TXT_LOGIN_UPDATE_CONFIRM");
}

int positionInRow(std::size_t row) {
    // This relies on the positions being numbered without gaps, with the chairman highest: row 2
    // is kChairman - 2.
    return kChairman - static_cast<int>(row);
}

Point positionRowAt(std::size_t row) {
    // The middles lie at x 125 and at y 440, 360 and so on down to 120 for the fifth row, which
    // leaves 10 between rows 70 high.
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

int unionSwitch(std::string_view key) {
    return toInt(ServerSwitches::getValueByKey(key));
}

std::int64_t truncated(float number) {
    constexpr float kFarthest = 1e18f;
    // Converting a float that is out of range is undefined in C++, so the number is first held
    // within what 64 bits can take. NaN would pass through the clamp and is caught before it. 2.9
    // gives 2, and -2.9 gives -2.
    return std::isnan(number) ? 0 : static_cast<std::int64_t>(std::clamp(number, -kFarthest, kFarthest));
}

bool showResultHint(std::span<const ResultHint> hints) {
    const auto& guilds = UnionManage::shared();
    const auto hint = std::ranges::find_if(hints, [&](const ResultHint& known) {
        // Both values belong to the latest reply, so this has to be called while that reply is
        // being handled. If two hints match, the first is shown.
        return known.command == guilds.lastCommand() && known.result == guilds.result();
    });
    if (hint != hints.end()) PopHintBaseView::showMessage(text(hint->key));
    return hint != hints.end();
}

UnionList::UnionList(std::span<const UnionColumn> columns, float height, Callback<TableCell&> fill)
    : ListView({widthOf(columns), height}, unionRowHeight(), std::move(fill)),
      mColumns(columns.begin(), columns.end()) {
    setStripes("list_row0_bg.png", "list_row1_bg.png");
}

Ref<Node> UnionList::captions() const {
    auto line = make<Node>();
    for (std::size_t i = 0; i < mColumns.size(); ++i) {
        line->add(make<FontLabel>(text(mColumns[i].caption), "ui_bmfont_24_nor.fnt"), {.at = {middleOf(i).x, 20}});
    }
    return line;
}

void UnionList::markChosenRow() {
    const ResPath images(kUnionImages);
    setMark(kFocusPicture, {0, 2});
}

Point UnionList::middleOf(std::size_t column) const {
    // The widths of the columns before it plus half its own: after a column of 255, one of 160 has
    // its middle at 335. The column must exist, as nothing checks the number.
    return {widthOf(std::span(mColumns).first(column)) + mColumns[column].width / 2, rowLength() / 2};
}

void UnionList::write(TableCell& cell, std::size_t column, std::string_view words, const TextStyle& style) const {
    cell.add(fittedLabel(words, mColumns[column].width - 12, style), {.at = middleOf(column)});
}

void UnionList::writeHero(TableCell& cell, const UnionHero& hero, Color color, bool isGreyed) const {
    const float y = rowLength() / 2;
    const std::string icon = fmt::format("ic_{}{}.png", hero.sex != 0 ? "male" : "female", isGreyed ? "_dis" : "");
    cell.add(make<Sprite>(icon), {.at = {30, y}});
    // The name starts at 54, right of the icon. In a column of 255 it has room for 193 and so ends
    // 8 before the edge.
    cell.add(fittedLabel(shownName(hero.name), mColumns.front().width - 62, {.size = 26, .color = color}),
             {.at = {54, y}, .anchor = {0, 0.5f}});
}

void UnionList::addSeparators(TableCell& cell) const {
    // Each separator stands on the left edge of its column, so the first column gets none.
    for (std::size_t i = 1; i < mColumns.size(); ++i) {
        cell.add(make<Sprite>("separator.png"), {.at = middleOf(i) - Point{mColumns[i].width / 2, 0}});
    }
}

void UnionList::fill(TableCell& cell) {
    // Rows are also filled after the code that made the list has returned, so the picture path is
    // set anew for each filling.
    const ResPath images(kUnionImages);
    ListView::fill(cell);
}

}  // namespace game
