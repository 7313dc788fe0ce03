#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

// A bar of text tabs with a highlight that slides to the chosen one. It stands by the middle of its lower edge.
class SwitchButtonView : public Node {
  public:
    static constexpr float kSegmentWidth = 106;

    // Gets the index of the tapped tab. Tabs can be wider, but not narrower than usual; only with a width of their own
    // is the highlight stretched to it.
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
