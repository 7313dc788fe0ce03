#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/NineSlice.h"

namespace game {

// A bar of text tabs with a highlight that slides to the chosen one. It stands by the middle of its lower edge.
class SwitchButtonView : public Node {
  public:
    static constexpr float kSegmentWidth = 106;

    // Gets the index of the tapped tab. Tabs can be wider, but not narrower than usual.
    SwitchButtonView(const std::vector<std::string>& titles, Callback<int> onIndexChange,
                     float segmentWidth = kSegmentWidth);

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;

  private:
    Callback<int> mOnIndexChange;
    float mSegmentWidth;
    int mLastIndex;
    NineSlice* mHighlight;
};

}  // namespace game
