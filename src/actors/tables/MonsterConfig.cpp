/*
 * Loads the tables of monsters' looks, birth effects and animations, and answers questions about
 * one animation of one monster. The four getters share find, which turns the animation's number
 * into a name through mNames and then searches the monster's row for that name. Three tables use
 * the same row type, and it is their column lists that decide what an entry's value means.
 */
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

// Only the name is filled here. The row's place in the file is the animation's number, so the
// order of the rows matters.
const Column<MonsterAnimation> kAnimationNameColumns[] = {{"animStr", &MonsterAnimation::name}};

// The three series of columns fill different fields of the same entries, so each name stands
// beside its file and index.
const Column<MonsterAnimations> kMonsterAnimationColumns[] = {
    {"sid", &MonsterAnimations::sid},
    {"num", &MonsterAnimations::num},
    {fromOne("anim#Name"), &MonsterAnimations::animations, &MonsterAnimation::name},
    {fromOne("anim#Res"), &MonsterAnimations::animations, &MonsterAnimation::file},
    {fromOne("anim#Index"), &MonsterAnimations::animations, &MonsterAnimation::value}};

// This table has no column for the file, so file stays 0 in its entries.
const Column<MonsterAnimations> kSpecialFrameColumns[] = {
    {"sid", &MonsterAnimations::sid},
    {"num", &MonsterAnimations::num},
    {fromOne("anim#"), &MonsterAnimations::animations, &MonsterAnimation::name},
    {fromOne("frame#"), &MonsterAnimations::animations, &MonsterAnimation::value}};

// The name is that of the animation to be replaced, while the value is the number of the one that
// replaces it.
const Column<MonsterAnimations> kMonsterChangeColumns[] = {
    {"sid", &MonsterAnimations::sid},
    {"num", &MonsterAnimations::num},
    {fromOne("animBefore#"), &MonsterAnimations::animations, &MonsterAnimation::name},
    {fromOne("animAfter#"), &MonsterAnimations::animations, &MonsterAnimation::value}};

}  // namespace

MonsterConfig::MonsterConfig()
    : looks(loadTable("MonsterResCfg.bin", kMonsterLookColumns)),
      bornEffects(loadTable("BornEftCfg.bin", kBornEffectColumns)),
      mNames(loadRows("AnimNumStrMatchCfg.bin", kAnimationNameColumns)),
      mAnimations(loadTable("MonsterAnimCfg.bin", kMonsterAnimationColumns)),
      mSpecialFrames(loadTable("MonsterAtkSpecial.bin", kSpecialFrameColumns)),
      mChanges(loadTable("MonsterChangeAnimCfg.bin", kMonsterChangeColumns)) {}

int MonsterConfig::getMonAnimResID(int sid, int animation) const {
    return find(mAnimations, sid, animation).file;
}
int MonsterConfig::getMonAnim(int sid, int animation) const {
    return find(mAnimations, sid, animation).value;
}
int MonsterConfig::getMonSpecialAnim(int sid, int animation) const {
    return find(mSpecialFrames, sid, animation).value;
}
int MonsterConfig::getMonChangeAnim(int sid, int animation) const {
    const auto& change = find(mChanges, sid, animation);
    // A missing entry means that nothing is replaced, so the caller gets its own number back: 4
    // stays 4 without an entry and becomes 9 if the entry's value is 9. The other getters return 0
    // for a missing entry.
    return change.name.empty() ? animation : change.value;
}

const MonsterAnimation& MonsterConfig::find(const Table<MonsterAnimations>& table, int sid, int animation) const {
    // It is static because the function returns a reference to it.
    static const MonsterAnimation none;
    const auto& name = animation >= 0 && animation < std::ssize(mNames) ? mNames[animation].name : none.name;
    const auto& [key, num, animations] = table[sid];
    // The table's num may disagree with the entries that were loaded. The clamp keeps the end
    // inside the vector: with 3 entries, a num of 5 gives 3 and a num of -1 gives 0. Entries
    // beyond num are not searched.
    const auto end = animations.begin() + std::clamp<std::ptrdiff_t>(num, 0, std::ssize(animations));
    const auto found = std::find_if(animations.begin(), end, [&](const auto& one) { return one.name == name; });
    // Without the test for an empty name, an unknown animation number would match an entry whose
    // name is empty.
    if (!name.empty() && found != end) return *found;
    gameLog.debug("the monster {} has no animation {}", sid, animation);
    return none;
}

}  // namespace game
