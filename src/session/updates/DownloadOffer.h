#pragma once

namespace game {

// To be called before the player goes to a place whose pictures are not in the app's package. True when some of them
// are missing or old: he can't go there now, and is asked whether to download them.
bool offersDownload();

}  // namespace game
