/*
 * Uncovers a picture by widening its clip rectangle before each draw, and calls back once when it
 * is whole.
 */
#include "battle/scenes/ClipsSprite.h"

#include <utility>

namespace game {

ClipsSprite::ClipsSprite(std::string_view file, Callback<> onRevealed, Edge from, float delay)
    : Sprite(file), mOnRevealed(std::move(onRevealed)), mFrom(from), mDelay(delay) {
    setClip(Rect{});
}

float ClipsSprite::length() const {
    return mFrom == Edge::left || mFrom == Edge::right ? size().width : size().height;
}

Rect ClipsSprite::revealedPart() const {
    // From the right, a picture 100 wide with 6 revealed shows the strip from 94 to 100.
    const float start = mFrom == Edge::right || mFrom == Edge::top ? length() - mRevealed : 0;
    if (mFrom == Edge::left || mFrom == Edge::right) return {start, 0, mRevealed, size().height};
    return {0, start, size().width, mRevealed};
}

void ClipsSprite::beforeDraw() {
    if (mDelay > 0) {
        setVisible(false);
        // The delay is set to 0 here, so the wait is scheduled only once.
        return scheduleOnce<&ClipsSprite::showSelf>(std::exchange(mDelay, 0.0f));
    }
    if (!mIsRevealing) return;
    if (mRevealed < length()) {
        setClip(revealedPart());
        mRevealed += 2;
        return;
    }
    setClip(std::nullopt);
    // Cleared before the call, so that the callback already finds isRevealing() false.
    mIsRevealing = false;
    mOnRevealed();
}

}  // namespace game
