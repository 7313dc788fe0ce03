#pragma once

#include <optional>
#include <utility>

#include "ui/lists/TableViewAdapter.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// The player's contacts: four tabs with lists that fold. A tap on a contact opens the options that fit the list.
class FriendView : public FramedPopup {
  public:
    FriendView();

  private:
    void showTab(int tab);
    void reload();
    void fillCell(TableCell& cell, IndexPath path);
    void chooseContact(TableCell& cell, IndexPath path);
    void highlight(TableCell& cell);

    int mTab = 0;
    TableViewAdapter* mList;
    std::optional<std::pair<int, int>> mChosen;  // the section and the player's id, since the row may change
    Weak<Node> mHighlight;
};

}  // namespace game
