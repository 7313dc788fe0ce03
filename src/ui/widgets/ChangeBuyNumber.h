#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

// A count from 0 to a maximum with a plus and a minus button, which go on counting while they are held.
class ChangeBuyNumber : public Node {
  public:
    explicit ChangeBuyNumber(int maximum);

    int count() const { return mCount; }
    void onNumberChanged(Callback<int> call) { mOnChange = std::move(call); }

  protected:
    void onResized() override;

  private:
    void prepare(CCButtonEx& button, int step);
    void startCounting(int step);
    void countOn();
    void stopCounting() { unschedule<&ChangeBuyNumber::countOn>(); }

    NineSlice& mBackground;
    CCButtonEx &mMinus, &mPlus;
    Label& mLabel;
    int mCount = 0, mMaximum;
    int mStep = 0;  // of the button that is held
    Callback<int> mOnChange;
};

}  // namespace game
