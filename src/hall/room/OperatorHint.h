#pragma once

namespace game {

// Whether a room of players points a beginner at its controls: at level 3, until his first task is done.
bool isShowOperatorInPK();

}  // namespace game
