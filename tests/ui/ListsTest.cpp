/*
 * Checks lists that scroll, with sections that open and close, rows that are chosen or ask for
 * more, and lines added at the end, then pages, scroll bars and the masks that hold touches back.
 * Handlers write words into a string that is emptied when read. Content hangs from the top, so an
 * offset of zero shows the end of a long list, and start() its beginning. Several tests change a
 * list from inside its own handlers or during a drag, where the order of the steps is the point.
 */
#include <fmt/core.h>

#include "tests/support/EngineTest.h"
#include "tests/support/Plate.h"
#include "ui/lists/LineList.h"
#include "ui/lists/ListView.h"
#include "ui/lists/PageScrollLayer.h"
#include "ui/lists/ScrollViewWithBar.h"
#include "ui/lists/TableViewAdapter.h"

namespace game {
namespace {

class ListsTest : public EngineTest {
  protected:
    std::string take() { return std::exchange(mHeard, {}); }
    // A handler that writes down this word; that of hearsRow adds the row it is told.
    auto hears(const char* word) {
        return slot(&scene(), [this, word] { mHeard += fmt::format("{} ", word); });
    }
    auto hearsRow(const char* word) {
        return slot(&scene(), [this, word](TableCell& cell) { mHeard += fmt::format("{}{} ", word, cell.row()); });
    }

    std::string mHeard;
};

// ---- sections

class SectionsTest : public ListsTest {
  protected:
    // Sections of 1, 2 and 20 rows. A cell is 20 points high, and the view shows five.
    SectionsTest()
        : mList(scene().add(make<TableViewAdapter>(
              Size{100, 100}, TableViewAdapter::Lengths{20, 20},
              slot(&scene(), [](TableCell& cell, IndexPath path) { cell.setTag(100 * path.section + path.row); })))) {
        mList.onSection(slot(&scene(), [this](int section) { mHeard += fmt::format("section{} ", section); }));
        mList.onCell(slot(&scene(), [this](TableCell&, IndexPath path) {
            mHeard += fmt::format("cell{}.{} ", path.section, path.row);
        }));
        mList.reloadData({1, 2, 20});
    }
    // Counts the rows of the table as they stand now, headers included, so the same number can
    // mean another cell once a section has opened.
    void tapCell(int cell) { tap(*mList.table().cell(cell)); }

    TableViewAdapter& mList;
};

TEST_F(SectionsTest, AHeaderOpensAndClosesItsRows) {
    EXPECT_EQ(mList.table().rowCount(), 3);
    EXPECT_EQ(mList.getCellByIndexPath({1, 0}), nullptr);
    tapCell(1);
    // Section 1 adds its two rows to the three headers. Its second row comes after headers 0 and 1
    // and its own first row, which makes it row 3 of the table.
    EXPECT_EQ(mList.table().rowCount(), 5);
    EXPECT_EQ(mList.getCellByIndexPath({1, 1})->row(), 3);
    EXPECT_EQ(mList.getCellByIndexPath({1, 1})->tag(), 101);
    EXPECT_EQ(mList.getCellByIndexPath({1, 2}), nullptr);
    tapCell(3);
    tapCell(1);
    EXPECT_EQ(take(), "section1 cell1.1 section1 ");
    EXPECT_EQ(mList.table().rowCount(), 3);
}

TEST_F(SectionsTest, TheTopStaysInPlaceAndAListThatBecameShortSlidesBack) {
    tapCell(2);
    mList.table().setOffset(mList.table().start() + Point{0, 30});
    const float header = mList.table().cell(2)->windowBox().y;
    tapCell(2);
    // Closing leaves three headers, 60 points, in a view of 100. The tapped header first stays
    // where it was, and the list slides back to the top afterwards.
    EXPECT_EQ(mList.table().cell(2)->windowBox().y, header);
    run(0.2f);
    EXPECT_EQ(mList.table().cell(0)->windowBox().top(), 100);
}

TEST_F(SectionsTest, TheListMayChangeWhileItIsUsed) {
    tapCell(2);
    mList.setSectionState(2, false);  // has no effect before the next reload
    mList.table().setOffset({});
    EXPECT_EQ(mList.getCellByIndexPath({2, 19})->tag(), 219);

    press({50, 50});
    move({50, 90});  // pulls the list past its end
    // Applies the closed state set above, so the list shrinks from 23 rows to 3 under the finger,
    // and the drag must survive that.
    mList.reloadData();
    EXPECT_TRUE(mList.table().isDragged());
    lift({50, 90});
    run(1);
    EXPECT_EQ(mList.table().cell(0)->windowBox().top(), 100);

    mList.onSection(slot(&scene(), [this] { mList.reloadData({30}); }));
    // Reads the row after the list has been reloaded, so the cell has to outlive the reload that
    // its own tap causes.
    mList.onCell(slot(&scene(), [this](TableCell& cell, IndexPath) {
        mList.setSectionState(0, false);
        mList.reloadData({1, 1});
        mHeard += fmt::format("{} ", cell.row());
    }));
    tapCell(0);
    // The header has opened its section before its handler reloads, so the 30 new rows show at
    // once: 1 + 30.
    EXPECT_EQ(mList.table().rowCount(), 31);
    tapCell(3);
    EXPECT_EQ(mList.table().rowCount(), 2);
    EXPECT_EQ(take(), "section2 3 ");
}

TEST_F(SectionsTest, ARowIsScrolledIntoViewOnlyWhenItIsOutside) {
    mList.setSectionState(2, true);
    mList.reloadData();
    struct Case {
        int row;
        float top;
    } const cases[] = {{1, 20}, {6, 100}, {7, 80}, {19, 20}, {0, 100}};
    // Each case starts from the offset the last one left. Row r of the section is row 3 + r of the
    // table. Rows 1 and 7 are already in view and stay; row 6 is outside and goes to the top; row
    // 19 is the last, so the list ends before it can rise above 20.
    for (const auto& expected : cases) {
        mList.showCellByIndexPath({2, expected.row});
        EXPECT_EQ(mList.getCellByIndexPath({2, expected.row})->windowBox().top(), expected.top) << expected.row;
    }
}

// ---- rows

class RowsTest : public ListsTest {
  protected:
    // The view shows five rows of 20 points.
    RowsTest() : mList(scene().add(make<ListView>(Size{100, 100}, 20, slot(&scene(), [](TableCell&) {})))) {}

