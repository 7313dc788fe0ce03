#pragma once

namespace game {

// The windows that are opened from folders which may not include them.
void registerWindows();
// Those, and which scene stands under which number.
void registerScenes();

}  // namespace game
