#pragma once

#include "engine/input/TextField.h"

namespace game {

class NineSlice;

// One line of text on a background, which opens the keyboard when it is tapped.
//   mName = &content().add(make<EditBox>("com_editbox_bg.png", Size{380, 52}), {.at = {260, 170}});
//   mName->setMaxLength(16);
//   mName->onReturn(slot<&SearchView::search>(this));
class EditBox : public TextField {
  public:
    static constexpr int kTouchNumber = -100;

    // The background is stretched over the box; without a name it is clear.
    EditBox(std::string_view background, Size size, TextStyle style = {});

    // Stars stand for the letters.
    void setHidden(bool hidden);
    // Without it the box only shows its text.
    void setEnabled(bool enabled);

    // The player has pressed the keyboard's done or search key, which closes it.
    void onReturn(Callback<TextField&> call) { mOnReturn = std::move(call); }

    void openKeyboard() override;
    void pressReturn() override;
    // Whoever touches anything else has finished typing.
    void screenTouched(const Touch& touch) override {
        if (touch.id != mTouch) closeKeyboard();
    }

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchBecameScroll(const Touch&) override { mTouch = 0; }

  protected:
    void onResized() override;
    std::string shownText() const override;

  private:
    NineSlice* mBackground = nullptr;
    bool mHidden = false, mEnabled = true;
    int mTouch = 0;
    Callback<TextField&> mOnReturn;
};

}  // namespace game
