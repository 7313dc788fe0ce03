/*
 * The logger shared by the game's code, made with "ZARPE".
 */
#pragma once

#include "engine/base/Log.h"

namespace game {

inline constexpr Logger gameLog{"ZARPE"};

}  // namespace game
