#include "ui/lists/TouchMasks.h"

#include "engine/base/Notifications.h"

namespace game {

namespace {

constexpr float kTapStep = 5;

}  // namespace

PriorityMaskLayer::PriorityMaskLayer(Size size, int touchNumber) {
    setSize(size);
    takeTouches(touchNumber);
}

bool PriorityMaskLayer::touchBegan(const Touch& touch) {
    return isShown() && !covers(touch.now);
}

bool TouchMaskLayer::touchBegan(const Touch& touch) {
    if (!isShown() || !parent() || !covers(touch.now)) return false;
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
    return isSeenAt(touch.now);
}

void TransparentLayer::touchMoved(const Touch& touch) {
    mMoved = mMoved || (touch.now - touch.previous).length() >= kTapStep;
}

void TransparentLayer::touchEnded(const Touch& touch) {
    if (!mMoved && covers(touch.now)) post("transparent_layer_noti_clicked", Ref<Object>(this));
}

}  // namespace game
