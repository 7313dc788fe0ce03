#pragma once

#include "battle/records/AttackInfo.h"
#include "battle/roles/Monster.h"
#include "battle/roles/RoleList.h"

namespace game {

// The monsters of a fight, in the order in which they came.
class MonsterManage {
  public:
    explicit MonsterManage(Battlefield& field) : mField(field) {}

    // Adds a monster, in place of any with this uid. Null when the tables have no such monster.
    Monster* addMonster(int uid, int sid);
    // Also puts the monster on the layer and the mini-map. It is seen once it has an animation.
    Monster* addMonster(const MonsterAppearance& appearance);
    // Null when there is no such monster.
    Monster* getMonster(int uid) const { return findRole(mMonsters, uid); }
    Monster* getFirstMonster() const { return mMonsters.empty() ? nullptr : mMonsters.front().get(); }
    // Removes the monster with its marker, states and speech bubble.
    void removeMonster(int uid);
    // A loop in which a monster may leave has to use forEachRole().
    const std::vector<Ref<Monster>>& all() const { return mMonsters; }

    // For monsters that a boss calls without a playback, unlike those of MonsterPhases: when his present animation is
    // over, they stand there, and the server is told nothing. No command does this today.
    void setBossCallUpID(int uid) { mSummoner = uid; }
    void addMonsterCallUpInfo(const MonsterAppearance& appearance) { mSummoned.push_back(appearance); }

    void addAllMonsterToLayer();
    // Each of the two is called once a tick, after that of the bullets.
    void update();
    void paint();

  private:
    void updateCallUp();

    Battlefield& mField;
    std::vector<Ref<Monster>> mMonsters;
    std::optional<int> mSummoner;
    std::vector<MonsterAppearance> mSummoned;
};

}  // namespace game
