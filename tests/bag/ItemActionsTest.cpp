/*
 * Plays through the questions and hints that come up when an item is used, sold, split, forged or
 * renewed. A test places an item in the sandbox player's pack, runs an action on its slot, taps
 * and types in the popup as a player would, and compares the request that leaves. Server answers
 * are fed in by hand where timing matters, because an action may be held back until an earlier
 * answer or a new list arrives. The popups and the bag are shared, so a question left open is
 * still there for the next step of the same test.
 */
#include "tests/bag/ItemActionsTest.h"

#include "actors/players/PlayerManage.h"
#include "engine/base/Notifications.h"
#include "engine/input/EditBox.h"
#include "items/model/PropKinds.h"
#include "session/Windows.h"
#include "ui/text/SpriteText.h"

namespace game {
namespace {

using namespace sample;

constexpr auto kOkPicture = "btn_popview_ok_nor.png", kBackPicture = "btn_back_normal_nor.png";

// Searches depth first, the node itself before its children, and returns the first node of type T
// or of a class derived from it. Gives null when there is none.
template <class T>
T* firstOfKind(Node& node) {
    if (auto* found = dynamic_cast<T*>(&node)) return found;
    for (const auto& child : node.children()) {
        if (T* found = firstOfKind<T>(*child)) return found;
    }
    return nullptr;
}

class ItemQuestionsTest : public ItemActionsTest {
  protected:
    EditBox* editBox() { return firstOfKind<EditBox>(scene()); }
    void enter(std::string_view keys) {
        // The tap gives the box the keys that follow. A question with an edit box must be open, as
        // the pointer is not checked.
        tap(*editBox());
        type(keys);
    }
    void confirm() { tap(text("TXT_LOGIN_UPDATE_CONFIRM")); }
    // Whether this hint is shown. Closes the hint, but not the question below it.
    bool hints(std::string_view hint) {
        run(Engine::kFrame);
        // Looked up before the popup is dismissed, since the hint goes away with it. Some popup
        // must be open here.
        const bool shown = find(hint);
        PopViewManager::shared().getCurPopView()->dismiss();
        return shown;
    }
    void activateMight() { receive(Reply{5021, i8(1), i16(4), "1 day", 1}); }
};

// Each question is asked three times: it is left with the back button, confirmed after its item
// has changed, and confirmed with the item in place. Only the last may send, and each way closes
// the question.
TEST_F(ItemQuestionsTest, AQuestionSendsOnlyWhenItIsConfirmedAndItsItemIsStillThere) {
    const struct {
        ItemAction action;
        ServerItem item;
        int request;
        // What the request carries after the pack and the place, such as the 4 pieces split from 5
        // rubies.
        Fields rest;
        std::string typed = {}, ok = "Confirm", back = kBackPicture;
    } questions[] = {
        {ItemAction::sell, {kRuby, 5}, 8516, {}},
        {ItemAction::sell, {kJuicyBone, 5}, 8516, {}},
        {ItemAction::decompose, {kHandCannon}, 8535, {}},
        {ItemAction::split, {kRuby, 5}, 8532, i16(4), "4"},
        {ItemAction::renew, {.sid = kHandCannon, .secondsLeft = 0, .renewal = 10}, 8518, {i8(2), i16(7)}},
        {ItemAction::use, {kAdventurerPack}, 8505, {}, "", "Collect"},
        {ItemAction::use, {kGemDrill}, 8505, {}, "", kOkPicture, "btn_back_small_nor.png"},
        {ItemAction::use, {kElixirOfWarding}, 8505, {}, "", kOkPicture},
        {ItemAction::use, {kRoleNameCard}, 8515, {i8(1), "Hai"}, "Hai"},
    };
    // With this active the elixir of warding has something to replace, and so it asks.
    activateMight();
    for (const auto& question : questions) {
        SCOPED_TRACE(question.item.sid);
        server().ignore(question.request);
        // Several rows share a request number, such as 8516 for both sales, so the count is
        // compared with the one from before this row.
        const auto sent = received(question.request).size();
        const auto ask = [&] {
            act(question.action, question.item);
            if (!question.typed.empty()) enter(question.typed);
        };
        ask();
        tap(question.back);
        EXPECT_FALSE(isAsking());

        ask();
        ServerItem other = question.item;
        // The same item in the same place, but bound: this is enough for the open question to send
        // nothing when it is confirmed.
        other.bound = true;
        put(other);
        tap(question.ok);
        EXPECT_FALSE(isAsking());
        EXPECT_EQ(received(question.request).size(), sent);

        ask();
        // Lists the unchanged item anew. A fresh list by itself must not spoil the question.
        put(question.item);
        const Fields body{i8(static_cast<int>(question.item.kind().pack)), i16(kPlace), question.rest};
        expectRequest(8500, question.request, body, [&] { tap(question.ok); });
        EXPECT_EQ(received(question.request).size(), sent + 1);
        EXPECT_FALSE(isAsking());
    }
}

TEST_F(ItemQuestionsTest, NothingIsSoldOrUsedUpWhileTheServerSortsItsPack) {
    // The sort, 8514, has to stay unanswered, or its list would end the wait that is tested here.
    for (const int request : {8505, 8514, 8516}) server().ignore(request);
    const auto sellAndUse = [&] {
        actions->run(ItemAction::sell, *findSlot(bag().slots(PackType::items), 0));
        confirm();
        actions->run(ItemAction::use, *findSlot(bag().slots(PackType::items), kPlace));
        // A total since the start of the test, not of this call, hence 0, 2 and 4 below.
        return received(8516).size() + received(8505).size();
    };
    put({kGoldPouch, 5});
    bag().sendCollatePack(PackType::items);
    EXPECT_EQ(sellAndUse(), 0u);
    // The list that put() sends ends the wait, so this time both the sale and the use go out.
    put({kGoldPouch, 5});
    EXPECT_EQ(sellAndUse(), 2u);

    put({kGoldPouch, 5});
    bag().sendCollatePack(PackType::items);
    // Without a list the wait must end by itself within this time.
    run(5.1f);
    EXPECT_EQ(sellAndUse(), 4u) << "no list has followed";
}

TEST_F(ItemQuestionsTest, GiftsAreOpenedOneAfterAnotherThoughTheirListsComeLate) {
    put({kAdventurerPack, 5});
    const auto ask = [&] { actions->run(ItemAction::use, *findSlot(bag().slots(PackType::items), kPlace)); };
    server().ignore(8505);
    ask();
    tap("Collect");
    // The first request has no answer yet, so a second use must not even ask.
    ask();
    EXPECT_FALSE(isAsking()) << "its answer is still to come";
    receive(Reply{8506, i8(0)});
    run(0.3f);
    ask();
    // The list with the first gift taken arrives while the second question is open. Unlike a
    // changed binding, a smaller stack must not spoil that question.
    receive(server().player.take(PackType::items, kPlace));
    tap("Collect");
    EXPECT_EQ(received(8505).size(), 2u);

    // The second request is never answered. After this time the client gives up waiting and asks
    // for the list again with 8501, once.
    run(15.1f);
    awaitAnswers();
    EXPECT_EQ(received(8501).size(), 1u) << "nobody knows how many are left";
}

TEST_F(ItemQuestionsTest, ARefusalIsAHintAndTheLockComesAfterIt) {
    const ServerItem withStone{.sid = kHandCannon, .soulStone = soulStone(3, 1)};
    server().player.pets.clear();
    // From here on the lock is in force, yet the next four refusals must name their own reason.
    // The lock's hint comes only for items that have no other obstacle.
    receive(server().player.wears() + Reply{8552, i16(2)});
    const auto refuses = [&](ItemAction action, const ServerItem& item, std::string_view shown) {
        act(action, item);
        EXPECT_TRUE(takeHint(text(shown))) << shown;
    };
    refuses(ItemAction::use, {.sid = kGoldPouch, .secondsLeft = 0}, "TXT_PACKAGE_GOODS_DUE");
    refuses(ItemAction::use, {kPetNameCard}, "TXT_VIP_PET_CHUZHAN");
    refuses(ItemAction::decompose, withStone, "TXT_PACKAGE_DECOMPOSE_TIPS2");
    refuses(ItemAction::sell, withStone, "TXT_PACKAGE_DECOMPOSE_TIPS3");
    refuses(ItemAction::decompose, {kHandCannon}, "TXT_UNION_LOCKTIPS8");
    refuses(ItemAction::sell, {kJuicyBone}, "TXT_UNION_LOCKTIPS8");
    // Lowered last, so that the level cannot be the reason for a refusal above.
    ownPlayer().level = 0;
    refuses(ItemAction::use, {kGoldPouch}, "TXT_PACKAGE_TIPS_LEVEL_NOT_MATCH");
    EXPECT_TRUE(received(8505).empty());
}

TEST_F(ItemQuestionsTest, PlainItemsAndRunesThatReplaceNothingAreUsedAtOnceAndWearsGoToTheWindow) {
    activateMight();
    int worn = 0;
    actions->onWear = slot(&scene(), [&worn](PackageProp& held) { worn = held.prop->sid(); });
    server().ignore(8505);
    // Of these six, four are sent to the server. The straw hat goes to onWear instead, and the
    // scrap iron does nothing, so 6 - 2 = 4 requests are expected.
    for (const int sid : {kGoldPouch, kElixirOfMight, kDoubleExperienceCard, kCopperEgg, kStrawHat, kScrapIron}) {
        act(ItemAction::use, {sid});
        EXPECT_FALSE(isAsking()) << sid;
    }
    EXPECT_EQ(received(8505).size(), 4u);
    EXPECT_EQ(worn, kStrawHat);
}

TEST_F(ItemQuestionsTest, WhatLiesInThePetPackIsForgedInThePetsSmithy) {
    // Both recorders write to one string, which also shows that each window opened once and in
    // order.
    std::string opened;
    windows().openSmithy = [&](int page) { opened += "smithy " + std::to_string(page); };
    windows().openPetSmithy = [&](int page) { opened += ", pets " + std::to_string(page); };
    act(ItemAction::forge, {kHandCannon});
    act(ItemAction::forge, {kIronClaws});
    EXPECT_EQ(opened, "smithy 0, pets 2");
}

TEST_F(ItemQuestionsTest, ResultsAreTold) {
    const std::tuple<int, int, const char*> results[] = {{8506, 125, "TXT_PACKAGE_PROMPT_USE_SUCCESS"},
                                                         {8506, 42, "TXT_PACKAGE_PROMPT_STATUS_MAX"},
                                                         {8506, 26, "TXT_PACKAGE_WARN_PACK_FULL"},
                                                         {8517, 125, "TXT_PACKAGE_TIPS_SELL_SUCCESS"},
                                                         {8519, 125, "TXT_PACKAGE_PROMPT_RE_PURCHASE_SUCCESS"}};
    for (const auto& [command, result, hint] : results) {
        receive(Reply{command, i8(result)});
        EXPECT_TRUE(takeHint(text(hint))) << hint;
    }
    // Neither of these answers may bring up a popup. A hint would count as well, since isAsking()
    // sees whatever popup is on top.
    receive({Reply{8508, i8(125)}, Reply{8517, i8(0)}});
    EXPECT_FALSE(isAsking());
}

TEST_F(ItemQuestionsTest, ASplitTakesThreeDigitsAndLeavesSomethingInTheStack) {
    act(ItemAction::split, {kRuby, 5});
    confirm();
    EXPECT_TRUE(hints("Split off at least 1."));
    // The letter is dropped and the fourth digit no longer fits, which leaves 123.
    enter("12a34");
    EXPECT_EQ(editBox()->text(), "123");
    // Three backspaces empty the box. 5 is the whole stack, and at least one piece has to stay
    // behind, so 4 would be the most.
    type("\b\b\b5");
    confirm();
    EXPECT_TRUE(hints(text("TXT_PACKAGE_WARN_SPLIT_NOT_ENOUGH")));
    // Both hints leave the question open, so that the number can be corrected.
    EXPECT_TRUE(isAsking());
    EXPECT_TRUE(received(8532).empty());
}

TEST_F(ItemQuestionsTest, TheYieldIsThatOfTheWholeStackAndWhatTheTablesLackStaysEmpty) {
    const auto row = std::make_shared<AwardBoxRow>();
    row->decomposeItems = {{kUnknownItem, 1}, {kRuby, 2}};
    row->awardIds = {9999, 5};
    row->optType = 1;
    // Built by hand and not put into the bag, so that its row can name items and awards that the
    // tables lack.
    const auto stack = make<PackageProp>(PackType::items, kPlace, make<GiftsBag>(row));
    stack->prop->count = 60;
    actions->run(ItemAction::decompose, *stack);
    const Node* ruby = find("Ruby");
    ASSERT_TRUE(ruby);
    // One box yields 2 rubies and the stack holds 60, so the number shown is as wide as a freshly
    // drawn 120.
    EXPECT_EQ(firstOfKind<SpriteText>(*ruby->parent())->size().width,
              make<SpriteText>("fontPropNumber", "120")->size().width);
    actions->run(ItemAction::use, *stack);
    EXPECT_TRUE(find("Gold Pouch"));
}

TEST_F(ItemQuestionsTest, ARenewalOffersOnlyPricesThatExist) {
    // The cannon has three prices in diamonds and two in coupons.
    const auto renew = [&](int currencies, std::initializer_list<const char*> taps, const Fields& choice) {
        // A renewal of 10 offers both currencies, and 2 offers just one of them.
        act(ItemAction::renew, {.sid = kHandCannon, .secondsLeft = 0, .renewal = currencies});
        for (const char* shown : taps) tap(shown);
        expectRequest(8500, 8518, {i8(1), i16(kPlace), choice}, [&] { confirm(); });
    };
    renew(10, {"For ever"}, {i8(2), i16(-1)});
    // 30 days has a price in either currency, so the choice survives the change of currency.
    renew(10, {"30 days", "btn_gifts_nor.png"}, {i8(1), i16(30)});
    // There is no price for ever in the second currency, so the choice falls back to 7 days.
    renew(10, {"For ever", "btn_gifts_nor.png"}, {i8(1), i16(7)});
    renew(2, {"btn_coupon_dis.png"}, {i8(1), i16(7)});

    act(ItemAction::renew, {.sid = kHandCannon, .secondsLeft = 0});
    EXPECT_FALSE(find("7 days"));
    // With no renewal there is no price to choose, so confirming sends nothing and the count stays
    // at the four from above.
    confirm();
    EXPECT_EQ(received(8518).size(), 4u);

    const auto row = std::make_shared<AwardBoxRow>();
    row->pointPrice = {{}, {22, 7}, {}};  // two cells are empty
    const auto held = make<PackageProp>(PackType::items, kPlace, make<GiftsBag>(row));
    held->prop->renewalType = static_cast<int>(BuyType::point);
    actions->run(ItemAction::renew, *held);
    EXPECT_TRUE(find("7 days"));
    EXPECT_FALSE(find("0 days"));
}

TEST_F(ItemQuestionsTest, EachCardShowsItsPresentNameAndTakesANewOneOfItsLength) {
    ownPlayer().guildName = "Skylarks";
    // The item, the present name, the longest new name, and the hint for an empty one.
    const std::tuple<int, const char*, std::size_t, const char*> cards[] = {
        {kRoleNameCard, "Lan", 12, "TXT_LOGIN_ROLE_NAME_NOT_EXIST"},
        {kGuildNameCard, "Skylarks", 16, "TXT_UNION_INPUTNAME"},
        {kPetNameCard, "Ember", 12, "TXT_VIP_PET_NO_NAME"}};
    for (const auto& [sid, present, longest, hint] : cards) {
        act(ItemAction::use, {sid});
        // The present name is a placeholder and not typed text, so confirming at once counts as an
        // empty name.
        EXPECT_EQ(editBox()->placeholder(), present);
        confirm();
        EXPECT_TRUE(hints(text(hint)));
        // 30 letters are more than any card takes; the request must carry the first 12 or 16.
        enter(std::string(30, 'a'));
        expectRequest(8500, 8515, {i8(0), i16(kPlace), i8(1), std::string(longest, 'a')}, [&] { confirm(); });
    }
    EXPECT_EQ(received(8515).size(), 3u);
}

TEST_F(ItemQuestionsTest, TheTeamsCardWaitsForTheTeamsName) {
    const auto tell = [](int command, const Fields& body) {
        post("PVP_2V2_RECV_BUFFER_IDENTIFY", box(PackageUnit(command, body.bytes)));
    };
    // Comes before the card is used, so it must neither open a question nor serve as the answer
    // later.
    tell(11039, {7, "Unasked"});
    expectRequest(5000, 11038, {}, [&] { act(ItemAction::use, {kTeamNameCard}); });
    tell(11041, {7, "Others"});
    EXPECT_FALSE(isAsking());
    tell(11039, {7, "Twin Cannons"});
    // The first answer has used up the wait, so this one must not open a second question or change
    // the name shown.
    tell(11039, {7, "Again"});
    ASSERT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
    EXPECT_EQ(editBox()->placeholder(), "Twin Cannons");
    enter(std::string(30, 'a'));
    EXPECT_EQ(editBox()->text().size(), 18u);
}

}  // namespace
}  // namespace game
