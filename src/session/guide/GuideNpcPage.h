#pragma once

#include "engine/scene/Layer.h"

namespace game {

class Asprite;

// A page before the first fight that shows the guide's figure in full size. The page takes no touches itself: whoever
// shows it passes the figure's sheet, and adds a button that calls nextPage().
class GuideNpcPage : public Layer {
  public:
    explicit GuideNpcPage(Ref<Asprite> guide);

    // Opens the first fight.
    void nextPage();
};

}  // namespace game
