#pragma once

#include <string_view>

#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/PopViewBase.h"

namespace game {

// A window of the cards. Its background gives the size, and there is a close button at the top right.
class CardPopup : public PopViewBase {
  protected:
    static constexpr Color kCaptionColor{255, 215, 74}, kDescriptionColor{207, 175, 169};

    explicit CardPopup(std::string_view background);

    // Placed by its centre. Its pictures are found only while a CardPictures exists.
    static CCButtonEx& addButton(Node& parent, const Look& look, Point at, Callback<CCButtonEx&> onTap);
    // The same in the popup's content, with a second look for the given state.
    CCButtonEx& addButton(const Look& look, ButtonState state, const Look& stateLook, Point at,
                          Callback<CCButtonEx&> onTap);
    // Sets both the look and whether it takes touches.
    static void enable(CCButtonEx& button, bool enabled);

    CCButtonEx& closeButton() const { return *mClose; }

  private:
    CCButtonEx* mClose;
};

}  // namespace game
