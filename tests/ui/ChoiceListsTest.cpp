/*
 * Tries three ways to choose: grids in a scrolling list, a quantity with plus and minus, and a
 * drop list of texts. Their handlers push numbers into one vector, and taking it empties it, so a
 * check compares what was told since the last one, in order. Touches are points of the window, so
 * the expected numbers depend on where a view stands and how far it is scrolled.
 */
#include "engine/scene/Label.h"
#include "tests/support/PackageTest.h"
#include "tests/support/Plate.h"
#include "ui/lists/ScrollListView.h"
#include "ui/lists/TextDropList.h"
#include "ui/widgets/AlterQuantityWidget.h"

namespace game {
namespace {

class ChoiceListsTest : public PackageTest {
  protected:
    // Three columns of cells of 80 points; the view shows two and a half rows. The fifth place stays empty.
    ScrollListView& addGrids(std::size_t count, Size tile) {
        auto& list = scene().add(make<ScrollListView>(Size{280, 225}, ScrollListLayout{3, {90, 90}, {6, 6}, tile, 4}),
                                 {.at = {0, 200}});
        list.setEvents({.click = slot(&scene(), [this](Grid& cell) { mHeard.push_back(cell.tag()); })});
        list.refreshList(count, [](int index) {
            const auto cell = make<Grid>(0, false);
            cell->show(plate(kWhite, {80, 80}));
            return index == 4 ? nullptr : cell;
        });
        return list;
    }
    void click(Point at) {
        tap(at);
        run(0.2f);
    }
    auto hear() {
        return slot(&scene(), [this](int number) { mHeard.push_back(number); });
    }
    std::vector<int> take() { return std::exchange(mHeard, {}); }

    std::vector<int> mHeard;
};

TEST_F(ChoiceListsTest, GridsFillTheTilesFromTheTopLeft) {
    const Node& tiled = addGrids(7, {80, 80}).content();
    // Four rows of three tiles are laid, although seven cells need three rows. The fifth cell is
    // missing, which leaves 6 grids.
    EXPECT_EQ(tiled.children().size(), 12u + 6);
    EXPECT_EQ(tiled.size().height, 360);
    EXPECT_EQ(tiled.position().y, 225 - 360);
    // x is 6 + 2 * 90, and y, counted from the bottom, is 360 - 90 + 6.
    EXPECT_EQ(tiled.childWithTag(2)->position(), (Point{186, 276}));
    EXPECT_FALSE(tiled.childWithTag(4));
    EXPECT_EQ(tiled.childWithTag(6)->position(), (Point{6, 96}));

    const Node& bare = addGrids(0, {}).content();
    EXPECT_TRUE(bare.children().empty());
    EXPECT_EQ(bare.size().height, 0);
}

TEST_F(ChoiceListsTest, OnlyGridsThatAreSeenInTheListReact) {
    const Node& cells = addGrids(12, {}).content();
    click({40, 210});  // the visible half of the third row
    // Cell 9 is in the fourth row, below the 225 points of the view, so it must not answer.
    click(cells.childWithTag(9)->windowBox().centre());
    EXPECT_EQ(take(), std::vector{6});

    scene().add(Ref<Node>(cells.childWithTag(0)), {.at = {600, 300}});
    click({640, 340});
    EXPECT_TRUE(take().empty());
}

TEST_F(ChoiceListsTest, TheQuantityWrapsAndCountsOnUntilTheFingerIsLifted) {
    auto& quantity = scene().add(make<AlterQuantityWidget>(hear()));
    quantity.setMax(5);
    const Point minus{20, 20}, plus{212, 20};
    tap(plus);
    tap(minus);
    // 999 and 5 come before any touch, from the start value and from setMax. Then plus wraps from
    // 5 to 1, and minus from 1 back to 5.
    EXPECT_EQ(take(), (std::vector{999, 5, 1, 5}));

    press(minus);
    move({600, 600});
    run(0.25f);
    lift({600, 600});
    run(0.5f);
    quantity.setMin(3);
    // Counting goes on though the finger has left the button, and stops with the lift. The last 3
    // comes from setMin, which raises the 2.
    EXPECT_EQ(take(), (std::vector{4, 3, 2, 3}));
    EXPECT_TRUE(find("3"));
}

TEST_F(ChoiceListsTest, ADropListTellsTappedRowsAndCoversWhatLiesBelow) {
    auto& below = scene().add(make<Grid>(kListTouches, true), {.at = {0, 0}, .anchor = {0, 0}});
    below.show(plate(kWhite, {400, 400}));
    below.setEvents({.click = slot(&scene(), [this] { mHeard.push_back(-1); })});
    auto& list = scene().add(make<TextDropList>(hear()), {.at = {0, 0}, .anchor = {0, 0}});
    list.initList(2, {128, 36}, {{"Lan"}, {"Bao", kWhite}, {"Thu"}, {"Minh"}});
    EXPECT_EQ(list.size(), (Size{136, 88}));
    EXPECT_EQ(find("Lan")->color(), kShopTextColor);
    EXPECT_EQ(find("Bao")->color(), kWhite);

    const Point upper{60, 62}, lower{60, 26}, frame{2, 2};
    press(lower);
    EXPECT_EQ(list.selected(), 1);
    lift(lower);
    click(frame);
    // Scrolls to the last two rows, so the upper place now shows row 2. Neither this drag nor the
    // click on the frame is told, and no -1 comes from the grid below.
    drag(lower, {60, 300});
    run(1);
    click(upper);
    EXPECT_EQ(take(), (std::vector{1, 2}));

    list.setVisible(false);
    click(upper);
    EXPECT_EQ(take(), std::vector{-1});
}

TEST_F(ChoiceListsTest, ADropListMayBeBuiltAnewByTheChoiceOfARow) {
    // Set after the handler is made, which is why the handler captures this pointer by reference.
    // It then replaces the rows while the tap on one of them is still being handled.
    TextDropList* list = nullptr;
    const auto rebuild = slot(&scene(), [&](int, const std::string& name) { list->initList(1, {128, 36}, {{name}}); });
    list = &scene().add(make<TextDropList>(rebuild), {.at = {300, 300}});
    list->initList(2, {128, 36}, {{"Lan"}, {"Bao"}});
    tap("Bao");
    EXPECT_TRUE(find("Bao"));
    EXPECT_FALSE(find("Lan"));
}

}  // namespace
}  // namespace game
