/*
 * Shows a number as a row of Actors, one for each digit and one for a minus sign. setValue()
 * replaces all glyphs, while updateAnimation() advances the digits and then places the row again,
 * because another step may have another width.
 */
#include "ui/animation/ActorNumber.h"

#include <cstdint>
#include <cstdlib>

namespace game {

namespace {

constexpr int kMinusSign = 10;

}  // namespace

ActorNumber::ActorNumber(Ref<Asprite> sheet, int value) : mSheet(std::move(sheet)) {
    setTintsChildren(true);
    setValue(value);
}

void ActorNumber::setValue(int value) {
    removeChildren();
    mGlyphs.clear();
    const auto show = [this](std::int64_t animation) {
        mGlyphs.push_back(&add(make<Actor>(mSheet, static_cast<int>(animation))));
        mGlyphs.back()->setMirrored(mIsMirrored);
    };
    mIsNegative = value < 0;
    if (mIsNegative) show(kMinusSign);
    // The magnitude of the lowest int does not fit into an int.
    std::int64_t rest = std::abs(std::int64_t{value});
    std::int64_t place = 1;
    while (rest / place >= 10) place *= 10;
    // For 407 place starts at 100 and the digits are 4, 0 and 7. For 0 it is 1, so there is always
    // a last glyph for isAnimEnd() to ask.
    for (; place > 0; place /= 10) {
        show(rest / place);
        rest %= place;
    }
    placeGlyphs();
}

void ActorNumber::updateAnimation() {
    for (std::size_t i = mIsNegative ? 1 : 0; i < mGlyphs.size(); ++i) mGlyphs[i]->updateAnimation();
    placeGlyphs();
}

void ActorNumber::setMirrored(bool mirrored) {
    mIsMirrored = mirrored;
    for (Actor* glyph : mGlyphs) glyph->setMirrored(mirrored);
}

void ActorNumber::placeGlyphs() {
    float x = 0;
    for (Actor* glyph : mGlyphs) {
        glyph->setPosition({x, 0});
        x += static_cast<float>(glyph->frameWidth() + 1);
    }
}

}  // namespace game
