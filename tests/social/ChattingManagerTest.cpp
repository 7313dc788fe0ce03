/*
 * Checks the chat manager between server and screen: which request a message becomes, which
 * replies become lines, and who gets to see or hear them. Outgoing messages are passed straight to
 * sendChatMessage; incoming replies are judged by their line in the panel and under a window tab,
 * or by the notification for the fight. The player's uid, level and guild steer the results, so
 * several tests set them before they send or receive.
 */
#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "engine/base/Notifications.h"
#include "session/CommonManage.h"
#include "tests/social/ChatTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

using ChattingManagerTest = ChatTest;

// Collects the records posted under kFightChat. It must exist before the replies arrive, as it
// hears only what is posted after its construction.
class HeardInFight : public Object {
  public:
    HeardInFight() { observe<&HeardInFight::hear>(ChattingManager::kFightChat); }

    std::vector<Ref<ChatRecordItem>> records;

  private:
    void hear(Object* record) { records.emplace_back(dynamic_cast<ChatRecordItem*>(record)); }
};

TEST_F(ChattingManagerTest, EachChannelSendsTextAndVoiceByItsOwnRequest) {
    using enum ChatChannel;
    // Without a guild the message for that channel would be refused, as the next test shows.
    ownPlayer().guildId = 7;
    chat().privateTarget = Hero{.playerId = 2001, .name = "Bao"};
    const std::pair<ChatChannel, int> cases[] = {{current, 6001}, {personal, 6003}, {team, 6006}, {guild, 6002},
                                                 {line, 6004},    {world, 6005},    {game, 6007}, {gameMaster, 6017}};
    for (const auto& [channel, number] : cases) {
        SCOPED_TRACE(number);
        // Two spaces count as text and are sent, unlike the single space in the next test. The
        // target is passed for each channel, to show that only the private one uses it.
        chat().sendChatMessage({.channel = channel, .text = "  ", .target = chat().privateTarget});
        chat().sendChatMessage({channel, "http://v/1.spx", 4, chat().privateTarget});
        const Fields to = channel == personal ? Fields{2001, "Bao"} : Fields{};
        const auto requests = received(number);
        ASSERT_EQ(requests.size(), 2u);
        EXPECT_EQ(requests[0].module, 6000);
        EXPECT_EQ(requests[0].body, (Fields{i8(0), to, "  "}.bytes));
        // The leading 1 marks a voice message, whose address and length take the place of the
        // text.
        EXPECT_EQ(requests[1].body, (Fields{i8(1), to, "http://v/1.spx", 4}.bytes));
    }
    // Only lines to the support are shown at once by the sender's own client.
    EXPECT_EQ(linesIn(panel()), (Lines{"[Support][Lan]  ", "[Support][Lan]http://v/1.spx"})) << "the rest comes back";
}

TEST_F(ChattingManagerTest, WhatHasNoTextOrNobodyToHearItIsNeitherSentNorShown) {
    using enum ChatChannel;
    // An empty hint means that the message is dropped in silence and the scene shows no words at
    // all. A private message without a target asks for a name, while a target without a name or
    // with uid -1 is dropped quietly.
    const struct {
        ChatMessageSendCache message;
        std::string hint;
    } cases[] = {
        {{.channel = current, .text = ""}},
        {{.channel = current, .text = " "}},
        {{.channel = gameMaster, .text = " "}},
        {{.channel = guild, .text = "Hi"}, text("TXT_UNION_NOT_EXIST_UNION")},
        {{.channel = personal, .text = "Hi"}, text("TXT_UNION_INPUTPLAYERNAME")},
        {{.channel = personal, .text = "Hi", .target = Hero{}}},
        {{.channel = personal, .text = "Hi", .target = Hero{.playerId = -1, .name = "Bao"}}},
    };
    for (const auto& [message, hint] : cases) {
        // Also resets the target for cases that have none, so that nothing is carried over from
        // the case before.
        chat().privateTarget = message.target;
        chat().sendChatMessage(message);
        run(Engine::kFrame);
        EXPECT_TRUE(received(rowOf(message.channel).request).empty());
        EXPECT_EQ(wordsIn(scene()), hint);
        PopViewManager::shared().dismissAllPopView();
    }
    EXPECT_EQ(linesIn(panel()), Lines{});
}

