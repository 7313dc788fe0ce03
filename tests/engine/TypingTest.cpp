/*
 * Types into edit boxes and text fields and checks their text, the order of their events and who
 * has the keyboard. The fixture puts one box on the stage and lets its four callbacks write into a
 * common text, which events() hands over and empties. Most tests use the fixture's tap and type
 * helpers, while the last one feeds SDL events to the engine directly.
 */
#include <SDL.h>

#include "engine/base/Characters.h"
#include "engine/input/EditBox.h"
#include "engine/input/ScrollView.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

class TypingTest : public EngineTest {
  protected:
    TypingTest() : mBox(scene().add(make<EditBox>("", Size{200, 40}), {.at = Point{300, 300}})) {
        // Builds a callback that notes its label with the field's text at that moment, so
        // "changed:ab " shows what a handler would read when it is called.
        const auto tell = [this](const char* what) {
            return slot(&scene(), [this, what](TextField& field) { mEvents += what + field.text() + ' '; });
        };
        mBox.onBegin(tell("began:"));
        mBox.onChange(tell("changed:"));
        mBox.onEnd(tell("ended:"));
        mBox.onReturn(tell("return:"));
    }
    ~TypingTest() override { scene().removeChildren(); }  // this takes the keyboard from the box
    std::string events() { return std::exchange(mEvents, {}); }

    EditBox& mBox;
    std::string mEvents;
};

TEST_F(TypingTest, ABoxTellsWhatThePlayerDoesButNotWhatCodeDoes) {
    mBox.setText("a");
    tap({300, 300});
    // The box starts with "a", whose setting from code was not reported. Typing b gives "ab", the
    // two deletions give "a" and an empty text, and c follows.
    type("b\b\bc");
    EXPECT_EQ(events(), "began:a changed:ab changed:a changed: changed:c ");
    type("\n");
    EXPECT_EQ(events(), "ended:c return:c ");
    EXPECT_EQ(TextField::withKeyboard(), nullptr);
    // A tap beside the box ends the typing, even when a popup above keeps all touches to itself.
    class Popup : public Node {
      public:
        // One less than the box's number, so the popup is asked first and claims the touch. The
        // covered tap lands on the box's own place and must still end the typing.
        Popup() { takeTouches(EditBox::kTouchNumber - 1); }
        bool touchBegan(const Touch&) override { return true; }
    };
    for (const bool isCovered : {false, true}) {
        mBox.openKeyboard();
        if (isCovered) scene().add(make<Popup>());
        tap(isCovered ? Point{300, 300} : Point{10, 10});
        EXPECT_EQ(events(), "began:c ended:c ");
    }
    // The handler changes the text it is told about. As setText reports nothing, it isn't called
    // again, and "cd" gets just one pair of brackets.
    mBox.onChange(slot(&mBox, [&] { mBox.setText("[" + mBox.text() + "]"); }));
    mBox.openKeyboard();
    type("d");
    EXPECT_EQ(mBox.text(), "[cd]");
}

TEST_F(TypingTest, LettersOfSeveralBytesCountAsOne) {
    mBox.setMaxLength(4);
    mBox.openKeyboard();
    type("Đạn ở đây");
    // The limit counts letters, not bytes: three letters and a space fill it. Three deletions then
    // leave the first letter, and of the two Thai letters the last is deleted again.
    EXPECT_EQ(mBox.text(), "Đạn ");
    type("\b\b\bกข\b");
    EXPECT_EQ(mBox.text(), "Đก");
    // The division sign and ÿ stand among the small Latin letters, but subtracting 32 would turn
    // them into a multiplication sign and ß, so they must stay as they are.
    EXPECT_EQ(capitalized("đạn, ơn, tư é÷ÿ กz"), "ĐẠN, ƠN, TƯ É÷ÿ กZ");
    // A byte whose sequence is broken counts as one character, so the three here are C4, g and F0.
    EXPECT_EQ(firstCharacters("\xC4g\xF0\x9F", 3), "\xC4g\xF0");
}

TEST_F(TypingTest, OneFieldHasTheKeyboardWhileItStandsOnTheStage) {
    auto& other = scene().add(make<EditBox>("", Size{200, 40}), {.at = Point{300, 100}});
    tap(mBox);
    tap(other);
    // The first box ends as soon as the other is tapped. The other has no callbacks and therefore
    // adds nothing here.
    EXPECT_EQ(events(), "began: ended: ");
    type("x");
    EXPECT_EQ(other.text(), "x");
    other.remove();
    EXPECT_EQ(TextField::withKeyboard(), nullptr);
    mBox.setEnabled(false);
    tap(mBox);
    mBox.openKeyboard();
    EXPECT_EQ(TextField::withKeyboard(), nullptr);
}

TEST_F(TypingTest, ATouchThatScrollsOpensNoKeyboard) {
    auto& list = scene().add(make<ScrollView>(Size{200, 200}));
    list.content().add(mBox.detach(), {.at = Point{100, 100}});
    // The finger goes down on the box and moves 15 units, which the list takes as scrolling, so
    // the lift opens no keyboard.
    drag({100, 100}, {100, 115});
    EXPECT_FALSE(mBox.hasKeyboard());
    list.setOffset({});
    tap(mBox);
    EXPECT_TRUE(mBox.hasKeyboard());
}

TEST_F(TypingTest, AFieldTakesLineEndsAndItsRuleDecidesWhatIsTyped) {
    auto& field = scene().add(make<TextField>(Size{200, 100}));
    field.openKeyboard();
    type("one\ntwo");
    EXPECT_EQ(field.text(), "one\ntwo");
    // The rule gets the whole text and returns what is kept. "one\ntwo" has seven bytes, so only
    // "th" of the new word fits into nine.
    field.setRule([](std::string_view text) { return std::string(text.substr(0, 9)); });
    type("three");
    EXPECT_EQ(field.text(), "one\ntwoth");
}

TEST_F(TypingTest, HiddenTextShowsNoLetter) {
    const auto picture = [&] { return mBox.toPixels().rgba; };
    mBox.setHidden(true);
    // The letters differ in width and byte count, yet the picture must equal that of "abc": no
    // more than the number of letters may show.
    mBox.setText("wế!");
    const auto hidden = picture();
    mBox.setText("abc");
    EXPECT_EQ(picture(), hidden);
    mBox.setHidden(false);
    EXPECT_NE(picture(), hidden);
}

TEST_F(TypingTest, TheWindowsKeysReachTheField) {
    mBox.openKeyboard();
    SDL_Event event{};
    event.type = SDL_TEXTINPUT;
    SDL_strlcpy(event.text.text, "ab", sizeof event.text.text);
    engine().handle(event);
    // SDL_Event is a union, so it is cleared before its use as a key event, or bytes of the text
    // would remain in the key's fields.
    event = {};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = SDLK_BACKSPACE;
    engine().handle(event);
    event.key.keysym.sym = SDLK_RETURN;
    engine().handle(event);
    EXPECT_EQ(events(), "began: changed:ab changed:a ended:a return:a ");
}

}  // namespace
}  // namespace game
