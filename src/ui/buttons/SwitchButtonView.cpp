/*
 * Draws a bar of equally wide tabs and works out the tapped one from the touch's x, without a
 * button for each tab. A single highlight node slides to that tab when the touch ends, and the
 * receiver is called as the slide starts. The chosen index is not stored, and no new touch is
 * accepted during the slide.
 */
#include "ui/buttons/SwitchButtonView.h"

#include <algorithm>

#include "core/SearchPaths.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "ui/Layout.h"

namespace game {

namespace {

constexpr float kBarHeight = 46;
// kSlide marks the highlight's movement, so that touchBegan() can ask whether it still runs.
constexpr int kSlide = 123, kTouchNumber = -10;

}  // namespace

SwitchButtonView::SwitchButtonView(const std::vector<std::string>& titles, Callback<int> onIndexChange,
                                   std::optional<float> segmentWidth)
    : mOnIndexChange(std::move(onIndexChange)),
      mSegmentWidth(std::max(segmentWidth.value_or(0), kSegmentWidth)),
      mLastIndex(static_cast<int>(titles.size()) - 1) {
    const Size segment{mSegmentWidth, kBarHeight};
    setAnchor({0.5f, 0});
    setSize({segment.width * static_cast<float>(titles.size()), segment.height});

    ResPath images("UI/Mall");
    addPanel(*this, "mall_category_bg.png", {{}, size()});
    Point at{0, kBarHeight / 2};
    for (const auto& title : titles) {
        // The separator stands on a tab's left edge, and the first tab has none: three tabs get
        // two.
        if (at.x > 0) add(make<Sprite>("mall_separator.png"), {.at = at, .anchor = {0, 0.5f}});
        add(make<Label>(title, TextStyle{.size = 22, .box = segment, .vertical = AlignVertical::centre}),
            {.at = at, .anchor = {0, 0.5f}});
        at.x += segment.width;
    }
    const Frame glow(TextureCache::shared().load("mall_category_sel.png"));
    mHighlight = &add(segmentWidth ? Ref<Node>(make<NineSlice>(glow, segment)) : Ref<Node>(make<Sprite>(glow)),
                      {.at = {0, kBarHeight / 2}, .anchor = {0, 0.5f}});
    // Without titles mLastIndex is -1, which is no index to report, so the bar then takes no
    // touches.
    if (!titles.empty()) takeTouches(kTouchNumber, false);
}

bool SwitchButtonView::touchBegan(const Touch& touch) {
    return isSeenAt(touch.now) && !mHighlight->isRunning(kSlide);
}

void SwitchButtonView::touchEnded(const Touch& touch) {
    if (!covers(touch.now)) return;
    // With tabs 106 wide, x = 250 gives 2.36 and so tab 2. The limit is for the right edge, where
    // three tabs would give 318 / 106 = 3.
    const int index = std::min(static_cast<int>(fromWindow(touch.now).x / mSegmentWidth), mLastIndex);
    mHighlight->run(moveTo({static_cast<float>(index) * mSegmentWidth, kBarHeight / 2}, 0.2f), kSlide);
    mOnIndexChange(index);
}

}  // namespace game
