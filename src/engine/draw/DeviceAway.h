#pragma once

namespace game {

// True while the app is in the background: a phone then takes the graphics device away, and a texture that is made
// meanwhile is lost. A picture that is loaded then gets its texture when it is next drawn. Main thread.
inline bool isDeviceAway = false;

}  // namespace game
