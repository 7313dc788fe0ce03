/*
 * Drags and double-taps items between the guild's deposit box and the two tabs of the bag, then
 * checks what the cells show and which move requests went out. Moves show at once, while the
 * server is told to ignore them, so the tests play its part themselves by receiving refusals or
 * lists. As open starts a fresh window and newMoves counts on from its last call, a loop can run
 * many cases in one test.
 */
#include "bag/PackManage.h"
#include "guild/stores/DepositBoxAndPackView.h"
#include "sandbox/server/SampleItems.h"
#include "tests/guild/GuildTest.h"

namespace game {
namespace {

class WarehouseTest : public GuildTest {
  protected:
    static constexpr int kMove = 8507;
    static constexpr PackType kBox = PackType::depositBox, kItems = PackType::items, kWears = PackType::equipment;
    using Moves = std::vector<std::string>;

    WarehouseTest() {
        skylarks().level = 1;  // gives the box twenty cells
        becomeMember(0);
        server().ignore(kMove);
    }

    // Opens the warehouse on the tab of the items. Each of the bag's two tabs has twelve open cells.
    void open(const ServerItems& box, const ServerItems& items, const ServerItems& equipment = {}) {
        // Closes the window of the round before. The sandbox's packs are filled before anything is
        // sent: the bag arrives with receive, the box with the answers to opening the window.
        PopViewManager::shared().dismissAllPopView();
        player().depositBox = box;
        player().items = items;
        player().equipment = equipment;
        player().equipmentCells = player().itemCells = 12;
        receive({player().bagSizes(), player().list(kWears), player().list(kItems)});
        window = DepositBoxAndPackView::open().get();
        awaitAnswers();
        tap("btn_props_nor.png");
    }

    ServerPlayer& player() { return server().player; }
    PackCells& cells(PackType pack) { return (pack == kBox ? window->box() : window->pack().grid(pack)).cells(); }
    int countAt(PackType pack, int index) { return cells(pack).icon(index) ? cells(pack).icon(index)->getCount() : 0; }

    void pickUp(PackType pack, int index) {
        press(cells(pack).centreOf(index));
        // The 15 points to the side turn the press into a drag; the item stays in the hand until
        // dropOn lifts the finger.
        move(cells(pack).centreOf(index) + Point{15, 0});
    }
    void dropOn(PackType pack, int index) {
        move(cells(pack).centreOf(index));
        lift(cells(pack).centreOf(index));
    }
    void doubleTap(PackType pack, int index) {
        for (int i = 0; i < 2; ++i) tap(cells(pack).centreOf(index));
    }

    // The moves that have been sent since the last call.
    Moves newMoves() {
        const Moves all = bodies(kMove);
        // Skips the moves already returned and remembers the new total. With two seen and a third
        // sent since, it gives only the third.
        return {all.begin() + std::exchange(mSeen, std::ssize(all)), all.end()};
    }
    static std::string moveOf(PackType from, int index, PackType to, int cell) {
        return Fields{i8(static_cast<int>(from)), i16(index), i8(static_cast<int>(to)), i16(cell)}.bytes;
    }

    // Does not keep the window alive, so it must not be used once the popup is gone.
    Weak<DepositBoxAndPackView> window;

