#pragma once

namespace game {

// From a fight or its reward screen to the scene of this number: the login, a lobby, a cup, or with 13 the room that
// the fight began in. Any other number leads to the hall, and so does a scene that the game doesn't have. Those who
// were only met in the fight are forgotten.
void goBackTo(int scene);

}  // namespace game
