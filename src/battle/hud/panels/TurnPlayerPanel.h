#pragma once

#include "engine/scene/Node.h"

namespace game {

class Label;
class Player;

// The large figure, name and title of the player whose turn it is, in the upper left corner.
class TurnPlayerPanel : public Node {
  public:
    TurnPlayerPanel();

    // Makes the player's figure ready, so that no turn begins by reading its sheets.
    Node& prepare(const Player& player);
    // Null shows nobody.
    void show(const Player* player);
    void removePlayer(int uid);
    // While the figure stands in the rage show, only the texts stay.
    void setFigureAway(bool away) { mStand->setVisible(!away); }

  private:
    Node *mStand, *mFigures;
    Label *mName, *mTitle;
};

}  // namespace game
