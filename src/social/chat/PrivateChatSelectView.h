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
    explicit PrivateChatSelectView(const std::vector<std::string>& friendNames);

  private:
    void chooseFriend(int row, std::string name);
    void confirm();

    EditBox* mName;
    TextDropList* mFriends;
};

}  // namespace game
