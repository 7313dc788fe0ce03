/*
 * Writes small font sheets into the test folder and checks the sizes and places of the texts set
 * from them. The known glyph size of 10 x 20 makes each expected size a plain sum. A sheet has to
 * be written before the first text that uses it is made. The tests go from single lines over fonts
 * made of frames to wrapped blocks and level numbers.
 */
#include "core/SearchPaths.h"
#include "engine/system/Files.h"
#include "tests/support/EngineTest.h"
#include "tests/support/FrameSheet.h"
#include "tests/support/SheetFile.h"
#include "ui/text/SpriteText.h"
#include "ui/text/SpriteTextBlock.h"

namespace game {
namespace {

class SpriteTextTest : public EngineTest {
  protected:
    // Writes a font whose digits have 10 x 20 pixels; its badge, if it has one, gets the given size.
    void writeFont(const std::string& file, int glyphs, std::vector<int> badge = {}) {
        const std::string to = folder() + std::string(kResourceTree) + "gfx/font/";
        SheetFile sheet;
        for (int glyph = 0; glyph < glyphs; ++glyph) sheet.modules.push_back({10 * glyph, 0, 10, 20});
        // The badge comes last, so its index is the number of glyphs.
        if (!badge.empty()) sheet.modules.push_back({0, 0, badge[0], badge[1]});
        ASSERT_TRUE(Files::makeFolders(to));
        ASSERT_TRUE(Files::write(to + file + ".bsprite", sheet.bytes()));
    }
};

TEST_F(SpriteTextTest, ATextIsAsLargeAsItsGlyphsAndSpaces) {
    writeFont("font_number_13", 10);
    const auto text = make<SpriteText>("fontRoundNum", "1 2");
    // Two digits of 10 and a blank of 20 make 40.
    EXPECT_EQ(text->size(), (Size{40, 20}));
    text->setText("12x");
    EXPECT_EQ(text->size(), Size{}) << "a number without one of its digits would be a wrong one";
    text->setText("7");
    EXPECT_EQ(text->size(), (Size{10, 20}));

    // Nine glyphs are one short of the ten digits.
    writeFont("font_number_1", 9);
    for (const char* font : {"fontRoomId", "fontWaiting", "no font"}) {
        EXPECT_EQ(make<SpriteText>(font, "1")->size(), Size{}) << font;
    }
}

TEST_F(SpriteTextTest, AFontMayBeASheetOfFrames) {
    writeFont("font_number_13", 10);
    const std::string to = folder() + std::string(kResourceTree) + "gfx/font/";
    const auto wide =
        frameSheet({{"A.png", "{{0,0},{12,30}}", "<key>rotated</key><true/>"}, {"^.png", "{{30,0},{4,4}}"}});
    ASSERT_TRUE(Files::write(to + "wide.plist", wide));
    ASSERT_TRUE(Files::write(to + "other.plist", frameSheet({{"B.png", "{{0,0},{9,9}}"}})));
    addSheetFont("other", "other.plist", 1);
    addSheetFont("wide", "wide.plist", 5);
    // Both names are in use already, one by the sheet above and one by a built-in font, so these
    // calls must change nothing: "B" is still unknown to "wide", and "1" keeps its 10 x 20.
    for (const char* taken : {"wide", "fontRoundNum"}) addSheetFont(taken, "other.plist", 1);
    // The frame of "A" is 12 wide, also when stored rotated, the blank is 5 as given above, and
    // "^" stands in for the dot with 4: 12 + 5 + 4 = 21.
    EXPECT_EQ(make<SpriteText>("wide", "A .")->size(), (Size{21, 30}));
    EXPECT_EQ(make<SpriteText>("wide", "B")->size(), Size{});
    EXPECT_EQ(make<SpriteText>("fontRoundNum", "1")->size(), (Size{10, 20}));
}

TEST_F(SpriteTextTest, LinesBreakAtBlanksOrWhereTheyAreFull) {
    writeFont("font_number_13", 10);
    const auto lines = [](const char* text, float width, Align align, AlignVertical vertical) {
        const auto block = generateWrapString("fontRoundNum", text, {width, 100}, align, vertical);
        std::vector<Rect> boxes;
        for (const auto& line : block->children().at(0)->children()) boxes.push_back(line->windowBox());
        return boxes;
    };
    // "1 2" is 40 wide and starts at 10 to end at 50. The digits after it have no blank to break
    // at, so five fill a line and the "8" goes to the next.
    EXPECT_EQ(lines("1 2 345678", 50, Align::right, AlignVertical::top),
              (std::vector<Rect>{{10, 80, 40, 20}, {0, 60, 50, 20}, {40, 40, 10, 20}}));
    // The width is less than one glyph, yet each line takes one, or the breaking would never end.
    EXPECT_EQ(lines("12", 5, Align::left, AlignVertical::bottom), (std::vector<Rect>{{0, 20, 10, 20}, {0, 0, 10, 20}}));
}

TEST_F(SpriteTextTest, LevelsAboveFortyStandOnABadge) {
    writeFont("font_level_1", 10);
    writeFont("font_level_4", 10);
    writeFont("font_level_5", 10, {31, 16});
    writeFont("font_level_8", 10, {12, 40});
    const struct {
        int level;
        Size size;
    } cases[] = {{7, {20, 20}}, {40, {20, 20}}, {41, {31, 20}}, {71, {20, 40}}, {120, {30, 40}}};
    // The size is the larger of digits and badge on each axis: 20 x 20 with 31 x 16 gives 31 x 20
    // for level 41.
    for (const auto& test : cases) EXPECT_EQ(levelText(test.level)->size(), test.size) << test.level;
    // A single digit is filled up to two places; the blank takes 13, which makes 23 instead of 20.
    EXPECT_EQ(levelText(7, ' ')->size(), (Size{23, 20}));
}

}  // namespace
}  // namespace game
