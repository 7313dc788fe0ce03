/*
 * Turns the files of a map into a mask and drawable pieces, and a crater file into a shape. A
 * picture comes with a table that says which block of it goes where on the map; the picture is
 * decoded first, because its size decides where blocks are cut off. Background pieces point
 * straight into the picture, while ground pieces are copied into pages, since craters are later
 * cut into their pixels.
 */
#include "battle/field/SceneLoader.h"

#include <algorithm>
#include <string>

#include "core/ByteReader.h"
#include "core/Log.h"
#include "core/SearchPaths.h"
#include "engine/system/Files.h"

namespace game::SceneLoader {

namespace {

// Every phone takes textures of this size.
constexpr int kPageSide = 2048;
constexpr int kMostPieces = 256 * 256;
// As many points as four full pages hold; with pieces of 64 x 64 that allows 4096 of them.
constexpr std::int64_t kMostPiecePoints = 4 * kPageSide * kPageSide;

struct PieceTable {
    struct Entry {
        AxisymmetricRect source;  // from the picture's lower left corner
        AxisymmetricRect destination;
    };

    Size size;
    std::vector<Entry> entries;
};

std::string mapPath(std::string_view file) {
    const ResPath maps("map/fightMap/PVP_Map", "map/fightMap/PVE_Map");
    return Files::shared().require("map", file);
}

std::string bytesAt(const std::string& path) {
    return Files::readPath(path).value_or("");
}

// A block at the picture's edge may reach beyond it; that part is cut off.
PieceTable readPieceTable(std::string_view file, int pictureWidth, int pictureHeight) {
    const std::string bytes = bytesAt(mapPath(file));
    ByteReader in(bytes);
    PieceTable table;
    table.size.width = in.read<std::int16_t>();
    // Only when this field is 0 is the raise added to each piece's y on the map: row 2 of blocks
    // 64 high with a raise of 30 starts at 158.
    const bool isRaised = in.read<std::int16_t>() == 0;
    table.size.height = in.read<std::int16_t>();
    const int raise = in.read<std::int16_t>();
    const int width = in.read<std::int32_t>();
    const int height = in.read<std::int32_t>();
    const int count = in.read<std::int32_t>();
    // The bounds on sides and count come first and the product is taken in 64 bits, so a damaged
    // table can't overflow it.
    bool isSound = std::min(width, height) > 0 && std::max(width, height) <= kPageSide && count >= 0 &&
                   count <= kMostPieces && std::int64_t{count} * width * height <= kMostPiecePoints;
    for (int i = 0; isSound && i < count; ++i) {
        const int y = in.read<std::uint8_t>() * height + (isRaised ? raise : 0);
        const int x = in.read<std::uint8_t>() * width;
        const int sourceY = in.read<std::uint8_t>() * height;
        const int sourceX = in.read<std::uint8_t>() * width;
        const auto source =
            AxisymmetricRect::getIntersectArea({sourceX, sourceY, width, height}, {0, 0, pictureWidth, pictureHeight});
        table.entries.push_back({source, {x, y, source.width, source.height}});
        // A block wholly outside the picture has no width left; it ends the loop, and the whole
        // table is thrown away.
        isSound = source.width > 0;
    }
    if (isSound && in.isGood()) return table;
    gameLog.error("{} is damaged, or does not fit its picture of {} x {}", file, pictureWidth, pictureHeight);
    return {};
}

// Copies blocks of the picture side by side into as few pages as will hold them.
std::vector<SpritePiece> copyIntoPages(const Pixels& picture, const std::vector<PieceTable::Entry>& entries) {
    // At least 1, so that an empty table doesn't lead to a division by zero below.
    int width = 1, height = 1;
    for (const auto& entry : entries) {
        width = std::max(width, entry.source.width);
        height = std::max(height, entry.source.height);
    }
    const int count = static_cast<int>(entries.size());
    const int mostColumns = kPageSide / width, perPage = mostColumns * (kPageSide / height);

    std::vector<SpritePiece> pieces;
    for (int first = 0; first < count; first += perPage) {
        const int inPage = std::min(perPage, count - first);
        // As few rows as needed, then as few columns as fill them: 40 pieces with room for 32 in a
        // row give 2 rows of 20.
        const int rows = (inPage + mostColumns - 1) / mostColumns, columns = (inPage + rows - 1) / rows;
        Pixels blank{columns * width, rows * height};
        // The new bytes are zero, so where a piece was cut off at the picture's edge, the rest of
        // its cell stays transparent.
        blank.rgba.resize(static_cast<std::size_t>(4 * blank.width * blank.height));
        const auto page = make<Texture>(std::move(blank));
        for (int i = 0; i < inPage; ++i) {
            const auto& [source, destination] = entries[static_cast<std::size_t>(first + i)];
            const SpritePiece piece{page, i % columns * width, i / columns * height, destination};
            // Blocks count from the picture's lower edge, pixel rows from the upper: in a picture
            // 512 high, a block 64 high at y 64 starts in row 384.
            const int sourceUpper = picture.height - source.y - source.height;
            for (int row = 0; row < source.height; ++row) {
                std::copy_n(picture.at(source.x, sourceUpper + row), 4 * source.width,
                            page->pixels().at(piece.left, piece.upper + row));
            }
            pieces.push_back(piece);
        }
        page->setFilter(Filter::nearest);
        page->handle();  // to the device now, behind the loading page, and not in the fight's first frame
    }
    return pieces;
}

}  // namespace

TerrainMask loadLogicData(std::string_view file) {
    return TerrainMask(bytesAt(mapPath(file)));
}

MapPicture loadMiddleGround(std::string_view tableFile, std::string_view imageFile) {
    // The picture stays out of the texture cache, so that its memory is free again after the fight.
    const auto picture = make<Texture>([path = mapPath(imageFile)] { return decodePicture(bytesAt(path)); });
    const PieceTable table = readPieceTable(tableFile, picture->width(), picture->height());
    MapPicture far{table.size};
    for (const auto& [source, destination] : table.entries) {
        far.pieces.push_back({picture, source.x, picture->height() - source.y - source.height, destination});
    }
    return far;
}

MapPicture loadForeGround(std::string_view tableFile, std::string_view imageFile) {
    const Pixels picture = decodePicture(bytesAt(mapPath(imageFile)));
    const PieceTable table = readPieceTable(tableFile, picture.width, picture.height);
    return {table.size, copyIntoPages(picture, table.entries)};
}

CraterShape loadBombData(std::string_view file) {
    const ResPath craters("BombData");
    return CraterShape(bytesAt(Files::shared().require("crater", file)));
}

}  // namespace game::SceneLoader
