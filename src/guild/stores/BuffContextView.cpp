/*
 * Builds a bubble with a buff's texts in a scrollable box, and removes it at the first touch that
 * lands outside.
 */
#include "guild/stores/BuffContextView.h"

#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "items/model/PropRecords.h"
#include "ui/Layout.h"

namespace game {

BuffContextView::BuffContextView(const Buff& buff) {
    constexpr Size kInside{260, 220};
    constexpr float kGap = 8;
    setSize({280, 240});
    addPanel(*this, "bg_ellipse_1.png", {{}, size()});
    takeTouches(kDropDownTouches);

    auto& scroll = add(make<ScrollView>(kInside), {.at = {10, 10}});
    scroll.takeTouches(kDropDownTouches - 1);
    float height = 0;
    // The labels are stacked from the bottom up, so the list starts with the lowest text and the
    // name ends on top. Heights of 40, 20 and 20 put them at 0, 48 and 76, and leave a content
    // height of 96 without the last gap.
    for (const std::string& words : {buff.description, text("TXT_MALL_PROMPT_GOODS_DESCRIBE") + ":", buff.name}) {
        const auto label = make<Label>(words, TextStyle{.box = {kInside.width, 0}, .align = Align::left});
        height += scroll.content().add(label, {.at = {0, height}, .anchor = {0, 0}}).size().height + kGap;
    }
    scroll.content().setSize({kInside.width, height - kGap});
    scroll.setOffset(scroll.start());
}

bool BuffContextView::touchBegan(const Touch& touch) {
    if (covers(touch.now)) return true;
    // Nothing of the bubble may be used after this, as its parent lets go of it here.
    remove();
    return false;
}

}  // namespace game
