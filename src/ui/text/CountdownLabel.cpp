#include "ui/text/CountdownLabel.h"

#include <algorithm>
#include <utility>

#include "engine/base/Clock.h"

namespace game {

namespace {

// In milliseconds. Ticks come a little early or late, so each one counts for the nearest full second.
constexpr std::int64_t kEarliestTick = 500;

}  // namespace

CountdownLabel::CountdownLabel(TextStyle style, Format format)
    : Label({}, std::move(style)), mFormat(std::move(format)) {}

void CountdownLabel::start(int seconds) {
    mEnd = Clock::milliseconds() + 1000 * std::int64_t{std::max(0, seconds)};
    schedule<&CountdownLabel::tick>(1);
    setText(mFormat(secondsLeft()));
}

int CountdownLabel::secondsLeft() const {
    return static_cast<int>(std::max<std::int64_t>(0, mEnd - Clock::milliseconds() + kEarliestTick) / 1000);
}

void CountdownLabel::tick() {
    setText(mFormat(secondsLeft()));
    // The player sees the zero for a second, too.
    if (Clock::milliseconds() < mEnd + kEarliestTick) return;
    stop();
    mOnEnd();
}

}  // namespace game
