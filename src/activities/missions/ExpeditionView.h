#pragma once

#include <vector>

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class ScrollView;
struct Expedition;

// The expeditions: the player sends his team on one, calls it back or takes what it has brought.
class ExpeditionView : public FramedPopup {
  public:
    ExpeditionView();

  private:
    void buildCells();
    Ref<Node> makeCell(const Expedition& expedition, bool isRunning);
    void showSendButton(std::size_t row);
    void showRunningButton(std::size_t row);
    void showTime(Object* time);

    void start(std::size_t row);
    void giveUp(std::size_t row);

    ScrollView* mList;
    std::vector<MenuItem*> mButtons;  // by row
    Weak<Label> mRunningTime;
};

}  // namespace game
