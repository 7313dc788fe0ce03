#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace game {

// A picture that is larger than the window and is dragged about, with all that stands on it.
class DraggedMap : public Node {
  public:
    // Of a tap on what stands on it.
    static constexpr const char* kTapSound = "sfx_hall_enterstructure.ogg";

    DraggedMap(const std::vector<std::string>& folders, std::string_view picture, Point offset);
    ~DraggedMap() override;

    // As near as it gets without showing what lies beyond its edges.
    void moveTo(Point offset);

    bool isLocked = false;

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;

  private:
    int mFinger = 0;
    Point mLastTouch;
};

}  // namespace game
