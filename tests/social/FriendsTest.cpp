/*
 * Feeds friend, guild and question packets to the client and compares what it files, shows, says
 * and sends back. Contacts are described as SentContact values, which listOf turns into a packet;
 * the tests then read the lists that the shared FriendControl has made of it. Spoken outcomes are
 * read through newLine, requests and answers through lastRequest. Within a test the steps build on
 * each other, since lists, open popups and the record of requests carry over.
 */
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "session/GameSettingManager.h"
#include "social/friends/AddFriendView.h"
#include "social/friends/ContactOptions.h"
#include "social/friends/UnionHero.h"
#include "tests/social/ChatTest.h"
#include "tests/support/Popups.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// A contact in the server's list. The name is "P" followed by the id.
struct SentContact {
    // relation puts a contact in one list: 3 friends, 2 temporary, 1 blacklist. flags is a set of
    // bits that can add him to others: 2 masters, 4 apprentices, 8 and 16 partners. With relation
    // 2 and flags 6 he is in temporary, masters and apprentices at once.
    int id = 0, level = 10;
    bool online = true;
    int relation = 3, flags = 0, recent = 0, sex = 1;
};

class FriendsTest : public ChatTest {
  protected:
    using Ids = std::vector<int>;

    static FriendControl& control() { return FriendControl::shared(); }
    static Ids ids(const std::vector<Friend>& list) {
        Ids all;
        for (const Friend& contact : list) all.push_back(contact.playerId);
        return all;
    }
    static Ids ids(ContactList list) { return ids(control().contacts(list)); }
    static Reply listOf(const std::vector<SentContact>& contacts) {
        Reply reply{6502, i16(sizeOf(contacts))};
        for (const SentContact& one : contacts) {
            reply.add(one.id, "P" + std::to_string(one.id), i8(one.sex), i16(one.level), i8(0), i8(0), 0);
            reply.add(i8(one.online), i8(one.relation), 0, i8(one.flags), i8(one.recent > 0), one.recent);
        }
        return reply;
    }

    // The line that the system channel has said since the last call; empty when it has said nothing.
    std::string newLine() {
        // The lines are collected before the mark is posted, so a mark found here stems from the
        // previous call. If it is still the last line, nothing has been said since. When several
        // lines have come, only the last is returned, without its caption.
        const Lines lines = linesIn(panel());
        const std::string caption = "[System]", mark = "read";
        chat().recvSystemChatMsg(mark);
        return lines.empty() || lines.back() == caption + mark ? "" : lines.back().substr(caption.size());
    }
    // The content of the last request with this number; empty when there was none.
    std::string lastRequest(int number) {
        const auto requests = received(number);
        return requests.empty() ? "" : requests.back().body;
    }
};

TEST_F(FriendsTest, ContactsAreFiledAndSorted) {
    receive(listOf({{.id = 1, .online = false, .recent = 5},
                    {.id = 2, .online = false, .flags = 8, .recent = 5, .sex = 0},
                    {.id = 3, .recent = 9},
                    {.id = 4, .sex = 0},
                    {.id = 5, .level = 50, .online = false},
                    {.id = 6, .level = 11, .flags = 16},
                    {.id = 7, .online = false, .relation = 2, .flags = 6},
                    {.id = 8, .online = false, .relation = 1},
                    {.id = 9, .relation = 1, .flags = 4},
                    {.id = 10, .relation = 7, .flags = 2}}));
    using enum ContactList;
    // Friends who are online come first, then the higher level: 6 at level 11 leads 3 and 4 at
    // level 10, and 5 at level 50 leads those offline. The blacklist does not follow this: 8 is
    // offline and stands before 9, who is online.
    const std::pair<ContactList, Ids> expected[] = {
        {friends, {6, 3, 4, 5, 2, 1}}, {recent, {3, 2, 1}}, {temporary, {7}}, {blacklist, {8, 9}}, {masters, {7, 10}},
        {apprentices, {9, 7}},         {partners, {2, 6}}};
    for (const auto& [list, all] : expected) EXPECT_EQ(ids(list), all) << static_cast<int>(list);
    EXPECT_EQ(ids(control().myDifferentInNatureFrends()), Ids{4});
    EXPECT_EQ(control().findFriendIdByName("P5"), 5);
    // The ids are positive, so a sum of 0 means that neither name was found: the case of letters
    // counts, and 7 is only a temporary contact.
    EXPECT_EQ(control().findFriendIdByName("p5") + control().findFriendIdByName("P7"), 0);

    tolerate("packet 6502");
    Reply cut = listOf({{.id = 1}, {.id = 2}});
    // The cut falls inside the second contact. The whole one before it is kept, and the lists of
    // the earlier packet are replaced all the same, so 7 and 10 are no longer masters.
    cut.cutBody(40);
    receive(cut);
    EXPECT_EQ(ids(friends), Ids{1});
    EXPECT_EQ(ids(masters), Ids{});
}

