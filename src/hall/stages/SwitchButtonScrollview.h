#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class ScrollView;

// The tabs of a stage's difficulties, with a marker that slides to the tapped one. They scroll when they don't fit.
class SwitchButtonScrollview : public Node {
  public:
    // The call gets the index of each tab that is tapped, also of the chosen one.
    SwitchButtonScrollview(std::vector<std::string> titles, float widest, int stage, Callback<int> onIndexChange);

  private:
    void addTabs();
    Point middleOf(int tab) const;
    void didClickMenuBtn(int tab);

    const std::vector<std::string> mTitles;
    const int mStage;
    Callback<int> mOnIndexChange;
    Size mTab;
    ScrollView* mStrip;
    Node* mMarker;
};

}  // namespace game
