#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Layer.h"
#include "session/guide/GuideSteps.h"

namespace game {

class Actor;

// One step of the guide, laid over the whole scene. A figure flies in and speaks until the player taps. Then an arrow
// points at the one area where touches still reach the scene. While the layer is invisible, all touches reach it.
class GuideLayer : public Layer {
  public:
    static constexpr int kOrder = 9999, kTouchNumber = -9999;

    explicit GuideLayer(const GuideStep& step);

    const GuideStep& getGuideLayerData() const { return mStep; }

    // Called when the player gives the step up: he has done what it asks, nothing has happened for a while, and now he
    // touches something else. That touch reaches the scene.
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
    // The dimmed ground with the figure and its text; null once the arrow shows.
    Node* mSpeech = nullptr;
    Actor* mFigure = nullptr;
    int mFadeSteps = 0;
    bool mIsFollowed = false, mIsOverdue = false;
};

}  // namespace game
