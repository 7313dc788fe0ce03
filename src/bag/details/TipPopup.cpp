/*
 * Decides by the content's area whether a touch stays with the popup or closes it, and stretches
 * one picture into the shared background.
 */
#include "bag/details/TipPopup.h"

#include "core/SearchPaths.h"
#include "engine/scene/NineSlice.h"

namespace game {

bool TipPopup::touchBegan(const Touch& touch) {
    if (content().covers(touch.now)) return true;
    dismiss();
    return false;
}

Ref<Node> makeTipBackground(Size size) {
    const auto background = makeFrom<NineSlice>("UI/Common", "pop_stretch_bg_1.png", size, Rect{120, 31, 32, 32});
    background->setAnchor({0, 0});
    return background;
}

}  // namespace game
