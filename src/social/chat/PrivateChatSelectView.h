#pragma once

#include <string>

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;
class TextDropList;

// Asks with whom the player wants to talk in private.
class PrivateChatSelectView : public FramedPopup {
  public:
    PrivateChatSelectView();

  private:
    void chooseFriend(int row, std::string name);
    void confirm();

    EditBox* mName;
    TextDropList* mFriends;
};

}  // namespace game
