#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"
#include "session/guide/GuideSteps.h"

namespace game {

class Actor;

// One step of the guide, over the whole scene: a figure flies in and speaks until the player taps; then an arrow points
// at the one area that touches pass. While it isn't visible, all pass.
class GuideLayer : public Layer {
  public:
    static constexpr int kOrder = 9999, kTouchNumber = -9999;

    explicit GuideLayer(const GuideStep& step);

    const GuideStep& getGuideLayerData() const { return mStep; }

    // The player has done what the step asks, nothing has come of it for a while, and now he touches something else.
    // That touch passes.
    Callback<> onLeft;

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;

  private:
    void spriteFly();
    void spriteTalk();
    void spriteWait();
    void fadeFigure();
    void showArrow();
    void becomeOverdue() { mIsOverdue = true; }

    GuideStep mStep;
    // Dimming, figure and text; null once the arrow shows.
    Node* mSpeech = nullptr;
    Actor* mFigure = nullptr;
    int mFadeSteps = 0;
    bool mIsFollowed = false, mIsOverdue = false;
};

}  // namespace game
