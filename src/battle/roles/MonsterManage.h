#pragma once

#include "battle/roles/Monster.h"
#include "battle/roles/RoleList.h"

namespace game {

// The monsters of a fight, in the order in which they came.
class MonsterManage {
  public:
    explicit MonsterManage(Battlefield& field) : mField(field) {}

    // In place of any with this uid. Null when the tables have no such monster.
    Monster* addMonster(int uid, int sid);
    // Null when it isn't there.
    Monster* getMonster(int uid) const { return findRole(mMonsters, uid); }
    Monster* getFirstMonster() const { return mMonsters.empty() ? nullptr : mMonsters.front().get(); }
    // With its marker, states and bubble.
    void removeMonster(int uid);
    // Walk it with forEachRole() where one may leave.
    const std::vector<Ref<Monster>>& all() const { return mMonsters; }

    void addAllMonsterToLayer();
    // Each after that of the bullets.
    void update();
    void paint();

  private:
    Battlefield& mField;
    std::vector<Ref<Monster>> mMonsters;
};

}  // namespace game
