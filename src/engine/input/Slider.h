#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Look.h"

namespace game {

// A value that is set by dragging a thumb along a bar.
class Slider : public Node {
  public:
    Slider(const Look& ground, const Look& filled, const Look& thumb, int touchNumber);

    float value() const { return mValue; }
    void setValue(float value);
    // Keeps the value, as far as the new range allows.
    void setRange(float smallest, float largest);
    // Called at every change of the value, also by setValue().
    void onChange(Callback<Slider&> call) { mOnChange = std::move(call); }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;

  private:
    void layOut();

    Look mFilled, mThumb;
    float mSmallest = 0, mLargest = 1, mValue = 0;
    Callback<Slider&> mOnChange;
};

}  // namespace game
