#pragma once

#include <vector>

namespace game {

class Fighters;

// Fighters flinch and stand up again, or fall and lose their states.
class HurtAndDeath {
  public:
    explicit HurtAndDeath(Fighters& fighters) : mFighters(fighters) {}

    // With a Hit's state, before his health changes. A player who is killed on his way dies where it ends.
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
