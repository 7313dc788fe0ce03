#include "ui/lists/ScrollViewWithBar.h"

#include <algorithm>

namespace game {

namespace {

constexpr float kBarDistance = 20;

}  // namespace

ScrollViewWithBar::ScrollViewWithBar(Size viewSize, Ref<Node> content, std::string_view trackImage,
                                     std::string_view thumbImage)
    : mScroll(add(make<ScrollView>(viewSize, Direction::vertical, std::move(content)))),
      mTrack(add(make<NineSlice>(trackImage))),
      mThumb(add(make<NineSlice>(thumbImage))) {
    const float width = mTrack.size().width;
    setSize({viewSize.width + kBarDistance + width, viewSize.height});
    mTrack.setSize({width, viewSize.height});
    mTrack.setPosition({viewSize.width + kBarDistance + width / 2, viewSize.height / 2});
    mScroll.setOffset(mScroll.start());
    takeTouches(kListTouches);
}

void ScrollViewWithBar::takeTouches(int number) {
    Layer::takeTouches(number);
    mScroll.takeTouches(number);
}

// The thumb shows which part of the content is seen.
void ScrollViewWithBar::beforeDraw() {
    const float view = size().height, content = std::max(view, mScroll.content().size().height);
    const float height = view * view / content;
    const float scrolled = mScroll.inRange(mScroll.offset()).y - mScroll.start().y;
    mThumb.setSize({mThumb.size().width, height});
    mThumb.setPosition({mTrack.position().x, view - height / 2 - scrolled * view / content});
}

bool ScrollViewWithBar::touchBegan(const Touch& touch) {
    return mThumb.isSeenAt(touch.now);
}

void ScrollViewWithBar::touchMoved(const Touch& touch) {
    const float by = (fromWindow(touch.now) - fromWindow(touch.previous)).y;
    const float perPoint = mScroll.content().size().height / size().height;
    mScroll.setOffset(mScroll.inRange(mScroll.offset() - Point{0, by * perPoint}));
}

}  // namespace game
