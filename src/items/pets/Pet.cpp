/*
 * Reads pets from packets and combines them with the tables. Most values depend on the stage and
 * level, which getPetData uses to find the growth row; getExp, getAttributes and getUISpriteFile
 * all rest on that row and give 0 or nothing without it. Skills are copied from the tables when
 * read, so the pet keeps its own list.
 */
#include "items/pets/Pet.h"

#include <algorithm>
#include <cstdint>

#include "core/Texts.h"
#include "engine/base/Lookup.h"
#include "items/model/Amounts.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

template <class Skill>
const Skill* findPetSkill(const std::vector<Skill>& skills, int sid) {
    return findBy(skills, &Skill::sid, sid);
}

// Always reads the whole entry; returns nothing when the tables lack the skill.
std::optional<PetSkillPassive> readPassiveSkill(PackageUnit& in) {
    const PetSkillPassive* known = PetTables::shared().findPetPassiveSkillWithSkillSID(in.readShort());
    PetSkillPassive skill = known ? *known : PetSkillPassive{};
    skill.skillPoints = in.readInt();
    skill.firstFlag = in.readByte() != 0;
    skill.isLearnt = in.readByte() != 0;
    if (!known) return std::nullopt;
    return skill;
}

}  // namespace

Ref<Prop> Pet::copy() const {
    auto pet = make<Pet>(*this);
    // Copying the pet copies only references to the worn items. Each slot gets its own copy here,
    // or a change to one pet's equipment would show on the other.
    for (Ref<PackageProp>& slot : pet->wears) slot = slot->copy();
    return pet;
}

// Fields are read in the order of the packet; the skill lists stand between combat and natures.
bool Pet::readPropFromUnit(PackageUnit& in) {
    uid = in.readInt();
    level = in.readSignedShort();
    exp = in.readInt();
    isFighting = in.readByte() != 0;
    bound = in.readByte() != 0;
    givenName = in.readString();
    combat = in.readInt();
    readPassiveSkills(in);
    readActiveSkills(in);
    for (int& nature : natures) nature = in.readInt();
    stage = in.readInt();
    return readSlots(in, in.readByte(), PackType::petWear, wears);
}

void Pet::readPassiveSkills(PackageUnit& in) {
    passiveSkills.clear();
    // Starts from an empty list, so a reply that sends only the skills replaces them all. If a
    // skill comes twice, the later entry wins and takes its place at the end.
    for (auto& skill : readList(in, in.readInt(), readPassiveSkill)) {
        if (!skill) continue;
        std::erase_if(passiveSkills, [&](const PetSkillPassive& earlier) { return earlier.sid == skill->sid; });
        passiveSkills.push_back(std::move(*skill));
    }
}

void Pet::readActiveSkills(PackageUnit& in) {
    activeSkills.clear();
    // All sids are read before the lookup, so an unknown skill is dropped without disturbing the
    // reads that follow.
    for (const int skillSid : readList(in, in.readInt(), &PackageUnit::readInt)) {
        if (const auto* skill = PetTables::shared().findPetInitiativeSkillWithSkillSid(skillSid)) {
            activeSkills.push_back(*skill);
        }
    }
}

const std::string& Pet::name() const {
    // A given name counts even when it is an empty string; only a missing one leads to the table's
    // name.
    return givenName ? *givenName : row().name;
}

const std::string& Pet::getSexText() const {
    return text(row().sex == 0 ? "TXT_VIP_PET_MU" : "TXT_VIP_PET_GONG");
}

const PetData* Pet::getPetData() const {
    return PetTables::shared().findPetData(row().petDataInfo, stage, level);
}

int Pet::getExp() const {
    const PetData* data = getPetData();
    return data ? data->exps : 0;
}

Ref<Pet> Pet::addExp(int more) const {
    Ref<Pet> grown = copyOf(*this);
    // What remains once the present level is full, in 64 bits so that the sum cannot overflow.
    // With exp 50 of 100 and 200 more, 150 remain; if the next level takes 120, 30 remain and the
    // pet rises once more. Exactly 0 does not raise the level.
    std::int64_t left = std::int64_t{more} + exp - getExp();
    // Stops at the last level that the table has for this stage. The copy's exp is left as it was.
    while (left > 0 && PetTables::shared().findPetData(row().petDataInfo, stage, grown->level + 1)) {
        ++grown->level;
        left -= grown->getExp();
    }
    return grown;
}

Attributes Pet::getAttributes() const {
    const PetData* data = getPetData();
    if (!data) return {};
    return {.life = scaled(data->life, row().hpOffs),
            .phyAttack = scaled(data->phyAttack, row().physicalattackOffs),
            .magicAttack = scaled(data->magicAttack, row().magicattackOffs),
            .phyDef = scaled(data->phyDef, row().physicaldefenseOffs),
            .magicDef = scaled(data->magicDef, row().magicdefenseOffs),
            .tenacity = scaled(data->tenacity, row().tenacityOffs)};
}

const Buff* Pet::getDefaultSkill() const {
    return PropManage::shared().findBuff(row().buffSid);
}

const Buff* Pet::getAdvancedSkillBuf() const {
    return PropManage::shared().findBuff(row().buffActiveSkillSid);
}

const PetSkillPassive* Pet::findPetPassiveSkillWithSKillSID(int sid) const {
    return findPetSkill(passiveSkills, sid);
}

const PetSkillInitiative* Pet::findPetInitiativeSkillWithSkillSid(int sid) const {
    return findPetSkill(activeSkills, sid);
}

const PetAniResGroup* Pet::getAdvancedPetAniRes() const {
    // Only stages 1 and 2 have animations of their own, although isPetAdvanced is true for any
    // stage above 0.
    if (stage != 1 && stage != 2) return nullptr;
    const auto& group = stage == 1 ? row().aniGroupStage1 : row().aniGroupStage2;
    return group ? &*group : nullptr;
}

std::string Pet::getUISpriteFile() const {
    const PetData* data = getPetData();
    return data && !data->uiSpriteFileIndex.empty() ? row().uiSpriteFile + data->uiSpriteFileIndex : "";
}

}  // namespace game
