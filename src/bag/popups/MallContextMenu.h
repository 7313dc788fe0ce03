#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Prop;

// The panel with an item's description that a shop shows above its window. A tap on one of its buttons hides it, and so
// does a touch beside it, which still reaches what lies there.
//   mPanel = &add(make<MallContextMenu>(menuPriority() - 1), {.order = 5});
//   mPanel->setView(item);
//   mPanel->placeAt(icon.windowBox().centre());
class MallContextMenu : public Node {
  public:
    enum class Button { none, tryOn, takeOff };

    // The touch number has to be below the numbers of all that the panel covers, so that the panel gets a touch first.
    explicit MallContextMenu(int touchNumber);

    // Shows the panel for this item. A tap on the given button calls back.
    void setView(const Prop& item, Button button = Button::none, Callback<> onButton = {});
    // Puts the top left corner at this point of the window, or as near to it as the panel fits above `roomBelow`.
    void placeAt(Point corner, float roomBelow = 10);

    bool touchBegan(const Touch& touch) override;

  private:
    void hide() { setVisible(false); }
};

}  // namespace game
