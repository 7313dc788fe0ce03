#pragma once

namespace game {

// Fills in windows(): the windows that are opened from folders which may not include them.
void registerWindows();
// Registers every scene under its number, and the windows above.
void registerScenes();

}  // namespace game
