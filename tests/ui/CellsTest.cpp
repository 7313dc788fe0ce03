/*
 * Checks how fingers become gestures, first on cells laid out in a scrolling view and then on a
 * single grid that can be clicked, held and dragged. Handlers append a letter or a word for a
 * gesture to a string, which is emptied when read. A tap may wait for a second one before it is
 * told, so the tests let time run before they read, and the pauses between touches are as much a
 * part of a case as the points.
 */
#include <fmt/core.h>

#include "tests/support/EngineTest.h"
#include "ui/tiles/Grid.h"
#include "ui/tiles/TiledContainer.h"

namespace game {
namespace {

class CellsTest : public EngineTest {
  protected:
    // Three columns of cells of 40 points, 10 apart. The view shows two rows and begins at the first.
    CellsTest()
        : mView(scene().add(make<TiledScrollView>(
              Size{160, 100}, Tiles{.count = 8, .columns = 3, .cell = {40, 40}, .gap = {10, 10}}))) {
        mView.tiles().onGesture(slot(&scene(), [this](int index, Gesture gesture) {
            mHeard += fmt::format("{}{} ", "td><^v"[static_cast<int>(gesture)], index);
        }));
    }
    // The centre of a cell in the window while the view stands at its start. The first is 10 + 40
    // / 2 = 30 points from the left and from the top, which is at 100, so its height is 70. A step
    // to the next cell is 40 + 10.
    static Point cell(int column, int row) {
        return {30.0f + 50.0f * static_cast<float>(column), 70.0f - 50.0f * static_cast<float>(row)};
    }
    std::string take() { return std::exchange(mHeard, {}); }

