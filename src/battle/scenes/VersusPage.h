#pragma once

#include "actors/players/PlayerManage.h"
#include "engine/scene/Node.h"

namespace game {

class Actor;
class GameRoom;
struct PVEConfig;

// Fills the window while a fight loads: who is to meet whom, and a tip. Until the roster has come, only the page's
// background is seen. Whoever has added the page takes it down by remove().
class VersusPage : public Node {
  public:
    // Builds the own side, and the monsters of the room's stage.
    VersusPage(const PlayerManage& players, const GameRoom& room);

    // Adds the other side and shows the whole page.
    void showRoster(const PlayerManage& players);
    // Once a tick.
    void update();

  private:
    void addMonsters(const PVEConfig& stage);
    void addStagePicture(std::string_view sheet, int frame, float scale, Point at);

    Actor* mEmblem;
    Node *mLoadingLayer, *mRedTeam = nullptr;
};

}  // namespace game
