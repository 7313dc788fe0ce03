#pragma once

namespace game {

// For the places whose pictures are not in the app's package. True when some are missing or old: the player then
// cannot go there, and is asked whether to download them.
bool offersDownload();

}  // namespace game
