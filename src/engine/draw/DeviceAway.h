#pragma once

namespace game {

// While the app is in the background, a phone takes the device away, and what it is given then is lost. A picture that
// is made there is handed over when it is next drawn. Main thread.
inline bool isDeviceAway = false;

}  // namespace game
