/*
 * Drives the bag window by touch and checks its icons, the figure, the hints and the requests it
 * sends. The helper open gives the sandbox server a bag, sends it to the client and then leaves
 * moving, putting on and taking off unanswered, so a change on the screen is the window's own
 * until a test sends a reply. Requests are counted from the last look at them, which lets several
 * cases share one server. Many steps run the clock for a moment, because icons fly to their cells
 * and a single tap must be told from a double one.
 */
#include <fmt/core.h>

#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/windows/IconMover.h"
#include "bag/windows/PackAndRoleView.h"
#include "bag/windows/PackRoleView.h"
#include "bag/windows/PackView.h"
#include "bag/windows/PropInfoView2.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "items/views/LatticeView.h"
#include "sandbox/server/SampleItems.h"
#include "session/guide/GuideManage.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

class BagWindowTest : public BagTest {
  protected:
    static constexpr int kMove = 8507, kPutOn = 8511, kTakeOff = 8512;
    static constexpr int kHat = 0, kClothes = 1, kPet = 14;
    static constexpr const char *kItemTab = "btn_props_nor.png", *kAgree = "btn_popview_ok_nor.png";
    // A point over no cell, so an icon dropped here has no target.
    static constexpr Point kNowhere{240, 420};

    // Opens the bag with twelve open cells. The server is silent unless a test says otherwise, so the window shows only
    // what it has done itself.
    void open(const ServerItems& equipment, const ServerItems& items = {{0, {sample::kRuby}}}) {
        // A test may open the bag several times; this closes the window and the hints of the case
        // before.
        PopViewManager::shared().dismissAllPopView();
        ServerPlayer& player = server().player;
        player.equipment = equipment;
        player.items = items;
        player.equipmentCells = player.itemCells = 12;
        receive({player.bagSizes(), player.list(PackType::equipment), player.list(PackType::items)});
        for (const int request : {kMove, kPutOn, kTakeOff}) server().ignore(request);
        window = PackAndRoleView::open().get();
    }
    void openItems(const ServerItems& items) {
        open({{0, {sample::kGunnerCap}}}, items);
        tap(kItemTab);
    }

    PackCells& inBag() { return window->pack().grid().cells(); }
    PackCells& worn() { return window->role().cells(); }
    // An empty cell gives 0, and so does an index without a cell, such as -1.
    static int sidAt(PackCells& cells, int index) {
        return cells.icon(index) ? cells.icon(index)->getProp()->sid() : 0;
    }
    int countAt(int index) { return inBag().icon(index) ? inBag().icon(index)->getCount() : 0; }
    int hatOfFigure() { return window->role().figure().outfit().shownParts()[Part::headDress].sid; }

    void choose(Point at) {
        tap(at);
        // Icons answer to double taps too, so the tap is given time to pass as a single one.
        run(0.55f);
    }
    // The bodies of these requests that have come since the last call.
    std::vector<std::string> fresh(int request) {
        std::vector<std::string> bodies;
        const auto all = received(request);
        // The variable seen refers to the entry in mSeen, so the loop itself moves the mark
        // forward. For a request not asked about before it starts at 0.
        for (auto& seen = mSeen[request]; seen < all.size(); ++seen) bodies.push_back(all[seen].body);
        return bodies;
    }
    static std::vector<std::string> once(const Fields& body) { return {body.bytes}; }

    // The reference is weak so that it becomes empty when the window closes, which a test can then
    // check.
    Weak<PackAndRoleView> window;

  private:
    std::map<int, std::size_t> mSeen;
};

