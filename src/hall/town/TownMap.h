#pragma once

#include <string>
#include <vector>

#include "hall/DraggedMap.h"
#include "hall/town/Houses.h"

namespace game {

class CCButtonEx;

// The folders with the pictures of the town and of the DashBoard.
inline const std::vector<std::string> kTownFolders{"UI/map/lobby", "UI/Vip", "gfx/Ui", "font"};

// The map of the town. A tap on a house posts kHouseTapped, if the player has the level that the house needs.
class TownMap : public DraggedMap {
  public:
    TownMap();

    // A house that the operators have switched off stays closed.
    void setHouseOpen(House house, bool open);

  private:
    void addHouses();
    void addDecorations();
    void setActorUnionVisble();
    void houseTouchUpInside(House house);

    std::vector<CCButtonEx*> mHouses;
    Node* mGuildSign = nullptr;
};

}  // namespace game
