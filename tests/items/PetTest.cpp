/*
 * Reads pets from hand-made records and checks their skills, wears, values and pictures. A pet's
 * row names a second table, which holds values by stage and level, and the row's own factors scale
 * them. Skill limits and costs are asked of the shared pet tables without a pet.
 */
#include "items/pets/Pet.h"

#include <climits>

#include "tests/items/ItemsTest.h"

namespace game {
namespace {

class PetTest : public ItemsTest {
  protected:
    static constexpr int kCat = 1, kCollar = 2;

    PetTest() {
        table("Pet.bin", "sid|petDataInfo|UISpriteFile|hpOffs|tenacityOffs|AniGroupStage1|AniGroupStage2",
              {"1|PetData.pet9|cat|1.5|0.5|1:2:3:4:5|1:2"});
        table("PetEquipment.bin", "sid", {"2"});
        // Level 10 of stage 0 comes twice and the later row counts: life 101 * 1.5 gives 151,
        // tenacity 7 * 0.5 gives 3, both cut down.
        table("PetData.pet9.bin", "stage|level|exps|life|tenacity|UISpriteFileIndex",
              {"0|10|1", "0|10|100|101|7|_a", "0|11|200", "0|12|300", "1|10|900|500"});
        table("PetSkill.bin", "sid|needSkillPointNum|nextSkillSid", {"20|5|21", "21|8|-1", "22|1|99"});
        table("PetUseSkill.bin", "sid|skillLimitType|skillLimitCounts", {"30|3|0;1", "31|1|2", "32|2|4", "33|3|2"});
    }

    static Fields petRecord(int level, int stage = 0, const Fields& skills = {0, 0}, const Fields& wears = i8(0)) {
        return {700, i16(level), 50, i8(1), i8(1), "Tom", 1234, skills, 1, 2, 3, 4, 5, 6, 7, 8, stage, wears};
    }
    static Ref<Pet> cat(int level, int stage = 0) { return held<Pet>(kCat, petRecord(level, stage)); }
};

TEST_F(PetTest, ItsRecordBringsSkillsAndWearsAndACopyHasItsOwn) {
    // Skills 77 and 78 have no rows and are dropped. Skill 20 is kept once with its later state,
    // as its first entry has both flags at 0.
    const Fields skills{3, i16(20), 1, i8(0), i8(0), i16(77), 1, i8(1), i8(1), i16(20), 6, i8(0), i8(1), 2, 78, 31};
    const auto pet = held<Pet>(kCat, petRecord(10, 1, skills, {i8(1), i16(3), kCollar, equipmentRecord()}));
    EXPECT_EQ(std::tuple(pet->uid, pet->name(), pet->combat, pet->natures[7], pet->count),
              std::tuple(700, "Tom", 1234, 8, 1));
    ASSERT_EQ(pet->passiveSkills.size(), 1u);
    EXPECT_TRUE(pet->findPetPassiveSkillWithSKillSID(20)->isLearnt);
    EXPECT_TRUE(pet->findPetPassiveSkillWithSKillSID(20)->canUpgrade());
    ASSERT_EQ(pet->activeSkills.size(), 1u);
    EXPECT_TRUE(pet->findPetInitiativeSkillWithSkillSid(31));
    ASSERT_TRUE(findSlot(pet->wears, 3));
    EXPECT_EQ(pet->wears[0]->pack, PackType::petWear);
    // The wears must be copied too, or this change would reach the first pet.
    copyOf(*pet)->wears[0]->prop->bound = true;
    EXPECT_FALSE(pet->wears[0]->prop->bound);
}

TEST_F(PetTest, ARecordWithAnUnknownWearOrAnEndlessListIsRefused) {
    // An unknown wear refuses the whole pet, and a list count of INT_MAX must fail when the bytes
    // run out.
    for (const Fields& record : {petRecord(10, 0, {0, 0}, {i8(1), i16(0), 999, equipmentRecord()}),
                                 petRecord(10, 0, {INT_MAX, 0}), petRecord(10, 0, {0, INT_MAX})}) {
        PackageUnit in(10003, record.bytes);
        EXPECT_FALSE(readHeldProp(in, kCat));
    }
}

TEST_F(PetTest, ValuesAndPicturesFollowStageAndLevel) {
    EXPECT_EQ(cat(10)->getAttributes().life, 151);
    EXPECT_EQ(cat(10)->getAttributes().tenacity, 3);
    EXPECT_EQ(cat(10, 1)->getAttributes().life, 750);
    EXPECT_EQ(cat(40)->getAttributes().life + cat(40)->getExp(), 0);
    EXPECT_EQ(cat(10)->getUISpriteFile(), "cat_a");
    EXPECT_EQ(cat(11)->getUISpriteFile() + cat(40)->getUISpriteFile(), "");
    EXPECT_FALSE(cat(10)->getAdvancedPetAniRes());
    EXPECT_EQ(cat(10, 1)->getAdvancedPetAniRes()->addBuff, 4);
    EXPECT_EQ(cat(10, 2)->getAdvancedPetAniRes()->standby, 0);
    EXPECT_FALSE(cat(10, 3)->getAdvancedPetAniRes());
}

TEST_F(PetTest, MoreExperienceRaisesACopyAsFarAsItsTableGoes) {
    const auto pet = cat(10);
    // The pet starts with 50. A level is left only when its need is exceeded: 50 + 50 stays at 10,
    // 50 + 60 passes 100, and 50 + 251 passes 100 + 200. Level 12 has the last row.
    for (const auto& [more, level] : {std::pair{50, 10}, {60, 11}, {250, 11}, {251, 12}, {INT_MAX, 12}}) {
        EXPECT_EQ(pet->addExp(more)->level, level) << more;
    }
    EXPECT_EQ(pet->level, 10);
}

TEST_F(PetTest, SkillsKnowTheirLimitsAndTheirNextLevel) {
    const PetTables& tables = PetTables::shared();
    // -1 means that no such limit is set, while 0 is a real count.
    for (const auto& [sid, ofType, ofSkill] : {std::tuple{30, 0, 1}, {31, 2, -1}, {32, -1, 4}, {33, 2, -1}}) {
        const auto& skill = *tables.findPetInitiativeSkillWithSkillSid(sid);
        EXPECT_EQ(skill.getUseLimitCountByType(PetIniSkillUseLimitType::sameType), ofType) << sid;
        EXPECT_EQ(skill.getUseLimitCountByType(PetIniSkillUseLimitType::sameSkill), ofSkill) << sid;
    }
    // The cost is that of the next skill: 20 leads to 21, which needs 8. Without a known next one
    // it is 99,999,999.
    for (const auto& [sid, needed] : {std::pair{20, 8}, {21, 99'999'999}, {22, 99'999'999}}) {
        EXPECT_EQ(tables.findPetPassiveSkillWithSkillSID(sid)->getUpgradeNeedPropCount(), needed) << sid;
    }
}

}  // namespace
}  // namespace game
