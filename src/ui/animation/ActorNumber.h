#pragma once

#include "ui/animation/Actor.h"

namespace game {

// A number drawn with the animations of a sheet: 0 to 9 are its digits, 10 is the minus sign. It starts at its position
// and grows to the right. Its opacity is that of its glyphs.
class ActorNumber : public Node {
  public:
    explicit ActorNumber(Ref<Asprite> sheet, int value = 0);

    // Starts the animation of every digit.
    void setValue(int value);
    void updateAnimation();
    bool isAnimEnd() const { return mGlyphs.back()->isAnimEnd(); }
    bool isAnimOver() const { return mGlyphs.back()->isAnimOver(); }
    // Each glyph in its place.
    void setMirrored(bool mirrored);

  private:
    void placeGlyphs();

    Ref<Asprite> mSheet;
    std::vector<Actor*> mGlyphs;  // from the left
    bool mIsNegative = false, mIsMirrored = false;
};

}  // namespace game
