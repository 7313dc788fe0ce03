/*
 * Keeps a fight's monsters in a list and carries out a boss's delayed summons. A new monster first
 * pushes out any other with its uid, so a uid stands in the list once. The summons waits in
 * mSummoner and mSummoned until update() finds that the boss's animation is over.
 */
#include "battle/roles/MonsterManage.h"

namespace game {

Monster* MonsterManage::addMonster(int uid, int sid) {
    if (MonsterConfig::shared().looks[sid].resourceID <= 0) {
        gameLog.debug("Monster type is error :{}", sid);
        return nullptr;
    }
    removeMonster(uid);
    return mMonsters.emplace_back(make<Monster>(mField, uid, sid)).get();
}

Monster* MonsterManage::addMonster(const MonsterAppearance& appearance) {
    Monster* monster = addMonster(appearance.uid, appearance.sid);
    if (!monster) return nullptr;
    monster->setMonsterPos(appearance.place);
    monster->setMonsterFace(appearance.face);
    monster->initRoleBlood(appearance.hp);
    monster->monsterClass = appearance.monsterClass;
    monster->addMonsterActorToLayer();
    monster->addRoleIndicator();
    return monster;
}

void MonsterManage::removeMonster(int uid) {
    // This reference keeps the monster alive after the list has dropped it, since isChanging() is
    // asked last.
    const Ref<Monster> monster = getMonster(uid);
    if (!monster) return;
    monster->leaveMap();
    std::erase(mMonsters, monster);
    // The transformation of a monster that has gone will never end.
    if (monster->isChanging()) mField.state().isTransforming = false;
}

void MonsterManage::addAllMonsterToLayer() {
    for (const auto& monster : mMonsters) monster->addMonsterActorToLayer();
}

void MonsterManage::update() {
    forEachRole(mMonsters, [](Monster& monster) { monster.update(); });
    if (mSummoner) updateCallUp();
}

void MonsterManage::updateCallUp() {
    // A boss who has left the fight holds up nothing: his monsters then come at once.
    if (Monster* boss = getMonster(*mSummoner)) {
        if (!boss->isAnimOver()) return;
        boss->setMonsterAnimType(MonsterAnim::kStand);
    }
    mSummoner.reset();
    // The exchange empties mSummoned, so no monster is called twice.
    for (const MonsterAppearance& appearance : std::exchange(mSummoned, {})) {
        if (Monster* monster = addMonster(appearance)) monster->setMonsterAnimType(MonsterAnim::kStand);
    }
}

void MonsterManage::paint() {
    for (const auto& monster : mMonsters) monster->paint();
}

}  // namespace game
