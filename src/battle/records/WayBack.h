#pragma once

namespace game {

// From a fight or its reward screen to the scene of this number: the login, a lobby, a cup, or with 13 the room that
// the fight began in. Any other number leads to the hall, and so does a scene that the game doesn't have. Those who
// were only met in the fight are forgotten.
void goBackTo(int scene);

// Drops what a fight and its reward have left unread. The next fight begins with its roster: all that came behind that
// belongs to it, also when the last scene is still running.
void forgetLastFight();

}  // namespace game
