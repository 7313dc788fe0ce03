#pragma once

#include <initializer_list>
#include <memory>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include "engine/draw/Texture.h"

namespace game {

class Node;

namespace detail {

// An action at work; each kind of action derives its own class. Durations may be 0.
class ActionStep {
  public:
    virtual ~ActionStep() = default;
    virtual std::unique_ptr<ActionStep> copy() const = 0;

    // Called when the node gets the action, and again at the first step: the node may have been moved in between.
    virtual void begin(Node&) {}
    // Moves on by the seconds; returns what is left of them when the action has ended, else a negative number.
    virtual double advance(Node& node, double seconds) = 0;
};

}  // namespace detail

// Something that a node does by itself for a while.
//   node.run(sequence({moveTo({640, 360}, 0.5f), wait(1), call(slot<&Hint::end>(this))}));
class Action {
  public:
    explicit Action(std::unique_ptr<detail::ActionStep> step) : mStep(std::move(step)) {}
    Action(const Action& other) : mStep(other.mStep->copy()) {}
    Action(Action&&) noexcept = default;
    Action& operator=(Action other) noexcept {
        std::swap(mStep, other.mStep);
        return *this;
    }

    detail::ActionStep& step() const { return *mStep; }

  private:
    std::unique_ptr<detail::ActionStep> mStep;
};

Action moveTo(Point to, float seconds);
Action moveBy(Point by, float seconds);
Action turnBy(float degrees, float seconds);
Action jumpTo(Point to, float height, int jumps, float seconds);
Action jumpBy(Point by, float height, int jumps, float seconds);
Action fadeIn(float seconds);
Action wait(float seconds);
Action call(Callback<Node&> function);
// A sprite shows the pictures in turn, each for the same time.
Action showPictures(std::vector<Ref<Texture>> pictures, float secondsEach);
Action sequence(std::vector<Action> actions);
Action together(std::vector<Action> actions);
Action forEver(Action action);

// Runs the actions of all nodes on the stage. Other code uses Node::run.
class ActionRunner {
  public:
    static ActionRunner& shared();

    void advance(double seconds);

    void run(Node& node, Action action, int tag);
    bool isRunning(const Node& node, int tag) const;
    void stop(Node& node, int tag);
    void stopAll(Node& node);
    // Whether the action that moves on now has been stopped by something that it called.
    bool isStopped() const { return !mAdvanced->node; }

  private:
    struct Running {
        Node* node;  // null once it has ended
        Action action;
        int tag;
        bool started = false;
    };

    std::vector<std::unique_ptr<Running>> mActions;
    const Running* mAdvanced = nullptr;  // the one that moves on now
};

}  // namespace game
