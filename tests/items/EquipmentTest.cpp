/*
 * Builds equipment, soul stones, gems and weapons from small tables and hand-made records, then
 * checks the values that come out of both together. Combat power weighs attributes by the factors
 * in GameConfig.bin, applies the factor of the place where the item is worn, adds gems and bonus,
 * and divides by 100 at the end. The weapon tests add tables for shapes, which replace part of a
 * weapon's row.
 */
#include <climits>

#include "items/model/PropKinds.h"
#include "tests/items/ItemsTest.h"

namespace game {
namespace {

class EquipmentTest : public ItemsTest {
  protected:
    static constexpr int kRing = 1, kStone = 12, kGem = 30, kLife = 0;

    EquipmentTest() {
        table("GameConfig.bin", "key|value",
              {"LIFE|10", "ADD_LIFE|3", "RING|3", "GEM|2", "PETWEAR|4", "DEPUTY_WEAPON|1"});
        // The addLife of 999 must stay out of a ring's power: life 50 * 10 * 3 / 100 gives the 15
        // expected below, and 999 * 3 more would show at once.
        table("Equipment.bin", "sid|wearType|life|color|salePrice|bore|icon|icon2|icon3|icon4|icon5|addLife",
              {"1|RING|50|2|100|2|a|b|c|d|e|999", "2|BUBBLE|50", "3|HAT|50", "4|PET_AID|50", "5|COMMON|50",
               "6|RING|2000000000"});
        // For the stones with just two columns the sid equals the level, so tests can pass a level
        // as the sid.
        table("SoulStone.bin",
              "sid|level|color|qacp|lacp|salePrice|activationWearType|suitAttribute|suitAttribute|suitAttribute",
              {"7|7", "8|8", "11|11", "12|12|5|1.5|0.25|40|WING|1|2|9", "14|14", "15|15", "16|16", "17|1|1|0.7"});
        table("SuitAttribute.bin", "sid|suitAttributeType|life|luap|reforgeP|changeSuitP|level2ReforgeP",
              {"1|fire|100|0.1|0.25|0.5|0.125", "2|dark|1|0|0.5|0.25"});
        table("Gem.bin", "sid|life|phyAttack", {"30|30|12", "31"});
    }

