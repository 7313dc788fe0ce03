#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"
#include "items/model/Prop.h"

namespace game {

class Actor;
class Label;

// The animation of one opened box: the wheel spins and bursts, then the prize is shown. It runs by time alone and waits
// for no reply, so it always ends. To be added at the lower left corner of the window, in which its parts have places.
class PrizeWheel : public Node {
  public:
    // While the wheel spins, the names of the candidates flicker.
    PrizeWheel(std::string_view picture, std::string_view sheet, std::vector<Ref<const Prop>> candidates);

    bool isRunning() const { return mPhase != Phase::idle; }
    void spin();
    // The prize is shown after the burst. A prize that is set later than that is not shown.
    void setPrize(Ref<const Prop> prize) { mPrize = std::move(prize); }
    // Ends the animation at once.
    void stop();

    // Called after the prize was shown, but not after stop().
    Callback<> onEnd;

  private:
    enum class Phase { idle, spinning, bursting, showingPrize };

    void enter(Phase phase);
    void update(float seconds);
    void step();
    void showProgress();
    void showName(const Prop* item);

    std::vector<Ref<const Prop>> mCandidates;
    Ref<const Prop> mPrize;
    Phase mPhase = Phase::idle;
    float mPhaseTime = 0, mStepTime = 0;
    Node *mPicture, *mProgress, *mPrizePlace;
    Actor* mAnimation;
    Label* mName;
};

}  // namespace game