TEST_F(FriendsTest, WhoComesOrGoesIsMarkedInAllHisListsAndInTheGuild) {
    auto& members = UnionMembers::shared().unionHeros;
    members = {{{.playerId = 2, .level = 30}, 60},
               {{.playerId = 3, .level = 9}, UnionHero::kOnline},
               {{.playerId = ownPlayer().uid, .level = 20}, UnionHero::kOnline}};
    receive(listOf({{.id = 1}, {.id = 2, .level = 30, .online = false, .flags = 2}}));
    EXPECT_EQ(ids(ContactList::guild), (Ids{3, 2}));

    receive(Reply{6512, 2, "Two", i8(3)});
    EXPECT_EQ(ids(ContactList::friends), (Ids{2, 1}));
    EXPECT_EQ(ids(ContactList::guild), (Ids{2, 3}));
    EXPECT_TRUE(control().contacts(ContactList::masters).at(0).isOnline);
    EXPECT_EQ(newLine(), "Your friend Two is online.");

    receive(Reply{6513, 3, "Three", i8(0)});
    EXPECT_FALSE(control().contacts(ContactList::guild).at(1).isOnline);
    EXPECT_EQ(members.at(2).offlineSeconds, 1);
    GameSettingManager::shared().save({.tellsFriendLogins = false});
    receive(Reply{6512, 3, "Three", i8(0)});
    // The empty result covers two packets, as newLine was last called before player 3 went
    // offline: neither that nor his return with the setting switched off was told.
    EXPECT_EQ(newLine(), "");
}

TEST_F(FriendsTest, OutcomesAreToldWithTheNameAsItStands) {
    // For 6506 and 6507 the first number is the relation and the second the outcome, where 125 is
    // success; 6511 has the outcome first. The name holds a printf mark and the /s that the game's
    // texts fill in, so filling the finished line once more would spoil it.
    const std::tuple<int, int, int, const char*> cases[] = {
        {6506, 3, 125, "Added (friend): %s/s"},
        {6506, 1, 125, "Added (blocked): %s/s"},
        {6506, 2, 125, "Added (friend for now): %s/s"},
        {6506, 3, 1, "There is no such player."},
        {6506, 3, 2, "%s/s is not online."},
        {6506, 3, 55, "This player has blocked you."},
        {6506, 3, 99, "The player could not be added."},
        {6507, 1, 125, "%s/s has added you to the list: friend for now"},
        {6507, 3, 54, "%s/s is blocked and cannot add you."},
        {6507, 3, 1, ""},
        {6511, 125, 0, "Deleted."},
        {6511, 1, 0, ""}};
    for (const auto& [command, first, second, line] : cases) {
        receive(Reply{command, 7, "%s/s", i8(first), i8(second)});
        EXPECT_EQ(newLine(), line);
    }
    // Each of these bytes opens a three-byte UTF-8 character that never goes on, so the name is
    // both very long and badly encoded.
    receive(Reply{6506, 7, std::string(10000, '\xE1'), i8(3), i8(125)});
    EXPECT_LT(newLine().size(), 120u);
}

TEST_F(FriendsTest, EachQuestionIsAnsweredToHimWhoAsked) {
    receive({Reply{6504, 11, "A"}, Reply{6504, 12, "B"}, Reply{6504, 13, "C"}, Reply{6504, 14, "D"}});
    // The latest question lies on top: 14 is closed by the back button without an answer, then 13
    // and 12 are answered. Dismissing all popups at once does count as a refusal, which 11 gets.
    tap("btn_back_normal_nor.png");
    EXPECT_EQ(lastRequest(6505), "");
    tap("btn_accept_nor.png");
    EXPECT_EQ(lastRequest(6505), (Fields{i8(1), 13}.bytes));
    tap("btn_reject_nor.png");
    EXPECT_EQ(lastRequest(6505), (Fields{i8(0), 12}.bytes));
    PopViewManager::shared().dismissAllPopView();
    EXPECT_EQ(lastRequest(6505), (Fields{i8(0), 11}.bytes));

    awaitAnswers(8);
    receive({Reply{6515, 21, "E", i8(1), 501}, Reply{6515, 22, "F", i8(0), 502}});
    EXPECT_TRUE(find(fill(text("TXT_CHAT_SHITU_JIANLITUDI"), {{"/s", "F"}})));
    tap("btn_reject_nor.png");
    EXPECT_EQ(lastRequest(6516), (Fields{22, i8(0), 502}.bytes));
    tap("btn_accept_nor.png");
    EXPECT_EQ(lastRequest(6516), (Fields{21, i8(1), 501}.bytes));
    EXPECT_EQ(popupCount(), 0u);
}

