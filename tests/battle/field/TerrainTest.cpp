/*
 * Checks the ground of a map: the mask that says where a point is free, the craters that cut it,
 * and the picture pieces that show it. The helpers build small binary files in memory, and
 * groundOf() and lookOf() turn the results into text that can be compared by eye. TerrainTest
 * writes such files over those of the dusk map and loads it again, so that loader, picture and
 * mask are tested together. The last tests use an unknown map and the real meadow.
 */
#include "battle/field/SceneLoader.h"
#include "core/Folders.h"
#include "engine/base/Log.h"
#include "sandbox/package/tool/Bytes.h"
#include "tests/battle/field/FieldTest.h"

namespace game {
namespace {

// Width and height come first, then runs of a count and a one-byte value. The sizes are not
// checked here, so that broken files can be made too.
std::string maskFile(int width, int height, std::initializer_list<std::pair<int, char>> runs) {
    std::string bytes = int32Bytes(width) + int32Bytes(height);
    for (const auto& [count, value] : runs) bytes += int32Bytes(count) + value;
    return bytes;
}

// The lowest row first: "x" digs, "s" scorches, "." does nothing.
std::string craterFile(int width, int height, std::string_view dots, int statedBytes = 1000) {
    // This is the 54-byte header of a bitmap, with filler where the value does not matter. The
    // stated size of 1000 exceeds the few dots written, which is accepted; 15 for a 2 x 2 crater,
    // which needs 16, is not.
    std::string bytes = std::string(18, 'B') + int32Bytes(width) + int32Bytes(height) + std::string(8, 'B') +
                        int32Bytes(statedBytes) + std::string(16, 'B');
    for (const char dot : dots) {
        bytes += int32Bytes(static_cast<int>(dot == 'x' ? 0xffff00ff : dot == 's' ? 0xff302010 : 0x00ff00ff));
    }
    return bytes;
}

struct PieceFile {
    int width = 2, height = 2;
    std::vector<int> pieces;
    int flag = 1, raise = 0;

