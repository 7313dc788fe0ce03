#pragma once

#include <string>

#include "engine/input/MenuItem.h"
#include "session/GameRoom.h"

namespace game {

enum class LobbyKind { arena, guildWar };

// What a list tells of a room.
struct ListedRoom {
    int id = 0;
    RoomType type = RoomType::none;
    std::string name;
    bool hasPassword = false;
    int map = 0;
    bool isFighting = false;
    int capacity = 0, players = 0;
};

ListedRoom readListedRoom(PackageUnit& in, LobbyKind lobby);

// A room in a lobby's list. One that fights takes no taps.
class RoomListItem : public MenuItem {
  public:
    RoomListItem(const ListedRoom& room, LobbyKind lobby);

  private:
    void addMapIcon(int map);
};

}  // namespace game
