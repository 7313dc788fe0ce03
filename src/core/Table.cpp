/*
 * Works out once per table which cells of a line each column reads, then fills rows from it. add()
 * finds the positions by caption and keeps the cells sorted by them. read() relies on that order,
 * because it cuts pieces off the front of the line and can't go back. Rows are bare pointers here,
 * which toOwner turns into what the column's function expects.
 */
#include "core/Table.h"

namespace game::detail {

namespace {

// The largest value, so that missing cells are sorted behind the real ones.
constexpr std::size_t kMissingCell = std::string_view::npos;

struct CellPlace {
    std::size_t position, entry = 0;
};

std::vector<CellPlace> numberedCells(const std::vector<std::string_view>& captions, const ColumnPlace& place) {
    const std::size_t mark = place.caption.find('#');
    std::vector<CellPlace> cells;
    std::size_t entry = 0;
    const auto addIfThere = [&](const std::string& number) {
        const auto found = std::ranges::find(captions, std::string(place.caption).replace(mark, 1, number));
        if (found == captions.end()) return false;
        cells.push_back({static_cast<std::size_t>(found - captions.begin()), entry++});
        return true;
    };
    if (place.countsFromOne) {
        for (std::size_t number = 1; number <= captions.size(); ++number) {
            // The entry follows the number: without "icon2", "icon3" still fills entry 2.
            entry = number - 1;
            addIfThere(std::to_string(number));
        }
        return cells;
    }
    // The caption without a number, if there is one, takes entry 0, and the numbered ones follow
    // it.
    addIfThere("");
    int number = 0;
    while (!addIfThere(std::to_string(number))) {
        if (++number > 2) return cells;
    }
    while (addIfThere(std::to_string(++number))) continue;
    return cells;
}

std::vector<CellPlace> cellsOfColumn(const std::vector<std::string_view>& captions, const AnyColumn& column) {
    if (column.place.position >= 0) return {{static_cast<std::size_t>(column.place.position)}};
    if (column.place.isNumbered()) return numberedCells(captions, column.place);
    std::vector<CellPlace> cells;
    for (std::size_t i = 0; i < captions.size() && (column.takesAll || cells.empty()); ++i) {
        if (captions[i] == column.place.caption) cells.push_back({i});
    }
    // A single value still gets a cell, so that its function runs with an empty text; a column
    // that takes all gets none.
    if (cells.empty() && !column.takesAll) cells.push_back({kMissingCell});
    return cells;
}

}  // namespace

AnyColumn::AnyColumn(ColumnPlace place, Read read) : place(place), read(std::move(read)) {}
AnyColumn::AnyColumn(const AnyColumn&) = default;
AnyColumn::~AnyColumn() = default;

struct AnyRowReader::Cell {
    std::size_t position, entry;
    AnyColumn::Read read;
    ToOwner toOwner;
};

// Defined here because the vector needs the complete Cell, which the header only declares.
AnyRowReader::AnyRowReader() = default;
AnyRowReader::AnyRowReader(const AnyRowReader&) = default;
AnyRowReader::~AnyRowReader() = default;

void AnyRowReader::add(const TableText& table, const AnyColumn& column, ToOwner toOwner) {
    for (const auto [position, entry] : cellsOfColumn(table.captions(), column)) {
        const auto behindItsLike = std::ranges::upper_bound(mCells, position, {}, &Cell::position);
        mCells.insert(behindItsLike, {position, entry, column.read, toOwner});
    }
}

void AnyRowReader::read(std::string_view line, void* row) const {
    std::string_view cell;
    std::size_t taken = 0;
    for (const auto& [position, entry, read, toOwner] : mCells) {
        if (position == kMissingCell) {
            cell = {};
        } else {
            // When several columns share a position, the loop takes nothing for the later ones,
            // and they read the same piece again.
            for (; taken <= position; ++taken) cell = takePiece(line, '\t');
        }
        read(toOwner(row), entry, cell);
    }
}

}  // namespace game::detail
