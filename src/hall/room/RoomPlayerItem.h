#pragma once

#include <deque>

#include "actors/players/Player.h"
#include "engine/input/MenuItem.h"

namespace game {

class Sprite;

// A seat of the room: open, closed, or taken by a player. The room's record keeps whether it is closed.
class RoomPlayerItem : public MenuItem {
  public:
    explicit RoomPlayerItem(int seat);

    int seat() const { return mSeat; }
    // Null when the seat is empty.
    Player* player() const { return mPlayer.get(); }
    bool isOpen() const;

    // Shows the player, anew if he is already here. Null empties the seat and opens it.
    void setPlayer(Player* player);
    // Updates the marks that depend on the room: owner, ready, open, closed and the player's title.
    void updateMarks();

    // Opens or closes the seat; a seat that is closed by matching has another mark.
    enum class ClosedBy { owner, matching };
    void setSiteStatu(bool open, ClosedBy reason = ClosedBy::owner);
    // Hides the marks of an empty seat for good.
    void hideSwitch();

    // Shows what a fight of the guild war has brought the player: each gain floats up, one after the other.
    void addAnimationWithFeat(int feat, int contribution);

  private:
    void addIdentity();
    void updateMarryIcon();
    bool isSpouseInRoom() const;
    void updateFavorIcon();
    void commonResponds();
    void runAnimation();

    int mSeat;
    Ref<Player> mPlayer;
    Node* mOccupant;  // holds everything that shows the player
    Node* mSwitch;    // holds the marks of an empty seat
    Sprite *mOpenMark, *mClosedMark, *mReadyMark, *mOwnerMark, *mFavorIcon, *mTitleIcon;
    std::deque<Ref<Node>> mWaitingGains;
};

}  // namespace game
