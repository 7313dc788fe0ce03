/*
 * Checks what is drawn over the map: the fighters' markers and the camera's frame on the mini map,
 * and effects bound to a place in the map. Positions are compared in window coordinates, so the
 * tests also cover the conversion from map points.
 */
#include "battle/field/MapEffect.h"
#include "tests/battle/field/FieldTest.h"

namespace game {
namespace {

using MapMarksTest = FieldTest;

TEST_F(MapMarksTest, MarkerShowsWhoAndWhereAFighterIs) {
    MiniMap& map = field.miniMap();
    const struct {
        MarkerSet set;
        MarkerLook look;
        int animation;
    } cases[] = {{markersOfPlayer(2, 1), MarkerLook::active, 3},
                 {markersOfPlayer(1, 1), MarkerLook::otherActive, 5},
                 {markersOfPlayer(2, 10), MarkerLook::deActive, 6},
                 {markersOfMonster(1), MarkerLook::otherDeActive, 4},
                 {markersOfMonster(3), MarkerLook::otherDeActive, 8}};
    for (const auto& [set, look, animation] : cases) {
        map.addRoleIndicator(501, set);
        // A new marker stays hidden until paintMiniMap gives it a place and a look.
        EXPECT_FALSE(map.marker(501)->isShown());
        map.paintMiniMap(501, {1600, 0}, look);
        EXPECT_TRUE(map.marker(501)->isShown());
        EXPECT_EQ(map.marker(501)->animation(), animation);
    }
    // The loop left the marker at the map's upper right corner, which must land on that corner of
    // the mini map.
    EXPECT_LT((map.marker(501)->toWindow({}) - Point{1277, 695}).length(), 0.1f);

    map.paintMiniMap(501, {}, MarkerLook::hidden);
    EXPECT_FALSE(map.marker(501)->isShown());
    map.removeRoleIndicator(501);
    // Painting an unknown uid must not bring its marker back.
    map.paintMiniMap(501, {}, MarkerLook::active);
    EXPECT_FALSE(map.marker(501));
}

TEST_F(MapMarksTest, MiniMapFramesWhatTheWindowShows) {
    field.camera().changeCameraCenterTo({1600, 0});
    const Rect frame = find("ic_minimap_camera.png")->windowBox();
    EXPECT_NEAR(frame.right(), 1277, 1.5);
    EXPECT_NEAR(frame.top(), 695, 1.5);
    // The mini map is 117 high for 900 of the map, so a view of 768 gives about 99.8.
    EXPECT_NEAR(frame.height, 117 * 768 / 900.0, 0.1);
}

TEST_F(MapMarksTest, EffectFollowsItsPlaceAndLeavesWithItsOwner) {
    const auto& sheet = field.sheet("gfx/Ui", "crit");
    std::vector<MapEffect> effects;
    effects.emplace_back(field, sheet, Point{700, 500});
    effects.emplace_back(field, sheet, Point{}, EffectStyle{.play = Play::looping});
    const Weak<Actor> first = &effects[0].actor();
    EXPECT_TRUE(tickUntil([&] {
        effects[0].update();
        return effects[0].isOver();
    }));
    // Erasing moves the looping effect to index 0, and the finished one has to take its actor
    // along.
    effects.erase(effects.begin());
    EXPECT_FALSE(first);

    std::optional<Point> fighter = Point{900, 550};
    effects[0].follow([&] { return fighter; });
    effects[0].paint();
    // Without a fighter the effect keeps his last map point, yet still moves on the screen with
    // the camera.
    fighter.reset();
    field.camera().changeCameraCenterTo({600, 400});
    effects[0].paint();
    EXPECT_EQ(effects[0].actor().position(), field.toScreen({900, 550}));

    effects.clear();
    EXPECT_EQ(scene().children().size(), 1u);
}

}  // namespace
}  // namespace game
