#pragma once

#include <cstddef>
#include <map>

#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// The share of the guild's wealth that each position gets. Every member may look at the shares, the chairman may change
// them.
class UnionWealthView : public FramedPopup {
  public:
    UnionWealthView();

    bool touchBegan(const Touch& touch) override;

  private:
    void addButtons();
    void onSelectPosition(std::size_t row);
    void updateCurTimes();
    void showShare(int share);
    void alterNumber(int step);
    void submitAlter();
    void onNetwork();

    std::size_t chosenPosition() const;

    std::size_t mRow = 0;
    int mShare = 0;                     // the share that is shown
    std::map<std::size_t, int> mEdits;  // changed shares that are not sent yet, by position
    Node* mHighlight;
    Label* mValue;
};

}  // namespace game
