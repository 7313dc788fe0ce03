#include "ui/lists/ListView.h"

#include <utility>

namespace game {

namespace {

// Stripe and mark are drawn below what the row itself shows.
constexpr int kStripeOrder = -2, kMarkOrder = -1;

Frame loadFrame(std::string_view picture) {
    return Frame(TextureCache::shared().load(picture));
}

}  // namespace

void ListView::setStripes(std::string_view even, std::string_view odd) {
    mStripes[0] = loadFrame(even);
    mStripes[1] = loadFrame(odd);
}

void ListView::setMark(std::string_view picture, Size margin) {
    mMark = loadFrame(picture);
    mMarkMargin = margin;
}

void ListView::fill(TableCell& cell) {
    const Frame& stripe = mStripes[cell.row() % 2];
    if (stripe.hasPicture()) {
        cell.add(make<NineSlice>(stripe, cell.size()), {.at = Point{}, .anchor = Point{}, .order = kStripeOrder});
    }
    TableView::fill(cell);
    if (!cell.parent()) return;  // the owner has reloaded the list
    if (cell.row() == mChosen) mark(cell);
    if (mMore == More::atTheLastRow && cell.row() == rowCount() - 1) askForMore();
}

// ---- the chosen row

void ListView::rowTouched(TableCell& cell) {
    TableView::rowTouched(cell);
    if (cell.row() == mChosen || !cell.parent()) return;
    choose(cell.row());
    mOnChoose(cell);
}

void ListView::choose(int row) {
    mChosen = row;
    if (Node* old = mMarkShown.get()) old->remove();
    if (TableCell* chosen = cell(row)) mark(*chosen);
}

void ListView::mark(TableCell& cell) {
    if (!mMark.hasPicture()) return;
    const Size size{cell.size().width - 2 * mMarkMargin.width, cell.size().height - 2 * mMarkMargin.height};
    mMarkShown = &cell.add(make<NineSlice>(mMark, size), {.at = Rect({}, cell.size()).centre(), .order = kMarkOrder});
}

// ---- more rows

void ListView::onMore(More when, Callback<> ask) {
    mMore = when;
    mAskForMore = std::move(ask);
}

void ListView::reload(std::size_t rows) {
    // When the answer brought no new rows, filling the last row must not ask for more again at once.
    const bool isEmptyAnswer = mWaitsForMore && static_cast<int>(rows) == rowCount();
    mWaitsForMore = isEmptyAnswer;
    TableView::reload(rows);
    if (isEmptyAnswer) mWaitsForMore = false;
}

void ListView::scrolled() {
    TableView::scrolled();
    if (isDragged() && offset().y - inRange(offset()).y >= rowLength()) askForMore();
}

void ListView::askForMore() {
    if (std::exchange(mWaitsForMore, true)) return;
    mAskForMore();
}

}  // namespace game
