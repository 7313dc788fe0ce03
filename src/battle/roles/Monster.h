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

// A monster's body: where it is and how it looks. Its turns are played by others, who move it and start its animations.
class Monster : public Role {
  public:
    static constexpr int kBossClass = 4;

    // What it has been told to do in its turn; -1 is none, or done.
    struct Turn {
        int movementKind = -1, attackKind = -1;
    };

    // All its sheets are loaded. It isn't seen before it is on the layer and has an animation.
    Monster(Battlefield& field, int uid, int sid);

    int sid() const { return mSid; }
    const MonsterLook& look() const { return mLook; }

    // ---- where it is

    // Its place and its target.
    void setMonsterPos(Point place) { mPosition = mTarget = place; }
    void setMonsterTarget(Point target) { mTarget = target; }
    // Its target stays.
    void moveTo(Point place) { mPosition = place; }
    void setMonsterFace(Face face) { mFace = face; }
    // The face that the server names. One that is about to fly or teleport only notes it, as newFace.
    void orderFace(Face face);
    // Leans it with the ground, if it is of a kind that does.
    void autoRotate();

    // ---- its look

    void addMonsterActorToLayer();
    void setMonsterZOrder(int order) { mBody->setOrder(order); }
    // A transformed monster plays the replacement from its table.
    void setMonsterAnim(int animation);
    // The same, but it doesn't flinch in animation 43.
    void setMonsterAnimType(int animation);
    // After the replacement; -1 before the first.
    int animation() const { return mAnimation; }
    // Never true of a looping one: a wait asks isAnimOver().
    bool isMonsterAnimEnd() const { return mBody->isAnimEnd(); }
    bool isAnimOver() const override { return mBody->isAnimOver(); }
    bool isShownDead() const override { return mIsShownDead; }
    // Whether it is at the step at which that animation strikes. A step lasts several ticks.
    bool isMonsAniSpecialFrame(int animation) const;
    // That of its present animation, where its projectiles are, too.
    const Ref<Asprite>& sheet() const { return mSheets[mFile]; }
    const Actor& body() const { return *mBody; }

    // At the end of the animation that has just been set, it changes its shape and the playback ends.
    void startChangeShow();
    bool isChanging() const { return mIsChanging; }
    void setIsCorbet(bool hidden) override;
    void addRoleIndicator() override;
    // The text of the key, in a bubble.
    void paintChatMessageDialog(std::string_view key, ChatDialogType type);
    void say(std::string_view words, ChatDialogType type);

    // ---- the tick

    // Its states, actions, animation and transformation.
    void update();
    void paint();

    int monsterClass = 0;
    bool isActive = false;  // it acts in this turn of the monsters
    bool isTransformed = false;
    std::string line;  // the key of what it says when its turn begins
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
    bool mEndsPlayback = false;  // with the show of its change
    bool mIsChanging = false, mIsShownDead = false;
};

}  // namespace game
