/*
 * Builds small animation files in memory and checks where their pieces land, when their steps
 * change and what becomes of files that are cut short or point outside their tables. A SheetFile's
 * bytes become a sheet, which an actor plays or a number uses for its glyphs. The clock is driven,
 * so time passes for an actor only where a test advances it.
 */
#include "core/SearchPaths.h"
#include "engine/system/Files.h"
#include "tests/support/EngineTest.h"
#include "tests/support/SheetFile.h"
#include "ui/animation/ActorNumber.h"

namespace game {
namespace {

using AnimationTest = EngineTest;

Ref<Asprite> sheetOf(const SheetFile& file) {
    return make<Asprite>(make<Texture>(Pixels{}), file.bytes());
}

// A sheet with a single animation, which has one step for each duration.
Ref<Asprite> sheetWithSteps(const std::vector<int>& durations) {
    SheetFile file{.modules = {{0, 0, 4, 4}}, .pieces = {{}}, .pictures = {{}}};
    for (const int duration : durations) file.steps.push_back({.duration = duration});
    file.animations = {{.count = static_cast<int>(durations.size())}};
    return sheetOf(file);
}

TEST_F(AnimationTest, PiecesStandWhereThePosePutsThem) {
    const SheetFile file{
        .modules = {{0, 0, 10, 20}},
        .pieces = {{.x = 2, .y = -20}, {.x = 30}, {.x = 2, .y = -20, .flags = 4}},
        .pictures = {{.count = 2, .left = -1, .width = 40, .height = 24},
                     {.count = 2, .left = -1, .width = 80, .height = 24},
                     {.first = 2, .left = -1, .width = 40, .height = 24}},
        .steps = {{.x = 3, .y = 4}, {.picture = 1}, {.picture = 2}},
        .animations = {{.count = 3}},
    };
    const auto sheet = sheetOf(file);
    // The file counts y downwards, the result upwards. Plain: x = 3 + 2 = 5 and y = -(4 - 20 + 20)
    // = -4. Mirroring maps 5 to 15 onto 40 - 15 = 25 to 35, and the anchor takes off its share of
    // 40 by 24. The step's offset is not scaled: 3 + 2 * 0.5 = 4. A scale of 0.509 gives 5 by 10,
    // not 5.09 by 10.18.
    const struct {
        const char* what;
        int step;
        ActorPose pose;
        // Both special assemblies leave out the picture's last piece. For the body part it is a
        // mark: in the picture 80 wide its x is taken off, 2 - 30 = -28; in the one 40 wide `left`
        // is taken off instead, 3 + 2 + 1 = 6.
        std::size_t count;
        Rect first;
    } cases[] = {
        {"plain", 0, {}, 2, {5, -4, 10, 20}},
        {"mirrored within its width", 0, {.mirrored = true}, 2, {25, -4, 10, 20}},
        {"about its middle", 0, {.anchor = {0.5f, 0}}, 2, {-15, -4, 10, 20}},
        {"mirrored about its middle", 0, {.anchor = {0.5f, 0}, .mirrored = true}, 2, {5, -4, 10, 20}},
        {"from above", 0, {.anchor = {0, 1}}, 2, {5, -28, 10, 20}},
        {"half as large", 0, {.scale = 0.509f}, 2, {4, -4, 5, 10}},
        {"each piece turned", 0, {.angle = 90}, 2, {5, -14, 20, 10}},
        {"turned as a whole", 0, {.angle = 90, .assembly = Assembly::turned}, 1, {3, -17, 20, 10}},
        {"aligned by its mark", 1, {.assembly = Assembly::bodyPart}, 1, {-28, 0, 10, 20}},
        {"too narrow for the mark", 0, {.assembly = Assembly::bodyPart}, 1, {6, -4, 10, 20}},
        {"lying in the texture", 2, {}, 1, {2, 10, 20, 10}},
    };
    std::vector<PlacedPiece> pieces;
    for (const auto& test : cases) {
        SCOPED_TRACE(test.what);
        sheet->composeStep(0, test.step, test.pose, pieces);
        ASSERT_EQ(pieces.size(), test.count);
        const Rect seen = pieces[0].place(Rect({}, pieces[0].part.size()));
        EXPECT_NEAR(seen.x, test.first.x, 0.01);
        EXPECT_NEAR(seen.y, test.first.y, 0.01);
        EXPECT_NEAR(seen.width, test.first.width, 0.01);
        EXPECT_NEAR(seen.height, test.first.height, 0.01);
        const Transform& place = pieces[0].place;
        // A negative determinant, a * d - b * c, means a flipped piece; turning it leaves the sign
        // alone.
        EXPECT_EQ(place.a * place.d < place.b * place.c, test.pose.mirrored);
    }
}

TEST_F(AnimationTest, DamagedFilesAreEmptySheetsAndNothingLeavesItsTable) {
    SheetFile file{.modules = {{0, 0, 4, 4}},
                   .pieces = {{}, {.module = 1}, {.module = 200}},
                   .pictures = {{.count = 3}, {.count = 2, .first = 2}, {.first = -1}},
                   .steps = {{}, {.picture = 1}, {.picture = 2}, {.picture = 3}},
                   .animations = {{.count = 4}, {.count = 4, .first = 1}, {.first = -1}, {.count = 200}}};
    const std::string whole = file.bytes();
    std::vector<PlacedPiece> pieces;
    // Even a single byte missing at the end leaves no steps at all, not just those before the cut.
    for (std::size_t length = 0; length < whole.size(); ++length) {
        const auto sheet = make<Asprite>(make<Texture>(Pixels{}), whole.substr(0, length));
        ASSERT_EQ(sheet->stepCount(0), 0) << length;
        sheet->composeFrame(0, {}, pieces);
        ASSERT_TRUE(pieces.empty()) << length;
    }
    const auto sheet = sheetOf(file);
    for (const int animation : {-1, 1, 2, 3, 4}) EXPECT_EQ(sheet->stepCount(animation), 0) << animation;
    // Step 0 keeps one of its three pieces, as modules 1 and 200 do not exist. Picture 1 wants
    // pieces 2 and 3 of three, picture 2 starts at -1 and picture 3 is missing, so they give
    // nothing. The vector is reused, so each call has to clear it.
    for (const int step : {0, 1, 2, 3, 4, -1}) {
        sheet->composeStep(0, step, {}, pieces);
        EXPECT_EQ(pieces.size(), step == 0 ? 1 : 0) << step;
    }
    EXPECT_TRUE(make<Actor>(sheet, 9)->isAnimEnd()) << "nobody may wait for a missing animation";
}

TEST_F(AnimationTest, AStepLastsAsManyTicksAsItsSheetSays) {
    const auto actor = make<Actor>(sheetWithSteps({1, 3, 1}), 0, Play::looping);
    std::string steps;
    // Frame 3, at 60 ms, is the first past 50 and ends step 0. Step 1 gets its first tick in frame
    // 6 and the other two in frames 7 and 8.
    for (int frame = 1; frame <= 14; ++frame) {
        Clock::advance(0.02);
        actor->updateAnimation();
        steps += std::to_string(actor->step());
    }
    // The first update after 50 ms is a tick, and so is every further one until the step ends.
    EXPECT_EQ(steps, "00111112220001");

    actor->setPlay(Play::once);
    // An animation that does not exist leaves the actor where it is, at step 1 of animation 0.
    actor->setAnimation(-1);
    EXPECT_EQ(actor->step(), 1);
    // Each 60 ms give a tick. After the 3 + 1 that are left, step() stays at 3, one past the last
    // step.
    for (int frame = 0; frame < 20; ++frame) {
        Clock::advance(0.06);
        actor->updateAnimation();
    }
    EXPECT_TRUE(actor->isAnimEnd());
    EXPECT_EQ(actor->step(), 3);
    actor->resetAnimation();
    EXPECT_FALSE(actor->isAnimEnd());

    for (int tick = 0; tick < 4; ++tick) actor->updateAnimationByFrame();
    EXPECT_EQ(actor->step(), 2) << "without any time";

    // A duration of 0 holds its step, however much time has passed.
    const auto held = make<Actor>(sheetWithSteps({0, 1}), 0, Play::looping);
    Clock::advance(1);
    held->updateAnimation();
    EXPECT_EQ(held->step(), 0);
}

TEST_F(AnimationTest, NobodyWaitsForWhatCanNeverEnd) {
    const auto ticksToWait = [](const std::vector<int>& durations, int animation, Play play) {
        const auto actor = make<Actor>(sheetWithSteps(durations), animation, play);
        int ticks = 0;
        for (; !actor->isAnimOver() && ticks < 100; ++ticks) actor->updateAnimationByFrame();
        return ticks;
    };
    EXPECT_EQ(ticksToWait({2, 3}, 0, Play::once), 5);
    // Two ticks lead to the step that holds, and the wait is over there; the 3 ticks behind it are
    // never reached.
    EXPECT_EQ(ticksToWait({2, 0, 3}, 0, Play::once), 2);
    EXPECT_EQ(ticksToWait({2, 3}, 0, Play::looping), 0);
    EXPECT_EQ(ticksToWait({2, 3}, 7, Play::once), 0);
}

TEST_F(AnimationTest, NumbersShowTheirDigitsWithoutLeadingZeros) {
    SheetFile file{.modules = {{0, 0, 4, 4}}, .pieces = {{}}};
    // Glyph n is 10 + n wide, so a place tells which glyphs stand before it. Glyph 10 is the minus
    // sign, and one point lies between neighbours: -5 has its digit at 20 + 1 = 21, and 1005 has
    // its zeros at 11 + 1 = 12 and 12 + 10 + 1 = 23.
    for (int glyph = 0; glyph <= 10; ++glyph) {
        file.pictures.push_back({.width = 10 + glyph});
        file.steps.push_back({.picture = glyph});
        file.animations.push_back({.first = glyph});
    }
    const auto sheet = sheetOf(file);
    const struct {
        int value;
        std::vector<int> places;  // the left ends of the glyphs
    } cases[] = {
        {0, {0}},
        {-5, {0, 21}},
        {1005, {0, 12, 23, 34}},
        {123456, {0, 12, 25, 39, 54, 70}},
        {1234567, {0, 12, 25, 39, 54, 70, 87}},
    };
    for (const auto& test : cases) {
        const auto number = make<ActorNumber>(sheet, test.value);
        std::vector<int> places;
        for (const auto& glyph : number->children()) places.push_back(static_cast<int>(glyph->position().x));
        EXPECT_EQ(places, test.places) << test.value;
    }
}

TEST_F(AnimationTest, UsersOfTheSameFilesShareASheet) {
    const std::string to = folder() + std::string(kResourceTree) + "gfx/Ui/";
    ASSERT_TRUE(Files::makeFolders(to));
    ASSERT_TRUE(Files::write(to + "arrow.bsprite", SheetFile{.animations = {{.count = 0}}}.bytes()));
    ASSERT_TRUE(savePng({1, 1, {255, 0, 0, 255}}, to + "arrow.png"));
    const auto sheet = loadSheet("gfx/Ui", "arrow");
    EXPECT_EQ(sheet, loadSheet("gfx/Ui", "arrow"));
    EXPECT_FALSE(sheet->texture().isEmpty());
    // Without its files a sheet still comes back, with an empty texture, so callers need not check
    // for null.
    EXPECT_TRUE(loadSheet("gfx/Effect", "arrow")->texture().isEmpty());
}

}  // namespace
}  // namespace game
