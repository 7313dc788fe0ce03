/*
 * Plays through the chat window and the small chat panel as a player would: tabs, channel list,
 * text box, private talks, quick phrases and changes of scene. Lines come in as server replies and
 * are read back with linesIn, while typed text is judged by the body of the last request of the
 * expected number. The request number tells which channel a line went to. Window, panel and stored
 * phrases are shared, so the order of taps within a test matters.
 */
#include "core/GameData.h"
#include "core/Texts.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "tests/social/ChatTest.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

class ChatViewsTest : public ChatTest {
  protected:
    static constexpr Point kTextBox{900, 45};

    void write(std::string_view keys) {
        tap(kTextBox);
        type(keys);
    }
    void chooseChannel(std::string_view caption) {
        tap("btn_chat_chanel_nor.png");
        tap(caption);
    }
    // Gives a plain word if nothing was sent, so that a missing request shows up as an ordinary
    // mismatch.
    std::string lastBodyOf(int request) {
        const auto requests = received(request);
        return requests.empty() ? "none" : requests.back().body;
    }
    static std::string written(std::string_view line) { return Fields{i8(0), line}.bytes; }
    // Replaces the running scene with an empty one of this name, shows the panel in it and lets
    // one frame pass.
    void enterScene(std::string_view name) {
        SceneSwitchSetManage::shared().switchScene(make<Scene>(), name);
        panel().displayChatViewPannel();
        run(Engine::kFrame);
    }
    // Types a new text in place of a phrase, in the open editor.
    void rewrite(std::string_view phrase, std::string_view keys) {
        tap(phrase);
        // Sends one backspace for each byte, five for "Three", so the old phrase must be plain
        // ASCII.
        type(std::string(phrase.size(), '\b') + std::string(keys));
    }
};

TEST_F(ChatViewsTest, EachListKeepsItsLatestTwentyAndIsClearedAlone) {
    Replies replies{Reply{6018, "Old"}};
    for (int i = 1; i <= 21; ++i) replies.push_back({6011, saidBy(2001, std::to_string(i))});
    receive(replies);
    EXPECT_EQ(linesIn(window()), Lines{}) << "nothing is laid out while it is closed";
    window().show();
    receive(Reply{6011, saidBy(2001, "22")});
    // The support line and 22 others make 23 in all. Twenty stay, so the lists begin with 3.
    for (const Lines& lines : {linesIn(window()), linesIn(panel())}) {
        ASSERT_EQ(lines.size(), 20u);
        EXPECT_EQ(std::tie(lines.front(), lines.back()), std::tuple("[Here][Bao]3", "[Here][Bao]22"));
    }

    tap("txt_gm_nor.png");
    tap("ic_clear_screen.png");
    tap("btn_back_normal_nor.png");
    // The support line has long left the list of all lines, yet its own tab still has it, and
    // going back from the question clears nothing.
    EXPECT_EQ(linesIn(window()), Lines{"[Support]Old"});
    tap("ic_clear_screen.png");
    tap("btn_popview_ok_nor.png");
    EXPECT_EQ(linesIn(window()), Lines{});
    // An empty list is cleared without a question.
    tap("ic_clear_screen.png");
    EXPECT_FALSE(find(text("TXT_VOICE_QINGPING_01")));
    tap("txt_all_nor.png");
    EXPECT_EQ(linesIn(window()).size(), 20u);
}

