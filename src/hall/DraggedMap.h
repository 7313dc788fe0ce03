#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace game {

// A map that is larger than the window. The player drags it about, with everything that stands on it.
class DraggedMap : public Node {
  public:
    // The sound of a tap on something that stands on the map.
    static constexpr const char* kTapSound = "sfx_hall_enterstructure.ogg";

    DraggedMap(const std::vector<std::string>& folders, std::string_view picture, Point offset);
    ~DraggedMap() override;

    // Moves the map to this place, or as near to it as it can get without showing what lies beyond its edges.
    void moveTo(Point offset);

    bool isLocked = false;  // the player can't drag the map

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;

  private:
    int mFinger = 0;
    Point mLastTouch;
};

}  // namespace game
