#pragma once

#include <string_view>
#include <vector>

#include "actors/looks/ActorCallBackProtocol.h"
#include "battle/records/Stopwatch.h"
#include "engine/base/Callback.h"

namespace game {

class Role;

// Something that a fighter does over several ticks, when its turn in his queue has come.
class RoleAction : public Object {
  public:
    // Posted when a shot has been played back.
    static constexpr const char* kBulletEnd = "PLAYER_BULLET_ATTACK_END";

    RoleAction();

    // It is passed over until the next kBulletEnd.
    void waitForBulletEnd();
    bool isWaiting() const { return mIsWaiting; }
    // Whether the server waits for it.
    virtual bool holdsPlayback() const { return true; }

    void perform(Role& role);
    bool hasEnded() const { return mHasEnded; }
    // Once, in the tick after its last step.
    virtual void onActionEndCallback(Role&) {}

  protected:
    // Its first step, and each later one. It runs until it calls end().
    virtual void startAction(Role&) { end(); }
    virtual void updateAction(Role&) { end(); }
    void end() { mHasEnded = true; }

    // Called after each step at which that animation has ended. It takes the place of the callback before it, since a
    // pet that is not advanced ends all animations at once.
    void registerActorCallBack(const ActorCallBackProtocol& actor, std::string_view identity, Callback<> ended);
    // Called before the first step after that time, and after the pauses before it.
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
    std::string_view mIdentity;  // a constant
    Callback<> mAnimationEnded;
    std::vector<PauseEvent> mPauses;
};

// A fighter's actions. The latest runs first; the one that it interrupts goes on afterwards.
class RoleActionController {
  public:
    explicit RoleActionController(Role& role) : mRole(role) {}

    void appendAction(Ref<RoleAction> action);
    // Null when all wait.
    RoleAction* getFirstRunningAction() const;
    // Whether the server waits for any of them.
    bool holdsPlayback() const;

    // Once a tick.
    void run();

  private:
    Role& mRole;
    std::vector<Ref<RoleAction>> mActions;
};

}  // namespace game
