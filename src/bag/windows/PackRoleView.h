#pragma once

#include <string>

#include "bag/windows/PackCells.h"

namespace game {

class Label;
class PlayerFigure;
class ToggleItem;

// The own player amid the items that he wears, with his name, his combat power and the buttons that hide parts of his
// outfit. Placed by its lower left corner.
class PackRoleView : public Node {
  public:
    static constexpr Size kSize{472, 640};

    explicit PackRoleView(IconMover& mover);

    // The index of a cell is its wear type.
    PackCells& cells() { return mCells; }
    static bool hasCell(WearType type);
    PlayerFigure& figure() const { return *mFigure; }

    // Marks the cell that takes this item; none for null, or for what is not worn.
    void highlightCellFor(const Prop* item);
    // Shows how far this combat power is from the own; 0 shows nothing.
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