  private:
    std::ptrdiff_t mSeen = 0;
};

TEST_F(WarehouseTest, ADropMovesOnlyToAFreeOpenCellWhereTheItemBelongs) {
    using namespace sample;
    const struct {
        const char* what;
        PackType from;
        int index;
        PackType to;
        int cell, left, there;
        bool isSent;
    } cases[] = {{"into the box", kItems, 0, kBox, 19, 0, 3, true},
                 {"onto a locked cell of the box", kItems, 0, kBox, 20, 3, 0, false},
                 {"onto its like across", kItems, 0, kBox, 0, 3, 15, false},
                 {"within the bag", kItems, 0, kItems, 4, 0, 3, true},
                 {"into the bag", kBox, 0, kItems, 11, 0, 15, true},
                 {"onto a locked cell of the bag", kBox, 0, kItems, 12, 15, 0, false},
                 {"a gem among the wears", kBox, 0, kWears, 1, 15, 0, false},
                 {"a weapon among the items", kBox, 1, kItems, 1, 1, 0, false},
                 {"a weapon among the wears", kBox, 1, kWears, 1, 0, 1, true},
                 {"onto a large stack of the box", kBox, 0, kBox, 2, 6, 99, true},
                 {"onto a full one", kBox, 0, kBox, 3, 15, 99, false}};
    // The box has open cells 0 to 19 and each bag tab 0 to 11, so 20 and 12 are the first locked
    // ones. A stack holds 99: 15 rubies on 90 make 105, so 99 lie there and 6 stay behind.
    for (const auto& [what, from, index, to, cell, left, there, isSent] : cases) {
        SCOPED_TRACE(what);
        open({{0, {kRuby, 15}}, {1, {kHandCannon}}, {2, {kRuby, 90}}, {3, {kRuby, 99}}}, {{0, {kRuby, 3}}});
        // The wears can only be a target while their tab is shown.
        if (to == kWears) tap("btn_weapon_nor.png");
        pickUp(from, index);
        dropOn(to, cell);
        EXPECT_EQ(std::pair(countAt(from, index), countAt(to, cell)), std::pair(left, there));
        EXPECT_EQ(newMoves(), isSent ? Moves{moveOf(from, index, to, cell)} : Moves{});
    }
}

TEST_F(WarehouseTest, BoundAndFreeStacksAreJoinedOnlyOnOkAndAFullOneAsksToo) {
    for (const int stack : {4, 99}) {
        for (const bool agrees : {false, true}) {
            open({{0, {sample::kRuby, 3}}, {1, {.sid = sample::kRuby, .count = stack, .bound = true}}}, {});
            pickUp(kBox, 0);
            dropOn(kBox, 1);
            ASSERT_TRUE(find(text("TXT_PACKAGE_PROMPT_BIND_GOODS")));
            agrees ? tap(kOk) : PopViewManager::shared().shownPopups().back()->dismiss();
            EXPECT_EQ(newMoves(), agrees ? Moves{moveOf(kBox, 0, kBox, 1)} : Moves{});
            // 3 and 4 become one stack of 7 and the first cell empties. On a full 99 nothing fits,
            // so 3 stay, though the agreed move is sent all the same.
            EXPECT_EQ(countAt(kBox, 0), agrees && stack == 4 ? 0 : 3);
        }
    }
}

TEST_F(WarehouseTest, DoubleTapsFlyToTheFirstFreeCellsOrTellThatThereIsNone) {
    ServerItems elevenCaps;
    // Fills cells 0 to 10 of the wears and leaves only 11, so the second weapon finds no place.
    for (int i = 0; i < 11; ++i) elevenCaps[i] = {sample::kGunnerCap};
    open({{0, {sample::kHandCannon}}, {2, {sample::kStarStaff}}}, {{0, {sample::kRuby}}, {1, {sample::kTopaz}}},
         elevenCaps);
    for (const auto& [pack, index] : {std::pair{kItems, 0}, {kItems, 1}, {kBox, 0}, {kBox, 2}}) {
        doubleTap(pack, index);
        run(0.3f);
    }
    // Cells 0 and 2 of the box were taken, so 1 and 3 are its first free ones. The weapon has
    // turned the bag to the wears without a tap on their tab.
    EXPECT_EQ(newMoves(), (Moves{moveOf(kItems, 0, kBox, 1), moveOf(kItems, 1, kBox, 3), moveOf(kBox, 0, kWears, 11)}));
    EXPECT_EQ(window->pack().getCurPackType(), kWears);
    EXPECT_TRUE(takeHint(text("TXT_PACKAGE_WARN_PACK_FULL")));
}

TEST_F(WarehouseTest, AfterEveryRefusalTheItemIsWhereItWasAndNowhereElse) {
    for (const auto& [from, to] : {std::pair{kItems, kBox}, {kBox, kItems}}) {
        for (int refusal = 0; refusal < 4; ++refusal) {
            SCOPED_TRACE(refusal);
            open({{0, {sample::kRuby, 5}}}, {{0, {sample::kRuby, 5}}});
            pickUp(from, 0);
            dropOn(to, 1);
            // The server never carried out the ignored move, so either list still has the item in
            // its old place and undoes the move just as a refusal does.
            const Reply refusals[] = {{8508, i8(0)}, Reply{8555}, player().list(from), player().list(to)};
            receive(refusals[refusal]);
            EXPECT_EQ(std::pair(countAt(from, 0), countAt(to, 1)), std::pair(5, 0));
        }
    }
}

TEST_F(WarehouseTest, AnItemComesBackFromACellThatTurnsOutToBeTaken) {
    open({}, {{0, {sample::kRuby, 5}}});
    pickUp(kItems, 0);
    dropOn(kBox, 1);
    player().depositBox[1] = {sample::kTopaz, 2};
    receive(player().list(kBox));
    EXPECT_EQ(std::pair(countAt(kItems, 0), countAt(kBox, 1)), std::pair(5, 2));
}

TEST_F(WarehouseTest, OnlyAListOfItsOwnSideEndsAMoveAndAFlightNeverLandsOnAnItem) {
    for (const auto& [from, to] : {std::pair{kItems, kBox}, {kBox, kItems}}) {
        for (const PackType listed : {from, to}) {
            open({{0, {sample::kRuby, 5}}}, {{0, {sample::kRuby, 5}}});
            pickUp(from, 0);
            receive(player().list(listed));
            dropOn(to, 1);
            EXPECT_EQ(countAt(from, 0) + countAt(to, 1), 5);
            // A new list of the side that the item was taken from ends the drag, so the drop sends
            // nothing; a list of the other side leaves the item in the hand.
            EXPECT_EQ(newMoves(), listed == to ? Moves{moveOf(from, 0, to, 1)} : Moves{});
        }
        open({{0, {sample::kRuby, 5}}}, {{0, {sample::kRuby, 5}}});
        doubleTap(from, 0);
        // Takes the cell while the item is still flying there. No move goes out, so it is sent on
        // landing and not at the tap.
        player().container(to)[1] = {sample::kTopaz, 2};
        receive(player().list(to));
        run(0.3f);
        EXPECT_EQ(std::pair(countAt(from, 0), countAt(to, 1)), std::pair(5, 2));
        EXPECT_EQ(newMoves(), Moves{});
    }
}

TEST_F(WarehouseTest, SortingTheBoxEndsTheLookAtOneOfItsItems) {
    open({{7, {sample::kRuby, 5}}}, {});
    tap(cells(kBox).centreOf(7));
    run(0.55f);
    EXPECT_TRUE(find("pack_highlight.png") && find("btn_sale_dis.png"));
    tap("btn_union_arrange_nor.png");
    // Sorting takes the ruby from cell 7 to cell 0, so a highlight left behind would mark an empty
    // cell.
    awaitAnswers();
    EXPECT_EQ(countAt(kBox, 0), 5);
    EXPECT_FALSE(find("pack_highlight.png") || find("btn_sale_dis.png"));
}

TEST_F(WarehouseTest, NothingMovesWhileTheBoxIsBeingSorted) {
    open({{7, {sample::kRuby, 5}}}, {{0, {sample::kTopaz, 3}}});
    // Leaves the sorting unanswered, so that it lasts to the end of the test.
    server().ignore(8514);
    tap("btn_union_arrange_nor.png");
    for (const auto& [from, index, to] : {std::tuple{kBox, 7, kItems}, {kItems, 0, kBox}}) {
        pickUp(from, index);
        dropOn(to, 1);
        EXPECT_EQ(countAt(to, 1), 0);
    }
    EXPECT_EQ(newMoves(), Moves{});
}

TEST_F(WarehouseTest, WhoIsExpelledWithAnItemInHisHandKeepsItAndEndsAtTheListOfGuilds) {
    open({}, {{0, {sample::kRuby, 5}}});
    // Taken now, as the window is gone by the time the finger moves again.
    const Point target = cells(kBox).centreOf(0);
    pickUp(kItems, 0);
    player().guild = 0;
    receive(Reply{UnionManage::kExpelled, 0, "Skylarks"});
    run(2);
    ASSERT_TRUE(find("btn_createunion_nor.png"));
    move(target);
    lift(target);
    EXPECT_EQ(newMoves(), Moves{});
    EXPECT_FALSE(find("btn_union_arrange_nor.png"));
}

}  // namespace
}  // namespace game
