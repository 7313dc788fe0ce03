#include "actors/HeroInfo.h"

#include "tests/support/TablesTest.h"

namespace game {
namespace {

class HeroInfoTest : public TablesTest {
  protected:
    HeroInfoTest() {
        table("GameConfig.bin", "key|value", {"LIFE|10", "CRITICAL|3", "TALENT|7"});
        table("Hero.bin", "sid|life|critical|talent|sp",
              {"1|1000|5|11|240", "19|1000|5|11|240", "37|1000|5|11|240", "90|1000|5|11|240"});
    }
    const Table<PlayerBasicInfo>& levels() { return PlayerBasicInfoConfig::shared().levels; }
};

TEST_F(HeroInfoTest, CombatPowerGrowsWithTheLevelUpToTenfold) {
    struct {
        int level, combat;
    } cases[] = {{1, 100}, {19, 555}, {37, 1009}, {90, 1009}};  // of 10092 / 100
    for (const auto& row : cases) {
        const auto hero = getHeroInfoFromEquipments(levels()[row.level]);
        EXPECT_EQ(hero.combat, row.combat) << row.level;
        EXPECT_EQ(hero.life, 1000);
        EXPECT_EQ(hero.sp, 241);
    }
}

// Only training counts by the level's factor; items bring a combat power of their own, buffs none.
TEST_F(HeroInfoTest, TrainingItemsAndBuffsAddUp) {
    const WornValue worn[] = {{{.life = 50, .talent = 9}, 33}, {{}, 200}};
    const Attributes buffs[] = {{.luck = 4}, {.life = 1, .luck = 4}};
    const auto hero = getHeroInfoFromEquipments(levels()[1], {.critical = 100}, worn, buffs);
    EXPECT_EQ(hero.life, 1051);
    EXPECT_EQ(hero.critical, 105);
    EXPECT_EQ(hero.luck, 8);
    EXPECT_EQ(hero.combat, 103 + 33 + 200);
    EXPECT_EQ(hero.sp, 242);
}

TEST(SuitTest, ASuitNeedsItsPartnerWithAValueOfTheSameType) {
    constexpr WornSuit hat{.id = 1, .partner = 2, .type = 5, .value = 3};
    struct {
        const char* why;
        WornSuit partner;
        bool active;
    } cases[] = {{"", {.id = 2, .type = 5, .value = 1}, true},
                 {"another partner", {.id = 3, .type = 5, .value = 1}, false},
                 {"another type", {.id = 2, .type = 6, .value = 1}, false},
                 {"no value", {.id = 2, .type = 5}, false},
                 {"expired", {.id = 2, .type = 5, .value = 1, .expired = true}, false}};
    for (const auto& row : cases) {
        WornSuit worn[] = {hat, row.partner};
        worn[1].active = true;  // from before
        activeSuitAttribute(worn);
        EXPECT_EQ(worn[0].active, row.active) << row.why;
        EXPECT_FALSE(worn[1].active) << row.why;
    }
}

}  // namespace
}  // namespace game
