/*
 * Checks how scroll views and tables answer to fingers and to calls from code. The tests play
 * touches in window points, let time pass with run and read the offset, which is the place of the
 * content within the view. Since y points up, content taller than the view starts at a negative
 * offset, and scrolling down raises it towards 0. The table tests also collect two strings, one of
 * rows as they are built and one of the events of rows; reading either empties it, so a check sees
 * only what happened since the last reading.
 */
#include <fmt/core.h>

#include "engine/input/TableView.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

// Lies in the scrolled content and counts how its touches end and how many became a scroll.
class ScrollListener : public Node {
  public:
    // Ten times as large as the view on each side, so a touch within the view also lies on it.
    ScrollListener() {
        setSize({1000, 1000});
        takeTouches(-100);
    }
    // Accepting the touch is what makes this node hear how it goes on.
    bool touchBegan(const Touch&) override { return true; }
    void touchEnded(const Touch&) override { ++ends; }
    void touchBecameScroll(const Touch&) override { ++scrolls; }

    int ends = 0, scrolls = 0;
};

class ScrollTest : public EngineTest {
  protected:
    // The view has 100 x 100 points at (50, 50) and shows the top of a content of 300 x 300.
    ScrollTest() : mView(scene().add(make<ScrollView>(Size{100, 100}), {.at = Point{50, 50}})) {
        // The size comes first because start depends on it: 100 - 300 = -200 for y. The counter is
        // connected last, so that this setup is not counted.
        mView.content().setSize({300, 300});
        mView.setOffset(mView.start());
        mView.onScroll(slot(&mView, [this] { ++mScrolls; }));
    }

    ScrollView& mView;
    int mScrolls = 0;
};

TEST_F(ScrollTest, AFingerDragsTheContentAlongTheDirectionAndTheViewSlidesBackFromItsEnds) {
    struct Case {
        Direction direction;
        Point by, dragged, rest;
    } const cases[] = {
        {Direction::vertical, {-40, 40}, {0, -160}, {0, -160}},
        {Direction::horizontal, {-40, 40}, {-40, -200}, {-40, -200}},
        {Direction::both, {-40, 40}, {-40, -160}, {-40, -160}},
        {Direction::vertical, {0, -40}, {0, -240}, {0, -200}},
        {Direction::both, {40, 230}, {40, 30}, {0, 0}},
    };
    for (const auto& expected : cases) {
        mView.setDirection(expected.direction);
        mView.setOffset(mView.start());
        press({100, 100});
        move(Point{100, 100} + expected.by);
        EXPECT_TRUE(mView.isDragged());
        EXPECT_EQ(mView.offset(), expected.dragged);
        run(0.5f);  // a finger that rests before it lifts throws nothing
        lift(Point{100, 100} + expected.by);
        EXPECT_FALSE(mView.isDragged());
        run(0.5f);
        EXPECT_EQ(mView.offset(), expected.rest);
    }
}

TEST_F(ScrollTest, AThrownViewGlidesOnUntilAFingerHoldsIt) {
    // Lifted while still moving, so the view goes on by itself by more than 5 points within 0.1
    // seconds.
    drag({100, 60}, {100, 90}, 5);
    const float released = mView.offset().y;
    run(0.1f);
    const float gliding = mView.offset().y;
    EXPECT_GT(gliding, released + 5);
    // The finger stops the view where it is, and as it rests before lifting, the view is not
    // thrown again.
    press({100, 100});
    run(0.1f);
    EXPECT_EQ(mView.offset().y, gliding);
    lift({100, 100});
    drag({100, 60}, {100, 140}, 3);
    // Time enough to glide to the end and come to rest there, whatever the speed.
    run(3);
    EXPECT_EQ(mView.offset(), (Point{0, 0}));
}

