#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Asks with whom the player wants to talk in private.
class PrivateChatSelectView : public FramedPopup {
  public:
    PrivateChatSelectView();

  private:
    void confirm();

    EditBox* mName;
};

}  // namespace game
