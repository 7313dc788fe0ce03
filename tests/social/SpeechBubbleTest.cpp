/*
 * Checks the bubbles that ChatDialogManager puts on a layer of the test: lines that follow a
 * speaker, lines typed out bit by bit, room chat and guide lines. Time passes only through run(),
 * and the manager asks for the speaker's place through a callback, so changing the place member
 * moves the bubble or takes its ground away. The ends member counts how often a wait for the end
 * of a line was answered.
 */
#include "actors/players/PlayerManage.h"
#include "sandbox/server/SampleItems.h"
#include "social/chat/bubbles/ChatDialogManager.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

class SpeechBubbleTest : public GameTest {
  protected:
    static constexpr int kMonster = 7;

    SpeechBubbleTest() { bubbles().setRoleChatMessageLayer(layer.get(), 100); }

    static ChatDialogManager& bubbles() { return ChatDialogManager::shared(); }
    // The manager gets the speaker itself and a function for its place. An empty place means that
    // the speaker is nowhere to be seen.
    void say(std::string_view text, ChatDialogType type = ChatDialogType::plain) {
        bubbles().showChatMessage(text, {kMonster, speaker, [this] { return place; }}, type, {}, {5, 60});
    }
    // The tests call this after say(), when the line to wait for is already there.
    void awaitEnd() {
        bubbles().setDisplayFinishCallback(kMonster, slot(&scene(), [this] { ++ends; }));
    }
    // Throws if the layer is empty, so a test asks for a bubble only while one is shown.
    const Node& bubble() { return *layer->children().at(0); }
    const Label& label() { return dynamic_cast<const Label&>(*bubble().children().at(1)); }

    Ref<Node> layer = &scene().add(make<Node>());
    Ref<Object> speaker = make<Object>();
    std::optional<Point> place = Point{300, 200};
    int ends = 0;
};

TEST_F(SpeechBubbleTest, LatestLineFollowsItsSpeakerInsideTheWindowForFourSeconds) {
    say("First");
    say("Second");
    ASSERT_EQ(layer->children().size(), 1u);
    EXPECT_EQ(label().text(), "Second");
    // The offset {5, 60} is taken from x and added to y: 300 - 5 and 200 + 60.
    EXPECT_EQ(bubble().position(), Point(295, 260));
    place = Point{500, 700};
    run(3.9f);
    EXPECT_EQ(bubble().position().x, 495);
    // Following the speaker would put the bubble at y = 760, beyond the window, so its top is held
    // at 720.
    EXPECT_FLOAT_EQ(bubble().windowBox().top(), 720);
    run(0.3f);
    EXPECT_TRUE(layer->children().empty());
}

TEST_F(SpeechBubbleTest, GrowsToFitItsTextButNeverOverTheWindow) {
    say("Hi");
    const Size small = bubble().size();
    // One long word, one far too long and 300 line breaks that end in a cut-off UTF-8 character.
    // The bubble grows for each of them, but its label has to stay within the scaled height.
    for (const auto& text : {std::string(60, 'm'), std::string(10000, 'W'), "a" + std::string(300, '\n') + "\xF0"}) {
        say(text);
        const float scale = bubble().size().width / small.width;
        EXPECT_GT(scale, 1.1f);
        EXPECT_LE(label().size().height, 68 * scale + 0.1f);
        EXPECT_LT(bubble().size().height, 450);
    }
}

TEST_F(SpeechBubbleTest, TypedLineEndsOnlyWhenAllOfItIsShown) {
    const std::string line = "Xin chào " + std::string(90, 'a');
    say(line, ChatDialogType::typed);
    awaitEnd();
    EXPECT_EQ(label().text(), "Xin c");
    // Longer than the four seconds of a plain line, so a typed line must not end by that clock.
    run(4.2f);
    std::string last;
    while (!layer->children().empty()) {
        ASSERT_EQ(ends, 0);
        last = label().text();
        ASSERT_TRUE(line.starts_with(last));
        run(0.05f);
    }
    // The whole line has 100 bytes, because the accented letter takes two. The loop looks only
    // every 0.05 seconds and may miss the last letters.
    EXPECT_GT(last.size(), 80u);
    run(5);
    EXPECT_EQ(ends, 1);
}

TEST_F(SpeechBubbleTest, WaitEndsOnceWhateverBecomesOfTheLine) {
    // The order matters: the third mishap clears the place and nothing restores it, so the fourth
    // line is said without one.
    const std::function<void()> mishaps[] = {
        [this] { say("Another line"); }, [] { bubbles().removeChatMessage(kMonster); }, [this] { place.reset(); },
        [] {},  // the speaker has left before, so that the line is never shown
    };
    for (const auto& mishap : mishaps) {
        ends = 0;
        say("You shall not pass", ChatDialogType::typed);
        awaitEnd();
        mishap();
        // The callback must not run inside the call that ends the line, but with a later frame.
        EXPECT_EQ(ends, 0);
        run(0.2f);
        EXPECT_EQ(ends, 1);
    }
    place = Point{};
    say("Last words", ChatDialogType::typed);
    awaitEnd();
    speaker = nullptr;
    run(0.2f);
    // The count goes on from the 1 of the last round.
    EXPECT_EQ(ends, 2);
    EXPECT_TRUE(layer->children().empty());
}

TEST_F(SpeechBubbleTest, RoomBubbleHasTheWornFrameAndGoesWithItsPlayer) {
    EXPECT_EQ(bubbleImageOf(ownPlayer()), "");
    receive(server().player.wear({sample::kCloudBubble}));
    bubbles().showRoomPlayerChatOnLayer("Ready?", ownPlayer(), bubbleImageOf(ownPlayer()), *layer, {400, 300}, 3);
    run(1);
    EXPECT_TRUE(find("paopao_3.png"));
    EXPECT_EQ(bubble().position(), Point(400, 300));

    // This player exists only in the test and is not among the players the game knows, so no
    // bubble stays for him.
    const auto stranger = make<Player>();
    stranger->uid = 4711;
    bubbles().showRoomPlayerChatOnLayer("Bye", *stranger, {}, *layer, {700, 300}, 3);
    run(0.1f);
    EXPECT_FALSE(find("Bye"));
}

TEST_F(SpeechBubbleTest, GuideLineStaysUntilItIsReplacedOrRemoved) {
    bubbles().setNPCChatMessageLayer(layer.get(), 0);
    for (const auto* text : {"Aim", "Fire"}) bubbles().showNPCMessage(text, {640, 100}, {580, 110}, kWhite);
    // Six seconds are more than a plain line lasts. "Fire" must still be there, while "Aim" was
    // replaced at once.
    run(6);
    EXPECT_FALSE(find("Aim"));
    // Hiding keeps the line, as it comes back without being set again.
    for (const bool isVisible : {false, true}) {
        bubbles().setNPCMessageVisible(isVisible);
        EXPECT_EQ(find("Fire") != nullptr, isVisible);
    }
    bubbles().removeNPCMessage();
    EXPECT_FALSE(find("Fire"));
}

}  // namespace
}  // namespace game
