#include "actors/tables/MonsterConfig.h"

#include <algorithm>

#include "core/Texts.h"

namespace game {

namespace {

const Column<MonsterLook> kMonsterLookColumns[] = {{"Sid", &MonsterLook::sid},
                                                   {"NameID", &MonsterLook::name, text},
                                                   {"ResourceNum", &MonsterLook::resourceNum},
                                                   {"ResourceID", &MonsterLook::resourceID},
                                                   {"IsDisappear", &MonsterLook::isDisappear, isOne},
                                                   {"monsterW", &MonsterLook::monsterW},
                                                   {"monsterH", &MonsterLook::monsterH},
                                                   {"isHaveDieSound", &MonsterLook::isHaveDieSound, isOne},
                                                   {"dieSound", &MonsterLook::dieSound},
                                                   {"drawBloodBar", &MonsterLook::drawBloodBar},
                                                   {"drawHurt", &MonsterLook::drawHurt}};

const Column<BornEffect> kBornEffectColumns[] = {
    {"sid", &BornEffect::sid}, {"EftExecute", &BornEffect::eftExecute}, {"EftRes", &BornEffect::eftRes}};

const Column<MonsterAnimation> kAnimationNameColumns[] = {{"animStr", &MonsterAnimation::name}};

const Column<MonsterAnimations> kMonsterAnimationColumns[] = {
    {"sid", &MonsterAnimations::sid},
    {"num", &MonsterAnimations::num},
    {"anim#Name", &MonsterAnimations::animations, &MonsterAnimation::name},
    {"anim#Res", &MonsterAnimations::animations, &MonsterAnimation::file},
    {"anim#Index", &MonsterAnimations::animations, &MonsterAnimation::value}};

const Column<MonsterAnimations> kSpecialFrameColumns[] = {
    {"sid", &MonsterAnimations::sid},
    {"num", &MonsterAnimations::num},
    {"anim#", &MonsterAnimations::animations, &MonsterAnimation::name},
    {"frame#", &MonsterAnimations::animations, &MonsterAnimation::value}};

const Column<MonsterAnimations> kMonsterChangeColumns[] = {
    {"sid", &MonsterAnimations::sid},
    {"num", &MonsterAnimations::num},
    {"animBefore#", &MonsterAnimations::animations, &MonsterAnimation::name},
    {"animAfter#", &MonsterAnimations::animations, &MonsterAnimation::value}};

}  // namespace

MonsterConfig::MonsterConfig()
    : looks(loadTable("MonsterResCfg.bin", kMonsterLookColumns)),
      bornEffects(loadTable("BornEftCfg.bin", kBornEffectColumns)),
      mNames(loadRows("AnimNumStrMatchCfg.bin", kAnimationNameColumns)),
      mAnimations(loadTable("MonsterAnimCfg.bin", kMonsterAnimationColumns)),
      mSpecialFrames(loadTable("MonsterAtkSpecial.bin", kSpecialFrameColumns)),
      mChanges(loadTable("MonsterChangeAnimCfg.bin", kMonsterChangeColumns)) {}

int MonsterConfig::getMonAnimResID(int sid, int animation) const {
    const auto* found = find(mAnimations, sid, animation);
    if (!found) gameLog.debug("the monster {} has no animation {}", sid, animation);
    return found ? found->file : 0;
}

int MonsterConfig::getMonAnim(int sid, int animation) const {
    const auto* found = find(mAnimations, sid, animation);
    return found ? found->value : 0;
}

int MonsterConfig::getMonSpecialAnim(int sid, int animation) const {
    const auto* found = find(mSpecialFrames, sid, animation);
    return found ? found->value : 0;
}

int MonsterConfig::getMonChangeAnim(int sid, int animation) const {
    const auto* found = find(mChanges, sid, animation);
    return found ? found->value : animation;
}

const MonsterAnimation* MonsterConfig::find(const Table<MonsterAnimations>& table, int sid, int animation) const {
    const auto* row = table.find(sid);
    if (!row || animation < 0 || animation >= std::ssize(mNames) || mNames[animation].name.empty()) return nullptr;
    const auto count = std::clamp<std::ptrdiff_t>(row->num, 0, std::ssize(row->animations));
    const auto counted = std::span(row->animations).first(count);
    const auto found = std::ranges::find(counted, mNames[animation].name, &MonsterAnimation::name);
    return found == counted.end() ? nullptr : &*found;
}

}  // namespace game
