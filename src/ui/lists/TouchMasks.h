#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/scene/Layer.h"

namespace game {

// Keeps every touch outside its box from what lies behind.
class PriorityMaskLayer : public Layer {
  public:
    PriorityMaskLayer(Size size, int touchNumber);

    bool touchBegan(const Touch& touch) override;
};

// Keeps every touch inside its box from what lies behind, except for touches in its holes. At first its box is the
// window.
class TouchMaskLayer : public Layer {
  public:
    explicit TouchMaskLayer(int touchNumber) { takeTouches(touchNumber); }

    // Adds a hole, given in the points of the layer's parent.
    void addMaskRectById(const Rect& rect, std::string_view id) { mHoles.insert_or_assign(std::string(id), rect); }
    void removeRectById(const std::string& id) { mHoles.erase(id); }
    // The hole through which the latest touch has passed.
    const std::string& lastHoleId() const { return mLastHoleId; }

    bool touchBegan(const Touch& touch) override;

  private:
    std::map<std::string, Rect> mHoles;
    std::string mLastHoleId;
};

// Posts "transparent_layer_noti_clicked" with itself when it is tapped, and keeps no touch from what lies behind.
class TransparentLayer : public Layer {
  public:
    explicit TransparentLayer(int touchNumber) { takeTouches(touchNumber, false); }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchBecameScroll(const Touch&) override { mMoved = true; }

  private:
    bool mMoved = false;
};

}  // namespace game
