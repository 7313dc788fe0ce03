/*
 * Checks how the battle tables are read and joined, and that the packaged ones fit together. The
 * first group writes small tables with gaps, zeros and rows out of range, then asks the config
 * classes for the results. The stage requests are tested against a server, with attention to which
 * of them are sent and in which order their fields are read. The last group walks through the
 * tables of the sample package and expects a file for the pictures and sounds that they name.
 */
#include "actors/tables/BulletBombConfig.h"
#include "actors/tables/MagicSkillConfig.h"
#include "actors/tables/MonsterConfig.h"
#include "actors/tables/PVEConfigManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "actors/tables/StateEffectConfig.h"
#include "core/Folders.h"
#include "core/Texts.h"
#include "tests/support/PackageTest.h"
#include "tests/support/ServerTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

using BattleTablesTest = TablesTest;

TEST_F(BattleTablesTest, ExplosionsAndCratersAreFoundByTheBullet) {
    // The anchors are thousandths: 500 becomes 0.5. Craters are counted from 1, so holeSid 2 finds
    // "large", while 3 lies behind the last row and 0 means no crater. Bullet 4 has no row at all
    // and must give empty names too.
    table("BombInfo.bin", "sid|holeSid|anchorX|anchorY", {"1|2|500|1000", "2|3", "3|0"});
    table("Hole.bin", "resName", {"small", "large"});
    table("ExplodeCartoon.bin", "sid|resID", {"1|7", "2|0"});
    // Bullet 2 has the explosion 0. The row with sid 0 is here to prove that 0 means no explosion
    // and is not looked up.
    table("BombEftShow.bin", "sid|eftName", {"7|bomb7", "0|never"});
    const auto& config = BulletBombConfig::shared();
    EXPECT_EQ(config.bullets[1].anchorX, 0.5f);
    EXPECT_EQ(config.bullets[1].anchorY, 1.0f);
    struct {
        int bullet;
        const char *explosion, *crater;
    } cases[] = {{1, "bomb7", "large"}, {2, "", ""}, {3, "", ""}, {4, "", ""}};
    for (const auto& row : cases) {
        EXPECT_EQ(config.getBombEftName(row.bullet), row.explosion) << row.bullet;
        EXPECT_EQ(config.getBombDataName(row.bullet), row.crater) << row.bullet;
    }
}

TEST_F(BattleTablesTest, AMonsterMovesAsItsOwnRowSays) {
    // An animation's number is the position of its name, counted from 0: "walk" is 1 and "strike"
    // is 2.
    table("AnimNumStrMatchCfg.bin", "animStr", {"stand", "walk", "strike", "fly"});
    // The column num says how many groups of a row count. Monster 5 has two, so "strike" leads to
    // file 1 and index 4, and "walk" to file 0 and index 3, but "fly" is ignored. With -1, monster
    // 6 has no groups, and the results fall back to 0.
    table("MonsterAnimCfg.bin",
          "sid|num|anim1Name|anim1Res|anim1Index|anim2Name|anim2Res|anim2Index|anim3Name|anim3Index",
          {"5|2|strike|1|4|walk|0|3|fly|9", "6|-1|walk|1|1"});
    // The groups that count begin with anim1, so num 1 covers "strike" with frame 12. The "walk"
    // in anim and anim0 must not give animation 1 a strike frame.
    table("MonsterAtkSpecial.bin", "sid|num|anim|anim0|frame0|anim1|frame1", {"5|1|walk|walk|7|strike|12"});
    // The first group has an empty name. It must not match the animation -1, which would otherwise
    // turn into 7; an animation without a change is returned as it is.
    table("MonsterChangeAnimCfg.bin", "sid|num|animBefore1|animAfter1|animBefore2|animAfter2", {"5|2||7|walk|3"});
    const auto& config = MonsterConfig::shared();
    struct {
        int sid, animation, file, index, strike, change;
    } cases[] = {{5, 1, 0, 3, 0, 3}, {5, 2, 1, 4, 12, 2},  {5, 3, 0, 0, 0, 3},  // the third group does not count
                 {5, 4, 0, 0, 0, 4}, {5, -1, 0, 0, 0, -1}, {6, 1, 0, 0, 0, 1}, {7, 1, 0, 0, 0, 1}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.sid * 100 + row.animation);
        EXPECT_EQ(config.getMonAnimResID(row.sid, row.animation), row.file);
        EXPECT_EQ(config.getMonAnim(row.sid, row.animation), row.index);
        EXPECT_EQ(config.getMonSpecialAnim(row.sid, row.animation), row.strike);
        EXPECT_EQ(config.getMonChangeAnim(row.sid, row.animation), row.change);
    }
    EXPECT_EQ(config.looks[5].resourceID, -1);
}

