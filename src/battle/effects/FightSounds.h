#pragma once

#include <string>

#include "engine/system/Sound.h"

namespace game {

// The name comes from the tables of a fight and has no file ending. An empty one is silent.
inline void loadFightSound(const std::string& name) {
    if (!name.empty()) Sound::shared().loadEffect(name + ".ogg");
}

inline void playFightSound(const std::string& name) {
    if (!name.empty()) Sound::shared().playEffect(name + ".ogg");
}

}  // namespace game
