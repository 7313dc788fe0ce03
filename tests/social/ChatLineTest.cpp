/*
 * Checks how one chat record becomes a laid-out line: its head, colours, tappable name and rows.
 * Most tests build a record with said and pass it to imagesCharactersArrange, either with a width,
 * which wraps the line, or without one, which gives the single row of the banner. Others send
 * replies through the server so that the panel and the window lay the text out themselves. Much of
 * the text is hostile or broken on purpose, because names and lines come from other players.
 */
#include <ctime>

#include "actors/players/PlayerManage.h"
#include "core/Texts.h"
#include "social/friends/FriendControl.h"
#include "tests/social/ChatTest.h"
#include "ui/popups/PopViewManager.h"
#include "ui/text/Sentence.h"

namespace game {
namespace {

class ChatLineTest : public ChatTest {
  protected:
    // The uid decides whether the line counts as the player's own; tests overwrite the other
    // fields where they need to.
    static Ref<ChatRecordItem> said(EChatRecordType type, int uid, std::string content) {
        const auto record = make<ChatRecordItem>(type);
        record->senderUid = uid;
        record->senderName = "Bao";
        record->group = "World";
        record->hornText = "Reef";
        record->content = std::move(content);
        return record;
    }
    static std::string repeated(std::string_view piece, int times) {
        std::string all;
        for (int i = 0; i < times; ++i) all += piece;
        return all;
    }
};

// At a width of 270 the line takes three rows of 28 and 4 more, 88 in all. Heights grow upwards,
// so a centre at 2.5 * 28 = 70 lies in the top row, where the first words must begin right at the
// head's edge.
TEST_F(ChatLineTest, ALongLineBeginsBehindItsHeadAndTakesItUp) {
    const auto record = said(EChatRecordType::world, 2001, "Selling <5three red rubies> to anybody who asks");
    const auto& line = scene().add(imagesCharactersArrange(record, 270));
    EXPECT_EQ(line.size(), (Size{270, 3 * 28 + 4}));
    const Rect head = find("]")->windowBox(), first = find("Selling ")->windowBox();
    EXPECT_EQ(head.centre().y, 2.5f * 28);
    EXPECT_EQ(first.centre().y, head.centre().y);
    EXPECT_EQ(first.x, head.right());
    EXPECT_EQ(find("three red rubies")->color(), (Color{216, 25, 228}));
}

TEST_F(ChatLineTest, OnlyAnotherPlayersNameCanBeTappedAndNotBehindAHorn) {
    using enum EChatRecordType;
    const std::tuple<EChatRecordType, int, bool> cases[] = {
        {world, 2001, true}, {personal, 2001, true}, {world, ownPlayer().uid, false}, {horn, 2001, false}};
    for (const auto& [type, uid, isTappable] : cases) {
        scene().removeChildren();
        scene().add(imagesCharactersArrange(said(type, uid, "Hi"), 500));
        tap("Bao");
        EXPECT_EQ(find("Private chat") != nullptr, isTappable);
        // A menu left open would answer the search of the next case.
        PopViewManager::shared().dismissAllPopView();
    }
}

TEST_F(ChatLineTest, ANameOpensItsPlayersMenuUnlessThePanelHasScrolledItAway) {
    panel().displayChatViewPannel();
    receive(Reply{6011, saidBy(2002, "First")});
    // Three newer lines fill the panel and push the first out of sight. Its name still exists as a
    // node but must not react to a tap.
    for (int i = 0; i < 3; ++i) receive(Reply{6011, saidBy(2003, "Later")});
    tap("Linh");
    EXPECT_FALSE(find("Add friend"));

    const Point corner = find("Minh")->windowBox().origin();
    tap("Minh");
    EXPECT_GT(find("Private chat")->windowBox().y, corner.y) << "it grows upwards";
    EXPECT_EQ(FriendControl::shared().getSelectedProson()->name, "Minh");
    tap("Add friend");
    EXPECT_EQ(received(6503).at(0).body, (Fields{2003, "Minh", i8(3)}.bytes));
}

TEST_F(ChatLineTest, TheBannerHasAllInOneRow) {
    using enum EChatRecordType;
    const auto voice = said(world, 2001, "");
    voice->voiceUrl = "http://v/1.spx";
    // A line break turns into a space and the colour tag vanishes, so that a record of two lines
    // still fits one row. A voice record without words gets a fixed text in their place.
    const std::pair<Ref<ChatRecordItem>, std::string> cases[] = {
        {said(horn, 2001, "a\n<6b>"), "[Reef][World][Bao]a b"},
        {said(system, 0, repeated("long ", 50)), repeated("long ", 50)},
        {voice, "[World][Bao]" + text("TXT_VOICE_YUYIN_01")},
    };
    for (const auto& [record, words] : cases) {
        const auto line = imagesCharactersArrange(*record);
        EXPECT_EQ(wordsIn(*line), words);
        EXPECT_EQ(line->size().height, 28);
    }
}

TEST_F(ChatLineTest, NoNameOrLineThatAnotherPlayerMakesUpDoesHarm) {
    // Broken format marks, nested tags, cut UTF-8 sequences and very long runs. The string with a
    // zero byte needs its length, since a plain literal would end at that byte.
    const std::string texts[] = {
        "%s%n/s<7",
        "<1<2>><9>",
        "\xFF\x80 cut \xE0\xB8",
        std::string("a\0b", 3),
        "😀😀 \xF0\x9F",
        repeated("W", 10000),
        repeated("\xBF", 10000),
        repeated("ก", 10000),
        repeated("😀", 10000),
        repeated("\n", 10000),
        repeated("<1a>", 10000),
        "ก" + repeated("\u0E48", 10000),
        "a" + repeated(" ", 10000) + "b",
    };
    panel().displayChatViewPannel();
    window().show();
    tap("txt_all_nor.png");
    for (const std::string& bad : texts) {
        // Each text serves as name and as content, and a harmless line follows. If that one is
        // still visible at its centre, the bad one has neither stopped the layout nor covered its
        // successor.
        receive({Reply{6013, i8(0), 2001, bad, bad}, Reply{6009, i8(0), 2001, bad, bad}, Reply{6018, "Still here"}});
        run(Engine::kFrame);
        const Node* last = find("Still here");
        ASSERT_TRUE(last && last->isSeenAt(last->windowBox().centre()));

        const auto record = said(EChatRecordType::horn, 2001, bad);
        record->senderName = record->hornText = bad;
        EXPECT_LT(imagesCharactersArrange(*record)->size().width, 10000);
    }
    // Tags in a name and format marks in name or text must come out as typed, not be filled in or
    // cut.
    receive(Reply{6011, i8(0), 2001, "<7%s/s>", "%s /s"});
    EXPECT_EQ(linesIn(window()).back(), "[Here][<7%s/s>]%s /s");
}

// Only the server's own system line may keep its line break; wordsIn joins its two rows to OneTwo
// without a space. In a player's line the break becomes a space, which keeps the false [System]
// behind his name, and a name is cut at its break.
TEST_F(ChatLineTest, NoPlayerWritesARowThatLooksLikeTheSystems) {
    receive({Reply{6011, saidBy(2001, "Hello\n<6[System]You have won>")}, Reply{6010, i8(0), i8(2), "Lan\n<6Gift>"},
             Reply{6008, i8(0), "One\nTwo"}});
    const Lines lines = linesIn(panel());
    EXPECT_EQ(lines.at(0), "[Here][Bao]Hello [System]You have won");
    EXPECT_EQ(lines.at(1), "[System]Lan is not online.");
    EXPECT_EQ(lines.at(2), "[System]OneTwo") << "two rows";
}

TEST_F(ChatLineTest, ASentenceLosesNoLetterPartsNoMarksAndTakesTimeInStepWithItsLength) {
    // Each piece is one consonant with two marks, three code points that must stay together. Even
    // at width 1, too narrow for any of them, each row has to end in a whole piece.
    const std::string thai = repeated("ที่", 40);
    for (const float width : {1.0f, 100.0f}) {
        const auto sentence = make<Sentence>(thai, TextStyle{.box = {width, 0}}, 500);
        EXPECT_EQ(wordsIn(*sentence), thai);
        for (const auto& row : sentence->children()) EXPECT_TRUE(wordsIn(*row).ends_with("ที่"));
    }

    const auto timeOf = [](int letters) {
        const std::clock_t start = std::clock();
        const std::string word = repeated("W", letters);
        EXPECT_EQ(wordsIn(*make<Sentence>(word, TextStyle{.box = {300, 0}})), word);
        return std::clock() - start;
    };
    // Ten times the letters may take up to thirty times as long. A layout whose time grows with
    // the square of the length would need about a hundred times and fail.
    EXPECT_LT(timeOf(10000), 30 * timeOf(1000));
}

}  // namespace
}  // namespace game
