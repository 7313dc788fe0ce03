#pragma once

namespace game {

// Whether a room of players points a beginner at its controls: at level 3, until his first task is done.
bool isShowOperatorInPK();
// The name by which the LeadActorManage knows the hint that tells him where to tap.
inline constexpr const char* kOperatorDialog = "ClickHere";

}  // namespace game
