/*
 * Plays the pages of the smithy against the sandbox server. A test fills the cells by item sid,
 * starts an operation by a button or directly through the logic, and compares the request's bytes,
 * the hints and what lies in the cells once the answer is in. The server's player and the client's
 * copy are separate: a change to player() reaches the client only when its list is received, and
 * several tests use this gap to change items under an open question or a running series. Requests
 * pile up over a test, so loops compare with the count taken before.
 */
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "sandbox/SampleForge.h"
#include "sandbox/server/SampleItems.h"
#include "session/CommonManage.h"
#include "session/guide/GuideManage.h"
#include "tests/bag/BagTest.h"

namespace game {
namespace {

using namespace sample;

class ForgeTest : public BagTest {
  protected:
    static constexpr const char* kOk = "btn_popview_ok_nor.png";

    // The stones must be stored before the login, which brings the packs to the client. They lie
    // behind the sample's own items, the first at position 20, which the recast request below
    // names. VIP level 4 is enough for the automatic operation, which level 3 is refused.
    ForgeTest() {
        player().vipLevel = 4;
        for (const int sid : {soulStone(6, 16), soulStone(3, 16), soulStone(5, 12)}) player().store({sid});
        logIn();
        receive(player().vipState());
    }

    ServerPlayer& player() { return server().player; }
    SmithyLogic& logic() { return window->logic(); }
    // Closes whatever an earlier case left open, so each case starts with one window and with
    // cells that hold just the given sids, in their order.
    void open(SmithyPage page, const std::vector<int>& sids = {}, SmithyOwner owner = SmithyOwner::player) {
        PopViewManager::shared().dismissAllPopView();
        window = SmithyController::open(page, owner);
        fillCells(logic(), sids);
    }
    // This and left() dereference what findUnused() returns, so the list must still hold at least
    // one piece that lies in no cell.
    Point inList(int sid) { return window->centreInList(*logic().data().findUnused(sid)); }
    int left(int sid) { return logic().data().countLeft(*logic().data().findUnused(sid)); }
    // Gives 0 for an empty cell, which lets the tests compare plain sids.
    int sidIn(int cell) { return logic().data().cells[cell] ? logic().data().cells[cell]->prop->sid() : 0; }
    // The button only opens a question; the series begins with its confirmation.
    void startAuto() {
        tap("btn_operate_nor.png");
        tap(kOk);
    }
    // Makes every strengthening fail and use up nothing.
    void failAlways() { server().answer(8525, {8534, i8(0), i8(0), i8(1), i16(17), i8(0), i16(-1)}); }

