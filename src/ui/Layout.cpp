/*
 * Independent helpers that add a stretched panel, fit a node to a width and darken a look in
 * place.
 */
#include "ui/Layout.h"

#include "engine/scene/NineSlice.h"

namespace game {

Node& addPanel(Node& parent, std::string_view picture, const Rect& place, int order) {
    return parent.add(make<NineSlice>(picture, place.size()), {.at = place.origin(), .anchor = {0, 0}, .order = order});
}

void shrinkToWidth(Node& node, float width) {
    // A node 300 wide gets the scale 0.5 for a width of 150.
    node.setScale(node.size().width > width ? width / node.size().width : 1);
}

Look dimmedLook(const Look& look) {
    if (!look) return look;
    look.node()->setTintsChildren(true);
    look.node()->setColor({100, 100, 100});
    return look;
}

}  // namespace game
