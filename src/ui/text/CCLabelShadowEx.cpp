/*
 * Draws a label's text several times: first shifted copies in the shadow's colour, then the text
 * itself on top.
 */
#include "ui/text/CCLabelShadowEx.h"

#include <initializer_list>

namespace game {

void CCLabelShadowEx::paint(Canvas& canvas, const DrawState& at) {
    if (mShadowColor) {
        const Color own = color();
        const auto paintShadows = [&](std::initializer_list<Point> shifts) {
            for (const Point shift : shifts) Label::paint(canvas, at.moved(shift));
        };
        // Label::paint() draws in the node's colour, so that is swapped for the copies and put
        // back before the text.
        Node::setColor(*mShadowColor);
        if (mShadow == TextShadow::corner) {
            paintShadows({{2, -2}});
        } else {
            paintShadows({{0, -2}, {-2, 0}, {2, 0}, {0, 2}});
        }
        Node::setColor(own);
    }
    Label::paint(canvas, at);
}

// Visits the tree as it is now: labels that are added later get no outline.
void outlineTexts(Node& tree, Color color) {
    if (auto* label = dynamic_cast<CCLabelShadowEx*>(&tree)) label->setShadowColor(color, TextShadow::outline);
    for (const auto& child : tree.children()) outlineTexts(*child, color);
}

}  // namespace game
