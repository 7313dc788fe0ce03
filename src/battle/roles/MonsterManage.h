#pragma once

#include "battle/records/AttackInfo.h"
#include "battle/roles/Monster.h"
#include "battle/roles/RoleList.h"

namespace game {

// The monsters of a fight, in the order in which they came.
class MonsterManage {
  public:
    explicit MonsterManage(Battlefield& field) : mField(field) {}

    // In place of any with this uid. Null when the tables have no such monster.
    Monster* addMonster(int uid, int sid);
    // The same, at its place on the layer and the mini-map. It is seen once it has an animation.
    Monster* addMonster(const MonsterAppearance& appearance);
    // Null when it isn't there.
    Monster* getMonster(int uid) const { return findRole(mMonsters, uid); }
    Monster* getFirstMonster() const { return mMonsters.empty() ? nullptr : mMonsters.front().get(); }
    // With its marker, states and bubble.
    void removeMonster(int uid);
    // Walk it with forEachRole() where one may leave.
    const std::vector<Ref<Monster>>& all() const { return mMonsters; }

    // A summons that is no playback, unlike that of MonsterPhases: when the boss's present animation is over, they
    // stand there, and the server is told nothing.
    void setBossCallUpID(int uid) { mSummoner = uid; }
    void addMonsterCallUpInfo(const MonsterAppearance& appearance) { mSummoned.push_back(appearance); }

    void addAllMonsterToLayer();
    // Each after that of the bullets.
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
