#pragma once

#include "engine/scene/Node.h"

namespace game {

struct PVEConfig;

// Tells how a stage is won and lost. The panel shrinks into a button, which brings it back. Both are hidden at first.
class PvePanel : public Node {
  public:
    // Without a stage only the headings are there.
    explicit PvePanel(const PVEConfig* stage);

    // Shows the panel, which closes by itself after a while.
    void showAtStart();
    void update();

  private:
    enum class Motion { none, opening, closing };

    void addCondition(const char* heading, Color color, std::string_view key, Size box, float top);
    void toggle();
    void startZoomInPveInfoLayer() { mMotion = Motion::closing; }
    void expandPveInfomation(bool open);

    Node* mSheet;
    Motion mMotion = Motion::none;
};

}  // namespace game
