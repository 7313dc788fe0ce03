#pragma once

namespace game {

// Leads from a fight or its reward screen to the scene of this number: the login, a lobby, a cup, or with 13 the room
// that the fight began in. Any other number leads to the hall, and so does a scene that the game doesn't have. Players
// who were only met in the fight are forgotten.
void goBackTo(int scene);

// Drops the packets that a fight and its reward screen have left unread. The next fight begins with its roster: that
// packet and all behind it are kept, also when they come while the last scene is still running.
void forgetLastFight();

}  // namespace game
