#pragma once

#include <string>
#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;
class TextDropList;

// Asks with whom the player wants to talk in private.
class PrivateChatSelectView : public FramedPopup {
  public:
    PrivateChatSelectView();

  private:
    void chooseFriend(int row);
    void confirm();

    EditBox* mName;
    TextDropList* mFriends;
    std::vector<std::string> mFriendNames;  // whole, as the server knows them
};

}  // namespace game