TEST_F(ScrollTest, WhatLiesInsideGetsTheTouchAndHearsWhenItBecomesAScroll) {
    auto& inside = mView.content().add(make<ScrollListener>());
    press({100, 100});
    // 9 points are still a touch, 11 are a scroll. Further movement does not report it again, and
    // the end of the touch still arrives once.
    move({100, 109});
    EXPECT_EQ(inside.scrolls, 0);
    move({100, 111});
    move({100, 130});
    EXPECT_EQ(inside.scrolls, 1);
    lift({100, 130});
    EXPECT_EQ(inside.ends, 1);
}

TEST_F(ScrollTest, OnlyTouchesThatBeginOnItsVisiblePartMoveAView) {
    auto& outer = scene().add(make<Node>());
    // Hangs the view below another node, to hide or clip it from above. The reference from detach
    // keeps it alive on the way, so mView stays valid.
    outer.add(mView.detach());
    // Starts from offset 0, where dragging down has room, and waits at the end so that no gliding
    // reaches into the next check.
    const auto moves = [&] {
        mView.setOffset({});
        drag({120, 120}, {120, 60});
        const bool moved = mView.offset().y != 0;
        run(1);
        return moved;
    };
    EXPECT_TRUE(moves());
    outer.setVisible(false);
    EXPECT_FALSE(moves());
    outer.setVisible(true);
    // The view still covers 50 to 150, but the drag begins at 120, outside the part that is left
    // visible.
    outer.setClip(Rect{0, 0, 110, 110});
    EXPECT_FALSE(moves());
    outer.setClip({});
    // The view now ends at 100, so the touch at 120 misses it.
    mView.setPosition({0, 0});
    EXPECT_FALSE(moves());
}

TEST_F(ScrollTest, AnOffsetFromCodeStaysAndEachChangeIsTold) {
    mScrolls = 0;
    // 50 lies beyond the end at 0. Code may do that, and neither a tap nor time slides the view
    // back.
    mView.setOffset({20, 50});
    EXPECT_EQ(mScrolls, 1);
    tap({100, 100});
    run(1);
    EXPECT_EQ(mView.offset(), (Point{20, 50}));
    mView.scrollTo({0, -100}, 0.2f);
    run(0.1f);
    EXPECT_LT(mView.offset().y, 50);
    EXPECT_GT(mView.offset().y, -100);
    run(0.1f);
    EXPECT_EQ(mView.offset(), (Point{0, -100}));
    // One report for setOffset and one for each of the 12 frames that 0.2 seconds take.
    EXPECT_EQ(mScrolls, 1 + 12);
    mView.scrollTo({0, 0});
    run(0.1f);
    mView.stopScrolling();
    const Point stopped = mView.offset();
    run(1);
    EXPECT_EQ(mView.offset(), stopped);
    // A larger content does not move the offset either.
    mView.content().setSize({300, 500});
    EXPECT_EQ(mView.offset(), stopped);
}

TEST_F(ScrollTest, SwitchingOffEndsADragAtOnce) {
    const std::pair<std::function<void()>, std::function<void()>> switches[] = {
        {[&] { mView.setScrollable(false); }, [&] { mView.setScrollable(true); }},
        {[&] { mView.ignoreTouches(); }, [&] { mView.takeTouches(); }},
    };
    for (const auto& [off, on] : switches) {
        mView.setOffset({});
        press({100, 100});
        move({100, 140});
        off();
        // The offset stays at the 40 of the first move: nothing counts while switched off, and
        // switching on again does not resume the drag of a finger that is still down.
        EXPECT_FALSE(mView.isDragged());
        move({100, 160});
        on();
        move({100, 180});
        EXPECT_EQ(mView.offset(), (Point{0, 40}));
        // With the drag over, the view slides back from 40 to its end although the finger has not
        // been lifted.
        run(0.5f);
        EXPECT_EQ(mView.offset(), (Point{0, 0}));
        lift({100, 180});
    }
    // Without bouncing, a drag cannot pull the content past its end at all.
    mView.setBounces(false);
    drag({100, 100}, {100, 140});
    EXPECT_EQ(mView.offset(), (Point{0, 0}));
}

// ---- tables

