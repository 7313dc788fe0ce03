#pragma once

#include "engine/scene/Node.h"

namespace game {

class Player;
struct PracticeTitle;

// Makes the animated badge of a practice title, which plays by itself. It is some 300 by 70 points large, around its
// position.
Ref<Node> makePracticeBadge(const PracticeTitle& title, float scale);

// The avatar frame that the player wears, stretched to this size. Null when he wears none or its time is over.
Ref<Node> makeAvatarFrame(const Player& player, Size size);

}  // namespace game