TEST_F(ChatViewsTest, TabsAndTheListChooseTheChannelAndTheBoxLimitsTheLine) {
    window().show();
    // The order counts. The tabs all, system and private leave the channel as it was, so each
    // repeats the request of the row before it.
    const std::pair<const char*, int> tabs[] = {{"team", 6006}, {"all", 6006},     {"laba", 6004},   {"system", 6004},
                                                {"gm", 6017},   {"private", 6017}, {"current", 6001}};
    for (const auto& [tab, request] : tabs) {
        tap("txt_" + std::string(tab) + "_nor.png");
        write(std::string(tab) + "\n");
        EXPECT_EQ(lastBodyOf(request), written(tab));
    }

    chooseChannel("World");
    std::string letters;
    // Each letter takes two bytes, 80 in all. The box keeps 60 of them, which is thirty whole
    // letters.
    for (int i = 0; i < 40; ++i) letters += "đ";
    write(letters);
    tap("btn_chat_send_nor.png");
    EXPECT_EQ(lastBodyOf(6005), written(letters.substr(0, 60)));
    EXPECT_TRUE(find("txt_current_sel.png"));

    tap("btn_chat_chanel_nor.png");
    EXPECT_TRUE(find("Horn"));
    // A tap beside the open list closes it without a choice.
    tap(Point{900, 400});
    EXPECT_FALSE(find("Horn"));
}

TEST_F(ChatViewsTest, TheVoiceButtonFollowsTheChannelsPermission) {
    window().show();
    EXPECT_TRUE(find("record_btn_nor.png"));
    chooseChannel("Line");
    EXPECT_TRUE(find("record_btn_dis.png"));
    // This tab is already selected, but the tap must still bring the channel back from Line to the
    // tab's own.
    tap("txt_current_sel.png");
    EXPECT_TRUE(find("record_btn_nor.png")) << "the tab is the same, the channel is not";
}

TEST_F(ChatViewsTest, APrivateTalkBeginsWithANameThatIsTypedOrChosen) {
    window().show();
    chooseChannel("Private");
    tap("Confirm");
    run(Engine::kFrame);
    EXPECT_TRUE(find(text("TXT_UNION_INPUTPLAYERNAME")));
    PopViewManager::shared().getCurPopView()->dismiss();
    tap(Point{600, 370});
    // The name is cut after 16 characters, the last of them the space behind "a".
    type("Somebody with a long name");
    tap("Confirm");
    EXPECT_TRUE(find("To Somebody with a :"));

    chooseChannel("Private");
    tap("btn_friendslist_nor.png");
    tap("Bao");
    // Choosing a friend closes the list, so the other names are gone.
    EXPECT_FALSE(find("Mai"));
    tap("Confirm");
    tap("txt_private_nor.png");
    write("Hi\n");
    // Only the name identifies the receiver here; the uid goes out as 0.
    EXPECT_EQ(lastBodyOf(6003), (Fields{i8(0), 0, "Bao", "Hi"}.bytes));
    EXPECT_TRUE(find("To Bao:"));
    tap("txt_team_nor.png");
    EXPECT_FALSE(find("To Bao:"));
}

TEST_F(ChatViewsTest, APrivateLineGoesToTheChosenFriendAndNotToWhomHisNameLooksLike) {
    // The friend's row can be found as "Mai", but the request must carry the full name with its
    // line break, or the line would go to somebody else.
    const std::string name = "Mai\nII";
    receive(Reply{6502, i16(1), 2050, name, i8(0), i16(9), i8(0), i8(0), 100, i8(1), i8(3), 0, i8(0), i8(0), 0});
    window().show();
    chooseChannel("Private");
    tap("btn_friendslist_nor.png");
    tap("Mai");
    tap("Confirm");
    write("Hi\n");
    EXPECT_EQ(lastBodyOf(6003), (Fields{i8(0), 0, name, "Hi"}.bytes));
}

TEST_F(ChatViewsTest, TheWindowOpensAgainAfterAChangeOfScenesAndBeforeAllThatIsOpen) {
    window().show();
    // A second call must not open a second window.
    window().show();
    EXPECT_EQ(PopViewManager::shared().shownPopups().size(), 1u);
    enterScene("GameRoom");
    const auto alert = AlertView::show({.message = "Below"});
    // The button's place is measured while the alert is uncovered. A tap there must first hit the
    // window above it, and reach the alert only after the window has closed.
    const Point ok = find("btn_popview_ok_nor.png")->windowBox().centre();
    window().show();
    tap(ok);
    EXPECT_TRUE(alert->isOnStage());
    tap("ic_back_big_nor.png");
    tap(ok);
    EXPECT_TRUE(PopViewManager::shared().shownPopups().empty());
}

