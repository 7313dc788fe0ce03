#pragma once

#include "battle/field/Battlefield.h"
#include "battle/records/Hit.h"

namespace game {

// A fighter on the map, player or monster. Others keep his uid and ask the Fighters for him, since he may leave at any
// time.
class Role : public Object {
  public:
    int uid() const { return mUid; }
    Point position() const { return mPosition; }
    Face face() const { return mFace; }
    bool isHidden() const { return mIsHidden; }
    bool checkArriveTarget() const { return mPosition == mTarget; }

    int hp() const { return mHp; }
    int maxHp() const { return mMaxHp; }
    int sp() const { return mSp; }
    int maxSp() const { return mMaxSp; }

  protected:
    Role(Battlefield& field, int uid) : mField(field), mUid(uid) {}

    Battlefield& mField;
    const int mUid;
    Point mPosition, mTarget;
    Face mFace = Face::right;
    bool mIsHidden = false;
    int mHp = 0, mMaxHp = 0, mSp = 0, mMaxSp = 0;
};

}  // namespace game