class TableTest : public EngineTest {
  protected:
    // The view shows five rows of 20 points.
    TableTest()
        : mTable(scene().add(make<TableView>(Size{200, 100}, 20, slot(&scene(), [this](TableCell& cell) {
                                                 // The table is made before mBuilt exists, as the
                                                 // members stand in that order, so this may run only
                                                 // later, when rows are built. The hook filling lets
                                                 // a test put something into a row or act while it is
                                                 // built.
                                                 mBuilt += fmt::format("{} ", cell.row());
                                                 if (filling) filling(cell);
                                             })))) {
        // Makes a handler that notes its sign and the row: + when a row lights up, - when that
        // ends and ! when it is chosen.
        const auto tell = [this](char what) {
            return slot(&scene(), [this, what](TableCell& cell) { mEvents += fmt::format("{}{} ", what, cell.row()); });
        };
        mTable.onHighlight(tell('+'));
        mTable.onUnhighlight(tell('-'));
        mTable.onRow(tell('!'));
    }
    std::string built() { return std::exchange(mBuilt, {}); }
    std::string events() { return std::exchange(mEvents, {}); }

    std::function<void(TableCell&)> filling;
    TableView& mTable;
    std::string mBuilt, mEvents;
};

TEST_F(TableTest, OnlyTheRowsOnTheScreenExistAndEachIsBuiltWhenItComesIntoView) {
    mTable.reload(1000);
    EXPECT_EQ(built(), "0 1 2 3 4 ");
    EXPECT_EQ(mTable.cell(0)->windowBox(), (Rect{0, 80, 200, 20}));
    EXPECT_EQ(mTable.cell(5), nullptr);
    // The view now shows 30 to 130 points from the top: rows 1 to 6, of which only 5 and 6 are
    // new. Row 0 ended at 20 and is gone.
    mTable.setOffset(mTable.start() + Point{0, 30});
    EXPECT_EQ(built(), "5 6 ");
    EXPECT_EQ(mTable.cell(0), nullptr);
    EXPECT_EQ(mTable.content().children().size(), 6u);
    // Offset 0 is the end of the table. The rows passed over on the way are not built.
    mTable.setOffset({0, 0});
    EXPECT_EQ(built(), "995 996 997 998 999 ");
}

TEST_F(TableTest, AReloadKeepsInViewWhatThePlayerSees) {
    struct Case {
        std::size_t before;
        float scrolled;
        std::size_t after;
        std::string rows;
    } const cases[] = {
        {0, 0, 20, "0 1 2 3 4 "},         {3, 0, 20, "0 1 2 3 4 "}, {20, 60, 40, "3 4 5 6 7 "},
        {40, 600, 20, "15 16 17 18 19 "}, {20, 60, 2, "0 1 "},
    };
    for (const auto& expected : cases) {
        mTable.reload(expected.before);
        mTable.setOffset(mTable.start() + Point{0, expected.scrolled});
        // Drops the rows built so far, so that only those of the second reload are compared.
        built();
        mTable.reload(expected.after);
        EXPECT_EQ(built(), expected.rows);
        const Point offset = mTable.offset();
        run(1);
        // The offset after a reload must already be a place of rest, from which nothing slides.
        EXPECT_EQ(mTable.offset(), offset);
    }
    // Two rows are shorter than the view and have to lie at its top, not at its bottom.
    EXPECT_EQ(mTable.cell(0)->windowBox().top(), 100);
}

TEST_F(TableTest, RowsMayDifferInLengthAndRunSideways) {
    mTable.reload({30, 50, 10, 40, 100});
    // The rows start at 0, 30, 80, 90 and 130, so the last lies outside the 100 points of height.
    // Sideways there are 200 points and it shows too.
    EXPECT_EQ(built(), "0 1 2 3 ");
    EXPECT_EQ(mTable.cell(1)->windowBox(), (Rect{0, 20, 200, 50}));
    mTable.setDirection(Direction::horizontal);
    // A reload without arguments keeps the lengths and lays them out in the new direction.
    mTable.reload();
    EXPECT_EQ(built(), "0 1 2 3 4 ");
    EXPECT_EQ(mTable.cell(1)->windowBox(), (Rect{30, 0, 50, 100}));
}