TEST_F(BattleTablesTest, AStageShowsTheDifficultiesThatThePlayersLevelAllows) {
    Utils::addResourceText("TXT_MENU_INSTANCE_HARD", "Hard");
    Utils::addResourceText("TXT_MENU_INSTANCE_EASY", "Easy");
    // The easiest difficulty that is marked decides: 42 is marked as hell, hard and normal and
    // counts as normal, so it stands between the simple 41 and the hard 40. Row 43 is hard as well
    // but comes last because of its levelIndex 2. Row 50 has no mark and counts as simple.
    table("PVEMap.bin",
          "sId|pveIndex|levelIndex|Hell|Hard|Normal|Simple|maxShowLevel|minShowLevel|Monster|Rewards|Intro",
          {"40|4|1|0|1||0|0|10|\"a\",\"b\"|5;0;6|first", "41|4|1|0|||1|30|0", "42|4|1|1|1|1|0|0|0", "43|4|2|0|1|0|0",
           "50|5|1"});
    const auto& config = PVEConfigManage::shared();
    const auto sids = [](const std::vector<const PVEConfig*>& levels) {
        std::vector<int> found;
        for (const auto* level : levels) found.push_back(level->sId);
        return found;
    };
    using Sids = std::vector<int>;
    EXPECT_EQ(sids(config.allPVEConfigWithIndex(4)), (Sids{41, 42, 40, 43}));
    EXPECT_EQ(sids(config.allPVEConfigWithIndex(6)), Sids{});
    // Both limits are exclusive. Row 40 has the minimum 10 and appears from level 11 on; row 41
    // has the maximum 30 and is gone at level 30. A maximum of 0 sets no limit, and level 0 shows
    // the rows regardless of their limits. Row 43 is missing because it is not a first level.
    struct {
        int level;
        Sids expected;
    } cases[] = {{0, {41, 42, 40}}, {10, {41, 42}}, {11, {41, 42, 40}}, {29, {41, 42, 40}}, {30, {42, 40}}};
    for (const auto& row : cases) {
        EXPECT_EQ(sids(config.allFirstPVEConfigWithIndex(4, row.level)), row.expected) << row.level;
    }
    EXPECT_EQ(config.getPveConfigWithPveIndex(4, kHardStage, 11), config.getPveConfig(40));
    EXPECT_EQ(config.getPveConfigWithPveIndex(4, kHardStage, 10), nullptr);
    EXPECT_EQ(config.getPveConfig(40)->monsters, (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(config.getPveConfig(40)->rewards, (std::vector{5, 0, 6}));
    EXPECT_EQ(config.getPveConfig(50)->difficulty(), kSimpleStage);
    EXPECT_EQ(config.pveDiffcaultTextWithPveSID(43), "Hard");
    EXPECT_EQ(config.pveDiffcaultTextWithPveSID(99), "Easy");
    EXPECT_EQ(config.getPveIntro(4), "first");
    EXPECT_EQ(config.getPveIntro(6), "");
}

TEST_F(BattleTablesTest, EachStageHasItsOwnSids) {
    // A sid is unique within its stage only. The last row replaces the first, as both belong to
    // stage 4, but it must leave the row of stage 5 alone.
    table("PVEMap.bin", "sId|pveIndex|Intro", {"1|4|old", "1|5|other", "1|4|new"});
    const auto& config = PVEConfigManage::shared();
    EXPECT_EQ(config.getPveIntro(4), "new");
    EXPECT_EQ(config.getPveIntro(5), "other");
}

TEST_F(BattleTablesTest, FlagsAreWholeNumbers) {
    // "0.0" has to count as false although it is not the text "0", and 2 has to count as true
    // although it is not 1.
    table("BombInfo.bin", "sid|isHaveAngryEffect|isShake|isChangeAnim", {"0|0.0|0.0|0.0", "1|2|2|2"});
    table("BombExtraEffectConfig.bin", "eftType|isProcess", {"0|0.0", "1|2"});
    table("StateEftCfg.bin", "eftType|isAppear|isDisappear", {"0|0.0|0.0", "1|2|2"});
    const auto& config = BulletBombConfig::shared();
    for (const int row : {0, 1}) {
        const auto& bullet = config.bullets[row];
        const auto& state = StateEffectConfig::shared().states[row];
        EXPECT_EQ((std::vector{bullet.isHaveAngryEffect, bullet.isShake, bullet.isChangeAnim,
                               config.extraEffects[row].isProcess, state.isAppear, state.isDisappear}),
                  std::vector(6, row == 1));
    }
}

TEST_F(BattleTablesTest, StatesForbidActionsAndScaleTheirEffects) {
    // The bits of several states are joined: 17 | 0 | 2 is 19, which forbids running, changing the
    // angle and attacking. A scale below 1 is raised to 1, so 0.5 becomes 1 and 1.5 stays. State
    // 99 has no row and keeps the defaults, among them a scale of 0.
    table("StateEftCfg.bin", "eftType|actInvalid|shootEftAnimScale|maxNum", {"1|17|0.5|3", "2|2|1.5|0", "3"});
    const auto& states = StateEffectConfig::shared().states;
    const int forbidden = states[1].actInvalid | states[99].actInvalid | states[2].actInvalid;
    EXPECT_EQ(forbidden, StateEffect::kRun | StateEffect::kChangeAngle | StateEffect::kAttack);
    EXPECT_EQ(states[1].shootEftAnimScale, 1.0f);
    EXPECT_EQ(states[2].shootEftAnimScale, 1.5f);
    EXPECT_EQ(states[3].shootEftAnimScale, 1.0f);
    EXPECT_EQ(states[99].shootEftAnimScale, 0.0f);
    EXPECT_EQ(states[99].maxNum, 1);
    for (const int type : {9, 73, 78}) EXPECT_TRUE(needReadOtherInfoWithEffectType(type)) << type;
    for (const int type : {8, 72, 79}) EXPECT_FALSE(needReadOtherInfoWithEffectType(type)) << type;
}

using StageRequestsTest = ServerTest;

TEST_F(StageRequestsTest, EntriesAreCountedAndBoughtWhereTheyAreLimited) {
    const auto& config = PVEConfigManage::shared();
    // Stage 1 must not cause a request, so the one that is received belongs to stage 2.
    config.checkPveLaveWithPveIndex(1);
    config.checkPveLaveWithPveIndex(2);
    auto asked = received(13006);
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0].readInt(), 2);

    const std::pair<int, int> kinds[] = {{kUnionStage, 2}, {kCoupleStage, 1}, {kSingleStage1, 0}};
    for (const auto& [difficulty, kind] : kinds) {
        // The second call comes while the first purchase is pending and must send nothing. That is
        // why the total at the end equals the number of kinds.
        for (int taps = 0; taps < 2; ++taps) PVEConfigManage::shared().consumeTimesWithTimes(7, difficulty, 3);
        auto bought = received(13008);
        ASSERT_FALSE(bought.empty());
        EXPECT_EQ(bought.back().module, 3004);
        EXPECT_EQ(bought.back().readInt(), 3);
        EXPECT_EQ(bought.back().readByte(), kind);
        EXPECT_EQ(bought.back().readShort(), 7);
        // Reports the answer as heard, which frees the way for the purchase of the next kind.
        PendingRequest::hear(13007);
        run(0.4f);
    }
    EXPECT_EQ(received(13008).size(), std::size(kinds));
}