TEST_F(BagWindowTest, ADropWithinTheBagMovesOrStacksOrSendsNothing) {
    using namespace sample;
    // The columns left and there are the counts in cell 0 and in the target after the drop. A
    // stack holds 99 at most: 15 dropped on 5 make 20, but 15 dropped on 90 fill it up and leave
    // 6.
    const struct {
        const char* onto;
        int cell, left, there;
        bool isSent;
    } cases[] = {{"a free cell", 11, 0, 15, true},   {"a locked cell", 12, 15, 0, false},
                 {"its own cell", 0, 15, 15, false}, {"another item", 1, 15, 2, false},
                 {"a small stack", 2, 0, 20, true},  {"a large stack", 3, 6, 99, true},
                 {"a full stack", 4, 15, 99, false}, {"no cell", -1, 15, 0, false}};
    for (const auto& [onto, cell, left, there, isSent] : cases) {
        SCOPED_TRACE(onto);
        openItems({{0, {kRuby, 15}},
                   {1, {kSapphire, 2}},
                   {2, {kRuby, 5}},
                   {3, {kRuby, 90}},
                   {4, {.sid = kRuby, .count = 99, .bound = true}}});
        // Carrying an icon mustn't scroll the grid, so its offset is compared afterwards.
        const Point offset = window->pack().grid().offset();
        carry(inBag().centreOf(0), cell < 0 ? kNowhere : inBag().centreOf(cell));
        EXPECT_EQ(std::pair(countAt(0), countAt(cell)), std::pair(left, there));
        EXPECT_EQ(fresh(kMove), isSent ? once({i8(0), i16(0), i8(0), i16(cell)}) : std::vector<std::string>());
        // This is 15 + 5 + 90 + 99, and no drop may change it.
        EXPECT_EQ(bag().findPropCount(kRuby, PackType::items), 209);
        EXPECT_EQ(window->pack().grid().offset(), offset);
        // The full stack is bound and the dragged one isn't, but as nothing can be joined there is
        // no question either.
        EXPECT_FALSE(find(kAgree));
    }
}

TEST_F(BagWindowTest, BoundAndFreeStacksAreJoinedOnlyWhenThePlayerAgreesToTheseTwo) {
    const auto ask = [this] {
        openItems({{0, {sample::kRuby, 3}}, {1, {.sid = sample::kRuby, .count = 4, .bound = true}}});
        carry(inBag().centreOf(0), inBag().centreOf(1));
        // The joined count, 3 + 4, is already shown while the question is open. It is taken back
        // if the popup is dismissed.
        EXPECT_EQ(countAt(1), 7);
        EXPECT_TRUE(find(text("TXT_PACKAGE_PROMPT_BIND_GOODS")));
    };
    ask();
    PopViewManager::shared().shownPopups().back()->dismiss();
    EXPECT_EQ(std::pair(countAt(0), countAt(1)), std::pair(3, 4));

    ask();
    // The stack in cell 0 becomes another item while the question is open. The player agreed to
    // join two other stacks, so his tap on OK must send nothing.
    server().player.items[0] = {sample::kSapphire, 3};
    receive(server().player.list(PackType::items));
    tap(kAgree);
    EXPECT_TRUE(fresh(kMove).empty());

    ask();
    tap(kAgree);
    EXPECT_EQ(fresh(kMove), once({i8(0), i16(0), i8(0), i16(1)}));
}

TEST_F(BagWindowTest, AnInterruptedMovePutsTheIconBackAndSendsNothing) {
    const std::function<void()> interruptions[] = {
        [this] { receive(server().player.list(PackType::equipment)); },
        [this] { receive(server().player.list(PackType::items)); }, [this] { receive(server().player.wears()); },
        [this] { window->dismiss(); }, [] { TouchDispatcher::shared().cancelAll(); }};
    for (const auto& interrupt : interruptions) {
        for (const bool flies : {false, true}) {
            // A flying icon is no longer held by a finger, so cancelling the touches can't
            // interrupt it.
            if (flies && &interrupt == &interruptions[4]) continue;
            open({{0, {sample::kGunnerCap}}});
            // One of the interruptions dismisses the window. This reference keeps it alive, for
            // the cells are still looked at afterwards through the weak one.
            const Ref<PackAndRoleView> kept = window.get();
            const GoodsView* icon = inBag().icon(0);
            flies ? doubleTap(inBag().centreOf(0)) : pickUp(inBag().centreOf(0));
            EXPECT_FALSE(inBag().icon(0));
            EXPECT_TRUE(find("pack_highlight_bg.png"));
            interrupt();
            // The finger is lifted over the hat's cell only after the interruption, and this must
            // not count as a drop there.
            lift(worn().centreOf(kHat));
            run(0.3f);
            ASSERT_EQ(inBag().icon(0), icon);
            EXPECT_EQ(icon->windowBox().centre(), inBag().centreOf(0));
            EXPECT_EQ(icon->scaleX(), 1);
            EXPECT_FALSE(find("pack_highlight_bg.png"));
        }
    }
    EXPECT_TRUE(received(kPutOn).empty());
}

