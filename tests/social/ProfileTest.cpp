/*
 * Opens the cards of other players and of the own player against the sandbox server, and checks
 * what they show, send and open. Parts of a card without a text or image to search for are touched
 * through onCard(), which turns a point on the card into a window point. Tests of the own card
 * change the server's player before openOwn() or the own player after it, because the card is
 * filled from the answers.
 */
#include <cmath>

#include "actors/players/PlayerManage.h"
#include "bag/details/PropDetailView.h"
#include "bag/pets/PetInfoView.h"
#include "core/Texts.h"
#include "engine/scene/NineSlice.h"
#include "social/friends/OptionDialogView.h"
#include "social/profile/RoleOtherInfoView.h"
#include "social/profile/RoleRecord.h"
#include "social/profile/RoleSelfInfoView.h"
#include "social/profile/RoleStatusView.h"
#include "tests/bag/BagTest.h"
#include "tests/support/Popups.h"

namespace game {
namespace {

class ProfileTest : public BagTest {
  protected:
    static void closeTop() { topPopup()->dismiss(); }
    // The window point for a point on the card that shows this text.
    Point onCard(std::string_view shown, Point at) { return find(shown)->parent()->toWindow(at); }
    // Waiting for the answers matters, as the tests look for the player's name right after this
    // call.
    void openOwn() {
        make<RoleSelfInfoView>()->show();
        awaitAnswers();
    }
};

TEST_F(ProfileTest, ThePlayerMenuOpensTheCardOfThatPlayerAndOfNobodyElse) {
    ServerPlayer linh = ServerPlayer::other(2002);
    linh.training.life = 456;
    // The server stays silent so that the test decides when the profile arrives. Until then the
    // statistics button must open nothing.
    server().ignore(5008);
    make<OptionDialogView>(Hero{.playerId = 2002}, PlayerOptions{PlayerOption::profile}, Point{600, 300}, Point{})
        ->show();
    tap(Point{690, 330});
    ASSERT_TRUE(topPopup<RoleOtherInfoView>());
    EXPECT_EQ(received(5008).back().body, (Fields{2002, 0}.bytes));
    tap("btn_statistics_nor.png");
    EXPECT_FALSE(topPopup<RoleRecord>());

    // The wanted profile lies between two others, so a card that took the first or the last one
    // would show Bao or Hoa.
    receive({ServerPlayer::other(2001).profile(), linh.profile(), ServerPlayer::other(2004).profile()});
    EXPECT_TRUE(find("Linh") && find("3000") && find("+ 456"));
    EXPECT_FALSE(find("Bao") || find("Hoa"));

    tap(onCard("Linh", {218, 59}));
    EXPECT_TRUE(topPopup<PropDetailView>());
    closeTop();
    tap(onCard("Linh", {49, 59}));
    EXPECT_TRUE(topPopup<PetInfoView>());
    closeTop();
    tap("btn_statistics_nor.png");
    EXPECT_TRUE(find("60.3%"));
}

TEST_F(ProfileTest, ACardKeepsItsPlayerWhateverHeCallsHimself) {
    // The first name holds format marks, among them the "/s" that fill() replaces. The second has
    // UTF-8 characters that are cut off, and the third is far too long for a card.
    for (const std::string& bad : {std::string("<4%s%n/s>"), std::string("\xE1\xBA😀\xF0"), std::string(10'000, 'W')}) {
        auto player = make<Player>();
        player->uid = 2002;
        player->name = player->guildName = player->signature = bad;
        // A negative number of wins must come out as 0.0% and not as a minus sign on the record.
        player->wins = -5;
        make<RoleOtherInfoView>(std::move(player), RoleOtherInfoView::Buttons::withAddFriend)->show();
        run(Engine::kFrame);
        EXPECT_TRUE(find(text("TXT_CHAT_RANKING_DEFAULT")));
        tap("btn_addfriends_nor.png");
        // The request carries the name byte for byte, even where it is not valid UTF-8.
        EXPECT_EQ(received(6503).back().body, (Fields{2002, bad, i8(3)}.bytes));
        tap("btn_statistics_nor.png");
        EXPECT_TRUE(find("0.0%") && !find("-5"));
        PopViewManager::shared().dismissAllPopView();
    }
}

TEST_F(ProfileTest, ASignatureOfTwentyCharactersIsSavedAndALongerOneIsNot) {
    server().player.signature = "";
    openOwn();
    std::string signature;
    // This letter takes three bytes in UTF-8, so twenty of them are 60 bytes. A limit that counted
    // bytes would refuse the signature.
    for (int i = 0; i < 20; ++i) signature += "ế";
    const Point box = onCard("Lan", {503, 368});
    EXPECT_FALSE(find("btn_role_ok_nor.png"));
    tap(box);
    // The exclamation mark is the 21st character. The backspace further down removes it and brings
    // the text back to the limit.
    type(signature + "!");
    tap("btn_role_ok_nor.png");
    run(4);
    EXPECT_TRUE(received(5012).empty());

    tap(box);
    type("\b");
    tap("btn_role_ok_nor.png");
    awaitAnswers();
    EXPECT_EQ(ownPlayer().signature, signature);
    EXPECT_TRUE(find(signature) && find("btn_role_ok_dis.png"));
    EXPECT_TRUE(takeHint(text("TXT_LOGIN_PROMPT_MODIFY_SUCCESS")));
}

TEST_F(ProfileTest, BarsShareTheirWidthAndAreEmptyWithoutAMaximum) {
    // Opens a fresh card for each measurement, so that it shows the values set just before. Bars
    // are told from other children by their type and their height of 14, and come in the order of
    // the card's children.
    const auto widths = [this] {
        openOwn();
        std::vector<long> all;
        for (const auto& child : find("Lan")->parent()->children()) {
            const bool isBar = dynamic_cast<NineSlice*>(child.get()) && child->size().height == 14;
            if (isBar) all.push_back(std::lround(child->boundingBox().width));
        }
        closeTop();
        return all;
    };
    ServerPlayer& player = server().player;
    player.experience = 1000;  // the cap is 40,000
    player.stamina = 50;       // the cap is 100
    player.extraStamina = player.extraStaminaCap = 25;
    // Stamina and extra stamina share a width of 250 in proportion to their caps: 50 of 100 + 25
    // gives 100. Once the extra cap is 0, the same 50 of 100 gives 125.
    EXPECT_EQ(widths(), (std::vector<long>{8, 100, 45}));
    // Without a maximum there is nothing to divide by, so the bars for experience and extra
    // stamina are left out.
    player.level = player.extraStaminaCap = 0;
    EXPECT_EQ(widths(), std::vector<long>{125});
}

TEST_F(ProfileTest, AChosenTitleStandsOnTheCardAtOnce) {
    openOwn();
    const std::string worn = ownPlayer().getCurrentTitle(), next = ownPlayer().getTitleByID(2)->name;
    tap(onCard("Lan", {30, 470}));
    tap(next);
    // This tap beside the list closes it. An open list would still show the old title in its row,
    // and the last check would fail.
    tap(onCard("Lan", {500, 200}));
    EXPECT_TRUE(find(next));
    EXPECT_FALSE(find(worn));
}

TEST_F(ProfileTest, ARowOfTitlesHidesTheButtonBeneathIt) {
    openOwn();
    for (int sid = 100; sid < 106; ++sid) ownPlayer().titles.push_back({.sid = sid, .name = "Finalist"});
    for (const int rows : {9, 6}) {  // a list that scrolls, and one that does not
        // One row belongs to the choice of no title, hence one title fewer than rows. The longer
        // list comes first because resize() then only has to cut.
        ownPlayer().titles.resize(rows - 1);
        tap(onCard("Lan", {30, 470}));
        // The point lies on a row and also above a button of the card. If the touch went through,
        // another popup would be on top.
        tap(onCard("Lan", {350, 55}));
        ASSERT_TRUE(topPopup<RoleSelfInfoView>()) << rows;
    }
}

TEST_F(ProfileTest, EffectsFillRowsOfThreeAndTellTheirDetailsOnATap) {
    // After the count of 7, each effect has its sid, its time text and a value for the details. In
    // rows of three the seventh effect stands alone in the third row.
    Reply buffs{5021, i8(7), i16(1), "1 day", 0, i16(4), "2 days", -1};
    for (const int sid : {101, 102, 103, 350}) buffs.add(i16(sid), "3 days", 5);
    server().answer(5020, buffs.add(i16(351), "4 days", 9));
    // The position is looked up anew at each call, so it follows the list when it scrolls.
    const auto box = [this](const char* time) {
        return find(text("TXT_PACKAGE_TIPS_OVERAGE") + ": " + time)->windowBox().centre();
    };
    const auto deadline = [this](int value) {
        return find(fill(text("TXT_PACKAGE_PROMPT_GOODS_DEADLINE"), {{"/s", value}}));
    };
    openOwn();
    tap("btn_statu_nor.png");
    tap("ic_statu_box_nor.png");
    EXPECT_TRUE(topPopup<RoleStatusView>());
    awaitAnswers();

    // Even a drag of three points is no tap and must not open the details.
    drag(box("1 day"), box("1 day") + Point{3, 0});
    EXPECT_TRUE(topPopup<RoleStatusView>());
    tap(box("1 day"));
    EXPECT_TRUE(deadline(0));
    closeTop();
    tap(box("2 days"));
    // A value of -1 means that the details open without a deadline, whereas 0 is shown as a
    // number.
    EXPECT_TRUE(topPopup<StatusPopView>() && !deadline(-1));
    closeTop();

    tap(box("4 days"));
    EXPECT_TRUE(topPopup<RoleStatusView>()) << "its row is out of view";
    // Scrolls the third row into view. The pause after it lets the list settle before the box is
    // looked up again.
    drag(box("3 days"), box("3 days") + Point{0, 200});
    run(1);
    tap(box("4 days"));
    EXPECT_TRUE(deadline(9));
}

}  // namespace
}  // namespace game
