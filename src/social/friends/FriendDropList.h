#pragma once

#include <string>
#include <vector>

#include "ui/lists/TextDropList.h"

namespace game {

class TextField;

struct FriendListOptions {
    int visibleRows = 5;
    bool marksVips = false;
    int touchNumber = kDropDownTouches;
    Color vipColor{255, 127, 0};
    Size rowSize{128, 36};
    DropListLook look = {};
};

// A drop-down list of the player's friends. The name of the chosen one is written into a text box. The list is hidden
// until toggle() shows it, and again after a choice.
//   auto& friends = add(make<FriendDropList>(*mReceiver), {.at = {464, 520}, .anchor = {1, 1}});
//   addButton("btn_friendslist_nor.png", {.at = {436, 548}}, slot<&FriendDropList::toggle>(&friends));
class FriendDropList : public TextDropList {
  public:
    explicit FriendDropList(TextField& nameBox, const FriendListOptions& options = {});

    void toggle() { setVisible(!isVisible()); }

  private:
    void chooseFriend(int row);

    Ref<TextField> mNameBox;
    std::vector<std::string> mNames;  // in full, as the server knows them
};

}  // namespace game
