#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Sends a gift code. What it gives, or why it gives nothing, comes as a common reply.
class InputChangeCodeView : public FramedPopup {
  public:
    InputChangeCodeView();

  private:
    void sendCode();

    EditBox* mCode;
};

}  // namespace game