TEST_F(BagWindowTest, WhileThePackIsSortedNothingIsMovedByItsOldPlaces) {
    open({{0, {sample::kGunnerCap}}, {1, {sample::kBlueTunic}}});
    // Request 8514 asks the server to sort the pack. While it is unanswered the places on the
    // screen may no longer be true, so all three ways of carrying an icon have to fail.
    server().ignore(8514);
    tap("btn_goods_nor.png");
    carry(inBag().centreOf(0), worn().centreOf(kHat));
    carry(inBag().centreOf(1), inBag().centreOf(5));
    carry(worn().centreOf(kHat), inBag().centreOf(6));
    EXPECT_TRUE(fresh(kPutOn).empty() && fresh(kTakeOff).empty() && fresh(kMove).empty());
    EXPECT_EQ(std::tuple(sidAt(inBag(), 0), sidAt(inBag(), 1), sidAt(worn(), kHat)),
              std::tuple(sample::kGunnerCap, sample::kBlueTunic, sample::kKnightHelmet));

    // The new list ends the wait, and the same gesture works again.
    receive(server().player.list(PackType::equipment));
    carry(inBag().centreOf(0), worn().centreOf(kHat));
    EXPECT_EQ(fresh(kPutOn).size(), 1u);
}

TEST_F(BagWindowTest, AnIconFollowsItsOwnFingerAndNothingElseAnswersMeanwhile) {
    open({{0, {sample::kGunnerCap}}, {1, {sample::kBlueTunic}}});
    const GoodsView* icon = inBag().icon(0);
    const Point tab = find(kItemTab)->windowBox().centre();
    // The second finger is already down on the tab when the first picks up the icon. Lifting it
    // then mustn't switch the tab, and its later moves mustn't pull the icon along.
    press(tab, 1);
    pickUp(inBag().centreOf(0));
    lift(tab, 1);
    press(inBag().centreOf(1), 1);
    move(kNowhere);
    move(inBag().centreOf(5), 1);
    lift(inBag().centreOf(5), 1);
    EXPECT_EQ(icon->windowBox().centre(), kNowhere);
    lift(kNowhere);

    doubleTap(inBag().centreOf(0));
    // The icon is in flight now. A button that still answered would switch the pack, sort it, hide
    // the hat or close the window, and the checks below look for these.
    for (const char* button : {kItemTab, "btn_goods_nor.png", "btn_hidehat_nor.png", "ic_back_big_nor.png"})
        tap(button);
    doubleTap(inBag().centreOf(1));
    run(0.6f);
    ASSERT_TRUE(window);
    EXPECT_EQ(window->pack().getCurPackType(), PackType::equipment);
    // Only the first double tap counts; the one on the tunic came during the flight.
    EXPECT_EQ(fresh(kPutOn), once({i16(0), i16(kHat)}));
    EXPECT_TRUE(received(8514).empty() && received(8523).empty());
}

TEST_F(BagWindowTest, WhatHeCannotWearGoesBackWithItsReason) {
    using namespace sample;
    // The first three items can't be worn at all, so they are refused whether dragged or tapped
    // twice. The cap is fit to wear but is dropped on the wrong cell, which sends it back without
    // a hint.
    const struct {
        ServerItem item;
        WearType cell;
        const char* hint;
    } cases[] = {{{kStarStaff}, WearType::weapon, "TXT_PACKAGE_TIPS_LEVEL_NOT_MATCH"},
                 {{kStrawHat}, WearType::hat, "TXT_PACKAGE_SEX_MATCH"},
                 {{.sid = kGunnerCap, .secondsLeft = 0}, WearType::hat, "TXT_PACKAGE_GOODS_DUE"},
                 {{kGunnerCap}, WearType::glasses, nullptr}};
    for (const auto& [item, cell, hint] : cases) {
        for (const bool flies : {false, true}) {
            // A double tap picks the right cell by itself, so the case of the wrong cell exists
            // only for dragging.
            if (flies && !hint) continue;
            open({{0, item}});
            const Point from = inBag().centreOf(0);
            flies ? doubleTap(from) : carry(from, worn().centreOf(static_cast<int>(cell)));
            EXPECT_EQ(sidAt(inBag(), 0), item.sid);
            // The window is itself a popup, so a hint makes two.
            EXPECT_EQ(PopViewManager::shared().shownPopups().size(), hint ? 2u : 1u);
            // This has to come last, because takeHint closes the window together with the hint.
            // Without a hint the first half ends the test before text is called.
            EXPECT_TRUE(!hint || takeHint(text(hint))) << hint;
        }
    }
    EXPECT_TRUE(received(kPutOn).empty());
}

