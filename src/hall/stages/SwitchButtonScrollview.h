#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class ScrollView;

// The tabs of a stage's difficulties, with a marker that slides to the tapped one. They scroll when they don't fit.
// The tab of a race against the clock has a stamp, and is chosen for a player who has come for the race.
class SwitchButtonScrollview : public Node {
  public:
    // `onIndexChange` gets the index of each tab that is tapped, even if it is the chosen one.
    SwitchButtonScrollview(std::vector<std::string> titles, float widest, int stage, Callback<int> onIndexChange);

  protected:
    void onEntered() override;

  private:
    void addTabs();
    Point middleOf(int tab) const;
    void didClickMenuBtn(int tab);
    std::optional<int> racedTab() const;
    void updateLimiteStamp();

    const std::vector<std::string> mTitles;
    const int mStage;
    Callback<int> mOnIndexChange;
    Size mTab;
    ScrollView* mStrip;
    Node* mMarker;
    Weak<Node> mStamp;
};

}  // namespace game
