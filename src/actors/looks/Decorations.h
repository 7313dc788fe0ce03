#pragma once

#include "engine/scene/Node.h"

namespace game {

class Player;
struct PracticeTitle;

// The animated badge, some 300 by 70 points about its position. It plays by itself.
Ref<Node> makePracticeBadge(const PracticeTitle& title, float scale);

// The avatar frame that he wears, stretched; null when he wears none or its time is over.
Ref<Node> makeAvatarFrame(const Player& player, Size size);

}  // namespace game
