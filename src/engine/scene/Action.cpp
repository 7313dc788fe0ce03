/*
 * Builds the actions that nodes run and moves them on by the seconds that have passed. An action
 * is a tree of steps: timed steps lead a progress from 0 to 1, while others hold further actions
 * and pass the time down to them. Each advance() returns the seconds it did not need, so the next
 * action can use them, or a negative number while it goes on. Stopping an action only clears the
 * node of its entry; ActionRunner::advance() erases such entries after its loop.
 */
#include "engine/scene/Action.h"

#include <algorithm>
#include <cmath>

#include "engine/base/NeverDestroyed.h"
#include "engine/scene/Node.h"
#include "engine/scene/Sprite.h"

namespace game {

namespace {

using detail::ActionStep;

// Callers test only the sign. 0 would not do, since it means that the action has ended with no
// time left over.
constexpr double kGoesOn = -1;

// An action whose progress goes from 0 to 1 in its time; the last step is exactly 1.
template <class Progress>
class TimedStep : public ActionStep {
  public:
    TimedStep(Progress progress, float seconds) : mProgress(std::move(progress)), mDuration(seconds) {}

    // The copy has no time passed, but its progress keeps what the last begin() stored, so begin()
    // must come before advance().
    std::unique_ptr<ActionStep> copy() const override { return std::make_unique<TimedStep>(mProgress, mDuration); }
    void begin(Node& node) override {
        mPassed = 0;
        mProgress.begin(node);
    }
    double advance(Node& node, double seconds) override {
        mPassed += seconds;
        if (mPassed < mDuration) {
            mProgress.show(node, static_cast<float>(mPassed / mDuration));
            return kGoesOn;
        }
        // With a duration of 0.5 and 0.4 passed, 0.3 more seconds show the end and return 0.2. A
        // duration of 0 comes straight here, so nothing is divided by 0.
        mProgress.show(node, 1);
        return mPassed - mDuration;
    }

  private:
    Progress mProgress;
    float mDuration;
    double mPassed = 0;
};

template <class Progress>
Action timed(Progress progress, float seconds) {
    // A negative duration would make advance() return more seconds than it got.
    return Action(std::make_unique<TimedStep<Progress>>(std::move(progress), std::max(0.0f, seconds)));
}

struct JumpProgress {
    Point target;
    bool relative = false;
    float height = 0;
    int jumps = 0;
    Point from = {};

    // A relative jump counts from here, so each round of a forEver() goes on from where the last
    // one ended.
    void begin(Node& node) { from = node.position(); }
    void show(Node& node, float done) const {
        const Point to = relative ? from + target : target;
        // Sets the target itself, so that no rounding error of the path remains.
        if (done >= 1) return node.setPosition(to);
        Point at = from + (to - from) * done;
        if (jumps > 0) {
            // Each jump is a parabola on top of the straight path: 4 * part * (1 - part) is 0 at
            // both ends and 1 in the middle. With 2 jumps, done = 0.25 gives part = 0.5, the full
            // height of the first jump.
            const float part = std::fmod(done * static_cast<float>(jumps), 1.0f);
            at.y += height * 4 * part * (1 - part);
        }
        node.setPosition(at);
    }
};

struct TurnProgress {
    float degrees;
    float from = 0;

    void begin(Node& node) { from = node.rotation(); }
    void show(Node& node, float done) const { node.setRotation(from + degrees * done); }
};

struct FadeInProgress {
    // run() calls begin() at once, so the node is transparent even before the first advance().
    // Later in a sequence, this waits for the action's turn.
    void begin(Node& node) { node.setOpacity(0); }
    void show(Node& node, float done) const { node.setOpacity(static_cast<int>(std::lround(255 * done))); }
};

struct WaitProgress {
    void begin(Node&) {}
    void show(Node&, float) const {}
};

struct PicturesProgress {
    std::vector<Ref<Texture>> pictures;

