#include "hall/DraggedMap.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/system/Sound.h"

namespace game {

DraggedMap::DraggedMap(const std::vector<std::string>& folders, std::string_view picture, Point offset) {
    const ResPath images(folders);
    setSize(add(make<Sprite>(picture), {.anchor = {0, 0}}).size());
    moveTo(offset);
    Sound::shared().loadEffect(kTapSound);
    // The map gets touches after all buttons. Those that stand on it pass their touches on, so a drag may begin there.
    takeTouches(1, false);
}

DraggedMap::~DraggedMap() {
    Sound::shared().unloadEffect(kTapSound);
}

void DraggedMap::moveTo(Point offset) {
    const auto within = [](float wanted, float least) { return std::min(0.0f, std::max(wanted, least)); };
    setPosition(
        {within(offset.x, Stage::size().width - size().width), within(offset.y, Stage::size().height - size().height)});
}

bool DraggedMap::touchBegan(const Touch& touch) {
    // The latest finger drags: two in turn would make the map jump between them.
    mFinger = touch.id;
    mLastTouch = touch.now;
    return true;
}

void DraggedMap::touchMoved(const Touch& touch) {
    const bool isUnderChat = touch.now.x < 676 && touch.now.y < 96;
    if (isUnderChat || isLocked || touch.id != mFinger) return;
    moveTo(position() + (touch.now - mLastTouch));
    mLastTouch = touch.now;
}

}  // namespace game
