#pragma once

#include <optional>
#include <utility>

#include "ui/lists/TableViewAdapter.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// The player's contacts on four tabs of lists that fold. A tapped contact gets the options that fit his list.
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
    std::optional<std::pair<int, int>> mChosen;  // section and player: his row may change
    Weak<Node> mHighlight;
};

}  // namespace game
