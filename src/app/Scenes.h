#pragma once

namespace game {

// Which scene stands under which number.
void registerScenes();

}  // namespace game
