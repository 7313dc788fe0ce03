/*
 * Tests the windows that belong to a game room: its settings, the stake, the choice of fight items
 * and the list of players to invite. The first three report by posting an event, which Posted
 * collects, so that a test can check the values as well as how often they came. The invite list
 * sends requests instead, 135 for players and 136 for an invitation. InviteListTest leaves both
 * unanswered and hands the lists to the view itself, in the order that a test needs.
 */
#include "actors/players/PlayerManage.h"
#include "actors/players/SkillManage.h"
#include "core/Texts.h"
#include "hall/room/GameRoomBettingInput.h"
#include "hall/room/GameRoomSettingView.h"
#include "hall/room/InviteListView.h"
#include "hall/room/panels/SelectPropertyView.h"
#include "session/GameRoom.h"
#include "tests/support/GameTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Keeps what is posted under a name.
template <class T>
struct Posted : Object {
    explicit Posted(const char* name) { observe<&Posted::keep>(name); }
    // An event without an object still counts and is kept as a default value, 0 for an int. Any
    // other must carry a boxed T.
    void keep(Object* carried) { all.push_back(carried ? *unbox<T>(carried) : T{}); }

    std::vector<T> all;
};

class RoomDialogsTest : public GameTest {
  protected:
    void confirm() { tap(text("TXT_LOGIN_UPDATE_CONFIRM")); }
    // The field is found by the text it shows now, so old has to match it exactly. "key" is wiped
    // with three backspaces, and the line break ends the input.
    void retype(std::string_view old, const std::string& keys) {
        tap(old);
        type(std::string(old.size(), '\b') + keys + "\n");
    }
    // The long run afterwards keeps this hint out of the next check.
    void expectHint(const char* key) {
        run(0.1f);
        EXPECT_TRUE(find(text(key))) << key;
        run(4);
    }

    GameRoom& room = GameRoom::shared();
};

TEST_F(RoomDialogsTest, SettingsNeedANameAndForALockedRoomAPassword) {
    const auto posted = make<Posted<RoomSettings>>(GameRoomSettingView::kConfirmed);
    room.roomType = RoomType::matchedArena;
    room.roomName = "Duel";
    room.roomPassword = "key";
    const auto view = make<GameRoomSettingView>();
    view->show();
    retype("key", "");
    confirm();
    expectHint("TXT_MENU_ROOMPWD_INPUTTIP");
    // The place is noted while the name is still there, because an emptied field cannot be found
    // by its text.
    const Point name = find("Duel")->windowBox().centre();
    retype("Duel", "");
    confirm();
    expectHint("TXT_CHAT_WARN_INPUT_ROOMNAME");
    EXPECT_TRUE(posted->all.empty());

    tap(name);
    type("a very long name\n");
    // Takes the tick away, so that the password, which is still empty, no longer matters.
    tap("checkbox_check.png");
    confirm();
    ASSERT_EQ(posted->all.size(), 1u);
    // Ten characters are kept.
    EXPECT_EQ(posted->all[0].name, "a very lon");
    EXPECT_FALSE(posted->all[0].hasPassword || posted->all[0].mapId || view->parent());
    // The window only posts the new settings; the room itself is left as it was.
    EXPECT_EQ(room.roomName, "Duel");
}

TEST_F(RoomDialogsTest, FreeTeamsChooseAMapAlsoWhenTheirsIsNotOffered) {
    const auto posted = make<Posted<RoomSettings>>(GameRoomSettingView::kConfirmed);
    room.roomType = RoomType::freeArena;
    room.roomName = "Duel";
    room.roomPassword = "our key";
    room.mapId = 100;
    // Confirming does not change the room, so the second window starts with "our key" again.
    for (const char* picture : {"map_random.png", "map_dusk.png"}) {
        make<GameRoomSettingView>()->show();
        retype("our key", "our keys");
        tap(picture);
        EXPECT_FALSE(find(text("TXT_GAMEMODE_MAP_MEADOW_DESCRIPTION")));
        confirm();
    }
    ASSERT_EQ(posted->all.size(), 2u);
    EXPECT_EQ(posted->all[0].mapId, 0);
    EXPECT_EQ(posted->all[1].mapId, 2);
    EXPECT_EQ(posted->all[1].password, "our keys") << "as it was typed";
}

TEST_F(RoomDialogsTest, AStakeIsANumberThatThePlayerCanPay) {
    const auto posted = make<Posted<int>>(GameRoomBettingInput::kFinished);
    ownPlayer().diamonds.amount = 250;
    make<GameRoomBettingInput>()->show();
    // The letter is dropped, which leaves 251, one more than the player has.
    retype("100", "2x51");
    confirm();
    expectHint("TXT_CHAT_WARN_POINT_NOT_ENOUGH");
    retype("251", "250");
    confirm();
    ownPlayer().diamonds.amount = 2000000;
    // The seventh 9 is not taken: the next step finds 999999.
    retype("250", "9999999");
    confirm();
    retype("999999", "0");
    confirm();
    retype("0", "");
    confirm();
    // Neither 251 nor 999999 is posted, and the 0 and the empty field together give a single 0.
    EXPECT_EQ(posted->all, (std::vector{250, 0}));
}

