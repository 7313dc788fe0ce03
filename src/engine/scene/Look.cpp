/*
 * Joins two looks by adding the caption's node to the ground's own node, not to a copy.
 */
#include "engine/scene/Look.h"

namespace game {

Look captioned(const Look& ground, const Look& caption) {
    // Without a ground the caption is dropped.
    if (!ground || !caption) return ground;
    const Size size = ground.node()->size();
    ground.node()->setTintsChildren(true);
    ground.node()->add(caption.node(), {.at = {size.width / 2, size.height / 2}, .anchor = {0.5f, 0.5f}});
    return ground;
}

}  // namespace game
