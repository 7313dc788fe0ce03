#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Prop;

// The panel that a shop lays over an item to tell about it. Its buttons hide it, and so does a touch beside it, which
// goes on to what lies there.
//   mPanel = &add(make<MallContextMenu>(menuPriority() - 1), {.order = 5});
//   mPanel->setView(item);
//   mPanel->placeAt(icon.windowBox().centre());
class MallContextMenu : public Node {
  public:
    enum class Button { none, tryOn, takeOff };

    // The number has to be below those of all that it covers.
    explicit MallContextMenu(int touchNumber);

    // Shows it. The call is the button's.
    void setView(const Prop& item, Button button = Button::none, Callback<> onButton = {});
    // Its top left corner at this point of the window, or as near as it fits with so much room below it.
    void placeAt(Point corner, float roomBelow = 10);

    bool touchBegan(const Touch& touch) override;

  private:
    void hide() { setVisible(false); }
};

}  // namespace game