TEST_F(ChatViewsTest, ThePanelTakesItsLinesIntoTheFightAndBack) {
    enterScene("GameHall");
    receive(Reply{6011, saidBy(2001, "Ready?")});
    enterScene("GameFight");
    EXPECT_EQ(panel().position(), (Point{234, 82}));
    EXPECT_TRUE(find("Ready?"));
    EXPECT_FALSE(find("btn_chat_home_nor.png"));
    // Hiding lasts until the next scene shows the panel again, and the line is still there then.
    panel().hideChatViewPannel();
    EXPECT_FALSE(find("Ready?"));
    enterScene("GameRoom");
    EXPECT_TRUE(find("Ready?"));
    tap("btn_chat_home_nor.png");
    EXPECT_EQ(linesIn(window()), Lines{"[Here][Bao]Ready?"});
}

TEST_F(ChatViewsTest, ThePanelFollowsTheNewestLineAndHasRoomForThree) {
    enterScene("GameHall");
    // Tests two opposite corners, each one unit inside the box, because a line cut off at the
    // panel's edge may still show its middle.
    const auto isWhole = [this](std::string_view line) {
        const Rect box = find(line)->windowBox();
        return find(line)->isSeenAt(box.origin() + Point{1, 1}) &&
               find(line)->isSeenAt(Point{box.right(), box.top()} - Point{1, 1});
    };
    for (const char* line : {"1", "2", "3", "4", "5"}) receive(Reply{6011, saidBy(2001, line)});
    // The player scrolls the newest line partly away; the next one must bring the panel back to
    // the end.
    drag({300, 85}, {300, 20});
    EXPECT_FALSE(isWhole("5"));
    receive(Reply{6011, saidBy(2001, "6")});
    EXPECT_TRUE(isWhole("4") && isWhole("5") && isWhole("6"));
}

TEST_F(ChatViewsTest, AQuickPhraseGoesToTheRoomWhateverTheChannel) {
    window().show();
    chooseChannel("World");
    tap("btn_chat_quick_nor.png");
    tap("Good shot!");
    tap("btn_quick_speak_send.png");
    // The phrase goes out by 6001, the request of the current channel, although World was chosen.
    EXPECT_EQ(lastBodyOf(6001), written("Good shot!"));
    EXPECT_FALSE(find("btn_quick_speak_send.png"));
}

TEST_F(ChatViewsTest, RewrittenPhrasesCountOnceTheyAreSavedAndTheMarkStaysOnOne) {
    Utils::savaGameData("quickSpeak", "One/sTwo/sThree");
    window().show();
    tap("btn_chat_quick_nor.png");
    tap("Three");
    tap("btn_quick_speak_config.png");
    rewrite("One", "Lost");
    // Leaving the editor by the back button drops the change, so the stored text stays the same.
    tap("btn_back_normal_nor.png");
    EXPECT_EQ(Utils::getGameData("quickSpeak"), "One/sTwo/sThree");

    tap("btn_quick_speak_config.png");
    rewrite("Three", "\n");
    rewrite("Two", "Second");
    tap("btn_quick_speak_save.png");
    // The emptied phrase keeps its place behind the last separator.
    EXPECT_EQ(Utils::getGameData("quickSpeak"), "One/sSecond/s");
    run(3);
    tap("btn_quick_speak_send.png");
    // The mark was on the third phrase, which is now empty, so it has moved to the one before it.
    EXPECT_EQ(lastBodyOf(6001), written("Second"));

    Utils::savaGameData("quickSpeak", "/s");
    tap("btn_chat_quick_nor.png");
    EXPECT_TRUE(find("Good shot!")) << "who has emptied all begins anew";
}

}  // namespace
}  // namespace game
