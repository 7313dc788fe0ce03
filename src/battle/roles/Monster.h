#pragma once

#include <string>

#include "actors/tables/MonsterConfig.h"
#include "battle/roles/Role.h"

namespace game {

enum class ChatDialogType;

// The animations that all monsters have. Attacks and transformations name many more, by their numbers.
namespace MonsterAnim {
inline constexpr int kBorn = 0, kStand = 1, kWalk = 2, kStrike = 3, kHurt = 4, kDie = 5;
}

// A monster's body: where it is and how it looks. MonsterTurn plays its turns: it moves the monster and starts its
// animations.
class Monster : public Role {
  public:
    static constexpr int kBossClass = 4;

    // What the server has told the monster to do in its turn; -1 is nothing, or what is done already.
    struct Turn {
        int movementKind = -1, attackKind = -1;
    };

    // Loads all of the monster's sheets. It isn't seen before it is on the layer and has an animation.
    Monster(Battlefield& field, int uid, int sid);

    int sid() const { return mSid; }
    const MonsterLook& look() const { return mLook; }

    // ---- where it is

    // Puts the monster there; its target is then the same place.
    void setMonsterPos(Point place) { mPosition = mTarget = place; }
    void setMonsterTarget(Point target) { mTarget = target; }
    // Puts the monster there; its target stays.
    void moveTo(Point place) { mPosition = place; }
    void setMonsterFace(Face face) { mFace = face; }
    // Turns the monster as the server says. One that is about to fly or teleport only keeps the order, as newFace.
    void orderFace(Face face);
    // Leans the monster with the ground, if it is one of the few kinds that lean.
    void autoRotate();

    // ---- its look

    void addMonsterActorToLayer();
    void setMonsterZOrder(int order) { mBody->setOrder(order); }
    // Starts an animation. A transformed monster plays the replacement from its table.
    void setMonsterAnim(int animation);
    // The same, but a monster in animation 43 doesn't flinch.
    void setMonsterAnimType(int animation);
    // The number of the animation that is played, after any replacement; -1 before the first.
    int animation() const { return mAnimation; }
    // Whether the animation has ended. A looping one never does: who has to wait asks isAnimOver().
    bool isMonsterAnimEnd() const { return mBody->isAnimEnd(); }
    bool isAnimOver() const override { return mBody->isAnimOver(); }
    bool isShownDead() const override { return mIsShownDead; }
    // Whether the monster is at the step at which that animation strikes. A step lasts several ticks.
    bool isMonsAniSpecialFrame(int animation) const;
    // The sheet of the present animation. The monster's projectiles are in it, too.
    const Ref<Asprite>& sheet() const { return mSheets[mFile]; }
    const Actor& body() const { return *mBody; }

    // At the end of the animation that has just been set, the monster changes its shape and the playback can end.
    void startChangeShow();
    bool isChanging() const { return mIsChanging; }
    void setIsCorbet(bool hidden) override;
    void addRoleIndicator() override;
    // Shows the text of this key in a speech bubble.
    void paintChatMessageDialog(std::string_view key, ChatDialogType type);
    void say(std::string_view words, ChatDialogType type);

    // ---- the tick

    // Advances the monster's states, actions, animation and transformation.
    void update();
    void paint();

    int monsterClass = 0;
    bool isActive = false;  // the monsters' turn waits for this one
    bool isTransformed = false;
    std::string line;  // key of the text that it says when its turn begins
    Turn turn;
    std::optional<Face> newFace;

  private:
    void endChangeShow();

    const int mSid;
    const MonsterLook mLook;
    const bool mRotates;
    std::vector<Ref<Asprite>> mSheets;  // at least one
    std::size_t mFile = 0;
    Ref<Actor> mBody;
    int mAnimation = -1;
    bool mEndsPlayback = false;  // the end of the transformation ends the playback, too
    bool mIsChanging = false, mIsShownDead = false;
};

}  // namespace game
