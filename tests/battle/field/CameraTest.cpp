/*
 * Checks how requests to the camera become the map's offset: jumps, timed glides, dragging,
 * tracking a bullet and shaking. Each test gives an order, lets ticks pass and reads the outcome
 * from offset(), mostly through centre(). The fixture has already loaded the flat meadow and
 * looked at its middle.
 */
#include "tests/battle/field/FieldTest.h"

namespace game {
namespace {

class CameraTest : public FieldTest {
  protected:
    // The point of the map in the window's middle.
    Point centre() {
        const Point offset = camera.offset();
        // The view covers 1024 x 768 of the map, so an offset of (-100, -100) gives the centre
        // (612, 416).
        return {std::round(512 - offset.x), std::round(900 - (384 - offset.y))};
    }

    CameraControl& camera = field.camera();
};

TEST_F(CameraTest, JumpsShowThePointOrTheNearestEdge) {
    const std::pair<Point, Point> cases[] = {
        {{700, 400}, {700, 400}}, {{100, 50}, {512, 384}}, {{1590, 2000}, {1088, 516}}};
    for (const auto& [wanted, shown] : cases) {
        camera.changeCameraCenterTo(wanted);
        EXPECT_EQ(centre(), shown);
        EXPECT_EQ(field.toScreen(shown), (Point{640, 360}));
    }
    // At the right edge of the map, the background is at its own right edge.
    const auto& layers = field.scene().children();
    // Both checks need the last case above, which left the camera at the right edge.
    EXPECT_EQ(layers[2]->position().x, (1024 - 1600) * 1.25f);
    EXPECT_NEAR(layers[0]->position().x, (1024 - 1280) * 1.25f, 1);
}

TEST_F(CameraTest, GlideToAPlayerTakesTwelveTicks) {
    // From (800, 450) each tick moves by (10, -5); the twelfth arrives and later ones change
    // nothing.
    camera.moveCameraToPlayer({920, 390});
    tick(11);
    EXPECT_EQ(centre(), (Point{910, 395}));
    tick(5);
    EXPECT_EQ(centre(), (Point{920, 390}));
}

TEST_F(CameraTest, DraggedMapStaysUntilTheCameraIsToldToFollow) {
    camera.moveCameraToPlayer({1000, 400});
    camera.setCameraPosition({-100, -100}, true);
    // With false the drag stays in force; the plain call further down ends it.
    camera.moveCameraToPlayer({1000, 400}, 600, false);
    camera.moveCameraCenterToByTime({1000, 400}, 600);
    camera.moveCameraCenterToByTime({1000, 400}, 0);
    camera.updateTrackCamera({1000, 400});
    tick(20);
    EXPECT_EQ(camera.offset(), (Point{-100, -100}));

    camera.moveCameraToPlayer({1000, 400});
    tick(12);
    EXPECT_EQ(centre(), (Point{1000, 400}));
}

TEST_F(CameraTest, ClosesInOnABulletAndThenStaysOnIt) {
    camera.setCameraMoveMode(CameraMode::follow, true);
    for (int i = 0; i < 15; ++i) {
        const Point bullet{600 + 5 * static_cast<float>(i), 400};
        camera.updateTrackCamera(bullet);
        tick();
        EXPECT_EQ(centre() == bullet, i >= 9) << i;
    }
}

TEST_F(CameraTest, ShakesOutAndBackAlsoWhileDragged) {
    camera.setCameraPosition({-100, -100}, true);
    camera.shakeCamera(4.9f, 2, ShakeAxes::x);
    // The strength of 4.9 shows as 4 whole units, twice to each side, and ends where the drag left
    // the map.
    for (const float x : {-104, -100, -96, -100, -104, -100, -96, -100, -100}) {
        tick();
        EXPECT_EQ(camera.offset(), (Point{x, -100}));
    }
}

}  // namespace
}  // namespace game
