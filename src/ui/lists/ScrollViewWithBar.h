#pragma once

#include <string_view>

#include "engine/input/ScrollView.h"
#include "engine/scene/Layer.h"
#include "engine/scene/NineSlice.h"

namespace game {

// A vertical scroll view with a bar at its right, whose thumb can be dragged.
class ScrollViewWithBar : public Layer {
  public:
    ScrollViewWithBar(Size viewSize, Ref<Node> content, std::string_view trackImage, std::string_view thumbImage);

    ScrollView& getScrollView() const { return mScroll; }
    // Sets one touch number for the view and its bar.
    void takeTouches(int number);

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override { touchMoved(touch); }

  protected:
    void beforeDraw() override;

  private:
    ScrollView& mScroll;
    NineSlice& mTrack;
    NineSlice& mThumb;
};

}  // namespace game
