#include "ui/lists/TouchMasks.h"

#include "engine/base/Notifications.h"

namespace game {

namespace {

constexpr float kTapStep = 5;

bool holds(const Node& layer, const Touch& touch) {
    return Rect{{}, layer.size()}.contains(layer.fromWindow(touch.now));
}

}  // namespace

PriorityMaskLayer::PriorityMaskLayer(Size size, int touchNumber) {
    setSize(size);
    takeTouches(touchNumber);
}

bool PriorityMaskLayer::touchBegan(const Touch& touch) {
    return isShown() && !holds(*this, touch);
}

bool TouchMaskLayer::touchBegan(const Touch& touch) {
    if (!isShown() || !parent() || !holds(*this, touch)) return false;
    const Point point = parent()->fromWindow(touch.now);
    for (const auto& [id, hole] : mHoles) {
        if (!hole.contains(point)) continue;
        mLastHoleId = id;
        return false;
    }
    return true;
}

bool TransparentLayer::touchBegan(const Touch& touch) {
    mMoved = false;
    return isShown() && !isClippedAt(touch.now) && holds(*this, touch);
}

void TransparentLayer::touchMoved(const Touch& touch) {
    mMoved = mMoved || (touch.now - touch.previous).length() >= kTapStep;
}

void TransparentLayer::touchEnded(const Touch& touch) {
    if (!mMoved && holds(*this, touch)) post("transparent_layer_noti_clicked", Ref<Object>(this));
}

}  // namespace game
