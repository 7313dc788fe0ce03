#pragma once

#include <span>

#include "battle/field/Battlefield.h"
#include "battle/records/Hit.h"
#include "battle/roles/RoleAction.h"
#include "battle/roles/RoleStates.h"

namespace game {

class Label;
class ProgressBar;
struct BubbleSpeaker;

// A fighter on the map, player or monster. Other classes keep his uid and ask the Fighters for him, since he may leave
// at any time.
class Role : public Object {
  public:
    // How many points a fighter can climb or sink with a step, and how many he falls in a tick.
    static constexpr int kStepHeight = 14;

    ~Role() override;

    int uid() const { return mUid; }
    Battlefield& field() const { return mField; }
    RoleActionController& actions() { return mActions; }

    // ---- where he is

    Point position() const { return mPosition; }
    Point target() const { return mTarget; }
    Face face() const { return mFace; }
    // How far the fighter leans, in radians, clockwise.
    float tilt() const { return mTilt; }
    bool checkArriveTarget() const { return mPosition == mTarget; }
    bool isOffMap() const { return mPosition.y >= static_cast<float>(mField.mask().height()); }

    bool isFalling() const { return mIsFalling; }
    // Lets a living fighter fall who has lost the ground under him.
    void checkAutoFallDown();
    // One tick of the fighter's fall; false once it is over.
    bool autoFallDown();

    // ---- health and energy

    int hp() const { return mHp; }
    int maxHp() const { return mMaxHp; }
    int sp() const { return mSp; }
    int maxSp() const { return mMaxSp; }
    void initRoleBlood(int hp) { mHp = mMaxHp = hp; }
    void initRoleSp(int sp) { mSp = mMaxSp = sp; }
    void updateRoleBlood(int hp) { mHp = hp; }
    void updateRoleSp(int sp) { mSp = sp; }
    // Only the server kills a player: until he is shown dead, more damage than he has health leaves him 1.
    enum class BloodChange { hurt, heal };
    void updateBlood(int value, BloodChange change);

    // ---- states and hiding

    RoleStates& states() { return mStates; }
    const RoleStates& states() const { return mStates; }
    void addFightRoleEftState(int state) { mStates.add(state, !isOpponentHide()); }
    void removeFightRoleEftState(int state) { mStates.remove(state); }
    void removeAllEftState() { mStates.clear(); }

    bool isHidden() const { return mIsHidden; }
    // The fighter is hidden and not of the own side: nothing may give his place away.
    bool isOpponentHide() const { return mIsHidden && !mIsFriend; }
    virtual void setIsCorbet(bool hidden);

    // ---- how he is shown

    // Grows with each animation that the fighter starts. Who waits for an animation learns by it that it was replaced.
    int animationSerial() const { return mAnimationSerial; }
    // Nobody has to wait for the fighter's animation: it has ended, is missing or can never end.
    virtual bool isAnimOver() const = 0;
    // The fighter is seen to fall dead, or lies dead.
    virtual bool isShownDead() const = 0;
    // The fighter's marker on the mini-map.
    virtual void addRoleIndicator() = 0;
    void removeRoleIndicator() { mField.miniMap().removeRoleIndicator(mUid); }
    // Takes the fighter's marker and speech bubble away, which other objects show. The rest goes with him.
    void leaveMap();

  protected:
    Role(Battlefield& field, int uid, bool isFriend);

    // The health that is left when it would fall below 0.
    virtual int leastHp() const { return 0; }

    // The point at this offset from the fighter. The offset is that of an upright fighter, and is turned as he leans.
    Point tilted(Point offset) const;
    // Leans the fighter degree by degree, until the points so far behind him touch the ground, or are clear of it. When
    // he faces right and had to sink, the last degree is corrected by `whenSunk`.
    void leanToGround(std::span<const int> probes, int whenSunk);

    // The fighter's place in the layer. The offset is in points of the map, with y upward.
    Point onScreen(Point offset = {}) const { return mField.toScreen(mPosition + Point{offset.x, -offset.y}); }
    // The node leaves the layer together with the fighter.
    template <class T>
    T& addToLayer(Ref<T> node, const Place& place) {
        mNodes.push_back(node);
        return mField.layer().add(std::move(node), place);
    }
    void addRoleInfoSpritesToLayer(std::string_view name, int order);
    void paintRoleInfoSprites(Point name, Point bar);
    BubbleSpeaker asSpeaker();

    Battlefield& mField;
    const int mUid;
    const bool mIsFriend;  // the own player or a teammate
    Point mPosition, mTarget;
    Face mFace = Face::right;
    float mTilt = 0;
    bool mIsHidden = false, mIsFalling = false;
    int mHp = 0, mMaxHp = 0, mSp = 0, mMaxSp = 0;
    int mAnimationSerial = 0;
    RoleStates mStates{mField};
    RoleActionController mActions{*this};
    Label* mName = nullptr;  // null until the fighter is on the layer

  private:
    Node* mBarBackground = nullptr;
    ProgressBar* mBar = nullptr;
    std::vector<Ref<Node>> mNodes;
};

// How full a bar is; empty without a maximum.
float percentOf(int value, int maximum);

}  // namespace game
