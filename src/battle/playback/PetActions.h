#pragma once

#include <memory>
#include <vector>

#include "battle/records/AttackInfo.h"
#include "battle/roles/RoleAction.h"

namespace game {

class BulletManage;
class PetResults;

// What waits in a fighter's queue of actions for the end of his shot, and then ends the turn.
class PetActions {
  public:
    explicit PetActions(BulletManage& bullets) : mBullets(bullets) {}

    // A player's: his pet's attacks, the last one first. Without any, only the end of the turn.
    void appendAfterShot(int uid, std::vector<PetAttack> attacks);
    // A monster's.
    void appendEndBullet(int uid);
    // One of them has yet to end.
    bool isBusy() const { return !mQueued.empty(); }

    // Each tick, after the bullets: does what is left of the actions of a fighter who has gone.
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