    // A suit is its sid, its level and whether it is active. The drawn attributes are two lists,
    // each led by its count, so two zeros mean none.
    static Fields stoneRecord(const Fields& suit = {i16(0), i8(0), i8(0)}, const Fields& drawn = {i8(0), i8(0)}) {
        return {stack(), i16(6), suit, drawn};
    }
    static Ref<Equipment> withStone(int sid, int stone, const Fields& record = stoneRecord()) {
        return held<Equipment>(sid, equipmentRecord({i8(1), stone, record}));
    }
};

TEST_F(EquipmentTest, TheSoulStoneDecidesLevelColourAndIcon) {
    const auto& plain = item<Equipment>(kRing);
    EXPECT_EQ(std::tuple(plain.getLevel(), plain.getColor(), plain.getIcon(), plain.openHoles),
              std::tuple(0, 2, "a", 2));
    for (const auto& [level, icon] :
         {std::pair{7, "a"}, {8, "b"}, {11, "b"}, {12, "c"}, {14, "d"}, {15, "d"}, {16, "e"}}) {
        EXPECT_EQ(withStone(kRing, level)->getIcon(), icon) << level;
    }
    EXPECT_EQ(withStone(kRing, kStone)->getColor(), 5);
    EXPECT_EQ(withStone(kRing, kStone)->getPrice(), 140);
}

TEST_F(EquipmentTest, AnUnknownSoulStoneIsDroppedAndTheRestIsRead) {
    for (const int unknown : {999, kGem}) {
        // The gem's sid exists but is no stone. The stone's fields are filled so that they must be
        // skipped in full, or the bonus behind them would be misread.
        const Fields stone{i8(1), unknown, stoneRecord({i16(1), i8(1), i8(1)}, {i8(1), i8(1), i8(0), 5, i8(0)})};
        const auto ring = held<Equipment>(kRing, equipmentRecord(stone, 0, i8(0), {i8(2), "Shine", 400}));
        EXPECT_FALSE(ring->soulStone);
        EXPECT_EQ(ring->gemBonus.text, "Shine");
    }
}

TEST_F(EquipmentTest, HolesHoldGemsAreOpenOrAreLocked) {
    // Five holes: a gem comes with its sid and place, a hole without one has a single flag. The
    // last gem asks for place 5, past 0 to 4, so it is dropped, yet its hole still counts as open.
    const Fields holes{i8(5), i8(1), 31, 2, i8(0), i8(1), i8(1), kGem, 0, i8(0), i8(0), i8(1), kGem, 5};
    const auto ring = held<Equipment>(kRing, equipmentRecord(i8(0), 0, holes));
    EXPECT_EQ(ring->holes, (std::vector{kGem, 0, 31, 0, 0}));
    EXPECT_EQ(ring->openHoles, 4);
    EXPECT_EQ(ring->lockedHoles, 1);
}

TEST_F(EquipmentTest, CombatPowerIsWeighedByWhereItIsWorn) {
    // The factor of a hat (3) is missing among the server switches here, so its power is 0. A bubble (2) and an item
    // for any place (5) have no factor. The power of 6 would overflow 32 bits on the way.
    for (const auto& [sid, combat] : {std::pair{kRing, 15}, {2, 5}, {3, 0}, {4, 20}, {5, 5}, {6, 600'000'000}}) {
        EXPECT_EQ(item<Equipment>(sid).getCombat(), combat) << sid;
    }
}

TEST_F(EquipmentTest, StoneSuitGemsAndBonusAllCount) {
    // Life 50 * 10 and added life 20 * 3 make the stone's 560. The third attribute has the unknown
    // type 200 and adds nothing.
    const Fields drawn{i8(3), i8(1), i8(kLife), 50, i8(2), i8(kAddLifeType), 20, i8(3), i8(200), 9, i8(0)};
    const auto ringWith = [&](int isSuitActive) {
        const Fields stone{i8(1), kStone, stoneRecord({i16(1), i8(3), i8(isSuitActive)}, drawn)};
        // The second hole names a stone instead of a gem, so it adds no power.
        return held<Equipment>(kRing,
                               equipmentRecord(stone, 0, {i8(2), i8(1), kGem, 0, i8(1), kStone, 1}, {i8(1), "", 94}));
    };
    const auto idle = ringWith(0), active = ringWith(1);
    // 50 * (1.5 + 0.25) is 87.5, cut to 87 here, while the power below starts from 875 and so
    // keeps the half.
    EXPECT_EQ(idle->getAttributes().life, 87);
    EXPECT_EQ(idle->getTotalAttributes().life, 87 + 50);
    // The suit starts at 100 and gains a tenth of that for each level after the first: 120 at
    // level 3.
    EXPECT_EQ(active->getTotalAttributes().life, 87 + 50 + 120);
    EXPECT_EQ(idle->soulStone->getCombat(), 560);
    EXPECT_EQ(item<Gem>(kGem).capacity(), 600);
    EXPECT_EQ(idle->getCombat(), ((875 + 560) * 3 + 600 + 94) / 100);  // 4999 / 100
    EXPECT_EQ(active->getCombat(), ((875 + 560 + 1200) * 3 + 600 + 94) / 100);
}

TEST_F(EquipmentTest, ScalingRoundsInSinglePrecisionAndEndsAtTheLimit) {
    table("DeputyWeapon.bin", "sid|addLife", {"9|1000"});
    const auto healer = withStone(9, 17);  // as a float 0.7 is a little less, but the product is rounded up
    EXPECT_EQ(healer->getAddLife(), 700);
    EXPECT_EQ(healer->getCombat(), 21);
    const Fields huge{i8(2), i8(1), i8(kLife), INT_MAX, i8(2), i8(kLife), INT_MAX, i8(0)};
    const auto ring = withStone(6, kStone, stoneRecord({i16(1), i8(255), i8(1)}, huge));
    EXPECT_EQ(ring->getTotalAttributes().life, INT_MAX);
    EXPECT_GT(ring->getCombat(), item<Equipment>(6).getCombat());
}

TEST_F(EquipmentTest, AStonesAttributesStandInTheirOrder) {
    // Attributes of the first list are place, type, value; the second has the type before the
    // place. Places run 1, 3, 3, 4, 8, and of the two at 3 the later one, 31, comes first.
    const Fields drawn{i8(4), i8(3), i8(0), 30, i8(3), i8(0), 31,    i8(8), i8(0),
                       80,    i8(1), i8(0), 10, i8(1), i8(0), i8(4), 70};
    const auto stone = held<SoulStone>(kStone, stoneRecord({i16(77), i8(2), i8(0)}, drawn));
    std::vector<int> values;
    for (const auto& attribute : stone->attributes) values.push_back(attribute.value);
    EXPECT_EQ(values, (std::vector{10, 31, 30, 70, 80}));
    EXPECT_EQ(std::pair(stone->suit.sid, stone->suit.level), std::pair(0, 2));
}

TEST_F(EquipmentTest, AStoneTellsTheChancesAndTheConditionOfItsSuit) {
    const auto stone = held<SoulStone>(kStone, stoneRecord({i16(1), i8(1), i8(0)}));
    EXPECT_EQ(stone->suit.values().life, 100);
    // 0.25 of suit 1 plus 0.5 of suit 2; the stone also lists suit 9, which has no row and adds
    // nothing.
    EXPECT_EQ(stone->getSuitProbability(), 0.75f);
    // Changing counts suit 2 alone, since the stone already has suit 1.
    EXPECT_EQ(stone->getSuitChangeProbability(), 0.25f);
    EXPECT_EQ(stone->getSuitUpProbability(), 0.125f);
    Utils::addResourceText("TXT_PACKAGE_PROPERTY_GOODS_FIRE", "Fire");
    Utils::addResourceText("TXT_MALL_WING", "wings");
    // Two places are filled, and the text from a third one on is cut off. A sentence with a single
    // place is left as it is.
    for (const auto& [sentence, shown] : {std::pair{"/s in /s./s!", "Fire in wings."}, {"With /s", "With /s"}}) {
        Utils::addResourceText("TXT_PACKAGE_SUITACT", sentence);
        EXPECT_EQ(stone->SuitAtttributeToString(), shown);
    }
}

TEST_F(EquipmentTest, AGemIsShownWithItsLastAttribute) {
    Utils::addResourceText("TXT_PACKAGE_ATK", "Attack");
    EXPECT_EQ(item<Gem>(kGem).getShownAttribute().text, "Attack");
    EXPECT_EQ(item<Gem>(kGem).getShownAttribute().value, 12);
    EXPECT_EQ(item<Gem>(31).getShownAttribute().text, "");
}

class WeaponTest : public EquipmentTest {
  protected:
    static constexpr int kBow = 50, kPetBow = 52;

