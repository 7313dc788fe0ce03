#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

// The numbers that can be chosen, and the way from one to the next.
struct CountRange {
    int smallest = 0, largest = 0, step = 1;
    // After the largest number comes the smallest, and the other way round.
    bool wraps = false;
    // The time between two steps while a button is held.
    float seconds = 0.2f;
};

// A number with a plus and a minus button, which go on counting while they are held.
//   auto& days = content().add(make<ChangeBuyNumber>(CountRange{.smallest = 1, .largest = 999, .wraps = true}));
class ChangeBuyNumber : public Node {
  public:
    explicit ChangeBuyNumber(const CountRange& range);
    explicit ChangeBuyNumber(int maximum) : ChangeBuyNumber(CountRange{.largest = maximum}) {}

    int count() const { return mCount; }
    // Shows the number, brought into the range, but does not call the receiver of onNumberChanged().
    void setCurrentNum(int count);
    // The number stays, as far as the new range allows.
    void setRange(const CountRange& range);
    void onNumberChanged(Callback<int> call) { mOnChange = std::move(call); }

  protected:
    void onResized() override;
    const CountRange& range() const { return mRange; }
    void report() const { mOnChange(mCount); }

    NineSlice& mBackground;
    CCButtonEx &mMinus, &mPlus;
    Label& mLabel;

  private:
    void prepare(CCButtonEx& button, int direction);
    void startCounting(int direction);
    void countOn();
    void stopCounting() { unschedule<&ChangeBuyNumber::countOn>(); }

    CountRange mRange;
    int mCount = 0;
    int mDirection = 0;  // of the button that is held
    Callback<int> mOnChange;
};

}  // namespace game