// In the sample package a player learns from level 5 to 24 and teaches from 20 on.
TEST_F(FriendsTest, TheLevelsDecideWhoMayBecomeMasterOrApprentice) {
    using enum PlayerOption;
    using enum ContactList;
    // The second option depends on the levels, and mail moves up to it when no bond is possible.
    // At 24 and 24 the own player can still learn from the other; at 25 and 24 the roles turn
    // round; at 25 and 25 neither can learn. A bond with an apprentice can be ended even when he
    // is at 30.
    const std::tuple<ContactList, int, int, PlayerOption> cases[] = {{friends, 5, 20, takeMaster},
                                                                     {friends, 4, 20, mail},
                                                                     {friends, 10, 19, mail},
                                                                     {friends, 24, 24, takeMaster},
                                                                     {friends, 25, 25, mail},
                                                                     {friends, 25, 24, takeApprentice},
                                                                     {friends, 20, 5, takeApprentice},
                                                                     {friends, 20, 4, mail},
                                                                     {masters, 24, 50, endApprenticeship},
                                                                     {masters, 25, 50, mail},
                                                                     {apprentices, 60, 30, endApprenticeship}};
    for (const auto& [list, own, other, second] : cases) {
        ownPlayer().level = own;
        EXPECT_EQ(contactOptions(list, other).at(1), second) << own << " and " << other;
    }
}

TEST_F(FriendsTest, ATapMeansThePlayerWhomTheRowShowsWhateverTheListDoes) {
    receive(listOf({{.id = 1}, {.id = 2}, {.id = 3, .relation = 2}, {.id = 4, .relation = 1}}));
    control().showFriendListView();
    EXPECT_FALSE(find("P3"));
    tap("group_t_friend_fold.png");
    EXPECT_TRUE(find("P3"));

    // Going offline moves P1 below P2, so a row that kept its old player would open the menu for
    // the wrong one.
    receive(Reply{6513, 1, "P1", i8(3)});
    tap("P1");
    receive(listOf({{.id = 4, .relation = 1}}));
    EXPECT_FALSE(find("P2"));
    server().ignore(6510);
    // The menu was opened for P1 and must still act on him, though he has left the list meanwhile.
    tap("Remove");
    EXPECT_EQ(lastRequest(6510), Fields(1).bytes);

    tap("btn_tab_blacklist_nor.png");
    tap("P4");
    EXPECT_FALSE(find("Block"));
    tap("Friend for now");
    EXPECT_EQ(lastRequest(6503), (Fields{4, "P4", i8(2)}.bytes));
}

TEST_F(FriendsTest, TheSearchByIdSendsNoNameAndAnEmptyOneNothing) {
    make<AddFriendView>(EPlayerRelationType::blacklist)->show();
    tap("btn_add_blacklist_nor.png");
    run(2);
    EXPECT_EQ(lastRequest(6503), "");
    tap("btn_id_nor.png");
    tap(Point{640, 352});
    type("2007\n");
    tap("btn_add_blacklist_nor.png");
    EXPECT_EQ(lastRequest(6503), (Fields{2007, std::string_view(), i8(1)}.bytes));
    EXPECT_EQ(popupCount(), 0u);
}

TEST_F(FriendsTest, TheOptionMenuStaysInTheWindowActsAndThenTellsItsOwner) {
    using enum PlayerOption;
    PlayerOptions told;
    // The point lies close to a corner of the window, so the labels can be tapped only if the menu
    // moves inwards.
    const auto open = [&](std::optional<Hero> player) {
        const PlayerOptions options{addFriend, static_cast<PlayerOption>(14), block, takeMaster, endApprenticeship};
        const auto menu = make<OptionDialogView>(player, options, Point{1270, 710});
        menu->optionTouchUpInside = slot(&scene(), [&](PlayerOption option) { told.push_back(option); });
        menu->show();
    };
    const std::tuple<const char*, int, Fields> cases[] = {{"Add friend", 6503, {7, "Nam", i8(3)}},
                                                          {"Block", 6503, {7, "Nam", i8(1)}},
                                                          {"Take as master", 6514, 7},
                                                          {"End the bond", 6517, 7}};
    for (const auto& [label, request, fields] : cases) {
        open(Hero{7, "Nam"});
        tap(label);
        EXPECT_EQ(lastRequest(request), fields.bytes) << label;
    }
    // Without a player the choice is still told but no request is sent, so 6503 stays at two. A
    // tap beside the menu closes it and tells nothing.
    open(std::nullopt);
    tap("Block");
    open(Hero{7, "Nam"});
    tap(Point{100, 100});
    EXPECT_EQ(told, (PlayerOptions{addFriend, block, takeMaster, endApprenticeship, block}));
    EXPECT_EQ(received(6503).size(), 2u);
    EXPECT_EQ(popupCount(), 0u);

    make<OptionDialogView>(Hero{7, "Nam"}, PlayerOptions{privateChat}, Point{500, 500})->show();
    tap("Private chat");
    EXPECT_EQ(PopViewManager::shared().getCurPopView(), &window());
    EXPECT_EQ(chat().privateTarget.value().name, "Nam");
}

}  // namespace
}  // namespace game
