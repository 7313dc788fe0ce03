#pragma once

#include <array>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"
#include "items/model/PropTypes.h"
#include "ui/lists/SimpleTouchActionEx.h"

namespace game {

class BaseContainer;
class Player;
class PlayerFigure;
class Prop;
class ToggleItem;

// Where clothes are tried on: the player's figure or a model of the other sex, with a cell for each thing that it wears
// and buttons that hide some of them. Each of the two figures keeps its look while the other is shown. The player's
// record is never changed. The coordinates are those of the window.
class FittingRoom : public Node {
  public:
    FittingRoom();

    void showSex(int sex);
    // Puts the item on the figure of this sex, even while the other one is shown.
    void tryOn(const Prop& item, int sex);
    void takeOff(WearType type);
    // Gives the shown figure the look back that it had at first.
    void resetLook();

    // Where the cell of an item is in the window. Only for items that can be tried on.
    Point cellPosInWorld(const Prop& item) const;
    const PlayerFigure& figure() const { return *mWearers[mShown].figure; }

    // Called when a filled cell is tapped once, with the centre of the cell in the window.
    Callback<const Prop&, WearType, Point> onCellTapped;

  private:
    struct Wearer {
        Ref<Player> player;
        PlayerFigure* figure = nullptr;
        int hideFlags = 0;
    };
    static constexpr std::size_t kOwn = 0, kModel = 1;

    void addWearer(std::size_t index, Ref<Player> player);
    std::size_t wearerOf(int sex) const;
    Wearer& shown() { return mWearers[mShown]; }
    void toggleHidden(int flag);
    void showHideFlags();
    void fillCell(const Prop* item);
    void reloadWears();
    void reloadLook();
    void touchCell(int cell, Gesture gesture);

    std::array<Wearer, 2> mWearers;
    std::size_t mShown = kOwn;
    BaseContainer* mCells;
    std::array<ToggleItem*, 4> mHideButtons{};
};

}  // namespace game
