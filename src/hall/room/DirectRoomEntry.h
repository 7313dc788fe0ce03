#pragma once

// The way into a room from a scene that lists none.
namespace game {

class PackageUnit;

// Reply 33: the room that was made for the player.
void enterRoom(PackageUnit& in);
// Reply 35: the room that he has asked to join, or why he may not.
void enterJoinedRoom(PackageUnit& in);

}  // namespace game
