/*
 * Plays touches on a menu, a toggle and a slider and checks the handlers' calls and the colours on
 * the screen. The fixture builds a menu of two items that share one handler: it writes the item's
 * tag to `taps` and then runs `tapping`, through which a test can act inside a tap. The first item
 * also records the phases of each press as letters in `phases`. Tests clear these records between
 * their cases, as everything is appended.
 */
#include "engine/input/Menu.h"
#include "engine/input/Slider.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Plate.h"

namespace game {
namespace {

class MenuTest : public EngineTest {
  protected:
    // Two buttons of 100 x 40 points side by side, the first at (100, 100).
    MenuTest() {
        // The phase's number picks the letter, so the letters must stay in the order of the enum.
        // A tap reads "bme" and a press that is given up "bc".
        first().onPress(slot(&first(), [this](MenuItem&, PressPhase phase) { phases += "bmec"[int(phase)]; }));
    }

    MenuItem& first() { return *menu.childWithTag<MenuItem>(1); }
    MenuItem& second() { return *menu.childWithTag<MenuItem>(2); }
    Menu& buildMenu() {
        auto& built = scene().add(make<Menu>());
        const auto tapped = slot(&built, [this](MenuItem& item) {
            // Also records whether the item still counts as pressed when its handler runs.
            taps += std::to_string(item.tag()) + (item.isSelected() ? "selected " : " ");
            if (tapping) tapping(item);
        });
        built.addItem(plate({200, 0, 0}), {.at = {100, 100}, .anchor = {0, 0}, .tag = 1}, tapped);
        built.addItem(plate({0, 200, 0}), {.at = {200, 100}, .anchor = {0, 0}, .tag = 2}, tapped);
        return built;
    }
    // Whether the menu lets a tap through to what lies below it.
    bool reachesBelow(Point at) {
        struct Ground : Node {
            // Comes after the menus in the order of touches, so it is asked only about those that
            // no menu has taken.
            Ground() { takeTouches(kMenuTouches + 1); }
            bool touchBegan(const Touch&) override { return reached = true; }
            bool reached = false;
        };
        // Held here so that `reached` can still be read after the node has left the scene.
        const auto ground = make<Ground>();
        scene().add(ground);
        tap(at);
        ground->remove();
        return ground->reached;
    }
    Color seen(Point at) {
        // A changed look is on the screen only after another frame.
        run(Engine::kFrame);
        return seenAt(at);
    }