    std::string bytes() const {
        // A piece is packed into four bytes. The highest picks the column in the picture, the
        // second lowest the column in the map and the lowest the row there: 0x01000200 shows
        // picture column 1 at map column 2.
        std::string bytes = int16Bytes(4) + int16Bytes(flag) + int16Bytes(2) + int16Bytes(raise) + int32Bytes(width) +
                            int32Bytes(height) + int32Bytes(static_cast<int>(pieces.size()));
        for (const int piece : pieces) bytes += int32Bytes(piece);
        return bytes;
    }
};

// From the top, as a player sees it.
std::string groundOf(const TerrainMask& mask) {
    std::string rows;
    for (int y = 0; y < mask.height(); ++y) {
        if (y > 0) rows += ' ';
        for (int x = 0; x < mask.width(); ++x) {
            rows += mask.isFree({static_cast<float>(x), static_cast<float>(y)}) ? '.' : '#';
        }
    }
    return rows;
}

TEST(TerrainMaskTest, RunsFillTheMapFromBelowAndNeverOverflowIt) {
    // In the first case the runs give 1 1 0 for the lower row and 0 0 1 for the upper one, and 7
    // counts as solid like 1. A negative count is skipped, one that is too long stops at the map's
    // end, and a run cut off halfway is dropped. Sizes such as -3 x -2 or 65536 x 65536 must be
    // refused before multiplying: the first gives a harmless looking 6, the second overflows 32
    // bits.
    const std::pair<std::string, std::string> cases[] = {
        {maskFile(3, 2, {{2, 1}, {3, 0}, {1, 7}}), "..# ##."},
        {maskFile(3, 2, {{-5, 1}, {1, 0}, {1, 1}}), "... .#."},
        {maskFile(3, 2, {{0x7fffffff, 1}, {9, 0}}), "### ###"},
        {maskFile(3, 2, {{1, 1}}) + "\x02", "... #.."},
        {maskFile(-3, -2, {{6, 1}}), ""},
        {maskFile(30000, 30000, {}), ""},
        {maskFile(65536, 65536, {{6, 1}}), ""},
        {"\x03", ""},
    };
    for (const auto& [file, ground] : cases) EXPECT_EQ(groundOf(TerrainMask(file)), ground);

    const TerrainMask solid(maskFile(3, 2, {{6, 1}}));
    // Fractions belong to the cell they lie in, here the last one, (2, 1).
    EXPECT_FALSE(solid.isFree({2.9f, 1.9f}));
    // Outside counts as free. -0.5 must not be cut to 0, which would be solid ground, and NAN must
    // not become an index.
    for (const Point outside : {Point{-0.5f, 0}, {3, 0}, {0, -0.5f}, {0, 2}, {NAN, 0}}) {
        EXPECT_TRUE(solid.isFree(outside));
    }
}

TEST(TerrainMaskTest, CratersDigOnlyLooseGroundWithinTheMap) {
    const std::string square = craterFile(2, 2, "xxxx");
    // A 2 x 2 crater covers one cell before its centre and the centre's own: at (4, 1) these are
    // columns 3 and 4, of which only 3 is on the map, and at (5, 1) none is.
    const struct {
        std::string crater;
        Point centre;
        const char* ground;
    } cases[] = {
        {craterFile(2, 2, "xs.x"), {1, 1}, "#.## .### ####"},
        {square, {3, 2}, "#### ##.. ##.#"},  // the lower right point stays for ever
        {square, {0, 0}, ".### #### ####"},
        {square, {4, 1}, "###. ###. ####"},
        {square, {5, 1}, "#### #### ####"},
        {square, {-1e30f, NAN}, "#### #### ####"},
        {craterFile(2, 2, "xxxx", 15), {1, 1}, "#### #### ####"},
        {craterFile(2, 2, "xxx"), {1, 1}, "#### #### ####"},
        {craterFile(-2, -2, "xxxx"), {1, 1}, "#### #### ####"},
    };
    for (const auto& [crater, centre, ground] : cases) {
        // The value 2 marks the lower right cell as ground that no crater removes.
        TerrainMask mask(maskFile(4, 3, {{3, 1}, {1, 2}, {8, 1}}));
        mask.cut(CraterShape(crater), centre);
        EXPECT_EQ(groundOf(mask), ground);
    }
}

// The dusk's files are replaced by small ones, as a resource update would.
class TerrainTest : public FieldTest {
  protected:
    // The red of a point tells its place in the picture: "0123" above "4567". The 1 is clear.
    TerrainTest() {
        // The base fixture has loaded the meadow already, so the dusk's files can be replaced here
        // before load() first reads them.
        Files::makeFolders(mFolder);
        Pixels picture{4, 2};
        for (std::uint8_t i = 0; i < 8; ++i) {
            picture.rgba.insert(picture.rgba.end(), {i, 0, 0, static_cast<std::uint8_t>(i == 1 ? 0 : 255)});
        }
        savePng(picture, mFolder + "fightMapfront_2.png");
        Files::write(mFolder + "fightMapfront_2.png.phy.bin", maskFile(6, 2, {{12, 1}}));
    }

    // Returns the pieces of the live ground layer, not a copy, so a crater cut afterwards shows in
    // them.
    const std::vector<SpritePiece>& load(const std::string& table) {
        Files::write(mFolder + "fightMapfront_2.png.bin", table);
        loadMap(kDusk);
        return dynamic_cast<PieceLayer&>(*field.scene().children()[2]).pieces;
    }
    // "." is clear, "s" scorched.
    static std::string lookOf(const SpritePiece& piece) {
        std::string look;
        for (int i = 0; i < 4; ++i) {
            const std::uint8_t* pixel = piece.page->pixels().at(piece.left + i % 2, piece.upper + i / 2);
            // 0x30 is the red of the scorched colour in craterFile() and lies above the reds 0 to
            // 7 of the picture.
            look += pixel[3] == 0 ? '.' : pixel[0] == 0x30 ? 's' : static_cast<char>('0' + pixel[0]);
        }
        return look;
    }