class PackagedTablesTest : public PackageTest {
  protected:
    static void expectFile(const std::string& name) {
        EXPECT_TRUE(Files::exists(samplePackage() + "/" + std::string(kResourceTree) + name)) << name;
    }
    static void expectSheet(const std::string& name) {
        expectFile(name + ".png");
        expectFile(name + ".bsprite");
    }
};

TEST_F(PackagedTablesTest, HoldAFightOfTwoPlayers) {
    const auto& config = BulletBombConfig::shared();
    // Without this check an empty table would pass, because the loop below would have nothing to
    // test.
    EXPECT_FALSE(config.bullets.empty());
    for (const auto& bullet : config.bullets) {
        SCOPED_TRACE(bullet.sid);
        expectSheet("gfx/Bullet/bullet_" + std::to_string(bullet.resID));
        expectSheet("gfx/BombEffect/" + config.getBombEftName(bullet.sid));
        expectFile("BombData/" + config.getBombDataName(bullet.sid) + ".bmp");
        for (const auto& sound : {bullet.shootSound, bullet.bombSound}) expectFile("sfx/" + sound + ".ogg");
    }
    EXPECT_FALSE(config.extraEffects.empty());
    EXPECT_FALSE(StateEffectConfig::shared().states.empty());
    for (const auto& state : StateEffectConfig::shared().states) {
        if (state.isAppear) expectSheet("gfx/StateEffect/" + state.appearResName);
        // A state with a keepType of 0 or less has no lasting picture. With 1 it shows its icon,
        // with higher values its sprite.
        if (state.keepType <= 0) continue;
        expectSheet("gfx/StateEffect/" + (state.keepType == 1 ? state.iconResName : state.spriteResName));
    }
    EXPECT_GT(PlayerBasicInfoConfig::shared().levels[1].life, 0);
    for (const int sid : {1, 100}) {
        const PVPConfig& map = PVPConfigManage::shared().maps[sid];
        EXPECT_NE(map.name, "");
        expectFile("map/fightMap/PVP_Map/fightMapfront_" + std::to_string(map.fightMapfront) + ".png.phy.bin");
        expectFile("music/" + map.music);
    }
}

