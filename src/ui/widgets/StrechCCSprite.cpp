/*
 * Cuts the body to the room left beside the cap instead of scaling it: a body of 100 and a cap of
 * 10 show 50 of the body for a width of 60.
 */
#include "ui/widgets/StrechCCSprite.h"

#include <algorithm>

namespace game {

StrechCCSprite::StrechCCSprite(const Ref<Sprite>& body, const Ref<Sprite>& cap, float width) {
    const Size whole = body->size();
    // A width below the cap's leaves the cap alone, and the bar never gets longer than body and
    // cap together.
    const float shown = std::clamp(width - cap->size().width, 0.0f, whole.width);
    body->showPart({body->part().origin(), {shown, whole.height}});
    add(body, {.at = {0, 0}, .anchor = {0, 0}});
    add(cap, {.at = {shown, 0}, .anchor = {0, 0}});
    setSize({shown + cap->size().width, std::max(whole.height, cap->size().height)});
}

}  // namespace game
