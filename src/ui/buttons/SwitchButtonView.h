#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

// A bar of text tabs with a highlight that slides to the chosen one. The bar's position is the middle of its lower
// edge.
class SwitchButtonView : public Node {
  public:
    static constexpr float kSegmentWidth = 106;

    // `onIndexChange` gets the index of the tapped tab. A tab is never narrower than kSegmentWidth. The highlight is
    // stretched to the tab only when a width is given.
    SwitchButtonView(const std::vector<std::string>& titles, Callback<int> onIndexChange,
                     std::optional<float> segmentWidth = {});

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;

  private:
    Callback<int> mOnIndexChange;
    float mSegmentWidth;
    int mLastIndex;
    Node* mHighlight;
};

}  // namespace game
