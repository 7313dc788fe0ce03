#pragma once

// How the player gets from a lobby into a room.
namespace game {

class PackageUnit;
struct ListedRoom;

// Of one that fights he only reads a hint.
void askToJoin(const ListedRoom& room);
// Whatever the reason of a refusal, he is asked for the room's password.
void readJoinResult(PackageUnit& in);
// Begins a new record of the room that the packet describes, and opens its scene.
void enterListedRoom(PackageUnit& in);

}  // namespace game
