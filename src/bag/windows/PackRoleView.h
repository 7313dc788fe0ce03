#pragma once

#include <string>

#include "bag/windows/PackCells.h"

namespace game {

class Label;
class PlayerFigure;
class ToggleItem;

// The player between the items that he wears, with his name, his combat power and the buttons that hide parts of his
// outfit. Placed by its lower left corner.
class PackRoleView : public Node {
  public:
    static constexpr Size kSize{472, 640};

    explicit PackRoleView(IconMover& mover);

    // The index of a cell is its wear type.
    PackCells& cells() { return mCells; }
    static bool hasCell(WearType type);
    PlayerFigure& figure() const { return *mFigure; }

    // Marks the cell into which this item goes. Marks none for null, and for an item that can't be worn.
    void highlightCellFor(const Prop* item);
    // Shows the difference between this combat power and the player's own; nothing for 0.
    void compareCombat(int combat);

  private:
    void addFigure();
    void addPlayerInfo();
    void addHideButtons();
    void showName(const std::string& name);
    void updateLabels();
    void updateFavorIcon();
    void hearCommon();
    void toggleHidden(int flag, WearType part, ToggleItem& button);

    IconMover& mMover;
    PackCells mCells;
    PlayerFigure* mFigure = nullptr;
    Node *mHighlight = nullptr, *mFavorIcon = nullptr;
    Label *mName = nullptr, *mTitle = nullptr, *mCombat = nullptr, *mCombatDifference = nullptr;
};

}  // namespace game
