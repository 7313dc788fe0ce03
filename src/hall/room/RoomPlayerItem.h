#pragma once

#include <deque>

#include "actors/players/Player.h"
#include "engine/input/MenuItem.h"

namespace game {

class Sprite;

// A seat of the room: open, closed, or with a player. Whether it is closed, the room's record keeps.
class RoomPlayerItem : public MenuItem {
  public:
    explicit RoomPlayerItem(int seat);

    int seat() const { return mSeat; }
    // Null when the seat is empty.
    Player* player() const { return mPlayer.get(); }
    bool isOpen() const;

    // Shows him anew, also when he sat here before. Null empties the seat and opens it.
    void setPlayer(Player* player);
    // Those that follow the room: owner, ready, open, closed and the title.
    void updateMarks();

    enum class ClosedBy { owner, matching };
    void setSiteStatu(bool open, ClosedBy reason = ClosedBy::owner);
    // Hides the marks of an empty seat for good.
    void hideSwitch();

    // What a fight of the guild war has brought floats up, one after the other.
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
    Node* mOccupant;  // all that shows the player
    Node* mSwitch;
    Sprite *mOpenMark, *mClosedMark, *mReadyMark, *mOwnerMark, *mFavorIcon, *mTitleIcon;
    std::deque<Ref<Node>> mWaitingGains;
};

}  // namespace game
