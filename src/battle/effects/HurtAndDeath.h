#pragma once

#include <vector>

namespace game {

class Fighters;

// Lets fighters flinch and stand up again, or fall dead and lose their states.
class HurtAndDeath {
  public:
    explicit HurtAndDeath(Fighters& fighters) : mFighters(fighters) {}

    // `state` is a Hit's hurtState. To be called before the fighter's health changes. A killed player who is still on
    // his way dies at its end.
    void setRoleHurtState(int uid, int state, int hurtValue);
    void setRoleDead(int uid);
    void loadDeathSound(int uid) const;

    void updateRoleHurt();
    void updateRoleDead();

  private:
    struct Flinch {
        int uid, animationSerial;
    };

    void setRoleHurt(int uid, int hurtValue);
    bool forgetFlinch(int uid);
    bool hasRecovered(const Flinch& flinch);
    bool hasDied(int uid);

    Fighters& mFighters;
    std::vector<Flinch> mHurt;
    std::vector<int> mDying;
};

}  // namespace game
