#include "ui/lists/TableViewAdapter.h"

#include <algorithm>
#include <utility>

namespace game {

namespace {

constexpr float kSlideTime = 0.2f;

}  // namespace

TableViewAdapter::TableViewAdapter(Size size, Lengths lengths, Callback<TableCell&, IndexPath> fill)
    : mLengths(lengths),
      mFill(std::move(fill)),
      mTable(add(make<TableView>(size, lengths.row, slot<&TableViewAdapter::fill>(this)))) {
    setSize(size);
    mTable.onRow(slot<&TableViewAdapter::touch>(this));
}

void TableViewAdapter::reloadData(const std::vector<std::size_t>& rowCounts) {
    mSections.resize(rowCounts.size());
    for (std::size_t i = 0; i < rowCounts.size(); ++i) mSections[i].rows = static_cast<int>(rowCounts[i]);
    reloadData();
}

void TableViewAdapter::reloadData() {
    std::vector<float> lengths;
    for (auto& section : mSections) {
        section.cells = section.isOpen ? section.rows + 1 : 1;
        lengths.push_back(mLengths.header);
        lengths.resize(lengths.size() + static_cast<std::size_t>(section.cells - 1), mLengths.row);
    }
    const Point scrolled = mTable.offset() - mTable.start();
    mTable.reload(lengths);
    // A list that has become too short for this place slides to its end.
    const Point rest = mTable.offset();
    if (mTable.start() + scrolled == rest) return;
    mTable.setOffset(mTable.start() + scrolled);
    if (!mTable.isDragged()) mTable.scrollTo(rest, kSlideTime);
}

void TableViewAdapter::setSectionState(int section, bool open) {
    // A section may be opened before the list knows its sections.
    if (section >= static_cast<int>(mSections.size())) mSections.resize(static_cast<std::size_t>(section) + 1);
    mSections[section].isOpen = open;
}

bool TableViewAdapter::isSectionOpen(int section) const {
    return section >= 0 && section < static_cast<int>(mSections.size()) && mSections[section].isOpen;
}

IndexPath TableViewAdapter::pathOf(int cell) const {
    int section = 0;
    for (; cell >= mSections[section].cells; ++section) cell -= mSections[section].cells;
    return {section, cell == 0 ? IndexPath::kHeader : cell - 1};
}

int TableViewAdapter::cellOf(IndexPath path) const {
    if (path.section < 0 || path.section >= static_cast<int>(mSections.size())) return -1;
    if (path.row < 0 || path.row + 1 >= mSections[path.section].cells) return -1;
    int cell = path.row + 1;
    for (int i = 0; i < path.section; ++i) cell += mSections[i].cells;
    return cell;
}

TableCell* TableViewAdapter::getCellByIndexPath(IndexPath path) const {
    return mTable.cell(cellOf(path));
}

void TableViewAdapter::showCellByIndexPath(IndexPath path) {
    if (const int cell = cellOf(path); cell >= 0) mTable.showRow(cell);
}

void TableViewAdapter::fill(TableCell& cell) {
    mFill(cell, pathOf(cell.row()));
}

void TableViewAdapter::touch(TableCell& cell) {
    const IndexPath path = pathOf(cell.row());
    if (!path.isHeader()) return mOnCell(cell, path);
    mSections[path.section].isOpen = !mSections[path.section].isOpen;
    reloadData();
    mOnSection(path.section);
}

}  // namespace game