    TiledScrollView& mView;
    std::string mHeard;
};

TEST_F(CellsTest, CellsFillTheRowsFromTheTopLeft) {
    auto& tiles = mView.tiles();
    // Three cells of 40 and four gaps of 10, as the gaps also run along the outer edges. Eight
    // cells need three rows, so the height is the same.
    EXPECT_EQ(tiles.size(), (Size{160, 160}));
    const auto node = make<Node>();
    EXPECT_FALSE(tiles.addCell(node, 0, 8));
    EXPECT_EQ(node->parent(), nullptr);
    EXPECT_TRUE(tiles.addCell(node, 0, 4));
    EXPECT_EQ(node->windowBox().centre(), cell(1, 1));
    tiles.addCell(make<Node>(), 1, 4);
    // Adding a node that already has a place moves it, so place 4 of this layer is empty
    // afterwards.
    tiles.addCell(node, 0, 5);
    EXPECT_EQ(tiles.getCell(0, 4), nullptr);
    EXPECT_EQ(tiles.getCell(0, 5), node.get());
    EXPECT_EQ(tiles.removeCell(0, 5), node);
    EXPECT_EQ(tiles.removeCell(0, 5), nullptr);
    tiles.cleanupLayer(1);
    EXPECT_TRUE(tiles.children().empty());
}

TEST_F(CellsTest, TapsDoubleTapsAndSwipesAreTold) {
    // Returns what was heard right after the second tap, then a bar, then what came later, so a
    // case shows which taps were held back.
    const auto tapTwice = [&](Point first, float pause, Point second) {
        tap(first);
        run(pause);
        tap(second);
        run(0.05f);
        const std::string soon = take();
        run(1);
        return soon + "| " + take();
    };
    EXPECT_EQ(tapTwice(cell(0, 0), 0.4f, cell(0, 0)), "d0 | ");
    // 0.6 seconds are too long for a double tap, so both taps are told singly, the second after a
    // wait of its own. A tap on another cell, as in the next case, is no double tap either.
    EXPECT_EQ(tapTwice(cell(0, 0), 0.6f, cell(0, 0)), "t0 | t0 ");
    EXPECT_EQ(tapTwice(cell(0, 0), 0.2f, cell(1, 1)), "t0 | t4 ");
    EXPECT_EQ(tapTwice({5, 70}, 0.2f, {55, 70}), "| ");  // between the cells
    // 100 points to the left and 5 up make a swipe to the left, told with cell 5, where it began.
    drag(cell(2, 1), cell(0, 1) + Point{0, 5});
    drag(cell(1, 0), cell(1, 0) + Point{11, 0}, 1);
    run(1);
    EXPECT_EQ(take(), "<5 >1 ");
}

TEST_F(CellsTest, NoTapIsLostOrInventedBetweenFastFingers) {
    tap(cell(0, 0));
    tap(cell(1, 0));
    tap(cell(2, 0));
    run(1);
    EXPECT_EQ(take(), "t0 t1 t2 ");
    press(cell(0, 0));
    press(cell(1, 0), 1);
    lift(cell(1, 0), 1);
    lift(cell(0, 0));
    run(1);
    EXPECT_EQ(take(), "t1 ") << "the latest finger counts";
    press(cell(0, 0));
    TouchDispatcher::shared().cancel(0);
    drag(cell(0, 1), cell(0, 0), 3);  // scrolls the view
    press(cell(0, 0));                // stops the scroll
    run(0.1f);
    lift(cell(0, 0));
    run(1);
    EXPECT_EQ(take(), "");
}

TEST_F(CellsTest, ScreensChooseTheGesturesTheyNeed) {
    mView.tiles().setActionEnabled(Gesture::doubleTap, false);
    mView.tiles().setActionEnabled(Gesture::swipeUp, true);
    mView.tiles().setActionEnabled(Gesture::swipeLeft, false);
    mView.setScrollable(false);
    tap(cell(0, 0));
    tap(cell(0, 0));
    EXPECT_EQ(take(), "t0 t0 ") << "nothing to wait for";
    drag(cell(1, 1), cell(1, 0));
    drag(cell(1, 0), cell(1, 1));
    // The swipe down before this and the move to the left after it are not told, so "^4 " is all
    // that is heard. The turn to the right is told with cell 1, where the finger came down.
    press(cell(1, 0));
    move(cell(0, 0));
    EXPECT_EQ(take(), "^4 ");
    move(cell(2, 0));
    EXPECT_EQ(take(), ">1 ") << "the finger has turned";
    lift(cell(2, 0));
}

TEST_F(CellsTest, OnlyCellsInViewTakeTouches) {
    tap({30, 110});
    // Brings the end of the list into view. Cell 0 now reaches from 110 to 150, above the view's
    // top at 100, so the tap at 110 tells nothing, while (30, 30) is the centre of cell 6 in the
    // third row.
    mView.setOffset({});
    tap({30, 110});
    tap({30, 30});
    run(1);
    EXPECT_EQ(take(), "t6 ");
    EXPECT_EQ(mView.tiles().getIndexByTouch({.now = {30, 30}}), 6);
    EXPECT_EQ(mView.tiles().getIndexByTouch({.now = {30, 110}}), -1) << "nothing is dropped there";
}

class GridTest : public EngineTest {
  protected:
    GridTest() : mGrid(scene().add(make<Grid>(-5, true), {.at = Point{100, 100}})) {
        const auto content = make<Node>();
        content->setSize({80, 80});
        mGrid.show(content);
        const auto hear = [this](const char* word) { return slot(&scene(), [this, word] { mHeard += word; }); };
        mGrid.setEvents({.click = hear("click "),
                         .doubleClick = hear("double "),
                         .longTap = hear("long "),
                         .drag = hear("drag "),
                         .dragEnd = hear("drop ")});
    }
    // Waits first, because a click is held back as long as a second one could make it a double
    // click.
    std::string take() {
        run(0.5f);
        return std::exchange(mHeard, {});
    }

