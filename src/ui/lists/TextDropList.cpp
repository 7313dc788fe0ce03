#include "ui/lists/TextDropList.h"

#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "ui/Layout.h"

namespace game {

TextDropList::TextDropList(Callback<int, std::string> onSelect, int touchNumber) : mOnSelect(std::move(onSelect)) {
    setAnchor({0.5f, 0.5f});
    takeTouches(touchNumber);
}

void TextDropList::initList(int visibleRows, Size rowSize, std::vector<Row> rows, const DropListLook& look) {
    const ResPath images("UI/Common", "UI/Mall");
    const Size table{rowSize.width, static_cast<float>(visibleRows) * rowSize.height};
    removeChildren();
    setSize({table.width + 8, table.height + 16});
    addPanel(*this, "common_pop_bg.png", {{}, size()});

    mTable = &add(make<ListView>(table, rowSize.height, slot<&TextDropList::fillRow>(this)), {.at = {4, 8}});
    mFontSize = look.fontSize;
    mTable->setMark(look.mark, {0, 0});
    mTable->choose(mSelected);
    mTable->onHighlight(slot(this, [this](TableCell& cell) { setSelected(cell.row()); }));
    mTable->onRow(slot<&TextDropList::chooseRow>(this));
    updateData(std::move(rows));
}

void TextDropList::updateData(std::vector<Row> rows) {
    mRows = std::move(rows);
    if (mTable) mTable->reload(mRows.size());
}

void TextDropList::setSelected(int row) {
    mSelected = row;
    if (mTable) mTable->choose(row);
}

void TextDropList::fillRow(TableCell& cell) {
    const auto& [text, color] = mRows[static_cast<std::size_t>(cell.row())];
    auto& label = cell.add(make<Label>(text, TextStyle{.size = mFontSize, .color = color}),
                           {.at = Rect({}, cell.size()).centre()});
    // A long name is made smaller rather than cut off at both ends.
    const float room = cell.size().width - 10;
    shrinkToWidth(label, room);
}

void TextDropList::chooseRow(TableCell& cell) {
    setSelected(cell.row());
    mOnSelect(cell.row(), mRows[static_cast<std::size_t>(cell.row())].text);
}

}  // namespace game