TEST_F(TableTest, ATouchReachesItsRowUnlessItScrolls) {
    mTable.reload(20);
    // Row 2 reaches from 40 to 60 points above the lower edge. The light goes out before the row
    // is reported.
    tap({50, 50});
    EXPECT_EQ(events(), "+2 -2 !2 ");
    press({50, 50});
    // 15 points make it a scroll: the light goes out at once, and lifting the finger no longer
    // chooses the row.
    move({50, 65});
    EXPECT_EQ(events(), "+2 -2 ");
    lift({50, 50});
    run(1);
    EXPECT_EQ(events(), "");
    mTable.setOffset(mTable.start());
    press({50, 50});
    // A touch that is taken away also ends the light without choosing.
    TouchDispatcher::shared().cancel(0);
    EXPECT_EQ(events(), "+2 -2 ");
}

TEST_F(TableTest, AFingerThatStopsAGlidingTableTouchesNoRow) {
    mTable.reload(1000);
    drag({50, 20}, {50, 80}, 3);
    run(0.1f);
    // Drops what the throw itself has reported.
    events();
    press({50, 50});
    run(0.1f);
    const Point held = mTable.offset();
    lift({50, 50});
    run(1);
    EXPECT_EQ(mTable.offset(), held);
    EXPECT_EQ(events().find('!'), std::string::npos);
    // The table is at rest now, so the same touch chooses a row again.
    tap({50, 50});
    EXPECT_NE(events().find('!'), std::string::npos);
}

TEST_F(TableTest, ADragMovesOneOfTwoViewsThatLieInOneAnother) {
    Ref<ScrollView> inner;
    filling = [&](TableCell& cell) {
        if (cell.row() != 2) return;
        // Row 2 may leave the view and be built again, so this always points to the newest inner
        // view.
        inner = &cell.add(make<ScrollView>(cell.size()));
        inner->content().setSize({600, 200});
    };
    mTable.reload(50);
    const float top = mTable.offset().y;
    struct Case {
        Direction inside;
        Point by;
        bool movesInner;
    } const cases[] = {
        {Direction::horizontal, {-40, 20}, true},  // a thumb never moves quite level
        {Direction::horizontal, {-5, 20}, false},
        {Direction::vertical, {0, 20}, true},
    };
    for (const auto& expected : cases) {
        // Comes before inner is used, because it brings row 2 back into view if the table has
        // glided away.
        mTable.setOffset({0, top});
        inner->setDirection(expected.inside);
        inner->setOffset({});
        events();
        drag({100, 50}, Point{100, 50} + expected.by, 10);
        EXPECT_EQ(inner->offset() != Point{}, expected.movesInner);
        EXPECT_EQ(mTable.offset().y != top, !expected.movesInner);
        EXPECT_EQ(events(), "+2 -2 ");
        run(3);
    }
}

TEST_F(TableTest, HandlersMayReloadTheTableOrCloseIt) {
    filling = [&](TableCell& cell) {
        // Reloads in the middle of building. The outer reload must stop at row 2, and as the count
        // is 3 from then on, this happens only once.
        if (cell.row() == 2 && mTable.rowCount() == 20) mTable.reload(3);
    };
    mTable.reload(20);
    EXPECT_EQ(built(), "0 1 2 0 1 2 ");
    EXPECT_EQ(mTable.content().children().size(), 3u);
    filling = nullptr;
    mTable.onRow(slot(&scene(), [&](TableCell& cell) {
        // The handler takes away the rows and then the table while its own call is still running;
        // the cell must live until it returns, as its row is asked for afterwards.
        mTable.reload(1);
        scene().removeChildren();
        mEvents += fmt::format("closed by {}", cell.row());
    }));
    tap({50, 50});
    EXPECT_EQ(events(), "+2 -2 closed by 2");
}

}  // namespace
}  // namespace game