    ListView& mList;
};

TEST_F(RowsTest, AnotherRowIsChosenByATouchAndStaysMarked) {
    mList.setMark("");
    mList.onRow(hearsRow("touched"));
    mList.onChoose(hearsRow("chosen"));
    mList.reload(20);
    tap({50, 90});
    tap({50, 90});
    tap({50, 70});
    // The touch is told first, and the choice only if the row differs from the chosen one, so the
    // second tap on row 0 gives no second chosen0.
    EXPECT_EQ(take(), "touched0 chosen0 touched0 touched1 chosen1 ");
    mList.reload();
    EXPECT_EQ(mList.chosenRow(), 1);
}

TEST_F(RowsTest, ARowThatReloadsTheListLeavesOneMark) {
    savePng(plate(kWhite)->texture()->pixels(), folder() + "mark.png");
    auto& list = scene().add(make<ListView>(Size{100, 100}, 20, slot(&scene(), [](TableCell& cell) {
                                                auto& table = dynamic_cast<ListView&>(*cell.parent()->parent());
                                                // Starts a second reload in the middle of the first.
                                                // The check for three rows keeps it from starting
                                                // yet another once there are four.
                                                if (cell.row() == 0 && table.rowCount() == 3) table.reload(4);
                                            })));
    list.setMark("mark.png");
    list.choose(0);
    list.reload(3);
    list.choose(1);
    EXPECT_TRUE(list.cell(0)->children().empty());
    EXPECT_EQ(list.cell(1)->children().size(), 1u);
}

TEST_F(RowsTest, PullingAListARowPastItsEndAsksOnceForMore) {
    // Three rows are 60 points and do not fill the view, twenty are 400, so a short and a long
    // list are both pulled.
    for (const std::size_t rows : {3, 20}) {
        mList.reload(rows);
        mList.onMore(ListView::More::whenPulled, hears("more"));
        mList.setOffset(mList.inRange({}));
        // 15 points are less than a row of 20 and ask for nothing, while 60 points do. The second
        // long pull is not told, because the list has not been reloaded since the first.
        drag({50, 30}, {50, 45});
        run(1);
        EXPECT_EQ(take(), "");
        drag({50, 30}, {50, 90});
        run(1);
        drag({50, 30}, {50, 90});
        EXPECT_EQ(take(), "more ");
        run(1);
        mList.reload(rows);
        drag({50, 30}, {50, 90});
        EXPECT_EQ(take(), "more ");
        run(1);
        mList.reload(rows);
    }
}

TEST_F(RowsTest, AListMayAskForMoreWhenItsLastRowIsSeen) {
    mList.onMore(ListView::More::atTheLastRow, hears("more"));
    mList.reload(10);
    EXPECT_EQ(take(), "");
    mList.setOffset({});
    EXPECT_EQ(take(), "more ");
    mList.reload(10);  // no row has been added, so the list does not ask again at once
    EXPECT_EQ(take(), "");
    mList.setOffset(mList.start());
    mList.setOffset({});
    EXPECT_EQ(take(), "more ");
    mList.reload(20);
    // Row 9 was the last and stood at the bottom. The new rows go below it, and it does not move.
    EXPECT_EQ(mList.cell(9)->windowBox().y, 0);
}

TEST_F(ListsTest, NewLinesAreSeenUnlessThePlayerReadsFurtherUp) {
    auto& lines = scene().add(make<LineList>(Size{100, 100}, 7));
    std::vector<Node*> added;
    const auto addLine = [&] {
        const auto line = make<Node>();
        line->setSize({100, 20});
        lines.addLine(line);
        added.push_back(line.get());
    };
    addLine();
    EXPECT_EQ(added[0]->windowBox().top(), 100);
    for (int i = 0; i < 6; ++i) addLine();
    EXPECT_EQ(added[6]->windowBox().y, 0);
    // One line back from the end. The next line must not move what is being read, though the limit
    // of seven makes an older line go.
    lines.setOffset({0, -20});
    addLine();
    EXPECT_EQ(added[6]->windowBox().y, -20);
    EXPECT_EQ(lines.content().children().size(), 7u);
}

// ---- pages and bars

TEST_F(ListsTest, ThePagerComesToRestOnTheNearestPage) {
    auto& pages = scene().add(make<PageScrollLayer>(Size{600, 400}));
    const auto content = make<Node>();
    pages.addContent(content, 3);
    pages.onPageChanged(slot(&scene(), [&] { mHeard += fmt::format("{} ", pages.currentPage()); }));
    struct Case {
        int page;
        float drag;
        int rest;
    } const cases[] = {{1, -299, 1}, {1, -301, 2}, {0, 30, 0}, {2, -400, 2}, {1, 301, 0}};
    // Half of the 600 points decides: 299 falls back, 301 goes on. A pull past the first or the
    // last page returns, and the page is told even when it is the same as before.
    for (const auto& expected : cases) {
        pages.setPage(expected.page);
        drag({300, 200}, {300 + expected.drag, 200}, 1);
        run(1);
        EXPECT_EQ(content->position().x, -600.0f * static_cast<float>(expected.rest)) << expected.drag;
        EXPECT_EQ(take(), fmt::format("{} ", expected.rest));
    }
    pages.scroll2PrePage();
    EXPECT_EQ(take(), "");
    pages.scroll2NextPage();
    run(1);
    EXPECT_EQ(take(), "1 ");
    EXPECT_EQ(content->position().x, -600);
}

TEST_F(ListsTest, TheThumbShowsThePlaceAndDragsTheContent) {
    const auto content = make<Node>();
    content->setSize({100, 400});
    auto& view = scene().add(make<ScrollViewWithBar>(Size{100, 200}, content, "", ""));
    auto& scroll = view.getScrollView();
    run(0.1f);
    struct Case {
        Point from, to;
        float offset;
    } const cases[] = {
        {{120, 150}, {120, 190}, -200},  // pulls the thumb above its upper end
        {{120, 150}, {120, 120}, -140},
        {{120, 120}, {120, 0}, 0},
        {{120, 190}, {120, 100}, 0},  // beside the thumb
    };
    // The cases run on from each other. The content moves twice as far as the thumb, so 30 points
    // down take the offset from -200 to -140.
    for (const auto& expected : cases) {
        drag(expected.from, expected.to);
        EXPECT_FLOAT_EQ(scroll.offset().y, expected.offset);
    }
    content->setSize({100, 50});
    scroll.setOffset(scroll.start());
    run(0.1f);
    drag({120, 100}, {120, 50});
    EXPECT_EQ(scroll.offset(), scroll.start());
}

// ---- masks

TEST_F(ListsTest, MasksKeepTouchesFromWhatLiesBehind) {
    class Behind : public Node {
      public:
        Behind() { takeTouches(10); }
        bool touchBegan(const Touch&) override { return ++touches > 0; }
        int touches = 0;
    };
    auto& behind = scene().add(make<Behind>());
    const auto passes = [&](Point at) {
        behind.touches = 0;
        tap(at);
        return behind.touches == 1;
    };
    // This layer lets touches through inside its own 100 by 100 points and holds back those
    // outside. Once hidden, it holds back neither.
    auto& outside = scene().add(make<PriorityMaskLayer>(Size{100, 100}, 0), {.at = Point{100, 100}});
    EXPECT_TRUE(passes({150, 150}));
    EXPECT_FALSE(passes({50, 150}));
    outside.setVisible(false);
    EXPECT_TRUE(passes({50, 150}));

    auto& mask = scene().add(make<TouchMaskLayer>(0));
    mask.addMaskRectById({100, 100, 50, 50}, "list");
    EXPECT_TRUE(passes({120, 120}));
    EXPECT_EQ(mask.lastHoleId(), "list");
    EXPECT_FALSE(passes({160, 120}));
    mask.removeRectById("list");
    EXPECT_FALSE(passes({120, 120}));
}

TEST_F(ListsTest, ATransparentLayerPostsItsTaps) {
    class Counter : public Object {
      public:
        Counter() { observe<&Counter::count>("transparent_layer_noti_clicked"); }
        void count(Object* layer) { last = layer; }
        Object* last = nullptr;
    };
    const auto counter = make<Counter>();
    auto& layer = scene().add(make<TransparentLayer>(0));
    drag({100, 100}, {140, 100}, 20);
    EXPECT_EQ(counter->last, &layer);
    counter->last = nullptr;
    // The same 40 points, but quicker, are no tap any more, so the distance alone does not decide.
    drag({100, 100}, {140, 100}, 4);
    EXPECT_EQ(counter->last, nullptr);
}

}  // namespace
}  // namespace game