TEST_F(PackagedTablesTest, HoldAFightAgainstAMonster) {
    // These are the numbers in the packaged tables. They differ from those in the small tables
    // above, where "walk" is 1 and "strike" is 2.
    constexpr int kWalk = 2, kStrike = 3;
    const auto& config = MonsterConfig::shared();
    EXPECT_FALSE(config.looks.empty());
    for (const auto& monster : config.looks) {
        SCOPED_TRACE(monster.sid);
        EXPECT_NE(monster.name, "");
        for (int file = 0; file < monster.resourceNum; ++file) {
            expectSheet("gfx/Monster/Monster_" + std::to_string(monster.resourceID) + "_" + std::to_string(file));
        }
        if (monster.isHaveDieSound) expectFile("sfx/" + monster.dieSound);
        EXPECT_NE(config.getMonAnim(monster.sid, kWalk), config.getMonAnim(monster.sid, kStrike));
        EXPECT_GT(config.getMonSpecialAnim(monster.sid, kStrike), 0);
        EXPECT_TRUE(config.bornEffects.find(monster.sid));
    }
    EXPECT_FALSE(MagicSkillConfig::shared().skills.empty());
    for (const auto& skill : MagicSkillConfig::shared().skills) {
        if (skill.isEndEft) expectSheet("gfx/Magic_Skill/" + skill.endEftResName);
    }
    const auto levels = PVEConfigManage::shared().allFirstPVEConfigWithIndex(1, 1);
    ASSERT_FALSE(levels.empty());
    for (const auto& name : levels[0]->monsters) expectSheet("gfx/Monster/" + name);
}

}  // namespace
}  // namespace game