    WeaponTest() {
        const char* captions = "sid|ShapeSID|damage|moveReduceSp|setID|level|pointPrice|pointPrice|giftsPrice|skills";
        table("Weapon.bin", captions, {"50|1|20|1.5|4|3|9;7|30;30|5;7", "51|99|21"});
        table("PetWeapon.bin", captions, {"52|1"});
        // Shape 2 has two rows, and the first, with the harp, is used.
        table("WeaponShape.bin", "sid|ShapeSID|icon|level|uiResourceID|uiResourceID2|fightResourceID4",
              {"8|1|bow.png|9|10|12|14", "9|2|harp.png|9|20|22|24", "10|2|late.png"});
    }

    static Ref<Weapon> weapon(int sid, int shape, const Fields& stone = i8(0)) {
        return held<Weapon>(sid, {equipmentRecord(stone, shape), i16(3), i16(4)});
    }
};

TEST_F(WeaponTest, ItsTemplateHasTheColumnsOfItsShape) {
    const auto& bow = item<Weapon>(kBow);
    EXPECT_EQ(std::tuple(bow.getIcon(), bow.row().level, bow.row().moveReduceSp), std::tuple("bow.png", 3, 1.5f));
    EXPECT_EQ(bow.wearType(), WearType::weapon);
    EXPECT_EQ(item<Weapon>(51).row().damage, 21);
    EXPECT_EQ(item<Weapon>(51).look().uiResourceID, 0);
}

TEST_F(WeaponTest, InAnotherShapeItHasARowThatItSharesWithItsLike) {
    const auto harp = weapon(kBow, 2);
    const WeaponRow& row = harp->row();
    EXPECT_EQ(&row, &weapon(kBow, 2)->row());
    EXPECT_EQ(std::tuple(harp->sid(), harp->shapeSid, row.icon, row.damage, row.setID),
              std::tuple(kBow, 2, "harp.png", 20, 4));
    EXPECT_EQ(harp->refinedSkills, (std::array{3, 4}));
    // Speed, level and gift price are not taken over from the bow, which has 1.5, 3 and one price,
    // whereas damage, set and point prices are.
    EXPECT_EQ(row.moveReduceSp, 1);
    EXPECT_EQ(row.level, 0);
    EXPECT_EQ(row.pointPrice.size(), 2u);
    EXPECT_TRUE(row.giftsPrice.empty());
    EXPECT_EQ(item(kBow).getIcon(), "bow.png");
}

TEST_F(WeaponTest, AnUnknownShapeChangesNothingAndAPetsWeaponKeepsItsOwn) {
    EXPECT_EQ(&weapon(kBow, 77)->row(), &item<Weapon>(kBow).row());
    EXPECT_EQ(weapon(kPetBow, 2)->getIcon(), "bow.png");
}

TEST_F(WeaponTest, ItsLookFollowsShapeAndLevel) {
    EXPECT_EQ(weapon(kBow, 1, {i8(1), 7, stoneRecord()})->look().uiResourceID, 10);
    // The stone's level picks the columns: level 12 takes uiResourceID2 and level 16
    // fightResourceID4, where level 7 has plain uiResourceID.
    EXPECT_EQ(weapon(kBow, 2, {i8(1), 12, stoneRecord()})->look().uiResourceID, 22);
    EXPECT_EQ(weapon(kBow, 2, {i8(1), 16, stoneRecord()})->look().fightResourceID, 24);
}

}  // namespace
}  // namespace game