    Ref<SmithyController> window;
};

TEST_F(ForgeTest, EachPageSendsWhatLiesInItsCellsAndGetsTheChangedItemBack) {
    using enum SmithyPage;
    // A body names an item by its position, and where several packs are possible by the pack
    // before it. The hand cannon is pack 1, position 0 and the energy stone pack 0, position 8.
    // Four rubies from one stack name position 10 four times.
    const struct {
        SmithyPage page;
        std::vector<int> sids;
        std::vector<const char*> taps;
        int request;
        Fields body;
        // After the answer the cell must hold sidThen, and 0 stands for an empty cell. Fusion puts
        // its product into cell 0, and uninstalling puts the removed stone into cell 1.
        int cell, sidThen;
        SmithyOwner owner = SmithyOwner::player;
    } cases[] = {{fusion,
                  std::vector(4, kRuby),
                  {"btn_composite_nor.png"},
                  8524,
                  {i16(10), i16(10), i16(10), i16(10)},
                  0,
                  kFlawlessRuby},
                 {upgrade,
                  {kHandCannon, kEnergyStone},
                  {"btn_up_nor.png"},
                  8536,
                  {i8(1), i16(0), i8(0), i16(8)},
                  0,
                  kRocketTube},
                 {upgrade,
                  {kIronClaws, kEnergyStone},
                  {"btn_up_nor.png"},
                  8536,
                  {i8(4), i16(4), i8(4), i16(5)},
                  0,
                  0,
                  SmithyOwner::pet},
                 {refining,
                  {soulStone(6, 9), kRefiningStone},
                  {"btn_refining_large_nor.png"},
                  8533,
                  {i16(19), i16(4)},
                  1,
                  soulStone(6, 9)},
                 {refining,
                  {soulStone(4, 5), kSuitStar},
                  {"btn_refining_large_nor.png"},
                  8538,
                  {i16(18), i16(9)},
                  1,
                  soulStone(4, 5)},
                 {install,
                  {kStarStaff, soulStone(3, 1)},
                  {"btn_assembly_nor.png"},
                  8526,
                  {i8(1), i16(2), i16(17)},
                  0,
                  kStarStaff},
                 {install,
                  {soulStone(4, 5), kFrostCrossbow},
                  {"btn_uninstall_nor.png"},
                  8528,
                  {i8(3), i16(2)},
                  1,
                  soulStone(5, 12)},
                 {inlay,
                  {kFrostCrossbow, kSapphire},
                  {"btn_inlay_large_nor.png", "smithy_gem_bg.png", "btn_inlay_ok_nor.png"},
                  8546,
                  {i8(3), i16(2), i16(11), i8(1)},
                  1,
                  kFrostCrossbow},
                 {recast, {soulStone(6, 16)}, {"btn_recast_nor.png", kOk}, 8745, {i16(20)}, 0, soulStone(6, 16)}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.request);
        open(each.page, each.sids, each.owner);
        // 8536 is sent by two of the cases, so only the growth of the count tells whether this one
        // has sent it.
        const std::size_t before = received(each.request).size();
        for (const char* button : each.taps) tap(button);
        // A plain expectation would go on and call back() on a list that may be empty.
        ASSERT_EQ(received(each.request).size(), before + 1);
        EXPECT_EQ(received(each.request).back().body, each.body.bytes);
        awaitAnswers();
        EXPECT_EQ(sidIn(each.cell), each.sidThen);
    }
    // The pet's upgrade leaves cell 0 empty, so its result is looked up in the pack, at the
    // position the request has named.
    EXPECT_EQ(player().petPack.at(4).sid, kSteelClaws);
}

TEST_F(ForgeTest, ThePetsSmithyKnowsNoGuildShareAndNoDailyLimit) {
    // With this limit a player's strengthening would be refused, so the request at the end shows
    // that the pet's page does not ask for it.
    CommonManage::shared().strengthening = {true, 0, 0};
    ASSERT_TRUE(CommonManage::shared().strengthening.isUsedUp());
    open(SmithyPage::strengthen, {soulStone(3, 1), kRoughStrongStone}, SmithyOwner::pet);
    awaitAnswers(8);
    EXPECT_EQ(logic().values().line, "");
    EXPECT_FALSE(find(CommonManage::shared().strengthening.toText()));
    EXPECT_TRUE(find("btn_uppage_nor.png") && !find("btn_fusion_nor.png") && !find("btn_strenth_sel.png"));
    logic().executeOperation();
    EXPECT_EQ(received(8525).size(), 1u);
}

TEST_F(ForgeTest, RatesAndCostsAreThoseOfTheTables) {
    using enum SmithyPage;
    // In the first case the parts add up to the total: 38.00 + 5.70 + 3.04 + 3.80 = 50.54 per
    // cent.
    const struct {
        SmithyPage page;
        std::vector<int> sids;
        std::vector<std::string> shown;
    } cases[] = {// The stones give 0.285 + 0.095. To that luck adds 15, the VIP level 8 and the guild 10 per cent.
                 {strengthen,
                  {soulStone(4, 5), kFineStrongStone, kRoughStrongStone, kLuckyClover},
                  {"38.00%", "5.70%", "3.04%", "50.54%", "Guild blessing: 3.80%", "500"}},
                 {strengthen, {soulStone(3, 1), kFineStrongStone, kFineStrongStone}, {"100.00%", "14.40%"}},
                 {strengthen, {soulStone(3, 16), kFineStrongStone}, {"0.00%", "1600"}},
                 {fusion, std::vector(4, kRuby), {"80.00%", "100"}},
                 {refining, {soulStone(6, 9), kPureRefiningStone}, {"40.00%", "1200"}},
                 {refining, {soulStone(3, 1), kRoughRefiningStone}, {"70.00%", "600"}},
                 {refining, {soulStone(6, 9), kRefiningStone}, {"30.00%", "500", "Draws attribute 2 anew."}},
                 {refining, {soulStone(4, 5), kSuitStar}, {"20.00%", "1000", text("TXT_FORGE_ZHUANGHUA1")}},
                 {refining, {soulStone(5, 12), kSuitStar}, {"1000", text("TXT_FORGE_CHANGSHENG")}},
                 {refining, {soulStone(4, 5), kSuitChanger}, {"600", text("TXT_FORGE_ZHUANGHUA")}}};
    for (const auto& each : cases) {
        open(each.page, each.sids);
        // The guild's share is among the expected texts, so the window gets time for its answers
        // before they are looked up.
        awaitAnswers(8);
        for (const auto& shown : each.shown) EXPECT_TRUE(find(shown)) << shown;
    }
}

TEST_F(ForgeTest, RefusalsAndQuestionsSendNothing) {
    using enum SmithyPage;
    const struct {
        SmithyPage page;
        std::vector<int> sids;
        std::string told;
        // Each case may replace the plentiful gold. With 99 the strengthening fails for want of
        // gold. With 500 the stone soulStone(4, 5) gets past that check, and the text about the
        // missing stone appears instead.
        int gold = 50000;
    } cases[] = {{strengthen, {soulStone(3, 1), kFineStrongStone}, text("TXT_UNION_GOLDNOTENOUGH"), 99},
                 {strengthen, {soulStone(3, 16), kFineStrongStone}, text("TXT_FORGE_WARN_STRENGTHEN_LEVEL_ERROR")},
                 {strengthen, {soulStone(4, 5), kFineStrongStone}, text("TXT_FORGE_WARN_NOT_EXIT_STONE"), 500},
                 {strengthen, {soulStone(5, 12), kFineStrongStone, kGuardianRune}, text("TXT_FORGE_POINT_LOWGODSTONE")},
                 {fusion, {kRuby, kRuby, kSapphire, kRuby}, text("TXT_FORGE_WARN_GOODS_NOT_SAME")},
                 {upgrade, {kStarStaff, kEnergyStone}, text("TXT_FORGE_WARN_LEVEL_ERROR")},
                 {refining, {soulStone(6, 9), kSuitStar}, text("TXT_FORGE_WUXIAOGAOJI")},
                 {refining, {soulStone(3, 1), kSuitChanger}, text("TXT_FORGE_WUXIAOGAOJI1")},
                 {refining, {soulStone(3, 1), kSuitStar}, text("TXT_FORGE_SHENGXIAO")},
                 {refining,
                  {soulStone(3, 1), kPureRefiningStone},
                  text("TXT_PACKAGE_ITEM_ROUGH_REFINING_STONE") +
                      fill(text("TXT_FORGE_WARN_STONE_UP"), {{"/s", colorToString(3)}})}};
    for (const auto& each : cases) {
        ownPlayer().gold.amount = each.gold;
        open(each.page, each.sids);
        // Starts the operation directly, so the outcome does not depend on which button a page
        // shows.
        logic().executeOperation();
        EXPECT_TRUE(takeHint(each.told)) << each.told;
    }
    // Looked at after all cases, as one request sent by mistake in any of them would remain in the
    // record.
    for (const int request : {8524, 8525, 8533, 8536, 8538}) EXPECT_TRUE(received(request).empty());
}

TEST_F(ForgeTest, ItemsMoveByDoubleTapsAndDragsAndNoPieceGetsLost) {
    open(SmithyPage::strengthen, std::vector(3, kRoughStrongStone));
    doubleTap(inList(kFineStrongStone));
    run(0.4f);
    // Of 36 rough stones the cells 1 and 2 still hold two, which leaves 34. The one driven out of
    // cell 0 is back in the list, and one of 8 fine stones is in use.
    EXPECT_EQ(std::tuple(sidIn(0), left(kRoughStrongStone), left(kFineStrongStone)),
              std::tuple(kFineStrongStone, 34, 7));

    // Cell 4 does not take the clover, so all five stay in the list. Cell 5 does take it.
    carry(inList(kLuckyClover), window->centreOfCell(4));
    EXPECT_EQ(std::pair(sidIn(4), left(kLuckyClover)), std::pair(0, 5));
    carry(inList(kLuckyClover), window->centreOfCell(5));
    carry(window->centreOfCell(5), inList(soulStone(3, 1)));  // another list than the rune's
    EXPECT_EQ(sidIn(5), kLuckyClover);
    carry(window->centreOfCell(5), inList(kRoughStrongStone));
    EXPECT_EQ(sidIn(5), 0);
    // A move onto a filled cell empties the source and sends the former piece home: only cell 1
    // keeps a rough stone, hence 35.
    carry(window->centreOfCell(0), window->centreOfCell(2));
    EXPECT_EQ(std::tuple(sidIn(0), sidIn(2), left(kRoughStrongStone)), std::tuple(0, kFineStrongStone, 35));

    // A purchase rebuilds the lists while the finger drags an item.
    pickUp(inList(kGuardianRune));
    receive(Reply{8522, i8(125)});
    lift(window->centreOfCell(4));
    // 36 shows that the rebuild has emptied the cells as well, and the rune that was in the air
    // has landed nowhere.
    EXPECT_EQ(std::pair(sidIn(4), left(kRoughStrongStone)), std::pair(0, 36));
}

TEST_F(ForgeTest, AnOperationThatIsNotAnsweredOrEndsByAResultOfItsOwnLeavesNoDeadPage) {
    server().ignore(8526);
    // Returns the number of requests so far, so the second call yields 2 only if the page accepted
    // another operation.
    const auto install = [this] {
        open(SmithyPage::install, {kStarStaff, soulStone(3, 1)});
        tap("btn_assembly_nor.png");
        return received(8526).size();
    };
    install();
    // A result of 0 is a failure that changes no item. The page must be usable again afterwards.
    receive(Reply{8527, i8(0)});
    run(0.3f);
    EXPECT_EQ(install(), 2u);

    player().take(PackType::equipment, 17);  // the server has done it all the same
    // The test pushes no list here. The stone can vanish from the client only because the page
    // stops waiting after 15 seconds and the items are then asked for anew.
    run(15.1f);
    awaitAnswers();
    EXPECT_FALSE(logic().data().findUnused(soulStone(3, 1)));
    EXPECT_EQ(sidIn(0), 0);
}

TEST_F(ForgeTest, ForOneThatUsesPiecesOfAStackTheRestMayChange) {
    open(SmithyPage::strengthen, {soulStone(3, 1), kFineStrongStone, kFineStrongStone});
    const int position = *player().positionOf(kFineStrongStone);
    // Takes two of the stack while two others lie in the cells. Enough remain for the choice, so
    // the request must still go out.
    receive(player().take(PackType::items, position, 2));
    tap("btn_strengthen_nor.png");
    EXPECT_EQ(received(8525).size(), 1u);
    awaitAnswers();
    // Lets the display of the result end before the page is opened again.
    run(5);

    // The first operation has succeeded, so the stone is now soulStone(3, 2).
    open(SmithyPage::strengthen, {soulStone(3, 2), kFineStrongStone, kFineStrongStone});
    // One piece cannot fill two cells, so this time the tap sends nothing and the count stays at
    // 1.
    player().items.at(position).count = 1;
    receive(player().list(PackType::items));
    tap("btn_strengthen_nor.png");
    EXPECT_EQ(received(8525).size(), 1u);
}

TEST_F(ForgeTest, NoRequestNamesAnItemThatHasChanged) {
    open(SmithyPage::strengthen, {soulStone(4, 5), kFineStrongStone});
    // Only opens a question. Between this tap and the confirmation the server puts another stone
    // at position 18, and a request by position would then name the wrong item.
    tap("btn_strengthen_nor.png");
    player().equipment.at(18) = {soulStone(6, 14)};
    receive(player().list(PackType::equipment));
    tap(kOk);
    EXPECT_TRUE(received(8525).empty());
    EXPECT_TRUE(logic().data().findUnused(soulStone(6, 14)));

    open(SmithyPage::recast, {soulStone(6, 16)});
    tap("btn_recast_nor.png");
    // The purchase rebuilds the lists under the open question, so the confirmation finds no chosen
    // item and nothing is sent.
    receive(Reply{8522, i8(125)});
    tap(kOk);
    EXPECT_TRUE(received(8745).empty());
}

TEST_F(ForgeTest, AutomaticFusionRunsItsCountOrUntilTheMaterialsEnd) {
    open(SmithyPage::fusion, std::vector(4, kRoughStrongStone));
    // The count goes round: one step down from 1 is 299, and two steps up lead over 1 to 2. So two
    // fusions are expected.
    tap("btn_decrease_small_nor.png");
    EXPECT_TRUE(find("299"));
    for (int i = 0; i < 2; ++i) tap("btn_add_small_nor.png");
    startAuto();
    ASSERT_TRUE(runUntil([this] { return !logic().isAutoRunning(); }));
    EXPECT_EQ(received(8524).size(), 2u);

    // The count is 2 again, but the sapphires last for one fusion. That makes three requests in
    // all, and the hint about the materials ends the series.
    open(SmithyPage::fusion, std::vector(4, kSapphire));
    tap("btn_add_small_nor.png");
    startAuto();
    EXPECT_TRUE(runUntil([this] { return find(text("TXT_FORGE_CAILIAO_BUZU")); }));
    EXPECT_EQ(received(8524).size(), 3u);
}

TEST_F(ForgeTest, AutomaticStrengtheningStopsAtSuccessRefusalClosingAndLostLink) {
    // Each entry pairs the number of requests a series may send with the event that ends it. The
    // event comes after the first failure: an answer by the server needs a second request, while
    // missing gold, the stop button, closing and a lost link prevent it.
    const std::pair<std::size_t, std::function<void()>> ends[] = {
        {2,
         [this] {
             server().answer(8525, {8534, i8(0), i8(125), i8(1), i16(17), i8(0), i16(-1)});
         }},
        {2,
         [this] {
             server().answer(8525, {5018, "No."});
         }},
        {1,
         [this] {
             ownPlayer().gold.amount = 0;
             EXPECT_TRUE(runUntil([this] { return find(text("TXT_UNION_GOLDNOTENOUGH")); }));
         }},
        {1, [this] { tap("btn_stopoperate_nor.png"); }},
        {1, [this] { window->dismiss(); }},
        {1, [this] { server().dropLinks(); }}};
    for (const auto& [requests, end] : ends) {
        // Set anew for each case, because the first two replace the answer and the third spends
        // all the gold.
        failAlways();
        ownPlayer().gold.amount = 1000;
        const std::size_t before = received(8525).size();
        open(SmithyPage::strengthen, {soulStone(3, 1), kRoughStrongStone});
        startAuto();
        // Refilled is the pause between two requests: the failure has been answered and the cells
        // are filled for the next try. The event has to fall into it, or the counts above would
        // not hold.
        ASSERT_TRUE(runUntil([this] { return logic().isRefilled(); }));
        end();
        ASSERT_TRUE(runUntil([this] { return !logic().isAutoRunning(); }));
        // A series that has ended must not leave a next try pending.
        EXPECT_FALSE(logic().isRefilled());
        EXPECT_EQ(server().received(8525).size(), before + requests);
    }
}

TEST_F(ForgeTest, AutomaticStrengtheningNeverGoesOnWithAnotherSoulStone) {
    // A twin with the same sid. A refill that searches by sid alone would pick it once the first
    // stone is gone.
    player().store({soulStone(3, 1)});
    receive(player().list(PackType::equipment));
    open(SmithyPage::strengthen, {soulStone(3, 1), kRoughStrongStone});
    // The test gives the answer itself, so that the loss of the stone and the failure arrive
    // together.
    server().ignore(8525);
    startAuto();
    ASSERT_EQ(received(8525).size(), 1u);
    player().take(PackType::equipment, 17);
    // The position -1 says that the stone no longer exists.
    receive(player().list(PackType::equipment) + Reply{8534, i8(0), i8(0), i8(1), i16(-1), i8(0), i16(-1)});
    ASSERT_TRUE(runUntil([this] { return !logic().isAutoRunning(); }));
    EXPECT_EQ(received(8525).size(), 1u);
}

TEST_F(ForgeTest, DailyLimitsAndALowVipLevelRefuse) {
    // No tries are left of 20, for strengthening and refining alike.
    CommonManage::shared().strengthening = CommonManage::shared().refining = {true, 0, 20};
    for (const auto& [page, stone] :
         {std::pair(SmithyPage::strengthen, kFineStrongStone), {SmithyPage::refining, kRefiningStone}}) {
        open(page, {soulStone(4, 5), stone});
        logic().executeOperation();
        EXPECT_TRUE(takeHint(text("TXT_VIP_NOT_REMAINING_TIMES")));
    }
    // One level below the fixture's 4, at which the automatic operation starts.
    ownPlayer().vipLevel = 3;
    open(SmithyPage::fusion, std::vector(4, kRuby));
    tap("btn_operate_nor.png");
    EXPECT_TRUE(takeHint(text("TXT_FORGE_VIP_TISHI")));
}

// The guide lets only touches at its arrow through. If the control lay elsewhere, a new player could not go on.
TEST_F(ForgeTest, TheArrowsOfTheGuideLeadThroughRefiningStrengtheningAndInstalling) {
    constexpr int kDoubleTapArrow = 6;
    // A lesson may begin on another page than the one its request belongs to: the second opens
    // refining but ends with a strengthening, the third opens strengthening and ends with an
    // installation. The steps in between change the page.
    const struct {
        int sequence, firstStep, closingStep;
        SmithyPage page;
        int material, request;
    } lessons[] = {{4, 1, 4, SmithyPage::refining, kRefiningStone, 8533},
                   {5, 0, 6, SmithyPage::refining, kRoughStrongStone, 8525},
                   {6, 0, 4, SmithyPage::strengthen, kRoughStrongStone, 8526}};
    ownPlayer().level = 5;
    for (const auto& lesson : lessons) {
        SCOPED_TRACE(lesson.sequence);
        // The arrows point at fixed places on the screen. Only when the packs hold just the staff,
        // the stone and three pieces of the material do the items lie there.
        player().items = player().equipment = player().worn = {};
        player().store({kStarStaff});
        player().store({soulStone(4, 1)});
        for (int i = 0; i < 3; ++i) player().store({lesson.material});
        // Empty packs are sent as well, otherwise the client would keep items of the previous
        // lesson.
        for (const PackType pack : {PackType::items, PackType::equipment, PackType::worn}) receive(player().list(pack));
        GuideManage::shared().setTaskStatus(lesson.sequence);
        if (lesson.firstStep > 0) GuideManage::shared().getNextGuideLayer();  // skips the step in the hall
        open(lesson.page);
        for (int number = lesson.firstStep; number <= lesson.closingStep; ++number) {
            const GuideStep& step = *findGuideStep(lesson.sequence, number);
            if (step.fliesIn) tap(Point{1, 1});
            run(0.6f);
            const Point at = step.position.arrowAt;
            // The arrow's animation tells which gesture the player is shown, so the test makes the
            // same one.
            step.position.arrowAnimation == kDoubleTapArrow ? doubleTap(at) : tap(at);
            run(0.4f);
            // The request is due with the step before the closing one. With closingStep 6 it is
            // checked after step 5, and the last step then closes the window.
            if (number + 1 != lesson.closingStep) continue;
            ASSERT_EQ(received(lesson.request).size(), 1u);
            awaitAnswers();
            run(5);  // the result's animation and hint
        }
        EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
    }
}

}  // namespace
}  // namespace game
