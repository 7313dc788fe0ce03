/*
 * Shows the time left until a fixed end, which is compared with the clock at each tick, so that
 * late ticks do not add up. After start(0) the label shows zero at once, but mOnEnd waits for the
 * first tick.
 */
#include "ui/widgets/CountdownLabel.h"

#include <algorithm>
#include <utility>

#include "engine/base/Clock.h"

namespace game {

CountdownLabel::CountdownLabel(TextStyle style, Format format)
    : Label({}, std::move(style)), mFormat(std::move(format)) {}

void CountdownLabel::start(int seconds) {
    mEnd = Clock::milliseconds() + 1000 * std::int64_t{std::max(0, seconds)};
    schedule<&CountdownLabel::tick>(1);
    setText(mFormat(secondsLeft()));
}

int CountdownLabel::secondsLeft() const {
    // Ticks come a little early or late.
    return static_cast<int>(std::max<std::int64_t>(0, mEnd - Clock::milliseconds() + 500) / 1000);
}

void CountdownLabel::tick() {
    const int left = secondsLeft();
    setText(mFormat(left));
    if (left > 0) return;
    // Stopping comes first, so that mOnEnd can start a new countdown without having it ended here.
    stop();
    mOnEnd();
}

}  // namespace game
