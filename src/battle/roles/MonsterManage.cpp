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

void MonsterManage::removeMonster(int uid) {
    const Ref<Monster> monster = getMonster(uid);
    if (!monster) return;
    monster->leaveMap();
    std::erase(mMonsters, monster);
    // Its show will never end.
    if (monster->isChanging()) mField.state().isTransforming = false;
}

void MonsterManage::addAllMonsterToLayer() {
    for (const auto& monster : mMonsters) monster->addMonsterActorToLayer();
}

void MonsterManage::update() {
    forEachRole(mMonsters, [](Monster& monster) { monster.update(); });
}

void MonsterManage::paint() {
    for (const auto& monster : mMonsters) monster->paint();
}

}  // namespace game