TEST_F(BagWindowTest, HeIsDressedAheadOfTheAnswerAndAsBeforeAfterARefusal) {
    open({{0, {sample::kGunnerCap}}});
    const int helmet = hatOfFigure();
    choose(inBag().centreOf(0));
    tap("btn_equipment_nor.png");
    run(0.3f);
    EXPECT_EQ(fresh(kPutOn), once({i16(0), i16(kHat)}));
    // The cap and the helmet have changed places, although the server hasn't answered.
    EXPECT_EQ(std::pair(sidAt(worn(), kHat), sidAt(inBag(), 0)), std::pair(sample::kGunnerCap, sample::kKnightHelmet));
    EXPECT_NE(hatOfFigure(), helmet);

    // Reply 8513 with a 0 refuses what request 8511 asked for, and 8508 does the same for the move
    // of 8507. Either one has to undo what the window showed in advance.
    receive(Reply{8513, i8(0)});
    EXPECT_EQ(std::pair(sidAt(inBag(), 0), sidAt(worn(), kHat)), std::pair(sample::kGunnerCap, sample::kKnightHelmet));
    EXPECT_EQ(hatOfFigure(), helmet);

    carry(inBag().centreOf(0), inBag().centreOf(1));
    receive(Reply{8508, i8(0)});
    EXPECT_EQ(std::pair(countAt(0), countAt(1)), std::pair(1, 0));
}

TEST_F(BagWindowTest, AWornItemIsDroppedOnAFreeCellOrOnWhatCanTakeItsPlace) {
    // A drop on an occupied cell is an exchange, so the item there must itself fit the cell of the
    // hat. The cap does, the tunic doesn't.
    const struct {
        const char* onto;
        int cell, wornThen;
    } cases[] = {{"another hat", 0, sample::kGunnerCap},
                 {"clothes", 1, sample::kKnightHelmet},
                 {"a free cell", 2, 0},
                 {"a locked cell", 12, sample::kKnightHelmet},
                 {"the item tab", 3, sample::kKnightHelmet}};
    for (const auto& [onto, cell, wornThen] : cases) {
        SCOPED_TRACE(onto);
        open({{0, {sample::kGunnerCap}}, {1, {sample::kBlueTunic}}});
        const int helmet = hatOfFigure();
        // Index 3 is a free cell, but with the item tab open it belongs to the wrong pack, so the
        // helmet stays on.
        if (cell == 3) tap(kItemTab);
        carry(worn().centreOf(kHat), inBag().centreOf(cell));
        const bool stays = wornThen == sample::kKnightHelmet;
        EXPECT_EQ(sidAt(worn(), kHat), wornThen);
        EXPECT_EQ(sidAt(inBag(), cell) == sample::kKnightHelmet, !stays);
        EXPECT_EQ(hatOfFigure() == helmet, stays);
        EXPECT_EQ(fresh(kTakeOff), stays ? std::vector<std::string>() : once({i16(kHat), i16(cell)}));
    }
}

TEST_F(BagWindowTest, WhatIsTakenOffFliesToTheFirstFreeCellAlsoBeforeTheLastAnswerHasCome) {
    ServerItems nearlyFull;
    // Of the twelve open cells only 3 and 7 are free.
    for (const int cell : {0, 1, 2, 4, 5, 6, 8, 9, 10, 11}) nearlyFull[cell] = {sample::kPlaster};
    open(nearlyFull);
    tap(kItemTab);
    // The pet can't be taken off, neither by a double tap nor by dragging; the hat's request is
    // the only one found below.
    doubleTap(worn().centreOf(kPet));
    carry(worn().centreOf(kPet), inBag().centreOf(3));
    doubleTap(worn().centreOf(kHat));
    run(0.3f);
    EXPECT_EQ(fresh(kTakeOff), once({i16(kHat), i16(3)}));
    // The item tab was open, so finding the helmet here means that the window has turned to the
    // equipment by itself.
    EXPECT_EQ(sidAt(inBag(), 3), sample::kKnightHelmet);

    choose(worn().centreOf(kClothes));
    tap("btn_disboard_nor.png");
    run(0.3f);
    // The first request is still unanswered, but cell 3 already counts as taken, so the clothes go
    // to 7. After that no cell is free for the ring.
    EXPECT_EQ(fresh(kTakeOff), once({i16(kClothes), i16(7)}));

    doubleTap(worn().centreOf(static_cast<int>(WearType::ring)));
    EXPECT_TRUE(takeHint(text("TXT_PACKAGE_WARN_PACK_FULL")));
    EXPECT_TRUE(fresh(kTakeOff).empty());
}

