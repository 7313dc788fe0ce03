/*
 * Draws small scenes and compares single pixels, or a whole frame, with the colours that geometry
 * predicts. Each check builds nodes in the scene, lets a frame run and then reads the screen, so a
 * node changed after the last frame is not yet visible to a read. The four-coloured square from
 * quarters() makes any turn, mirroring or shift tell itself by which colour lands where. Screen
 * points count y upwards, whereas the rows of Pixels count from the top.
 */
#include <SDL.h>

#include "engine/scene/Label.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Plate.h"

namespace game {
namespace {

constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255};

// Red and green above, blue and white below.
Pixels quarters(int side) {
    // The side is doubled both ways and a pixel has four bytes, which makes 16 * side * side. The
    // fill of 255 matters: the loop below writes only three bytes of each pixel, so alpha stays
    // opaque.
    Pixels pixels{2 * side, 2 * side, std::vector<std::uint8_t>(static_cast<std::size_t>(16) * side * side, 255)};
    for (int y = 0; y < 2 * side; ++y) {
        for (int x = 0; x < 2 * side; ++x) {
            // With side 20, pixel (25, 5) is in the upper half and right of the middle, so it is
            // green; (5, 25) is blue.
            const Color color = y < side ? x < side ? kRed : kGreen : x < side ? kBlue : kWhite;
            // Copying three bytes from the address of r needs r, g and b to lie next to each other
            // in Color.
            std::copy_n(&color.r, 3, pixels.at(x, y));
        }
    }
    return pixels;
}

// On the device that phones have.
class DrawingTest : public EngineTest {
  protected:
    DrawingTest() : EngineTest({}, Display::offscreen) {}

    void SetUp() override {
        // Skipping in SetUp keeps the test body from running, so no pixel is read where nothing
        // can be drawn.
        if (!engine().canDraw()) GTEST_SKIP() << "no OpenGL here";
    }

