#pragma once

#include <string_view>

#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// What the windows of the cards share: a background that gives the size, and a close button at its top right.
class CardPopup : public PopViewBase {
  protected:
    static constexpr Color kCaptionColor{255, 215, 74}, kDescriptionColor{207, 175, 169};

    explicit CardPopup(std::string_view background);

    // It stands by its centre. The pictures need CardPictures.
    static CCButtonEx& addButton(Node& parent, const Look& look, Point at, Callback<CCButtonEx&> onTap);
    // The same in the popup's content, with the look of another state.
    CCButtonEx& addButton(const Look& look, ButtonState state, const Look& stateLook, Point at,
                          Callback<CCButtonEx&> onTap);
    // Look and touch.
    static void enable(CCButtonEx& button, bool enabled);

    CCButtonEx& closeButton() const { return *mClose; }

  private:
    CCButtonEx* mClose;
};

}  // namespace game
