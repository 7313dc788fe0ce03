/*
 * Checks the small widgets by their children, their texts and the pixels they draw, while
 * simulated frames and touches drive them. Pictures and animation sheets are made by the tests
 * themselves, so the expected sizes and times follow from numbers in the same test. Callbacks add
 * to counters or strings, which shows both that something was told and how often. What a widget
 * does over time needs run(), since neither the clock nor the drawing moves on without it.
 */
#include "engine/scene/Sprite.h"
#include "tests/support/EngineTest.h"
#include "tests/support/Plate.h"
#include "tests/support/SheetFile.h"
#include "ui/animation/AnimationView.h"
#include "ui/text/CCLabelShadowEx.h"
#include "ui/text/CountdownLabel.h"
#include "ui/text/ScrollTextView.h"
#include "ui/text/Sentence.h"
#include "ui/widgets/CCActivityIndicatorEx.h"
#include "ui/widgets/ChangeBuyNumber.h"
#include "ui/widgets/ProgressView.h"
#include "ui/widgets/RewardItemView.h"
#include "ui/widgets/StrechCCSprite.h"

namespace game {
namespace {

class WidgetTest : public EngineTest {
  protected:
    // Writes an opaque white picture: four channels for each pixel, all at 255. The 4 is a size_t
    // so that the product is not reckoned in int.
    void writePicture(const std::string& name, int width, int height) {
        const Pixels white{width, height, std::vector<std::uint8_t>(std::size_t(4) * width * height, 255)};
        ASSERT_TRUE(savePng(white, folder() + name));
    }
};

TEST_F(WidgetTest, AProgressViewFillsUpToItsMaximumAndTellsItsValue) {
    writePicture("ground.png", 220, 30);
    writePicture("bar.png", 200, 20);
    const auto view = make<ProgressView>("ground.png", "bar.png", ProgressView::Text::numbers);
    const auto& bar = dynamic_cast<const ProgressBar&>(*view->children()[1]);
    EXPECT_EQ(view->size(), (Size{220, 30}));
    EXPECT_EQ(view->label()->text(), "0/100");
    EXPECT_EQ(view->label()->style().size, 16);
    // The bar is centred on its ground: (220 - 200) / 2 = 10 and (30 - 20) / 2 = 5.
    EXPECT_EQ(bar.boundingBox(), Rect(10, 5, 200, 20));
    EXPECT_EQ(bar.percent(), 0);
    view->setMaxValue(50);
    view->setCurValue(20);
    EXPECT_EQ(view->label()->text(), "20/50");
    EXPECT_EQ(bar.percent(), 40);
    view->setTextMode(ProgressView::Text::percentage);
    EXPECT_EQ(view->label()->text(), "40.00%");
    // 75 of 50 would be 150 percent; what is shown stops at 100.
    view->setCurValue(75);
    EXPECT_EQ(view->label()->text(), "100.00%");
    // The text is shown as it stands; its "%d" must not be taken for a format.
    view->setDisplayText("%d done");
    // With a maximum of 0 there is nothing to divide by, so the bar stands at 0.
    view->setMaxValue(0);
    EXPECT_EQ(view->label()->text(), "%d done");
    EXPECT_EQ(bar.percent(), 0);
}

TEST_F(WidgetTest, ASentenceWrapsItsColouredPiecesBetweenWords) {
    const auto lines = [](std::string_view text, float width) {
        std::string shown;
        float y = 1000;
        const auto sentence = make<Sentence>(text, TextStyle{.box = {width, 0}});
        for (const auto& child : sentence->children()) {
            // A child that lies lower than the one before it begins a new line, shown as "|". The
            // start value of 1000 lies above all of them, so the first line gets its mark too.
            if (child->position().y < y) shown += '|';
            y = child->position().y;
            shown += dynamic_cast<const Label&>(*child).text();
            EXPECT_LE(child->boundingBox().right(), width + 8) << "but for a blank at the end";
        }
        return shown;
    };
    EXPECT_EQ(lines("You win <6a golden cannon> today", 1000), "|You win a golden cannon today");
    EXPECT_EQ(lines("You win <6a golden cannon> today", 150), "|You win a |golden cannon |today");
    EXPECT_EQ(lines("One\nline <2and\n\nmore>", 1000), "|One|line and|more");
    // The long word goes to a new line first. Where it is cut after that depends on the widths of
    // the font, so just the beginning is compared.
    EXPECT_EQ(lines("<3A> Donaudampfschifffahrt", 100).substr(0, 4), "|A |");

    const auto whole = make<Sentence>("Win <6100> gold"),
               wrapped = make<Sentence>("Win\n100", TextStyle{.box = {200, 0}});
    EXPECT_EQ(whole->children()[1]->color(), (Color{255, 215, 74}));
    EXPECT_EQ(whole->size(), (Size{whole->children()[2]->boundingBox().right(), 28}));
    // A sentence with a box keeps the width of the box, and its two lines of 28 make 56. Without
    // one, as above, it is as wide as its pieces.
    EXPECT_EQ(wrapped->size(), (Size{200, 56}));
    // The last argument indents the first line. Of 100 points it leaves 50, so "today" wraps and
    // starts at 0 again.
    const auto said = make<Sentence>("Win today", TextStyle{.box = {100, 0}}, 50);
    EXPECT_EQ(said->children()[0]->position().x, 50);
    EXPECT_EQ(said->children()[1]->position().x, 0);
}

TEST_F(WidgetTest, AStretchedBarCutsItsBodyAndKeepsItsCap) {
    writePicture("body.png", 400, 30);
    writePicture("cap.png", 20, 30);
    // The body gets what the cap leaves: 300 - 20 = 280. It stops at 0 when the bar is narrower
    // than its cap, and at its own 400 when 980 would be left.
    const struct { float width, body; } cases[] = {{300, 280}, {10, 0}, {1000, 400}};
    for (const auto& test : cases) {
        const auto bar = make<StrechCCSprite>(make<Sprite>("body.png"), make<Sprite>("cap.png"), test.width);
        EXPECT_EQ(bar->children()[0]->size().width, test.body);
        EXPECT_EQ(bar->children()[1]->position().x, test.body);
    }
}

TEST_F(WidgetTest, ALabelIsDrawnAboveItsShadow) {
    auto& label = scene().add(make<CCLabelShadowEx>("|", TextStyle{.size = 60}), {.at = {640, 360}});
    // The colours along a line through the text: white, red or none.
    const auto look = [&] {
        // The frame has to be drawn with the latest colours before its pixels are read.
        run(Engine::kFrame);
        const Pixels frame = Canvas::shared().readFrame();
        // The leading blank gives back() something to compare with; equal neighbours then shrink
        // to one letter.
        std::string colors = " ";
        for (int x = 620; x < 660; ++x) {
            const auto* rgba = frame.at(x, 360);
            // Green is asked first, since white has it and the red of the shadow has not.
            const char color = rgba[1] > 127 ? 'w' : rgba[0] > 127 ? 'r' : ' ';
            if (color != colors.back()) colors += color;
        }
        return colors;
    };
    EXPECT_EQ(look(), " w ");
    label.setShadowColor(Color{255, 0, 0});
    // A plain shadow is seen on the right side of the stroke, an outline on both.
    EXPECT_EQ(look(), " wr ");
    label.setShadowColor(Color{255, 0, 0}, TextShadow::outline);
    EXPECT_EQ(look(), " rwr ");
    EXPECT_EQ(label.color(), kWhite);
}

TEST_F(WidgetTest, AnAnimationViewPlaysByItselfAndTellsItsEndOnce) {
    const SheetFile file{.modules = {{0, 0, 4, 4}},
                         .pieces = {{}},
                         .pictures = {{}},
                         .steps = {{}, {.duration = 2}},
                         .animations = {{.count = 2}}};
    const auto sheet = make<Asprite>(make<Texture>(Pixels{}), file.bytes());
    int ends = 0;
    const auto count = slot(&scene(), [&] { ++ends; });
    auto& once = scene().add(make<AnimationView>(sheet, 0, Play::once));
    auto& looping = scene().add(make<AnimationView>(sheet, 0, Play::looping));
    // The sheet has one animation, number 0, so number 7 does not exist.
    auto& missing = scene().add(make<AnimationView>(sheet, 7, Play::once));
    once.onAnimationEnd = looping.onAnimationEnd = missing.onAnimationEnd = count;
    run(0.35f);
    EXPECT_TRUE(once.isAnimEnd());
    EXPECT_EQ(looping.step(), 0);
    EXPECT_EQ(ends, 1) << "nobody waits for the missing one";
    // One round takes at most 0.35 seconds, as the view that plays once shows, so the looping one
    // goes round several times in this second. The common count still rises by just one.
    run(1);
    EXPECT_EQ(ends, 2);
}

TEST_F(WidgetTest, AnAnimationViewMayWaitForItsOwnerAndDrawsAboutItsCentre) {
    const SheetFile file{
        .modules = {{0, 0, 8, 8}}, .pieces = {{.x = -4, .y = -4}}, .pictures = {{}}, .steps = {{}}, .animations = {{}}};
    const auto sheet = make<Asprite>(plate(kWhite, {8, 8})->texture(), file.bytes());
    auto& view =
        scene().add(make<AnimationView>(sheet, 0, Play::once, AnimationView::Update::byOwner), {.at = {100, 100}});
    view.setSize({60, 40});
    // Time alone must not move a view that is driven by its owner.
    run(1);
    EXPECT_FALSE(view.isAnimEnd());
    // The piece is drawn about its origin, which lies in the middle of the 60 x 40 view: 100 + 30
    // and 100 + 20.
    EXPECT_EQ(seenAt({130, 120}), kWhite);
    view.setCenterDraw(false);
    // This is the step that the owner takes; it brings the animation of one step to its end.
    // Without centring the picture now lies about the corner of the view.
    view.drawAnimation();
    run(Engine::kFrame);
    EXPECT_TRUE(view.isAnimEnd());
    EXPECT_EQ(seenAt({100, 100}), kWhite);
}

TEST_F(WidgetTest, AWheelIsSeenOnlyWhileItTurns) {
    auto& wheel = scene().add(make<CCActivityIndicatorEx>());
    wheel.stopAnimating();
    EXPECT_FALSE(wheel.isVisible());
    wheel.startAnimating();
    run(0.5f);
    // Starting a wheel that turns must not set it back: half a second has brought it to a quarter
    // turn, and it has to be there still.
    wheel.startAnimating();
    EXPECT_TRUE(wheel.isVisible());
    EXPECT_NEAR(wheel.rotation(), 90, 4);
    wheel.stopAnimating();
    EXPECT_FALSE(wheel.isVisible());
    // Without automatic hiding the wheel is seen although it stands still.
    wheel.setAutoShowAndHide(false);
    EXPECT_TRUE(wheel.isVisible());
    EXPECT_FALSE(wheel.isAnimating());
}

TEST_F(WidgetTest, ATextIsDraggedOnlyWhenItIsHigherThanItsView) {
    auto& view = scene().add(make<ScrollTextView>("one line", Size{200, 100}), {.at = {100, 100}});
    class Below : public Node {
      public:
        bool touchBegan(const Touch&) override { return ++touches; }
        int touches = 0;
    };
    auto& below = scene().add(make<Below>());
    below.takeTouches(0);
    const ScrollView& scroll = dynamic_cast<ScrollView&>(*view.children()[1]);
    // The upper edge of the text, measured from the bottom of the view. In a view 100 high, 100
    // means that the first line is at the top.
    const auto top = [&] { return scroll.offset().y + scroll.content().size().height; };
    EXPECT_EQ(top(), 100) << "the first line stands at the top";
    drag({200, 120}, {200, 180});
    EXPECT_EQ(top(), 100);
    // The short text has nothing to scroll and lets the touch through to the node below.
    EXPECT_EQ(below.touches, 1);

    view.setContent("1\n2\n3\n4\n5\n6\n7\n8\n9");
    // New content starts at its top again.
    EXPECT_EQ(top(), 100);
    drag({200, 120}, {200, 180});
    EXPECT_GT(top(), 120);
    EXPECT_EQ(below.touches, 1);
    // This point lies outside the view, which begins at 100, so even a long text must not take the
    // touch.
    tap({50, 50});
    EXPECT_EQ(below.touches, 2);
}

TEST_F(WidgetTest, ARewardCellInAListTakesOnlyShortTouchesInTheirPlace) {
    auto& cell = scene().add(make<RewardItemView>(RewardItemView::Style::small, ShownReward{}));
    int taps = 0;
    cell.onTap(slot(&cell, [&] { ++taps; }));
    // The finger goes down at {40, 40} and is lifted at "to". A strict cell accepts a touch of 0.5
    // seconds that ends 4 and 2 points away, but not one of 0.7 seconds or one that ends 6 points
    // away. Otherwise it is enough to stay in the cell.
    const struct {
        const char* what;
        bool strict;
        Point to;
        float seconds;
        bool taps;
    } cases[] = {
        {"held", false, {46, 40}, 0.7f, true},           {"out of the cell", false, {99, 40}, 0, false},
        {"short", true, {44, 42}, 0.5f, true},           {"held in a list", true, {40, 40}, 0.7f, false},
        {"dragged in a list", true, {46, 40}, 0, false},
    };
    for (const auto& test : cases) {
        taps = 0;
        cell.setStrictTap(test.strict);
        press({40, 40});
        run(test.seconds);
        lift(test.to);
        // The bool counts as 1 or 0, so a second tap would fail here too.
        EXPECT_EQ(taps, test.taps) << test.what;
    }
    taps = 0;
    // The cell itself stays visible; what hides it is its parent.
    scene().setVisible(false);
    cell.setStrictTap(false);
    tap({40, 40});
    EXPECT_EQ(taps, 0);
}

TEST_F(WidgetTest, AHeldButtonGoesOnCountingUntilTheFingerLeavesIt) {
    writePicture("btn_add_small_nor.png", 40, 40);
    writePicture("btn_decrease_small_nor.png", 40, 40);
    auto& number = scene().add(make<ChangeBuyNumber>(7), {.at = {100, 100}});
    std::string told;
    number.onNumberChanged(slot(&number, [&](int count) { told += std::to_string(count); }));
    const Point minus{122, 120}, plus{278, 120};
    tap(minus);
    // The count starts at 0, its lower end, so nothing changes and nothing is told.
    EXPECT_EQ(told, "");
    press(plus);
    EXPECT_EQ(told, "1");
    // The press itself counted once, and holding it for 0.95 seconds adds four more.
    run(0.95f);
    EXPECT_EQ(told, "12345");
    move({200, 120});
    run(1);
    EXPECT_EQ(told, "12345");
    lift({200, 120});
    press(plus);
    run(1);
    // The largest count is 7, so the held button stops there, and the 7 is told once.
    EXPECT_EQ(told, "1234567");
    // The press has not been lifted. Cancelling it must end the counting, or the button would go
    // on during the next second.
    TouchDispatcher::shared().cancelAll();
    tap(minus);
    run(1);
    EXPECT_EQ(number.count(), 6);
    EXPECT_EQ(told, "12345676");

    told.clear();
    // The count is 6. Plus goes past the end and wraps to 2, minus wraps back to 6, and minus
    // again gives 4.
    number.setRange({.smallest = 2, .largest = 6, .step = 2, .wraps = true});
    tap(plus);
    tap(minus);
    tap(minus);
    EXPECT_EQ(told, "264");
}

TEST_F(WidgetTest, ACountdownTellsItsEndOnce) {
    int ends = 0;
    auto& left = scene().add(make<CountdownLabel>());
    left.onEnd(slot(&left, [&] { ++ends; }));
    left.start(3602);
    // 3602 seconds are one hour and two seconds.
    EXPECT_EQ(left.text(), "01:00:02");
    run(1);
    EXPECT_EQ(left.text(), "01:00:01");
    // A new start replaces the time that was still running.
    left.start(1);
    run(1.5f);
    EXPECT_EQ(left.text(), "00:00:00");
    EXPECT_EQ(ends, 0) << "the zero is seen for a second";
    run(0.5f);
    EXPECT_EQ(ends, 1);
    left.start(3);
    Clock::advance(5);  // as while the app is in the background
    // The 3 seconds run here would bring the zero but not yet the end, which comes a second later.
    // It is told because the 5 seconds without frames count as well.
    run(3);
    EXPECT_EQ(left.text(), "00:00:00");
    EXPECT_EQ(ends, 2);
}

}  // namespace
}  // namespace game