    void begin(Node&) {}
    void show(Node& node, float done) const {
        auto* sprite = dynamic_cast<Sprite*>(&node);
        if (!sprite || pictures.empty()) return;
        // With 4 pictures, 0.5 gives index 2. At 1 the index would be 4, so it is held at 3, the
        // last picture.
        const auto index = static_cast<std::size_t>(done * static_cast<float>(pictures.size()));
        sprite->show(pictures[std::min(index, pictures.size() - 1)]);
    }
};

class CallStep : public ActionStep {
  public:
    explicit CallStep(Callback<Node&> function) : mFunction(std::move(function)) {}

    std::unique_ptr<ActionStep> copy() const override { return std::make_unique<CallStep>(mFunction); }
    double advance(Node& node, double seconds) override {
        mFunction(node);
        // A call takes no time and hands all seconds on. If the function has stopped this action,
        // the negative result keeps the steps around it from going further. isStopped() needs an
        // action at work, so this may run only within ActionRunner::advance().
        return ActionRunner::shared().isStopped() ? kGoesOn : seconds;
    }

  private:
    Callback<Node&> mFunction;
};

class SequenceStep : public ActionStep {
  public:
    explicit SequenceStep(std::vector<Action> actions) : mActions(std::move(actions)) {}

    std::unique_ptr<ActionStep> copy() const override { return std::make_unique<SequenceStep>(mActions); }
    void begin(Node& node) override {
        mNext = 0;
        // The later actions begin only when the one before has ended, so they start from the state
        // that it leaves.
        if (!mActions.empty()) mActions[0].step().begin(node);
    }
    double advance(Node& node, double seconds) override {
        while (mNext < mActions.size()) {
            // The rest goes to the next action: 0.25 seconds for actions of 0.1 and 0.2 give the
            // second one 0.15. An empty sequence returns all seconds.
            seconds = mActions[mNext].step().advance(node, seconds);
            if (seconds < 0) return kGoesOn;
            if (++mNext < mActions.size()) mActions[mNext].step().begin(node);
        }
        return seconds;
    }

  private:
    std::vector<Action> mActions;
    std::size_t mNext = 0;
};

class TogetherStep : public ActionStep {
  public:
    explicit TogetherStep(std::vector<Action> actions) : mActions(std::move(actions)) {}

    std::unique_ptr<ActionStep> copy() const override { return std::make_unique<TogetherStep>(mActions); }
    void begin(Node& node) override {
        mLeft.assign(mActions.size(), kGoesOn);
        for (const auto& action : mActions) action.step().begin(node);
    }
    double advance(Node& node, double seconds) override {
        double left = seconds;  // after the end of the action that ends last
        bool goesOn = false;
        for (std::size_t i = 0; i < mActions.size(); ++i) {
            // Ended in an earlier call. Its old rest does not count, since an action that ends now
            // has ended later.
            if (mLeft[i] >= 0) continue;
            mLeft[i] = mActions[i].step().advance(node, seconds);
            // Something called by this action has stopped the whole, so the others must not touch
            // the node any more.
            if (ActionRunner::shared().isStopped()) return kGoesOn;
            if (mLeft[i] < 0) goesOn = true;
            // If two actions need 0.1 and 0.3 of 0.5 seconds, 0.4 and 0.2 are left, and the
            // smaller rest is returned.
            left = std::min(left, mLeft[i]);
        }
        return goesOn ? kGoesOn : left;
    }

  private:
    std::vector<Action> mActions;
    std::vector<double> mLeft;  // seconds after the end of each action; negative until then
};

class ForEverStep : public ActionStep {
  public:
    explicit ForEverStep(Action action) : mAction(std::move(action)) {}

    std::unique_ptr<ActionStep> copy() const override { return std::make_unique<ForEverStep>(mAction); }
    void begin(Node& node) override { mAction.step().begin(node); }
    double advance(Node& node, double seconds) override {
        // A round of 1 second that gets 2.5 runs twice in full and then goes 0.5 into the third.
        while (true) {
            const double left = mAction.step().advance(node, seconds);
            if (left < 0) return kGoesOn;
            // The rest of the time counts for the next round, but a round that takes no time runs only once a frame.
            mAction.step().begin(node);
            // A round made only of calls returns exactly what it got, so without this the loop
            // would not end.
            if (left == seconds) return kGoesOn;
            seconds = left;
        }
    }

