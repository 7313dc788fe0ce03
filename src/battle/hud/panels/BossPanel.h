#pragma once

#include <string_view>

#include "engine/scene/Node.h"

namespace game {

class Label;
class ProgressBar;
class Sprite;

// Picture, name and health of a stage's boss, where a fight of players shows the opponents. Hidden until he appears.
class BossPanel : public Node {
  public:
    BossPanel();

    // The picture's name has no ending; an empty one leaves the picture as it is.
    void showBoss(std::string_view name, std::string_view picture);
    void showHealth(int hp, int maxHp);

  private:
    Sprite* mPortrait;
    ProgressBar* mBar;
    Label *mName, *mPercentLabel;
    int mPercent = 100;
};

}  // namespace game