    std::string taps, phases;
    std::function<void(MenuItem&)> tapping;
    // Set before the constructor's body, which already reaches the menu through `first()`.
    Menu& menu = buildMenu();
};

TEST_F(MenuTest, APressThatWandersEndsWithoutATapAndPassesToNoNeighbour) {
    // A press survives 19 points of movement but not 20, even when it is still on the item, as
    // from 110 to 130. Leaving the item ends it sooner: 195 to 201 is 6 points, but lies on the
    // neighbour.
    const struct {
        Point from, to;
        const char* taps;
        const char* phases;
    } cases[] = {
        {{110, 120}, {129, 120}, "1 ", "bme"}, {{110, 120}, {130, 120}, "", "bc"}, {{195, 120}, {201, 120}, "", "bc"},
        {{150, 120}, {150, 101}, "1 ", "bme"}, {{150, 120}, {150, 99}, "", "bc"},
    };
    for (const auto& [from, to, expectedTaps, expectedPhases] : cases) {
        press(from);
        EXPECT_TRUE(first().isSelected());
        move(to);
        // A row that expects a tap must still be pressed after the move; in the others the press
        // is over before the finger lifts.
        EXPECT_EQ(first().isSelected(), *expectedTaps != 0);
        lift(to);
        EXPECT_FALSE(first().isSelected());
        EXPECT_EQ(std::exchange(taps, {}), expectedTaps) << "moved to " << to.x << ", " << to.y;
        EXPECT_EQ(std::exchange(phases, {}), expectedPhases);
    }
    // Neither a cancelled press nor a dropped one gives a tap when the finger lifts, while a
    // scroll by another touch leaves the press alone.
    press({150, 120});
    TouchDispatcher::shared().cancel(0);
    press({150, 120});
    menu.touchBecameScroll({.id = 0});
    EXPECT_EQ(menu.pressedItem(), &first()) << "another touch scrolls";
    menu.dropPress();
    lift({150, 120});
    EXPECT_EQ(taps, "");
}

TEST_F(MenuTest, OnlyItemsThatCanBeTappedKeepTouchesFromWhatLiesBelow) {
    EXPECT_FALSE(reachesBelow({150, 120}));
    // This point is above the item, which ends at y = 140. The menu itself takes no touches where
    // it has no item.
    EXPECT_TRUE(reachesBelow({150, 150}));
    const struct {
        const char* what;
        std::function<void(bool)> set;
    } switches[] = {
        {"item enabled", [&](bool on) { first().setEnabled(on); }},
        {"item visible", [&](bool on) { first().setVisible(on); }},
        {"menu enabled", [&](bool on) { menu.setEnabled(on); }},
        {"parent visible", [&](bool on) { scene().setVisible(on); }},
        {"inside the clip",
         [&](bool on) {
             // Part of the item stays visible, from x = 100 to 140, but the tap at 150 is outside
             // the clip. What counts is the touched point and not the item as a whole.
             scene().setClip(on ? std::nullopt : std::optional(Rect{0, 0, 140, 720}));
         }},
        {"inside the valid rectangle",
         [&](bool on) {
             // Covers x from 160 to 210, so again the item is cut and the tap at 150 is left out.
             menu.setValidRectInWorldSpace(on ? std::nullopt : std::optional(Rect{160, 0, 50, 720}));
         }},
    };
    for (const auto& [what, set] : switches) {
        taps.clear();
        set(false);
        EXPECT_TRUE(reachesBelow({150, 120})) << what;
        EXPECT_EQ(taps, "") << what;
        set(true);
        EXPECT_FALSE(reachesBelow({150, 120})) << what;
        EXPECT_EQ(taps, "1 ") << what;
    }
}

TEST_F(MenuTest, AHandlerMayKeepItsItemSelectedOrEndItsMenu) {
    // The item is unselected before the handler runs and not afterwards, so a selection made in
    // the handler stays.
    tapping = [](MenuItem& item) { item.select(); };
    tap({150, 120});
    EXPECT_EQ(taps, "1 ") << "it is back to normal before the handler runs";
    EXPECT_TRUE(first().isSelected());
    press({150, 120});
    // The press ends here and gives the item back the state it had before, which was selected.
    move({150, 150});
    EXPECT_TRUE(first().isSelected()) << "a press that came to nothing changes nothing";

    // Removes the menu during its own tap. After that `menu`, `first()` and `second()` may refer
    // to nothing and must not be used.
    tapping = [](MenuItem& item) { item.parent()->remove(); };
    tap({250, 120});
    EXPECT_EQ(taps, "1 2 ");
    tap({250, 120});
    EXPECT_EQ(taps, "1 2 ");
}

TEST_F(MenuTest, AHighlightOutlastsATap) {
    const Point at{150, 120};
    // With a look for `selected`, the highlight shows as that look. The tap selects and unselects
    // the item on its way, but the highlight stays until it is switched off.
    first().setLook(ItemState::selected, plate({0, 0, 200}));
    first().setHighlighted(true);
    tap(at);
    EXPECT_EQ(taps, "1 ");
    EXPECT_EQ(seen(at), (Color{0, 0, 200}));
    first().setHighlighted(false);
    EXPECT_EQ(seen(at), (Color{200, 0, 0}));
}

TEST_F(MenuTest, ItemsShowTheLookOfTheirStateAndAreDarkerWhenPressedWithoutOne) {
    const Point at{150, 120};
    EXPECT_EQ(seen(at), (Color{200, 0, 0}));
    press(at);
    // Without a look for the pressed state the normal one is darkened, here from 200 to 78.
    EXPECT_EQ(seen(at), (Color{78, 0, 0}));
    first().setLook(ItemState::selected, plate({0, 0, 200}));
    // A look of its own is shown undarkened, unless the press effect asks for both, which takes
    // the blue from 200 to 78 as well.
    EXPECT_EQ(seen(at), (Color{0, 0, 200}));
    first().setPressEffect(PressEffect::darken);
    EXPECT_EQ(seen(at), (Color{0, 0, 78}));
    lift(at);
    first().setEnabled(false);
    // A disabled item without a look for that state shows the normal one.
    EXPECT_EQ(seen(at), (Color{200, 0, 0}));
    first().setLook(ItemState::disabled, plate({90, 90, 90}));
    EXPECT_EQ(seen(at), (Color{90, 90, 90}));
    first().setColor({0, 255, 255});
    // The item's colour multiplies the look: 90 * 0 / 255 = 0 for red, while green and blue keep
    // 90.
    EXPECT_EQ(seen(at), (Color{0, 90, 90}));
    first().setLook(ItemState::normal, plate(kWhite, {30, 20}));
    // The size follows the normal look, even while the disabled one is showing.
    EXPECT_EQ(first().size(), (Size{30, 20}));
}

TEST_F(MenuTest, AnItemWhosePictureIsMissingCanBeTappedAndOneWithoutAPictureCannot) {
    // The tap lies 10 points inside the item's corner at (100, 100), so it hits only if the item
    // has a size. A picture that cannot be found still gives one, but an empty look does not.
    for (const auto& [look, expected] : {std::pair(Look("missing.png"), "1 "), {Look(""), ""}, {Look(), ""}}) {
        taps.clear();
        first().setLook(ItemState::normal, look);
        tap({110, 110});
        EXPECT_EQ(taps, expected);
    }
}

TEST_F(MenuTest, ATogglesIndexHasChangedWhenItsHandlerRuns) {
    std::string heard;
    auto& toggle = menu.addToggle({plate({1, 1, 1}), plate({2, 2, 2}), plate({3, 3, 3}, {50, 50})}, {.at = {400, 400}},
                                  slot(&menu, [&](ToggleItem& item) { heard += std::to_string(item.index()); }));
    // Setting the index from code shows the new look but does not call the handler.
    toggle.setIndex(1);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(seen({400, 400}), (Color{2, 2, 2}));
    tap(toggle);
    EXPECT_EQ(toggle.size(), (Size{50, 50}));
    // The first tap went from index 1 to 2, and this one wraps round to 0, which gives "20". An
    // index of 7 is then refused and not wrapped, as 7 % 3 would have been 1.
    tap(toggle);
    toggle.setIndex(7);
    EXPECT_EQ(heard, "20");
    EXPECT_EQ(toggle.index(), 0);
}

TEST_F(MenuTest, ASliderTellsEachChangeOfItsValue) {
    std::string heard;
    auto& slider = scene().add(
        make<Slider>(plate({50, 50, 50}, {200, 10}), plate({0, 90, 0}, {200, 10}), plate(kWhite, {20, 30}), -5),
        {.at = {400, 300}, .anchor = {0, 0}});
    slider.setRange(0, 100);
    slider.onChange(slot(&slider, [&](Slider& s) { heard += std::to_string(int(s.value())) + " "; }));
    // The bar is 200 points wide for 100 steps, so x = 450 gives 25. Halfway, x = 575 gives 87.5,
    // written as 87, and 700 is past the end and held at 100. Leaving the bar upwards does not end
    // the drag.
    drag({450, 305}, {700, 400}, 2);
    slider.setValue(30);
    // The same value again is no change and is not told.
    slider.setValue(30);
    EXPECT_EQ(heard, "25 87 100 30 ");
    // At 30 the filled part ends at 400 + 60 = 460, between the two points looked at.
    EXPECT_EQ(seen({440, 305}), (Color{0, 90, 0}));
    EXPECT_EQ(seen({480, 305}), (Color{50, 50, 50}));
    tap({464, 318});  // above the bar, but on the thumb
    // Neither on the bar nor on the thumb, so the value stays at (464 - 400) / 2 = 32 from the tap
    // before.
    tap({500, 318});
    EXPECT_EQ(slider.value(), 32);
}

}  // namespace
}  // namespace game