TEST_F(ChattingManagerTest, EachReplyShowsInThePanelAndUnderItsTab) {
    // The second byte of reply 6010 selects its meaning: 125 shows the player's own private line,
    // while 1, 2 and 3 give system lines about a failed one. A world line with uid 0 hides the
    // sender's name.
    const struct {
        Reply reply;
        const char* tab;
        std::string line;
        Color color;
    } cases[] = {
        {{6011, saidBy(2001, "a")}, "current", "[Here][Bao]a", {255, 255, 255}},
        {{6012, saidBy(2001, "b")}, "union", "[Guild][Bao]b", {162, 255, 130}},
        {{6013, saidBy(2001, "c")}, "laba", "[Line][Bao]c", {253, 255, 98}},
        {{6014, i8(0), 0, "Nobody", "d"}, "laba", "[World]d", {236, 153, 0}},
        {{6015, saidBy(2001, "e")}, "team", "[Team][Bao]e", {166, 178, 255}},
        {{6016, "Reef", saidBy(2001, "f")}, "laba", "[Reef][World][Bao]f", {236, 105, 65}},
        {{6009, saidBy(2001, "g")}, "private", "[Private]Bao says:g", {255, 170, 170}},
        {{6010, i8(0), i8(125), "Bao", "h"}, "private", "[Private]To Bao:h", {255, 170, 170}},
        {{6018, "i"}, "gm", "[Support]i", {213, 63, 164}},
        {{6008, i8(1), "j"}, "system", "[System]j", {240, 218, 15}},
        {{6010, i8(0), i8(1), "Bao"}, "system", "[System]There is no such player.", {240, 218, 15}},
        {{6010, i8(0), i8(2), "/s%s"}, "system", "[System]/s%s is not online.", {240, 218, 15}},
        {{6010, i8(1), i8(3), "Bao"}, "system", "[System]Bao has blocked you or is blocked by you.", {240, 218, 15}},
    };
    window().show();
    Lines all;
    for (const auto& [reply, tab, line, color] : cases) {
        SCOPED_TRACE(line);
        tap("txt_all_nor.png");
        tap("txt_" + std::string(tab) + "_nor.png");
        const Lines before = linesIn(window());
        receive(reply);
        ASSERT_EQ(linesIn(window()).size(), before.size() + 1);
        EXPECT_EQ(linesIn(window()).back(), line);
        // Cuts off the head to find the label with the words: "[Private]Bao says:g" leaves "g",
        // and "[System]j" leaves "j".
        const Node* words = find(line.substr(line.find_last_of("]:") + 1));
        ASSERT_TRUE(words);
        EXPECT_EQ(words->color(), color);
        all.push_back(line);
    }
    // This result adds no line anywhere. The thirteen lines so far stay below the limit of twenty,
    // so both lists must equal the collected ones.
    receive(Reply{6010, i8(0), i8(4), "Bao"});
    tap("txt_all_nor.png");
    EXPECT_EQ(linesIn(window()), all);
    EXPECT_EQ(linesIn(panel()), all);
}

TEST_F(ChattingManagerTest, TheRoomHearsOfItsOwnLinesAlone) {
    const auto heard = make<HeardInFight>();
    // The team's line stays out of the notification; only the voice line of the current channel is
    // posted, with its address and length intact.
    receive({Reply{6015, saidBy(2001, "Team")}, Reply{6011, i8(1), 2002, "Linh", "http://v/1.spx", 7}});
    ASSERT_EQ(heard->records.size(), 1u);
    const ChatRecordItem& record = *heard->records[0];
    EXPECT_TRUE(record.isAudioRecord());
    EXPECT_EQ(std::tie(record.senderUid, record.voiceUrl, record.voiceLength), std::tuple(2002, "http://v/1.spx", 7));
}

TEST_F(ChattingManagerTest, LinesWaitUntilThePlayerIsKnown) {
    // While the uid is 0 the player counts as unknown, and both replies are held back. The level
    // is set only afterwards, and the system line still falls away at level 3, so the level is
    // judged when the lines are released.
    const int uid = std::exchange(ownPlayer().uid, 0);
    receive({Reply{6008, i8(0), "Not for beginners"}, Reply{6018, "Welcome"}});
    ownPlayer().uid = uid;
    ownPlayer().level = 3;
    awaitAnswers();
    EXPECT_EQ(linesIn(panel()), Lines{"[Support]Welcome"});
}

TEST_F(ChattingManagerTest, SystemLinesBeginWithLevelFourAndTheNextPlayerSeesNone) {
    for (const int level : {3, 4}) {
        ownPlayer().level = level;
        post(CommonManage::kSystemChatLine, box(std::to_string(level)));
    }
    EXPECT_EQ(linesIn(panel()), Lines{"[System]4"});

    chat().privateTarget = Hero{.name = "Bao"};
    // Both views are open before the new login, so that it has something to close. The target and
    // the lists must go too, or the next player would see what belonged to the one before.
    panel().displayChatViewPannel();
    window().show();
    logIn();
    EXPECT_TRUE(scene().children().empty());
    EXPECT_FALSE(chat().privateTarget);
    window().show();
    tap("txt_all_nor.png");
    EXPECT_EQ(linesIn(window()), Lines{});
    EXPECT_EQ(linesIn(panel()), Lines{});
}

}  // namespace
}  // namespace game
