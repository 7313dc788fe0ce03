#pragma once

#include "ui/animation/Actor.h"

namespace game {

// A number drawn with the animations of a sheet: 0 to 9 are its digits, 10 is the minus sign. The number starts at the
// node's position and grows to the right. The node's opacity counts for all glyphs.
class ActorNumber : public Node {
  public:
    explicit ActorNumber(Ref<Asprite> sheet, int value = 0);

    // Starts the animation of every digit.
    void setValue(int value);
    void updateAnimation();
    bool isAnimEnd() const { return mGlyphs.back()->isAnimEnd(); }
    bool isAnimOver() const { return mGlyphs.back()->isAnimOver(); }
    // Mirrors each glyph where it stands; the order of the digits stays.
    void setMirrored(bool mirrored);

  private:
    void placeGlyphs();

    Ref<Asprite> mSheet;
    std::vector<Actor*> mGlyphs;  // from the left
    bool mIsNegative = false, mIsMirrored = false;
};

}  // namespace game
