#pragma once

#include <span>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Player;

// The heads of both sides at the upper edge, with their health and their places in the order of turns. The own side is
// the left one. Calls for a player who isn't in the strip change nothing.
class PortraitStrip : public Node {
  public:
    PortraitStrip(std::span<const Ref<Player>> players, int ownTeam);

    // Called with the player and the centre of his portrait in the window. Players below level 3 can't be tapped.
    Callback<const Player&, Point> onPortraitTapped;

    // Whether the red team has players. In a monster stage it has none.
    bool hasRedTeam() const { return !mRed.empty(); }
    // Removes the player's portrait. The others of his side close up.
    void removePlayerPortrait(int uid);
    void showHealth(int uid, int hp, int maxHp);
    void setFallen(int uid, bool fallen);

    void hiddenAllOrderSprite();
    void hideOrder(int uid);
    // Shows the player's place in the order of turns, counted from 1. It isn't marked as active at first.
    void showOrder(int uid, int place);
    void setOrderActive(int uid, bool active);

    // The frame of the player whose turn it is shines.
    void update(int turnUid);

  private:
    class Tile;

    Tile* tileOf(int uid) const;
    void layOut();

    const int mOwnTeam;
    std::vector<Tile*> mBlue, mRed;
};

}  // namespace game
