#pragma once

// How the player gets into a room from a scene that has no list of rooms: the hall or the corps cup.
namespace game {

class PackageUnit;

// Reads RoomRequest::kMade: opens the room that was made for the player.
void enterRoom(PackageUnit& in);
// Reads RoomRequest::kJoined: opens the room that the player has asked to join, or tells him why he can't.
void enterJoinedRoom(PackageUnit& in);

}  // namespace game
