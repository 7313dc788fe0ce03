#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Callback.h"
#include "engine/scene/Label.h"

namespace game {

// Gets the whole text that typing would give, and returns the one that the field shall have.
using TextRule = std::function<std::string(std::string_view)>;

// A text of one or more lines that the player types. Its owner opens and closes the keyboard.
//   mLetter = &add(make<TextField>(Size{446, 242}), {.at = {40, 85}});
//   mLetter->setMaxLength(100);
//   mLetter->openKeyboard();
class TextField : public Node {
  public:
    explicit TextField(Size size, TextStyle style = {.align = Align::left});

    const std::string& text() const { return mText; }
    // Unlike typing, this calls no handler and asks no rule.
    void setText(std::string_view text);
    const std::string& placeholder() const { return mPlaceholder; }
    void setPlaceholder(std::string_view text, Color color = {128, 128, 128});
    void setStyle(TextStyle style);
    // The most characters that the player can type; setText() may set more. 0: any number.
    void setMaxLength(int characters) { mMaxLength = characters; }
    void setRule(TextRule rule) { mRule = std::move(rule); }

    // Does nothing while the field is not on the stage.
    virtual void openKeyboard();
    void closeKeyboard();
    bool hasKeyboard() const { return withKeyboard() == this; }
    // The field that gets what is typed; null while the keyboard is closed.
    static TextField* withKeyboard();

    // What the keyboard does to the field: letters, the delete key, the return key.
    void type(std::string_view text);
    void erase();
    virtual void pressReturn() { type("\n"); }
    // Called while the field has the keyboard, after a touch has begun anywhere on the screen.
    virtual void screenTouched(const Touch&) {}

    // Called when the field has got the keyboard, when the player has changed the text, and when the keyboard is gone.
    void onBegin(Callback<TextField&> call) { mOnBegin = std::move(call); }
    void onChange(Callback<TextField&> call) { mOnChange = std::move(call); }
    void onEnd(Callback<TextField&> call) { mOnEnd = std::move(call); }

  protected:
    enum class Lines { one, many };
    TextField(Size size, TextStyle style, Lines lines, float margin);

    void onLeave() override { closeKeyboard(); }
    void onResized() override { layOut(); }

    // What the field shows for its text.
    virtual std::string shownText() const { return mText; }
    void refresh();

  private:
    void layOut();
    void loseKeyboard();
    void change(std::string_view text);

    Lines mLines;
    float mMargin;  // left and right of the text
    Node& mArea;
    Label& mLabel;

    std::string mText, mPlaceholder;
    Color mColor, mPlaceholderColor;
    int mMaxLength = 0;  // 0: any
    TextRule mRule;
    Callback<TextField&> mOnBegin, mOnChange, mOnEnd;
};

}  // namespace game
