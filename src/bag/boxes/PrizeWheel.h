#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"
#include "items/model/Prop.h"

namespace game {

class Actor;
class Label;

// The show of one opened box: the wheel spins, bursts and leaves the prize. It goes by time alone and waits for no
// reply, so it always comes to its end. Its points are those of the boxes' window.
class PrizeWheel : public Node {
  public:
    // The names of the candidates flicker while it spins.
    PrizeWheel(std::string_view picture, std::string_view sheet, std::vector<Ref<const Prop>> candidates);

    bool isRunning() const { return mPhase != Phase::idle; }
    void spin();
    // Shown after the burst; one that comes later than that is not.
    void setPrize(Ref<const Prop> prize) { mPrize = std::move(prize); }
    // Back to its rest at once.
    void stop();

    // After the prize was shown; not after stop().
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