  private:
    const std::string mFolder = getResourcesPath() + std::string(kResourceTree) + "map/fightMap/PVP_Map/";
};

TEST_F(TerrainTest, CraterCutsPictureAndMaskOnlyWhereGroundIsSeen) {
    // The picture's right block, its left one, and the right one again.
    const auto& pieces = load(PieceFile{.pieces = {0x01000000, 0x00000100, 0x01000200}}.bytes());
    ASSERT_EQ(pieces.size(), 3u);
    // The crater covers columns 0 to 3: its upper row digs all, its lower one digs column 1 and
    // scorches column 2. The third piece shows the same block as the first but lies at columns 4
    // and 5, so it must stay whole.
    field.scene().updateForeGroundAndLogicData(CraterShape(craterFile(4, 2, ".xs.xxxx")), {2, 1});
    EXPECT_EQ(lookOf(pieces[0]) + " " + lookOf(pieces[1]) + " " + lookOf(pieces[2]), "..6. ..s5 2367");
    // Column 3 of the upper row stays solid, because the picture is clear there (the 1).
    EXPECT_EQ(groundOf(field.mask()), "...### #.####");
}

TEST_F(TerrainTest, PiecesAreRaisedByTheirTableUnlessItsFlagIsSet) {
    // Row 3 of pieces that are 2 high lies at 6; the raise of 7 makes it 13 unless the flag is
    // set.
    EXPECT_EQ(load(PieceFile{.pieces = {0x00000003}, .flag = 0, .raise = 7}.bytes()).at(0).rect.y, 13);
    EXPECT_EQ(load(PieceFile{.pieces = {0x00000003}, .flag = 1, .raise = 7}.bytes()).at(0).rect.y, 6);
}

TEST_F(TerrainTest, DamagedPieceTableGivesALogLineAndNoGround) {
    // The damage is a missing last byte, a third column in a picture of two, a negative width, a
    // huge height and an empty file.
    const std::string good = PieceFile{.pieces = {0, 0}}.bytes();
    for (const std::string& table : {good.substr(0, good.size() - 1), PieceFile{.pieces = {0, 0x02000000}}.bytes(),
                                     PieceFile{.width = -2, .pieces = {0}}.bytes(),
                                     PieceFile{.height = 1 << 30, .pieces = {0}}.bytes(), std::string()}) {
        int errors = 0;
        setLogSink([&](LogLevel level, auto, auto) { errors += level == LogLevel::error; });
        EXPECT_TRUE(load(table).empty());
        // The sink refers to this round's counter and must be gone before the counter is.
        setLogSink({});
        EXPECT_EQ(errors, 1);
    }
}

TEST_F(TerrainTest, MapSmallerThanTheViewDoesNotMove) {
    load(PieceFile{}.bytes());
    field.camera().setCameraPosition({-50, 50}, true);
    // A 6 x 2 map leaves no room to move, so even a drag ends at zero.
    EXPECT_EQ(field.camera().offset(), Point{});
    EXPECT_EQ(field.scene().children()[0]->position(), Point{});
}

TEST_F(FieldTest, UnknownMapIsEmptyAndCanStillBeLookedAt) {
    FightState lost{listener};
    lost.mapSid = 4711;
    Battlefield nowhere(lost, scene());
    for (int step = 0; step < 8; ++step) nowhere.loadMap(step);
    nowhere.scene().showMap();
    nowhere.lookAtMiddle();
    // The crater has no ground to cut here and must pass without effect.
    nowhere.cutCrater("hole1", {10, 10});
    run(Engine::kFrame);
    EXPECT_EQ(nowhere.mask().height(), 0);
    EXPECT_EQ(nowhere.toScreen({0, 0}), Point{});
}

TEST_F(FieldTest, CraterShowsWhereItBurstAndOnTheMiniMapAndEqualsTheServers) {
    TerrainMask servers = field.mask();
    const Point burst{800, 650};  // across four pieces
    const auto colourAt = [](const Pixels& window, Point at) {
        // Screen points count upwards from the bottom, the picture's rows downwards from the top.
        const std::uint8_t* pixel = window.at(static_cast<int>(at.x), static_cast<int>(720 - at.y));
        return Color{pixel[0], pixel[1], pixel[2]};
    };
    const Pixels before = picture();
    field.cutCrater("hole2", burst);
    const Pixels after = picture();

    const Point onMiniMap{1000 + 800 * 1.25f * 117 / 843.75f, 578 + 250 * 117 / 900.0f};
    for (const Point changed : {field.toScreen(burst), field.toScreen(burst + Point{-30, 30}), onMiniMap}) {
        EXPECT_NE(colourAt(before, changed), colourAt(after, changed));
    }
    // 65 to the side lies beyond the crater's rim, so the colour there must not change.
    const Point beside = field.toScreen(burst + Point{65, 0});
    EXPECT_EQ(colourAt(before, beside), colourAt(after, beside));

    EXPECT_TRUE(field.mask().isFree(burst));
    // The copy taken before the burst is cut by the crater's file alone, and must agree with the
    // field's mask in each cell.
    servers.cut(SceneLoader::loadBombData("hole2.bmp"), burst);
    EXPECT_TRUE(servers == field.mask());
}

}  // namespace
}  // namespace game