TEST_F(BagWindowTest, ATapShowsWhatAnItemWouldChangeUntilSomethingElseIsTouched) {
    for (const int sid : {sample::kGunnerCap, sample::kPilotGoggles}) {
        open({{0, {sid}}});
        const int before = ownPlayer().totals.combat;
        const auto wornBefore = server().player.worn;
        // The item is really put on once to learn what the total would gain, and then the old
        // wears are restored. The window has to foretell the same number.
        receive(server().player.wear({sid}));
        const int gain = ownPlayer().totals.combat - before;
        server().player.worn = wornBefore;
        receive(server().player.wears());
        EXPECT_EQ(gain > 0, sid == sample::kPilotGoggles);

        // The sign and the amount are written apart, so a loss of 5 reads " - 5".
        const std::string difference = fmt::format(" {} {}", gain < 0 ? '-' : '+', std::abs(gain));
        const std::string shown[] = {difference, "pack_role_info.png", "pack_highlight.png", "btn_sale_nor.png"};
        choose(inBag().centreOf(0));
        for (const auto& each : shown) EXPECT_TRUE(find(each)) << each;
        // Cell 1 is empty, and choosing it takes away all that belongs to the item chosen before.
        choose(inBag().centreOf(1));
        for (const auto& each : shown) EXPECT_FALSE(find(each)) << each;

        choose(inBag().centreOf(0));
        receive(server().player.take(PackType::equipment, 0));
        EXPECT_FALSE(find(difference)) << "of an item that has been sold";
    }
}

TEST_F(BagWindowTest, ItComparesWithWhatThePlayerIsNow) {
    const int before = ownPlayer().totals.combat;
    // The level is changed directly, with no message, so the totals are out of date until the
    // window opens and works them out again.
    ownPlayer().level += 5;
    open({{0, {sample::kGunnerCap}}});
    EXPECT_GT(ownPlayer().totals.combat, before);
    EXPECT_TRUE(find(fmt::format("{}: {}", text("TXT_MENU_INVITE_PLAYER_MIGHT"), ownPlayer().totals.combat)));
}

TEST_F(BagWindowTest, AListMakesNewIconsOnlyWhereSomethingHasChanged) {
    using namespace sample;
    open({{0, {kBlueTunic}}, {1, {.sid = kGunnerCap, .secondsLeft = 60}}, {2, {kPlaster}}, {3, {kMoustache}}});
    // Holding the icon keeps its address from being used again, so a new icon can't pass for the
    // old one in the comparison below.
    const Ref<GoodsView> tunic = inBag().icon(0);
    choose(inBag().centreOf(0));
    ServerPlayer& player = server().player;
    player.equipment[1].secondsLeft = 0;
    player.equipment[2] = {kBatWings};
    receive(player.take(PackType::equipment, 3));
    EXPECT_EQ(tunic, inBag().icon(0));
    // The icon is kept, but it must point to the slot of the new list and not to the one it was
    // made with.
    EXPECT_EQ(tunic->heldSlot(), bag().getPackageProp(0, PackType::equipment));
    EXPECT_TRUE(find("pack_expired.png"));
    EXPECT_EQ(std::pair(sidAt(inBag(), 2), sidAt(inBag(), 3)), std::pair(kBatWings, 0));
    // The choice is dropped with the new list, even though the chosen tunic hasn't changed.
    EXPECT_FALSE(find("btn_sale_nor.png"));
}

