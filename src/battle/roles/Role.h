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

// A fighter on the map, player or monster. Others keep his uid and ask the Fighters for him, since he may leave at any
// time.
class Role : public Object {
  public:
    // How far he climbs or sinks with a step, and falls in a tick.
    static constexpr int kStepHeight = 14;

    ~Role() override;

    int uid() const { return mUid; }
    Battlefield& field() const { return mField; }
    RoleActionController& actions() { return mActions; }

    // ---- where he is

    Point position() const { return mPosition; }
    Point target() const { return mTarget; }
    Face face() const { return mFace; }
    // In radians, clockwise.
    float tilt() const { return mTilt; }
    bool checkArriveTarget() const { return mPosition == mTarget; }
    bool isOffMap() const { return mPosition.y >= static_cast<float>(mField.mask().height()); }

    bool isFalling() const { return mIsFalling; }
    // Whether a living fighter has lost the ground.
    void checkAutoFallDown();
    // One tick of his fall; false once it is over.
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
    // Hidden, and not of the own side: nothing may give his place away.
    bool isOpponentHide() const { return mIsHidden && !mIsFriend; }
    virtual void setIsCorbet(bool hidden);

    // ---- how he is shown

    // Grows with each animation that he starts: by it a wait learns that its animation was replaced.
    int animationSerial() const { return mAnimationSerial; }
    // It has ended, is missing or can never end.
    virtual bool isAnimOver() const = 0;
    // He falls or lies.
    virtual bool isShownDead() const = 0;
    // His marker on the mini-map.
    virtual void addRoleIndicator() = 0;
    void removeRoleIndicator() { mField.miniMap().removeRoleIndicator(mUid); }
    // Takes away what others show of him; the rest goes with him.
    void leaveMap();

  protected:
    Role(Battlefield& field, int uid, bool isFriend);

    // What is left of his health when it would fall below 0.
    virtual int leastHp() const { return 0; }

    // A point given as seen by a fighter who stands upright, turned with him.
    Point tilted(Point offset) const;
    // Leans him degree by degree, until the points so far behind him touch the ground. When he faces right and has sunk
    // into it, the last degree is corrected by `whenSunk`.
    void leanToGround(std::span<const int> probes, int whenSunk);

    // In the layer; the offset is in points of the map, y up.
    Point onScreen(Point offset = {}) const { return mField.toScreen(mPosition + Point{offset.x, -offset.y}); }
    // The node leaves the layer with him.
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
    Label* mName = nullptr;  // null until he is on the layer

  private:
    Node* mBarBackground = nullptr;
    ProgressBar* mBar = nullptr;
    std::vector<Ref<Node>> mNodes;
};

// Of a bar; empty without a maximum.
float percentOf(int value, int maximum);

}  // namespace game
