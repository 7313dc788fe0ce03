#pragma once

#include <string>
#include <vector>

#include "hall/DraggedMap.h"
#include "hall/town/Houses.h"

namespace game {

class CCButtonEx;

// Of the town, and of what hangs in its window.
inline const std::vector<std::string> kTownFolders{"UI/map/lobby", "UI/Vip", "gfx/Ui", "font"};

// The town. A tap on a house whose gate the player passes posts kHouseTapped.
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
