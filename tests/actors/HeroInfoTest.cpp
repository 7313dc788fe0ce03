/*
 * Checks how a hero's values and combat power are added up from level, training, worn items and
 * buffs, and when a suit becomes active. The tables are tiny, with simple weights, so that the
 * expected numbers can be worked out by hand. The helpers build items without the item tables and
 * wrap them as worn slots, the form in which both tested functions take them.
 */
#include "actors/players/HeroInfo.h"

#include "actors/players/ActiveBuffs.h"
#include "actors/players/PlayerManage.h"
#include "items/pets/Pet.h"
#include "sandbox/server/Reply.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class HeroInfoTest : public TablesTest {
  protected:
    HeroInfoTest() {
        table("GameConfig.bin", "key|value", {"LIFE|10", "CRITICAL|3", "TALENT|7", "HAT|1"});
        table("Hero.bin", "sid|life|critical|talent|sp",
              {"1|1000|5|11|240", "19|1000|5|11|240", "37|1000|5|11|240", "90|1000|5|11|240"});
    }

    static Ref<Equipment> equipment(WearType type, const Attributes& values = {}) {
        const auto row = std::make_shared<EquipmentRow>();
        row->wearType = type;
        *row += values;
        return make<Equipment>(row);
    }
    // A piece of a suit. The suit is active only when another piece is worn as `partner`.
    static Ref<Equipment> piece(WearType type, WearType partner, SuitAttributeType suit, int suitSid = 1) {
        const auto row = std::make_shared<SoulStoneRow>();
        row->activationWearType = partner;
        const auto item = equipment(type);
        // A suitSid of 0 makes a stone that belongs to no suit, whatever its type says.
        item->soulStone.emplace(row).suit = {.sid = suitSid, .suitAttributeType = suit};
        return item;
    }
    static Ref<Equipment> expired(Ref<Equipment> item) {
        item->remainTime = 0;
        return item;
    }
    static Slots worn(std::initializer_list<Ref<Prop>> items) {
        Slots slots;
        for (const auto& item : items) slots.push_back(make<PackageProp>(PackType::worn, 0, item));
        return slots;
    }
};

TEST_F(HeroInfoTest, CombatPowerGrowsWithTheLevelUpToTenfold) {
    struct {
        // The weighted sum is 10 * 1000 + 3 * 5 + 7 * 11 = 10092. The factor grows from 0.01 at
        // level 1 over 0.055 at level 19 to 0.1 at level 37 and stays there.
        int level, combat;
    } cases[] = {{1, 100}, {19, 555}, {37, 1009}, {90, 1009}};  // at level 1 a hundredth of 10092
    for (const auto& row : cases) {
        ownPlayer().level = row.level;
        const auto hero = getHeroInfoFromEquipments({});
        EXPECT_EQ(hero.combat, row.combat) << row.level;
        EXPECT_EQ(hero.life, 1000);
        EXPECT_EQ(hero.sp, 241);
    }
}

// Training counts by the level's factor. Items have a combat power of their own, and buffs add none.
TEST_F(HeroInfoTest, TrainingItemsAndBuffsAddUp) {
    table("Buff.bin", "sid|life|luck", {"4|0|4", "5|1|4"});
    PackageUnit buffs(5021, Fields{i8(2), i16(4), "", 1, i16(5), "", 1}.bytes);
    ActiveBuffs::shared().getBuff(buffs);
    ownPlayer().level = 1;
    ownPlayer().training.critical = 100;
    const auto hat = equipment(WearType::hat, {.life = 50, .talent = 9});
    const auto pet = make<Pet>(std::make_shared<PetRow>());
    pet->combat = 200;

    // Life is 1000 + 50 + 1 from hero, hat and buff; the 700 of the expired ring are left out. For
    // the combat power, training raises the weighted sum to 10392, of which 103 remain at level 1.
    // The hat's 500 + 63 give 5, and the pet brings its 200. The parts are cut to whole numbers
    // before they are added.
    const auto hero = getHeroInfoFromEquipments(worn({hat, pet, expired(equipment(WearType::ring, {.life = 700}))}));
    EXPECT_EQ(hero.life, 1051);
    EXPECT_EQ(hero.critical, 105);
    EXPECT_EQ(hero.luck, 8);
    EXPECT_EQ(hero.combat, 103 + 5 + 200);
    EXPECT_EQ(hero.sp, 242);
}

TEST_F(HeroInfoTest, ASuitNeedsItsPartnerWithASuitOfTheSameType) {
    using enum SuitAttributeType;
    constexpr auto kRing = WearType::ring, kWing = WearType::wing;
    struct {
        const char* why;
        Ref<Equipment> partner;
        bool active;
    } cases[] = {{"", piece(kRing, kWing, fire), true},
                 {"at another place", piece(WearType::necklace, kWing, fire), false},
                 {"another type", piece(kRing, kWing, water), false},
                 {"no suit", piece(kRing, kWing, fire, 0), false},
                 {"expired", expired(piece(kRing, WearType::hat, fire)), false}};
    for (const auto& row : cases) {
        const auto hat = piece(WearType::hat, kRing, fire);
        // The partner must lose this flag in every case. Mostly it waits for a wing with a suit,
        // and the worn wing has none. The expired one would find its hat, but it no longer counts.
        row.partner->soulStone->isSuitActive = true;  // it was active with other items
        activeSuitAttribute(worn({hat, row.partner, equipment(kWing)}));
        EXPECT_EQ(hat->soulStone->isSuitActive, row.active) << row.why;
        EXPECT_FALSE(row.partner->soulStone->isSuitActive) << row.why;
    }
}

}  // namespace
}  // namespace game
