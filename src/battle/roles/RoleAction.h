#pragma once

#include <string_view>
#include <vector>

#include "actors/looks/ActorCallBackProtocol.h"
#include "battle/records/Stopwatch.h"
#include "engine/base/Callback.h"

namespace game {

class Role;

// Something that a fighter does over several ticks. It waits in his queue of actions for its turn.
class RoleAction : public Object {
  public:
    // Posted when a shot has been played back.
    static constexpr const char* kBulletEnd = "PLAYER_BULLET_ATTACK_END";

    RoleAction();

    // The queue passes over this action until the next kBulletEnd.
    void waitForBulletEnd();
    bool isWaiting() const { return mIsWaiting; }
    // Whether the server waits for the end of this action.
    virtual bool holdsPlayback() const { return true; }

    void perform(Role& role);
    bool hasEnded() const { return mHasEnded; }
    // Called once, in the tick after the action's last step.
    virtual void onActionEndCallback(Role&) {}

  protected:
    // The action's first step, and each later one. The action runs until it calls end().
    virtual void startAction(Role&) { end(); }
    virtual void updateAction(Role&) { end(); }
    void end() { mHasEnded = true; }

    // `ended` is called after each step at which that animation has ended. It replaces the callback before it: for a
    // pet that isn't advanced, all animations end at the same time.
    void registerActorCallBack(const ActorCallBackProtocol& actor, std::string_view identity, Callback<> ended);
    // `over` is called before the first step after that time. Pauses end in the order in which they were added.
    void appendPauseEvent(int milliseconds, Callback<> over);

  private:
    struct PauseEvent {
        int milliseconds;
        Callback<> over;
        Stopwatch time = {};
    };

    void stopWaiting() { mIsWaiting = false; }
    void forgetActor(Object* actor);
    void handlePauseEvent();

    bool mIsWaiting = false, mHasStarted = false, mHasEnded = false;
    const ActorCallBackProtocol* mActor = nullptr;
    std::string_view mIdentity;  // refers to a constant
    Callback<> mAnimationEnded;
    std::vector<PauseEvent> mPauses;
};

// A fighter's actions. The one that was added last runs first; the action that it interrupts goes on afterwards.
class RoleActionController {
  public:
    explicit RoleActionController(Role& role) : mRole(role) {}

    void appendAction(Ref<RoleAction> action);
    // Null when all actions wait.
    RoleAction* getFirstRunningAction() const;
    // Whether the server waits for any of the actions.
    bool holdsPlayback() const;

    // Once a tick.
    void run();

  private:
    Role& mRole;
    std::vector<Ref<RoleAction>> mActions;
};

}  // namespace game
