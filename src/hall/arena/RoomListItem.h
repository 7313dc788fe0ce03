#pragma once

#include <string>

#include "engine/input/MenuItem.h"
#include "session/GameRoom.h"

namespace game {

enum class LobbyKind { arena, guildWar };

// What a lobby's list tells of a room.
struct ListedRoom {
    int id = 0;
    RoomType type = RoomType::none;
    std::string name;
    bool hasPassword = false;
    int map = 0;  // or the level of a monster stage
    bool isFighting = false;
    int capacity = 0, players = 0;

    // Reads the fields that the entries of all lists have in common: from the name to the number of players.
    void readState(PackageUnit& in);

    // ---- what the room's row in the list shows
    const char* stateIcon() const;
    Ref<Node> playersText() const;
    Ref<Node> numberText(std::string_view font) const;
    Ref<Node> nameText(Color color, float widest) const;
};

ListedRoom readListedRoom(PackageUnit& in, LobbyKind lobby);

// A room's row in a lobby's list. While the room is fighting, its row takes no taps.
class RoomListItem : public MenuItem {
  public:
    RoomListItem(const ListedRoom& room, LobbyKind lobby);

  private:
    void addMapIcon(int map);
};

}  // namespace game
