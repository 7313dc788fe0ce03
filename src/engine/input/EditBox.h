#pragma once

#include "engine/input/TextField.h"

namespace game {

class NineSlice;

// One line of text that the player types, on a background. A tap opens the keyboard.
//   mName = &content().add(make<EditBox>("com_editbox_bg.png", Size{380, 52}), {.at = {260, 170}});
//   mName->setMaxLength(16);
//   mName->onReturn(slot<&SearchView::search>(this));
class EditBox : public TextField {
  public:
    static constexpr int kTouchNumber = -100;

    // The background is a picture that is stretched over the box; an empty name gives none.
    EditBox(std::string_view background, Size size, TextStyle style = {});

    // A hidden text shows a star for each letter.
    void setHidden(bool hidden);
    // A box that is not enabled only shows its text.
    void setEnabled(bool enabled);

    // Called when the player has pressed the keyboard's done or search key, which also closes the keyboard.
    void onReturn(Callback<TextField&> call) { mOnReturn = std::move(call); }

    void openKeyboard() override;
    void pressReturn() override;
    // A touch on anything else ends the typing.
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
