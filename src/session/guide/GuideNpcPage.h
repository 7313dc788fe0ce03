#pragma once

#include "engine/scene/Layer.h"

namespace game {

class Asprite;

// The guide in person, on a page before the first fight. It takes no touches: whoever shows it brings her sheet and a
// button for nextPage().
class GuideNpcPage : public Layer {
  public:
    explicit GuideNpcPage(Ref<Asprite> guide);

    void nextPage();
};

}  // namespace game
