#pragma once

#include "social/marriage/MarriageWindow.h"

namespace game {

class Label;
class ProposePropView;

// The first window of a proposal: the player chooses the item to propose with, and can buy one here.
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
