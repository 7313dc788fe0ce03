#pragma once

#include <string>

#include "engine/system/Sound.h"

namespace game {

// By a name from the tables of a fight, which has no ending; an empty one is silent.
inline void loadFightSound(const std::string& name) {
    if (!name.empty()) Sound::shared().loadEffect(name + ".ogg");
}

inline void playFightSound(const std::string& name) {
    if (!name.empty()) Sound::shared().playEffect(name + ".ogg");
}

}  // namespace game
