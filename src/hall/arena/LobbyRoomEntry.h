#pragma once

// How the player gets from a lobby into a room.
namespace game {

class PackageUnit;
struct ListedRoom;

// A room that is fighting can't be entered: the player gets a hint.
void askToJoin(const ListedRoom& room);
// Reads RoomRequest::kJoined. After a refusal, whatever its reason, the player is asked for the room's password.
void readJoinResult(PackageUnit& in);
// Begins a new record of the room that the packet describes, and opens its scene.
void enterListedRoom(PackageUnit& in);

}  // namespace game
