/*
 * Keeps cells only for the rows that can be seen, and makes and removes them as the offset
 * changes. The reload() methods turn row lengths into running ends, from which rebuild() sizes the
 * content and showRows() finds the visible rows by binary search. Scrolling reaches showRows()
 * through scrolled(). A press is remembered weakly, and it becomes a tap only if neither a scroll
 * nor a rebuild has ended it.
 */
#include "engine/input/TableView.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "engine/system/Files.h"

namespace game {

TableView::TableView(Size size, float rowLength, Callback<TableCell&> fill, Direction direction)
    : ScrollView(size, direction),
      mRowLength(rowLength),
      mFolders(Files::shared().searchFolders()),
      mFill(std::move(fill)) {
    reload(0);
}

void TableView::reload(std::size_t rows) {
    std::vector<float> ends(rows);
    // Three rows of length 65 end at 65, 130 and 195.
    for (std::size_t i = 0; i < rows; ++i) ends[i] = mRowLength * static_cast<float>(i + 1);
    rebuild(std::move(ends));
}

void TableView::reload(const std::vector<float>& lengths) {
    std::vector<float> ends(lengths.size());
    std::partial_sum(lengths.begin(), lengths.end(), ends.begin());
    rebuild(std::move(ends));
}

void TableView::rebuild(std::vector<float> ends) {
    mPressed = nullptr;
    // The distance from the start is what is kept, because start() itself moves when the content's
    // length changes. It must be taken before the content is resized.
    const Point seen = offset() - start();
    mEnds = std::move(ends);
    const float length = mEnds.empty() ? 0 : mEnds.back();
    const auto old = std::exchange(mCells, {});
    for (const auto& cell : old) cell->remove();
    content().setSize(isVertical() ? Size{size().width, length} : Size{length, size().height});
    setOffset(inRange(start() + seen));
    // setOffset() shows rows only if the offset changes, and the old cells are gone in either
    // case. If it has shown them already, this finds them in place.
    showRows();
}

void TableView::onResized() {
    ScrollView::onResized();
    reload();
}

TableCell* TableView::cell(int row) const {
    const auto found = std::find_if(mCells.begin(), mCells.end(), [&](const auto& cell) { return cell->row() == row; });
    return found == mCells.end() ? nullptr : found->get();
}

void TableView::showRow(int row) {
    if (row < 0 || row >= rowCount()) return;
    const Rect box = place(row);
    const Point seen = box.origin() + offset();
    if (isVertical() ? seen.y >= 0 && seen.y + box.height <= size().height
                     : seen.x >= 0 && seen.x + box.width <= size().width) {
        return;
    }
    // Puts the row's top at the view's top. With ten rows of 65 in a view 200 high, row 3 has its
    // top at 455, so the offset becomes -255, which is 195 below the start.
    setOffset(inRange(isVertical() ? Point{offset().x, size().height - box.top()} : Point{-box.x, offset().y}));
}

void TableView::showRows() {
    // The owner may reload or scroll the table while a row is filled: then the inner call has done everything.
    const unsigned layout = ++mLayouts;
    // How far the view's leading edge is from the start of the first row.
    const float from = isVertical() ? offset().y - start().y : -offset().x;
    const float to = from + (isVertical() ? size().height : size().width);
    // A row that ends exactly at the leading edge is not counted. With rows of 65 seen from 100 to
    // 300, the ends 130 and 325 give rows 1 to 4. When the view reaches past the last row, last
    // equals rowCount(), so the loop below checks that too.
    const auto first = static_cast<int>(std::upper_bound(mEnds.begin(), mEnds.end(), from) - mEnds.begin());
    const auto last = static_cast<int>(std::lower_bound(mEnds.begin(), mEnds.end(), to) - mEnds.begin());

    const auto stays = [&](const auto& cell) { return cell->row() >= first && cell->row() <= last; };
    const auto gone = std::partition(mCells.begin(), mCells.end(), stays);
    // Holds the cells while they leave mCells, so the list is already in order when they are
    // removed from the content.
    const std::vector<Ref<TableCell>> old(gone, mCells.end());
    mCells.erase(gone, mCells.end());
    for (const auto& cell : old) cell->remove();

    for (int row = first; row <= last && row < rowCount() && layout == mLayouts; ++row) {
        if (cell(row)) continue;
        const auto added = make<TableCell>(row);
        // Listed before it is filled, so that cell() finds it during the fill and a nested
        // showRows() does not make the row twice.
        mCells.push_back(added);
        const Rect box = place(row);
        added->setSize(box.size());
        content().add(added, {.at = box.origin()});
        fillFromOwnFolders(*added);
    }
}

void TableView::fillFromOwnFolders(TableCell& cell) {
    auto& files = Files::shared();
    if (files.searchFolders() == mFolders) return fill(cell);
    auto folders = files.searchFolders();
    // Rows may be filled long after the table was made, when other folders are set. The current
    // ones are put back after the fill.
    files.setSearchFolders(mFolders);
    fill(cell);
    files.setSearchFolders(std::move(folders));
}

Rect TableView::place(int row) const {
    const float end = mEnds[static_cast<std::size_t>(row)];
    const float length = row == 0 ? end : end - mEnds[static_cast<std::size_t>(row - 1)];
    if (!isVertical()) return {end - length, 0, length, size().height};
    // y grows upwards while rows run down, so the end is taken from the total: of three rows of
    // 65, row 1 ends at 130 and stands at y = 65.
    return {0, mEnds.back() - end, size().width, length};
}

// ---- the finger

bool TableView::touchBegan(const Touch& touch) {
    if (!ScrollView::touchBegan(touch)) return false;
    // Ends the press of an earlier finger, which has just lost its hold to this one.
    endPress();
    const auto found =
        std::find_if(mCells.begin(), mCells.end(), [&](const auto& cell) { return cell->covers(touch.now); });
    if (found == mCells.end()) return true;
    const Ref<TableCell> cell = *found;
    mPressed = cell;
    mOnHighlight(*cell);
    return true;
}

void TableView::touchEnded(const Touch& touch) {
    // Taken first, because the base call leads to released(), which clears mPressed. After a
    // scroll it is null already, so a drag never counts as a tap.
    const Ref<TableCell> cell = isHeldBy(touch) ? mPressed.get() : nullptr;
    ScrollView::touchEnded(touch);
    // The unhighlight callback has run by now and may have reloaded the table, which leaves this
    // cell without a parent.
    if (cell && cell->parent() && cell->covers(touch.now)) rowTouched(*cell);
}

void TableView::touchBecameScroll(const Touch& touch) {
    // The press ends even when this view is the one that scrolls, while the base class keeps the
    // hold for the drag.
    if (isHeldBy(touch)) endPress();
    ScrollView::touchBecameScroll(touch);
}

void TableView::released() {
    ScrollView::released();
    endPress();
}

void TableView::endPress() {
    // Cleared before the callback, so that a press is reported as ended only once, even if the
    // callback leads back here.
    const Ref<TableCell> cell = std::exchange(mPressed, nullptr).get();
    if (cell && cell->parent()) mOnUnhighlight(*cell);
}

}  // namespace game
