/*
 * Works out the size and cell centres of a regular grid and hands them to BaseContainer as a
 * function that holds its own copy of the measures.
 */
#include "ui/tiles/TiledContainer.h"

namespace game {

namespace {

Size sizeOf(const Tiles& tiles) {
    const auto columns = static_cast<float>(tiles.columns);
    // Whole-number division that rounds up, so a partly filled last row counts. It needs at least
    // one column.
    const auto rows = static_cast<float>((tiles.count + tiles.columns - 1) / tiles.columns);
    return {tiles.gap.width + columns * (tiles.cell.width + tiles.gap.width),
            tiles.gap.height + rows * (tiles.cell.height + tiles.gap.height)};
}

Point centreOf(const Tiles& tiles, int index) {
    const auto column = static_cast<float>(index % tiles.columns), row = static_cast<float>(index / tiles.columns);
    // Row 0 has the largest y. With 30 cells of 80 by 80 in 5 columns without gaps, index 7 is
    // centred at 200, 360.
    return {(column + 1) * (tiles.gap.width + tiles.cell.width) - tiles.cell.width / 2,
            sizeOf(tiles).height - (row + 1) * (tiles.gap.height + tiles.cell.height) + tiles.cell.height / 2};
}

}  // namespace

TiledContainer::TiledContainer(const Tiles& tiles)
    : BaseContainer(tiles.cell, tiles.count, [tiles](int index) { return centreOf(tiles, index); }) {
    setSize(sizeOf(tiles));
}

TiledScrollView::TiledScrollView(Size size, const Tiles& tiles)
    : ScrollView(size, Direction::vertical, make<TiledContainer>(tiles)) {
    setOffset(start());
}

}  // namespace game
