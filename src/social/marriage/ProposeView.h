#pragma once

#include "social/marriage/MarriageWindow.h"

namespace game {

class Label;
class ProposePropView;

// Where a proposal begins: the player chooses its item, and buys it if he has none.
class ProposeView : public MarriageWindow {
  public:
    ProposeView();

  private:
    void addItems();
    void choose(ProposePropView& cell);
    void writeLetter();
    void showRules();

    Label* mPrompt;
    ProposePropView* mChosen = nullptr;
};

}  // namespace game
