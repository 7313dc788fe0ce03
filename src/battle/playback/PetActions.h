#pragma once

#include <memory>
#include <vector>

#include "battle/records/AttackInfo.h"
#include "battle/roles/RoleAction.h"

namespace game {

class BulletManage;
class PetResults;

// The actions that wait in a fighter's queue for the end of his shot. The last of them ends the turn.
class PetActions {
  public:
    explicit PetActions(BulletManage& bullets) : mBullets(bullets) {}

    // After a player's shot come the attacks of his pet, the last one first. Without any, the turn only ends.
    void appendAfterShot(int uid, std::vector<PetAttack> attacks);
    // After a monster's shot the turn only ends.
    void appendEndBullet(int uid);
    // Whether one of these actions has yet to end.
    bool isBusy() const { return !mQueued.empty(); }

    // Called each tick, after the bullets: does what is left of the actions of a fighter who has gone.
    void update();

  private:
    struct Queued {
        Weak<RoleAction> action;
        std::shared_ptr<PetResults> results;  // of a pet that hits
    };

    void append(int uid, Ref<RoleAction> action, std::shared_ptr<PetResults> results = {});

    BulletManage& mBullets;
    std::vector<Queued> mQueued;
};

}  // namespace game
