#pragma once

#include <optional>
#include <vector>

#include "engine/input/MenuItem.h"

namespace game {

// The number by which menus are offered touches (Node::takeTouches).
inline constexpr int kMenuTouches = -100;

// Holds items to tap. It claims a touch only on a visible, enabled item; what lies below the item then does not get the
// touch. When the finger moves away, the press ends without a tap, so that a list can be dragged by its buttons. It
// never passes to another item.
//   auto& menu = add(make<Menu>());
//   menu.addItem("btn_back_nor.png", {.at = {575, 455}, .anchor = {1, 1}}, slot<&Settings::dismiss>(this));
//   menu.addItem({"tab_nor.png", "tab_sel.png"}, {.at = {40, 400}, .tag = 7}, slot<&Settings::chooseTab>(this));
class Menu : public Node {
  public:
    explicit Menu(int touchNumber = kMenuTouches);

    MenuItem& addItem(const Looks& looks, const Place& place, Callback<MenuItem&> onTap = {});
    ToggleItem& addToggle(std::vector<Looks> options, const Place& place, Callback<ToggleItem&> onTap = {});

    bool isEnabled() const { return mEnabled; }
    void setEnabled(bool enabled) { mEnabled = enabled; }
    // Touches that begin outside this part of the window are not claimed.
    void setValidRectInWorldSpace(std::optional<Rect> rect) { mValidRect = rect; }
    // How far the finger may go on each axis before the press is dropped.
    void setDeltaForCancel(Size delta) { mCancelDelta = delta; }

    // The item that a finger holds down now, or null.
    MenuItem* pressedItem() const { return mPressed.get(); }
    // Ends the press without a tap.
    void dropPress();

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override { touchBecameScroll(touch); }
    void touchBecameScroll(const Touch& touch) override;

  protected:
    void onLeave() override { dropPress(); }

  private:
    MenuItem* itemAt(Point window) const;
    bool isPress(const Touch& touch) const { return mPressed && touch.id == mTouch; }
    bool hasWandered(const Touch& touch) const;

    Ref<MenuItem> mPressed;
    int mTouch = 0;
    bool mWasSelected = false;  // whether the pressed item was selected before the press
    bool mEnabled = true;
    std::optional<Rect> mValidRect;
    Size mCancelDelta{20, 20};
};

}  // namespace game
