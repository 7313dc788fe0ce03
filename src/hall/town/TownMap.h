#pragma once

#include <vector>

#include "engine/scene/Node.h"
#include "hall/town/Houses.h"

namespace game {

class CCButtonEx;

// The town, which is larger than the window and is dragged about. A tap on a house whose gate the player passes posts
// kHouseTapped.
class TownMap : public Node {
  public:
    TownMap();
    ~TownMap() override;

    // As near as it gets without showing what lies beyond its edges.
    void moveTo(Point offset);
    // A house that the operators have switched off stays closed.
    void setHouseOpen(House house, bool open);

    bool isLocked = false;

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;

  private:
    void addHouses();
    void addDecorations();
    void setActorUnionVisble();
    void houseTouchUpInside(House house);

    std::vector<CCButtonEx*> mHouses;
    Node* mGuildSign = nullptr;
    int mFinger = 0;
    Point mLastTouch;
};

}  // namespace game
