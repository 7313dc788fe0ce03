#pragma once

#include <optional>
#include <string>
#include <vector>

#include "battle/field/MapEffect.h"
#include "battle/records/Hit.h"

namespace game {

class CameraKeep;
class Fighters;
class Monster;

// States come and go, at once or at the end of an animation. The last one that a monster's skill or projectile brings
// starts the camera's hold, which ends that process.
class StateEffects {
  public:
    static constexpr int kAngleLocked = 14, kHidden = 16;

    StateEffects(Fighters& fighters, CameraKeep& cameraKeep) : mFighters(fighters), mCameraKeep(cameraKeep) {}
    ~StateEffects();

    // Reads the sheets and sounds of a state that is about to come or go.
    void load(int state);

    // For the next tick; 0 is no state.
    void addAtkedRoleEft(int uid, int activeState, int passiveState, int skill, std::vector<int> removedStates);
    // He is in the state from now on.
    void handleAppendEft(int state, int uid);
    // The same, but only at the end of its appear effect if it has one.
    void bringState(int state, int uid);
    // The appear effect alone, without its sound; the state follows at its end.
    void addAppearProEft(int state, int uid);
    void removeRoleState(int uid, int state);
    // In the middle of the window.
    void addPlayerShootEft(int state);

    bool isBusy() const { return !mAttacked.empty() || !mAppearing.empty() || mToKeepCameraOn; }
    // Where no fighter has been reached, the process must end all the same.
    void noteAbsentTarget(int uid);

    void update();
    void paint();

  private:
    struct Attacked {
        int uid, activeState, passiveState, skill;
        std::vector<int> removedStates;
    };
    struct Showing {
        int uid, id;
        MapEffect effect;
    };
    using Showings = std::vector<Showing>;

    void take(const Attacked& attacked);
    void takeAway(int state, int uid);
    void bringBySkill(const Attacked& attacked);
    void change(Monster& monster, int state);
    void show(Showings& list, int uid, int id, const Ref<Asprite>& sheet, int animation);
    template <class Then>
    void step(Showings& list, Then then);
    void noteLastTouched(int uid);
    void keepCameraWhenDone();
    FightState& fight() const;
    const Ref<Asprite>& stateSheet(const std::string& name) const;

    Fighters& mFighters;
    CameraKeep& mCameraKeep;
    std::vector<Attacked> mAttacked;
    Showings mAppearing, mDisappearing, mPassive;
    std::vector<Ref<Actor>> mShootEffects;
    std::optional<int> mToKeepCameraOn;
};

}  // namespace game