TEST_F(BagWindowTest, LocksMoneyAndAChangedItemFollowTheNews) {
    open({{0, {sample::kGunnerCap}}});
    const auto isLocked = [this](int cell) {
        return static_cast<LatticeView*>(inBag().container().getCell(0, cell))->isLocked();
    };
    EXPECT_TRUE(!isLocked(11) && isLocked(12) && find("btn_lock_sel.png"));
    // The equipment now has 13 open cells and the items 2, the bag is locked, and 77 gold are
    // added to the 50000 he had.
    receive(Reply{8539, i16(13), i16(2)} + Reply{8552, i16(2)} + server().player.earn(BuyType::gold, 77));
    EXPECT_TRUE(!isLocked(12) && isLocked(13));
    EXPECT_TRUE(find("50077") && find("btn_lock_nor.png"));

    post(PackView::kItemChanged, Ref<Object>(bag().getPackageProp(0, PackType::items)));
    // An item of the other pack has changed, so the window turns to that pack. Its first locked
    // cell is 2, which tells it from the equipment.
    EXPECT_TRUE(find("btn_props_sel.png") && isLocked(2));
    EXPECT_TRUE(find(bag().getPackageProp(0, PackType::items)->prop->name()));
    expectRequest(8500, 8514, {i8(0)}, [this] { tap("btn_goods_nor.png"); });
}

TEST_F(BagWindowTest, TheHatIsHiddenAndShownAgain) {
    open({});

    expectRequest(8500, 8523, {i8(8)}, [this] { tap("btn_hidehat_nor.png"); });
    // The figure follows at once, as expectRequest leaves the request unanswered. The button has
    // changed its picture too, so the next tap looks for another name.
    EXPECT_EQ(hatOfFigure(), 0);
    expectRequest(8500, 8523, {i8(0)}, [this] { tap("btn_hidehat_sel.png"); });
    EXPECT_EQ(hatOfFigure(), sample::kKnightHelmet);
    // The window has asked only for the list that was empty.
    EXPECT_EQ(std::tuple(received(8501).size(), received(8503).size(), received(8509).size()), std::tuple(0u, 1u, 0u));
}

TEST_F(BagWindowTest, TheGuideLeadsThroughADoubleTapAndOut) {
    constexpr Point kFirstCell{540, 535}, kClose{920, 645};
    const auto skipSpeech = [this] {
        tap(kNowhere);
        run(0.45f);
    };
    ownPlayer().level = 3;
    GuideManage::shared().setTaskStatus(2);
    open({{0, {sample::kGunnerCap}}});
    receive(server().player.wears());  // a player who wears nothing gets this list at once
    skipSpeech();
    choose(kFirstCell);
    EXPECT_FALSE(find("btn_sale_nor.png"));
    const Point offset = window->pack().grid().offset();
    // During the guide a drag neither scrolls the grid nor puts the cap on. Only the double tap
    // that follows is let through.
    drag(kFirstCell, kFirstCell + Point{0, 90});
    carry(kFirstCell, worn().centreOf(kHat));
    EXPECT_EQ(window->pack().grid().offset(), offset);
    EXPECT_TRUE(fresh(kPutOn).empty());

    doubleTap(kFirstCell);
    run(0.3f);
    EXPECT_EQ(fresh(kPutOn).size(), 1u);
    receive({server().player.wears(), server().player.wears()});
    skipSpeech();
    tap(kClose);
    EXPECT_FALSE(window);
    EXPECT_EQ(received(3001).size(), 3u);
}

struct BagHolder : Node, PackViewHost {
    explicit BagHolder(PackViewMode mode) : pack(add(make<PackView>(*this, mode, mover, panel))) {}

    void onDragGoodsView(int) override {}
    void onDClickGoodsView(int) override {}

    // The mover and the panel have to be declared before pack: members are set up in the order of
    // their declaration, and the constructor passes both to the PackView.
    IconMover& mover = add(make<IconMover>());
    PropInfoView2& panel = add(make<PropInfoView2>(), {.at = {480, 0}});
    PackView& pack;
};

TEST_F(BagWindowTest, InOtherWindowsItemsAreOnlyShown) {
    for (const auto mode : {PackViewMode::mail, PackViewMode::warehouse}) {
        auto& holder = scene().add(make<BagHolder>(mode));
        choose(holder.pack.grid().cells().centreOf(0));
        EXPECT_TRUE(find("btn_sale_dis.png"));
        // The warehouse has no greyed button for sorting, while the mail window shows one.
        EXPECT_EQ(find("btn_goods_dis.png") != nullptr, mode == PackViewMode::mail);
        // Without this the next round would also find the buttons of the pack before it.
        holder.remove();
    }
}

}  // namespace
}  // namespace game
