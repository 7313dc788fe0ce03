#pragma once

#include "engine/scene/Node.h"

namespace game {

// The own player's health and energy, beside the fire button. Each bar is there once it has been loaded.
class OwnBars : public Node {
  public:
    OwnBars() { setTintsChildren(true); }

    void loadHpUI();
    void loadSpUI();
    void showHp(int hp, int maximum);
    void showSp(int sp, int maximum);

  private:
    class Bar;

    Bar *mHp = nullptr, *mSp = nullptr;
};

}  // namespace game