    // Runs a frame before it reads, so what a test has just changed is already on the screen.
    Color seen(Point at) {
        run(Engine::kFrame);
        return seenAt(at);
    }
};

TEST_F(DrawingTest, TurnedAndMirroredSpritesShowEachQuarterAtItsPlace) {
    auto& sprite = scene().add(make<Sprite>(make<Texture>(quarters(20))), {.at = Point{600, 300}});
    struct Case {
        float degrees;
        bool flipX, flipY;
        Color upperLeft, upperRight;
    };
    // A turn of 90 goes clockwise: blue from the lower left comes to the upper left. The last case
    // fixes the order of the two steps: mirrored first and then turned, white and green are on
    // top; the other way round it would be red and blue.
    for (const auto& test : {Case{0, false, false, kRed, kGreen}, Case{90, false, false, kBlue, kRed},
                             Case{180, false, false, kWhite, kBlue}, Case{0, true, false, kGreen, kRed},
                             Case{0, false, true, kBlue, kWhite}, Case{90, true, false, kWhite, kGreen}}) {
        SCOPED_TRACE(test.degrees);
        sprite.setRotation(test.degrees);
        sprite.setFlipped(test.flipX, test.flipY);
        // Each quarter is 20 wide, so a point 10 from the centre in both directions lies in the
        // middle of a quarter.
        EXPECT_EQ(seen({590, 310}), test.upperLeft);
        EXPECT_EQ(seen({610, 310}), test.upperRight);
    }
    // Clockwise by 45, the red quarter points straight up and the green one to the right. A
    // quarter's diagonal reaches about 28 from the centre, so a point at 20 is well inside.
    sprite.setFlipped(false, false);
    sprite.setRotation(45);
    EXPECT_EQ(seen({600, 320}), kRed);
    EXPECT_EQ(seen({620, 300}), kGreen);
}

TEST_F(DrawingTest, ClipsIntersectAndTheOuterOneHoldsAgain) {
    const auto square = [](Color color) { return make<ColorLayer>(color, 255, Size{200, 200}); };
    auto& outer = scene().add(square(kRed), {.at = Point{100, 100}});
    // Clips are in the node's own coordinates: the outer one covers 100 to 200 on the screen, the
    // inner one 150 to 250, and together they leave 150 to 200.
    outer.setClip(Rect{0, 0, 100, 100});
    auto& inner = outer.add(square(kGreen));
    inner.setClip(Rect{50, 50, 100, 100});
    // Added after the inner node, so it is drawn once that node's clip has ended. It starts at x
    // 180, and the outer clip still cuts it off at 200.
    outer.add(square(kBlue), {.at = Point{80, 0}});
    EXPECT_EQ(seen({120, 120}), kRed);
    EXPECT_EQ(seen({160, 160}), kGreen);
    EXPECT_EQ(seen({190, 120}), kBlue) << "the outer clip alone holds again";
    EXPECT_EQ(seen({210, 160}), kBlack);
    EXPECT_EQ(seen({160, 210}), kBlack);
    // On the screen this is 250 to 300, wholly outside the outer clip. An empty intersection must
    // hide the node, not lift the clip.
    inner.setClip(Rect{150, 150, 50, 50});
    EXPECT_EQ(seen({160, 160}), kRed) << "nothing is left of the inner clip";
}

TEST_F(DrawingTest, ANodeDrawnAsideKeepsColoursAndOpacities) {
    const auto sprite = make<Sprite>(make<Texture>(quarters(10)));
    // The child does not inherit this: below, its pixel has alpha 255 while the sprite's own have
    // 128. The colours stay at full strength, not multiplied by alpha.
    sprite->setOpacity(128);
    sprite->add(make<ColorLayer>(kRed, 255, Size{5, 5}));
    const Pixels pixels = sprite->toPixels();
    ASSERT_EQ(pixels.width, 20);
    const auto at = [&](int x, int y) { return std::vector<int>(pixels.at(x, y), pixels.at(x, y) + 4); };
    EXPECT_EQ(at(3, 3), (std::vector<int>{255, 0, 0, 128}));
    EXPECT_EQ(at(15, 3), (std::vector<int>{0, 255, 0, 128}));
    EXPECT_EQ(at(15, 15), (std::vector<int>{255, 255, 255, 128}));
    EXPECT_EQ(at(2, 17), (std::vector<int>{255, 0, 0, 255})) << "the child stands at the lower left";

    scene().add(make<Sprite>(make<Texture>(pixels)), {.at = Point{300, 300}});
    // Green at alpha 128 over black gives 128. If the opacity were applied twice, about 64 would
    // be left.
    EXPECT_NEAR(seen({305, 305}).g, 128, 1) << "drawn again it is as dark as it was";
}

TEST_F(DrawingTest, ALostDeviceChangesNothingOnTheScreen) {
    // The file must exist before the nodes below load it by name.
    EXPECT_TRUE(savePng(quarters(8), folder() + "quarters.png"));
    scene().add(make<Sprite>("quarters.png"), {.at = Point{100, 100}});
    scene().add(make<NineSlice>("quarters.png", Size{200, 100}), {.at = Point{400, 400}});
    // This texture comes from memory, so there is no file to read it from again after the reset.
    scene().add(make<Sprite>(make<Texture>(quarters(30))), {.at = Point{300, 100}});
    scene().add(make<Label>("Hello"), {.at = Point{600, 100}});
    scene().add(make<ColorLayer>(kBlue, 100, Size{90, 90}));
    run(Engine::kFrame);
    const Pixels before = Canvas::shared().readFrame();
    // SDL sends this event when textures are lost and must be made anew. Here it is handed to the
    // engine directly, between two frames that must be equal byte for byte.
    SDL_Event event{.type = SDL_RENDER_DEVICE_RESET};
    engine().handle(event);
    run(Engine::kFrame);
    EXPECT_EQ(Canvas::shared().readFrame().rgba, before.rgba);
}

}  // namespace
}  // namespace game
