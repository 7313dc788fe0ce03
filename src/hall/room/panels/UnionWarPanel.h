#pragma once

#include "engine/scene/Node.h"

namespace game {

class Actor;
class Label;
class ProgressView;

// In the room of a guild war: the life that the two guilds have left.
class UnionWarPanel : public Node {
  public:
    UnionWarPanel();

    void setHostileName(std::string_view name);
    // The missile flies from the start of a fight until the fight is cancelled or the war ends.
    void setWarStarted(bool started);
    void updateHostileUnionsWithTotal(int most, int life, int damage);
    void updateMyUnionsWithTotal(int most, int life);

  private:
    ProgressView& addBar(const Place& place);

    Label* mHostileName;
    ProgressView *mOwnBar, *mHostileBar;
    Actor* mMissile;
};

}  // namespace game
