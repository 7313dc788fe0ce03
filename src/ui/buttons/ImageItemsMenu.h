#pragma once

#include <vector>

#include "engine/input/Menu.h"
#include "engine/scene/NineSlice.h"

namespace game {

// A rounded box with a column of image buttons. While the box is shown, nothing behind it gets a touch, not even beside
// the box.
class ImageItemsMenu : public Node {
  public:
    explicit ImageItemsMenu(int touchNumber);

    // The buttons stand from the top down as they were registered.
    void registerMenuItem(int tag, const Looks& looks);

    // Called with the tag of the tapped button.
    Callback<int> onItemClick;
    Callback<> onClickOutsideView;

    bool touchBegan(const Touch& touch) override;

  private:
    void layOut();
    void choose(MenuItem& item) { onItemClick(item.tag()); }

    NineSlice& mBackground;
    Menu& mMenu;
};

}  // namespace game
