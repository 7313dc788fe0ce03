#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

// The frame of a window that sells a number of one thing (see ChangeBuyNumber).
class BuyWindow : public FramedPopup {
  public:
    explicit BuyWindow(Size size);

    // Shows a picture of what is sold above the frame, in place of the title.
    void setTitleViewWithTitleName(std::string_view image);

  private:
    Sprite* mPicture = nullptr;
};

}  // namespace game