TEST_F(RoomDialogsTest, FightItemsGoToTheLowestEmptySlot) {
    const auto posted = make<Posted<int>>(SelectPropertyView::kDismissed);
    auto& skills = SkillManage::shared();
    skills.addFightSkillByID(6, 1);
    make<SelectPropertyView>()->show();
    const Point cure = find("SkillIcon_5.png")->windowBox().centre();
    const Point freeze = find("SkillIcon_12.png")->windowBox().centre();
    for (int taps = 0; taps < 3; ++taps) tap(cure);
    EXPECT_TRUE(find(" 140 sp") && find(text("TXT_SKILL_ITEM_CUREINTRO")));
    // Tapping a filled slot empties it. The freeze item, 12, must then land in this gap between
    // the two cures, 5.
    tap(cure + Point{164, 217});  // the second slot
    EXPECT_TRUE(find(text("TXT_SKILL_ITEM_CHOOSE")) && !find(" 140 sp"));
    tap(freeze);
    EXPECT_EQ((std::array{skills.getSkillFromBtn(1), skills.getSkillFromBtn(2), skills.getSkillFromBtn(3)}),
              (std::array{5, 12, 5}));
    PopViewManager::shared().dismissAllPopView();
    EXPECT_EQ(posted->all.size(), 1u);
}

class InviteListTest : public GameTest {
  protected:
    // The room type is set before the view is made, because it decides which tabs there are.
    void open(RoomType type) {
        server().ignore(135);
        server().ignore(136);
        GameRoom::shared().roomType = type;
        view = make<InviteListView>();
        view->requestPlayerList();
        view->show();
    }
    // The players are called "P1" and so on.
    void answer(Fields body, int first, int count) {
        // The body begins with the number of the tab, 1 for the hall, 2 for the guild and 3 for
        // the one that a free arena opens with. The hall adds the row at which the page starts.
        body += i8(count);
        for (int uid = first; uid < first + count; ++uid) {
            body += {uid, "P" + std::to_string(uid), i16(20), i8(1), i8(0), i8(0), 7, 900};
        }
        PackageUnit in(150, body.bytes);
        view->readPlayerList(in);
    }
    void showTab(const char* key) {
        tap(text(key));
        run(0.3f);
    }
    void pull() {
        drag({640, 130}, {640, 600});
        run(1);
    }
    std::string lastRequest() { return received(135).back().body; }
    bool showsNobody() { return find(text("TXT_PVE_WARN_NOT_EXIST_PLAYER")); }

    Ref<InviteListView> view;
};

TEST_F(InviteListTest, APlayerIsInvitedOnceFromAList) {
    open(RoomType::freeArena);
    EXPECT_EQ(lastRequest(), i8(3).bytes);
    answer(i8(3), 5, 1);
    const Point button = find("ic_invite_nor.png")->windowBox().centre();
    tap(button);
    tap(button);
    ASSERT_EQ(received(136).size(), 1u);
    EXPECT_EQ(received(136)[0].readInt(), 5);
    // A fresh list makes the same player available for another invitation.
    answer(i8(3), 5, 1);
    tap(button);
    EXPECT_EQ(received(136).size(), 2u);
}

TEST_F(InviteListTest, AGuildWarListsOnlyTheGuild) {
    open(RoomType::guildWar);
    showTab("TXT_MENU_INVITE_LIST_CLAN");
    EXPECT_EQ(lastRequest(), i8(2).bytes);
    // An empty list for another tab must not make the guild look empty.
    answer(i8(3), 1, 0);
    EXPECT_FALSE(showsNobody() || find(text("TXT_MENU_INVITE_LIST_HALL")));
    answer(i8(2), 1, 0);
    EXPECT_TRUE(showsNobody());
}

TEST_F(InviteListTest, TheHallComesPageByPage) {
    open(RoomType::stage);
    showTab("TXT_MENU_INVITE_LIST_HALL");
    EXPECT_EQ(lastRequest(), (Fields{i8(1), i16(0), i8(20)}.bytes));
    answer({i8(1), i16(0)}, 1, 8);
    pull();
    answer(i8(3), 50, 2);  // late, for the tab that was left
    pull();
    // One request came from opening, one from the tab and one from the first pull. The late list
    // does not end the waiting, so the second pull sends nothing.
    EXPECT_EQ(received(135).size(), 3u);
    EXPECT_EQ(lastRequest(), (Fields{i8(1), i16(8), i8(20)}.bytes));
    answer({i8(1), i16(8)}, 9, 20);
    EXPECT_TRUE(find("P8") && !find("P50") && !find("P28"));
    // A page that starts at row 0 replaces the list instead of adding to it.
    answer({i8(1), i16(0)}, 30, 2);
    EXPECT_TRUE(find("P30") && !find("P8"));
}

}  // namespace
}  // namespace game
