/*
 * Stacks lines in a scroll view with the newest at the bottom. Each new line moves all the others,
 * after which the offset is corrected.
 */
#include "ui/lists/LineList.h"

namespace game {

LineList::LineList(Size size, std::size_t mostLines) : ScrollView(size), mMostLines(mostLines) {
    clear();
}

void LineList::clear() {
    content().removeChildren();
    content().setSize({size().width, 0});
    setOffset(start());
}

void LineList::addLine(const Ref<Node>& line) {
    // Asked before the line is added, because the steps below change the content's size.
    const bool showsEnd = offset().y >= inRange({}).y;
    const auto& lines = content().children();
    content().add(line, {.anchor = Point{}});
    if (lines.size() > mMostLines) lines.front()->remove();

    float y = 0;
    for (auto each = lines.rbegin(); each != lines.rend(); ++each) {
        (*each)->setPosition({0, y});
        y += (*each)->size().height;
    }
    content().setSize({size().width, y});
    setOffset(inRange(showsEnd ? Point{} : offset() - Point{0, line->size().height}));
}

}  // namespace game
