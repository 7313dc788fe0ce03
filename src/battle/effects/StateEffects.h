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

// Puts fighters into states and takes them out, at once or at the end of an animation. The last state that a monster's
// skill or projectile brings starts the hold of CameraKeep, which ends that process.
class StateEffects {
  public:
    static constexpr int kAngleLocked = 14, kHidden = 16;

    StateEffects(Fighters& fighters, CameraKeep& cameraKeep) : mFighters(fighters), mCameraKeep(cameraKeep) {}
    ~StateEffects();

    // Reads the sheets and sounds of a state that is about to come or go.
    void load(int state);

    // Notes what a hit does to a fighter's states; the next tick brings it about. 0 is no state.
    void addAtkedRoleEft(int uid, int activeState, int passiveState, int skill, std::vector<int> removedStates);
    // From now on the fighter is in the state, with all that it does to him.
    void handleAppendEft(int state, int uid);
    // The same, but only at the end of the state's appear effect, if it has one.
    void bringState(int state, int uid);
    // Plays the state's appear effect without its sound. The state itself follows at the end.
    void addAppearProEft(int state, int uid);
    void removeRoleState(int uid, int state);
    // Shows, in the middle of the window, what this state shows at a shot.
    void addPlayerShootEft(int state);

    bool isBusy() const { return !mAttacked.empty() || !mAppearing.empty() || mToKeepCameraOn; }
    // For a target who has left: when no fighter has been reached, the process must end all the same.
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
