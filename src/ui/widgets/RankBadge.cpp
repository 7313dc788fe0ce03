/*
 * Picks a picture for places up to 3 and writes out later ones; a place below 1 counts as 1, so 0
 * gets rank_no1.png.
 */
#include "ui/widgets/RankBadge.h"

#include <fmt/core.h>

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"
#include "ui/text/SpriteText.h"

namespace game {

Ref<Node> rankBadge(int place) {
    if (place > 3) return make<SpriteText>("normalFont", fmt::format("{}th", place));
    return makeFrom<Sprite>("UI/RankingList", fmt::format("rank_no{}.png", std::max(place, 1)));
}

}  // namespace game