  private:
    Action mAction;
};

}  // namespace

Action moveTo(Point to, float seconds) {
    // With 0 jumps the path is a straight line.
    return jumpTo(to, 0, 0, seconds);
}
Action moveBy(Point by, float seconds) {
    return jumpBy(by, 0, 0, seconds);
}
Action turnBy(float degrees, float seconds) {
    return timed(TurnProgress{degrees}, seconds);
}
Action jumpTo(Point to, float height, int jumps, float seconds) {
    return timed(JumpProgress{to, false, height, jumps}, seconds);
}
Action jumpBy(Point by, float height, int jumps, float seconds) {
    return timed(JumpProgress{by, true, height, jumps}, seconds);
}
Action fadeIn(float seconds) {
    return timed(FadeInProgress{}, seconds);
}
Action wait(float seconds) {
    return timed(WaitProgress{}, seconds);
}
Action call(Callback<Node&> function) {
    return Action(std::make_unique<CallStep>(std::move(function)));
}
Action showPictures(std::vector<Ref<Texture>> pictures, float secondsEach) {
    // Must be worked out before the pictures are moved away below.
    const float seconds = secondsEach * static_cast<float>(pictures.size());
    return timed(PicturesProgress{std::move(pictures)}, seconds);
}
Action sequence(std::vector<Action> actions) {
    return Action(std::make_unique<SequenceStep>(std::move(actions)));
}
Action together(std::vector<Action> actions) {
    return Action(std::make_unique<TogetherStep>(std::move(actions)));
}
Action forEver(Action action) {
    return Action(std::make_unique<ForEverStep>(std::move(action)));
}

ActionRunner& ActionRunner::shared() {
    static NeverDestroyed<ActionRunner> runner;
    return *runner;
}

void ActionRunner::run(Node& node, Action action, int tag) {
    // A new action replaces the node's earlier one with the same tag; those with kNoTag run side
    // by side.
    if (tag != kNoTag) stop(node, tag);
    node.mHasActions = true;
    // Each entry has its own allocation, so it stays in place when the list grows while advance()
    // refers to it.
    mActions.push_back(std::make_unique<Running>(Running{&node, std::move(action), tag}));
    mActions.back()->action.step().begin(node);
}

bool ActionRunner::isRunning(const Node& node, int tag) const {
    return std::any_of(mActions.begin(), mActions.end(),
                       [&](const auto& running) { return running->node == &node && running->tag == tag; });
}

void ActionRunner::stop(Node& node, int tag) {
    for (const auto& running : mActions) {
        // The entry itself stays, because this may be called from within the action or during the
        // loop of advance().
        if (running->node == &node && running->tag == tag) running->node = nullptr;
    }
}

void ActionRunner::stopAll(Node& node) {
    for (const auto& running : mActions) {
        if (running->node == &node) running->node = nullptr;
    }
    node.mHasActions = false;
}

void ActionRunner::advance(double seconds) {
    if (mAdvanced) return;  // an action that runs frames itself does not start the others again
    // Actions that are added during the loop wait for the next call.
    const std::size_t count = mActions.size();
    for (std::size_t i = 0; i < count; ++i) {
        auto& running = *mActions[i];
        // Keeps the node alive through the step, even if the action removes it. An entry whose
        // node is off the stage is kept and does not move on.
        const Ref<Node> node = running.node;
        if (!node || !node->isOnStage()) continue;
        mAdvanced = &running;
        auto& step = running.action.step();
        // The node may have been moved since it got the action.
        if (!std::exchange(running.started, true)) step.begin(*node);
        if (step.advance(*node, seconds) >= 0) running.node = nullptr;
    }
    mAdvanced = nullptr;
    // A nested call has returned at the top, so entries are erased only here, when no loop is
    // using them.
    std::erase_if(mActions, [](const auto& running) { return !running->node; });
}

}  // namespace game