    Grid& mGrid;
    std::string mHeard;
};

TEST_F(GridTest, ClicksDoubleClicksLongTapsAndDragsAreToldApart) {
    tap(mGrid);
    run(0.05f);
    tap(mGrid);
    EXPECT_EQ(take(), "double ");
    tap(mGrid);
    run(0.2f);
    tap(mGrid);
    EXPECT_EQ(take(), "click click ");

    press({100, 100});
    run(1);
    move({120, 100});
    lift({120, 100});
    EXPECT_EQ(take(), "long ");

    drag({80, 100}, {120, 100}, 8);
    EXPECT_EQ(take(), "click ");  // too slow for a drag
    drag({80, 100}, {113, 100}, 3);
    EXPECT_EQ(take(), "drag drag drop ");
    press({80, 100});
    // The move that begins the drag is not itself told as one, and a cancelled drag still ends
    // with a drop.
    move({100, 100});
    TouchDispatcher::shared().cancel(0);
    EXPECT_EQ(take(), "drop ");
}

TEST_F(GridTest, ADragGoesOnOutsideItsListAndEndsWhereItsFingerWas) {
    Point dropped;
    // The drag handler takes the grid out of the list and into the scene while the finger is down,
    // so the later touches have to reach it under another parent.
    mGrid.setEvents(
        {.click = slot(&scene(), [this] { mHeard += "click "; }),
         .drag = slot(&scene(),
                      [this](Grid& grid, const Touch& touch) { scene().add(Ref<Grid>(&grid), {.at = touch.now}); }),
         .dragEnd = slot(&scene(), [&](Grid&, const Touch& touch) { dropped = touch.now; })});
    auto& list = scene().add(make<ScrollView>(Size{300, 300}));
    list.content().setSize({300, 900});
    list.content().add(Ref<Grid>(&mGrid));
    drag({80, 100}, {80, 160});
    EXPECT_GT(list.offset().y, 40) << "a slow finger scrolls";
    list.setOffset({});
    EXPECT_EQ(take(), "");

    press({80, 100});
    move({100, 100});
    move({500, 500});
    EXPECT_EQ(mGrid.parent(), &scene());
    EXPECT_EQ(mGrid.position(), (Point{500, 500}));
    // A second finger on the grid ends the drag at the last place of the first one, (500, 500),
    // not at its own. Its lift then counts as a click.
    press({490, 500}, 1);
    EXPECT_EQ(dropped, (Point{500, 500}));
    lift({490, 500}, 1);
    EXPECT_EQ(take(), "click ");
    lift({500, 500});
}

TEST_F(GridTest, AGridThatIsNotTouchableLetsTouchesPass) {
    // The condition is asked again for a later touch, so changing this variable takes effect
    // without setting the events anew.
    bool isTouchable = false;
    int passed = 0;
    auto& below = scene().add(make<Grid>(0, true), {.at = {100, 100}});
    below.show(make<ColorLayer>(kWhite, 0, Size{80, 80}));
    below.setEvents({.click = slot(&scene(), [&] { ++passed; })});
    mGrid.setEvents({.click = slot(&scene(), [this] { mHeard += "click "; }),
                     .touchable = [&](const Grid&) { return isTouchable; }});
    tap(mGrid);
    EXPECT_EQ(take(), "");
    EXPECT_EQ(passed, 1);
    isTouchable = true;
    tap(mGrid);
    EXPECT_EQ(take(), "click ");
    EXPECT_EQ(passed, 1);
}

TEST_F(GridTest, ATouchElsewhereLeavesAWaitingClickAlone) {
    tap(mGrid);
    tap({400, 400});
    EXPECT_EQ(take(), "click ");
}

TEST_F(GridTest, AGridGoesBackToWhereItStood) {
    auto& list = scene().add(make<Node>(), {.at = Point{10, 10}});
    list.add(Ref<Grid>(&mGrid), {.at = Point{50, 60}, .order = 3});
    // Keeps the parent, the position and the order under this name. Restoring by another name
    // changes nothing.
    mGrid.backup("list");
    scene().add(Ref<Grid>(&mGrid), {.at = Point{400, 400}});
    mGrid.restore("elsewhere");
    EXPECT_EQ(mGrid.position(), (Point{400, 400}));
    mGrid.restore("list");
    EXPECT_EQ(mGrid.parent(), &list);
    EXPECT_EQ(mGrid.position(), (Point{50, 60}));
    EXPECT_EQ(mGrid.order(), 3);
    mGrid.detach();
}

}  // namespace
}  // namespace game
