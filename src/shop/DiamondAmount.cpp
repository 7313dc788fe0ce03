/*
 * Adds an amount to a node, with a picture placed 22 units left of the text's start, and returns
 * the label.
 */
#include "shop/DiamondAmount.h"

#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"

namespace game {

Label& addDiamondAmount(Node& parent, std::string_view amount, Point at, float fontSize) {
    parent.add(makeFrom<Sprite>("UI/Pack", "pack_point.png"), {.at = at - Point{22, 0}}).scaleTo({36, 0});
    return parent.add(make<Label>(amount, TextStyle{.size = fontSize}), {.at = at, .anchor = {0, 0.5f}});
}

}  // namespace game
