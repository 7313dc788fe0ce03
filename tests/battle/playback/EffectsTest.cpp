/*
 * Applies hits, numbers and states to a rival player and some monsters and watches fighters, field
 * and process over the following ticks. Harm enters through showHarm or the hit functions for
 * bullets, monsters and pets, which work on one shared effects object. Some results are there at
 * once, others only when an effect has played. Tests that begin a playback process also count
 * completions, since a process must end once, however many effects it waited for.
 */
#include "battle/effects/Hits.h"
#include "session/GameRoom.h"
#include "tests/battle/playback/ShotsTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class EffectsTest : public ShotsTest {
  protected:
    static constexpr int kRival = 2001, kSlime = 1;
    static constexpr int kPoisoned = 1, kFrozen = 2, kMighty = 3, kShielded = 4, kBurning = 5;

    // The layer owns the numbers, so these pointers hold only until a tick removes one. Callers
    // fetch the list anew each time.
    std::vector<ActorNumber*> numbers() {
        std::vector<ActorNumber*> found;
        for (const auto& node : field.layer().children()) {
            if (auto* number = dynamic_cast<ActorNumber*>(node.get())) found.push_back(number);
        }
        return found;
    }
    // The process must still run after 24 ticks and be idle after 28, so both an early end and a
    // late one fail.
    bool endsAfterASecond() {
        tick(24);
        const bool isEarly = state.process() == FightProcess::idle;
        tick(4);
        return !isEarly && state.process() == FightProcess::idle && !effects.isBusy();
    }
    bool has(int stateType) const { return rival.states().isHaveState(stateType); }

    PlayerFighter& rival = addPlayer(kRival, PlayerType::opponent, 800);
    Monster& slime = addMonster(kSlime, sample::kSlime, 1000);
};

TEST_F(EffectsTest, NumbersStandAboveTheFighterByTheirLengthAndGoAgain) {
    struct Case {
        int uid, value, critical;
        float shift;
        Point lift;
    };
    const auto slimeHeight = static_cast<float>(slime.look().monsterH);
    // The shift is 10 for each digit and 10 more, so 10 gives 30 and 123456 gives 70; a lone 0
    // counts as no digit. A minus sign adds 10, and a critical hit 25: 12345 gives 60 + 25. The
    // shift is in map points, the lift is added on the screen.
    const Case cases[] = {{kRival, 0, 0, 10, {0, 52}},      {kRival, 10, 0, 30, {0, 52}},
                          {kRival, 123456, 0, 70, {0, 52}}, {kRival, 12345, 1, 85, {0, 45}},
                          {kRival, -999, 0, 50, {30, 58}},  {kSlime, 999, 0, 40, {0, slimeHeight + 17}}};
    for (const Case& each : cases) {
        showHarm(effects, {.uid = each.uid, .critical = each.critical, .value = each.value}, 0);
        const Point place = fighters.getRole(each.uid)->position() - Point{each.shift, 0};
        EXPECT_EQ(numbers().at(0)->position(), field.toScreen(place) + each.lift) << each.value;
        // The old number has to be gone, or at(0) would find it in the next case.
        ASSERT_TRUE(tickUntil([&] { return numbers().empty(); }));
    }
    EXPECT_TRUE(actorsOf("gfx/Ui", "crit").empty() && actorsOf("gfx/Ui", "BloodAdd").empty());

    GameRoom::shared().roomType = RoomType::treasure;
    // In this room the monster's number has a fixed offset on the map in place of the shift by
    // length.
    effects.numbers().setBloodHurt(kSlime, 1, 0);
    EXPECT_EQ(numbers().at(0)->position(),
              (field.toScreen(slime.position() + Point{-110, 300}) + Point{0, slimeHeight + 17}));
}

TEST_F(EffectsTest, ANumberOfTheSameSerialStartsAnewAndAHiddenOpponentHealsUnseen) {
    // The second hurt with serial 1 restarts the first number but still takes its 100. So 300 is
    // lost and the unseen heal gives back 50, which leaves 250 missing with two numbers shown. The
    // unknown uid 499 adds nothing.
    for (const int serial : {1, 1, 2}) effects.numbers().setBloodHurt(kRival, 100, serial);
    rival.setIsCorbet(true);
    effects.numbers().addBloodAdd(kRival, 50);
    effects.numbers().setBloodHurt(499, 100, 0);
    EXPECT_EQ(numbers().size(), 2u);
    EXPECT_EQ(rival.hp(), kHp - 250);
}

TEST_F(EffectsTest, FightersFlinchAndStandAgainButNotInTheirAttack) {
    self().setFightAnim(FightAnim::fire);
    for (const int uid : {ownPlayer().uid, kRival, kSlime}) effects.hurt().setRoleHurtState(uid, Hit::kHurt, 10);
    EXPECT_EQ(self().fightAnim(), FightAnim::fire);
    EXPECT_EQ(rival.fightAnim(), FightAnim::hurt);
    EXPECT_EQ(slime.animation(), MonsterAnim::kHurt);
    tick(50);
    EXPECT_EQ(self().fightAnim(), FightAnim::fire);
    EXPECT_EQ(rival.fightAnim(), FightAnim::stand);
    EXPECT_EQ(slime.animation(), MonsterAnim::kStand);
}

TEST_F(EffectsTest, TheDeadLoseRageMarkerAndStatesAndSomeMonstersGo) {
    const Monster& king = addMonster(2, sample::kMushroomKing, 1200);
    rival.setPowerValue(100);
    rival.addFightRoleEftState(kPoisoned);
    // The harm is one more than the full blood, so it kills without the killed state. Rage and
    // marker go at once, while the poison stays until the death has played.
    for (const int uid : {kRival, kSlime, 2}) showHarm(effects, {.uid = uid, .hurtState = 0, .value = kHp + 1}, 0);
    EXPECT_EQ(rival.hp(), 0);
    EXPECT_TRUE(rival.isDead() && has(kPoisoned));
    EXPECT_FALSE(rival.isAngry() || field.miniMap().marker(kRival));
    EXPECT_EQ(std::ranges::count(listener.told, "playerDied 2001"), 1);
    for (const int uid : {kRival, 2}) effects.hurt().setRoleHurtState(uid, Hit::kHurt, 10);
    tick(75);
    EXPECT_EQ(rival.fightAnim(), FightAnim::dead);
    EXPECT_FALSE(has(kPoisoned));
    // The slime has left the field by now, so its reference must not be used below this point. The
    // king stays in his dying animation.
    EXPECT_EQ(fighters.getMonster(kSlime), nullptr);
    EXPECT_EQ(king.animation(), MonsterAnim::kDie);
}

TEST_F(EffectsTest, FightersDieOnceHoweverOftenTheyAreKilled) {
    Monster& king = addMonster(2, sample::kMushroomKing, 1200);
    king.isTransformed = true;
    const auto kill = [&] {
        for (const int uid : {kRival, 2}) showHarm(effects, {.uid = uid, .hurtState = Hit::kKilled, .value = 10}, 0);
    };
    kill();
    // A serial that stays the same shows that no animation was started again, which comparing the
    // animations alone would not reveal.
    const std::pair serials(rival.animationSerial(), king.animationSerial());
    tick(5);
    kill();
    effects.hurt().setRoleHurtState(2, Hit::kHurt, 10);
    tick(75);
    EXPECT_EQ(std::pair(rival.animationSerial(), king.animationSerial()), serials);
    // The hits were worth only 10 each, yet both are at 0: the killed state empties the blood
    // whatever the value.
    EXPECT_EQ(rival.hp() + king.hp(), 0);
    EXPECT_EQ(std::ranges::count(listener.told, "playerDied 2001"), 1);
}

TEST_F(EffectsTest, APlayerWhoIsKilledByHisFallDiesAtItsEnd) {
    // The place of the hit lies below the rival, so he has to fall to 700 first. He flinches on
    // the way, and death waits for the ground.
    applyBulletHit(effects, {.uid = kRival, .place = {800, 700}, .hurtState = Hit::kKilled, .value = 10}, 0);
    EXPECT_EQ(rival.fightAnim(), FightAnim::hurt);
    ASSERT_TRUE(tickUntil([&] { return rival.fightAnim() == FightAnim::dead; }));
    EXPECT_EQ(rival.position().y, 700);
    tick(50);
    EXPECT_EQ(rival.fightAnim(), FightAnim::dead);
    EXPECT_EQ(rival.hp(), 0);
}

TEST_F(EffectsTest, StatesComeAndGoAtOnceOrAtTheEndOfTheirEffectsEvenFromOneSheet) {
    effects.states().addAtkedRoleEft(kRival, kMighty, kShielded, 0, {});
    effects.states().addAtkedRoleEft(kRival, kFrozen, kBurning, 0, {});
    tick();
    EXPECT_TRUE(has(kMighty) && has(kShielded));
    EXPECT_FALSE(has(kFrozen) || has(kBurning));
    // Three onsets play for the four states. Frozen and burning must wait for theirs to end, the
    // other two are already in force.
    EXPECT_EQ(actorsOf("gfx/StateEffect", "onset").size(), 3u);
    tick(25);
    EXPECT_TRUE(has(kFrozen) && has(kBurning));

    effects.states().addAtkedRoleEft(kRival, 0, 0, 0, {kMighty, kFrozen, kBurning});
    tick();
    EXPECT_TRUE(!has(kMighty) && has(kFrozen));
    tick(25);
    EXPECT_FALSE(has(kFrozen) || has(kBurning));
    // No process was begun, so effects that end here must not report one as completed.
    EXPECT_EQ(completions(), 0);
}

TEST_F(EffectsTest, SomeStatesHideLockTheOwnAngleOrTransformAMonster) {
    StateEffects& states = effects.states();
    for (const int uid : {ownPlayer().uid, kRival}) {
        for (const int type : {StateEffects::kAngleLocked, StateEffects::kHidden}) states.handleAppendEft(type, uid);
        EXPECT_TRUE(fighters.getRole(uid)->isHidden());
        for (const int type : {StateEffects::kAngleLocked, StateEffects::kHidden}) states.removeRoleState(uid, type);
        EXPECT_FALSE(fighters.getRole(uid)->isHidden());
    }
    // The rival was locked too, but the listener hears only of the player's own angle, once for
    // the lock and once for its release.
    EXPECT_EQ(listener.told, (std::vector<std::string>{"ownAngleLocked 1", "ownAngleLocked 0"}));

    // The show ends the process, and no hold of the camera ends it once more.
    const Monster& king = addMonster(2, sample::kMushroomKing, 1200);
    // 101 transforms the king and 121 changes him back, so the order matters. He is active while
    // the show runs, and each show completes its process once.
    for (const int change : {101, 121}) {
        state.beginPlayback(FightProcess::areaStrike);
        states.addAtkedRoleEft(2, change, 0, 0, {});
        tick();
        EXPECT_TRUE(state.isTransforming && king.isActive);
        ASSERT_TRUE(tickUntil([&] { return state.process() == FightProcess::idle; }));
        EXPECT_EQ(king.isTransformed, change == 101);
        EXPECT_FALSE(effects.isBusy());
    }
    EXPECT_EQ(completions(), 2);
}

TEST_F(EffectsTest, AMonstersSkillEndsASecondAfterItsLastEffect) {
    const Hit poisoning{.uid = kRival, .place = rival.position(), .activeState = kPoisoned};
    state.beginPlayback(FightProcess::monsterSkill);
    // Skill 100 leaves the rival without the poison, and that must be checked before 101 gives it
    // to him. With 102 the second counts only from the moment the ring has gone.
    applyMonsterHit(effects, poisoning, kSlime, 100);
    EXPECT_TRUE(endsAfterASecond());
    EXPECT_FALSE(has(kPoisoned));
    EXPECT_TRUE(numbers().empty());

    state.beginPlayback(FightProcess::monsterSkill);
    applyMonsterHit(effects, poisoning, kSlime, 101);
    tick();
    EXPECT_TRUE(has(kPoisoned));
    EXPECT_TRUE(endsAfterASecond());

    state.beginPlayback(FightProcess::monsterSkill);
    applyMonsterHit(effects, poisoning, kSlime, 102);
    tick();
    ASSERT_EQ(actorsOf("gfx/Magic_Skill", "magic_ring").size(), 1u);
    ASSERT_TRUE(tickUntil([&] { return actorsOf("gfx/Magic_Skill", "magic_ring").empty(); }));
    EXPECT_TRUE(endsAfterASecond());
    EXPECT_EQ(completions(), 3);
}

TEST_F(EffectsTest, AProcessWhoseTargetsHaveLeftEndsAtOnce) {
    state.beginPlayback(FightProcess::shockWave);
    // Neither uid is on the field. Two hits that find nobody must still complete the process, and
    // only once.
    for (const int gone : {2002, 2003}) applyMonsterHit(effects, {.uid = gone, .value = 5}, kSlime, 0);
    tick();
    EXPECT_EQ(completions(), 1);

    state.beginPlayback(FightProcess::preEvents);
    effects.cameraKeep().addCameraKeepInfo(2002);
    EXPECT_EQ(completions(), 2);

    // The target leaves in the middle of an appear effect.
    state.beginPlayback(FightProcess::thrownProjectile);
    effects.states().addAtkedRoleEft(kRival, kFrozen, 0, 0, {});
    tick(2);
    // Two ticks in, the frozen state's effect is still playing. Taking its target away must not
    // leave the process waiting for it.
    effects.removePlayer(kRival);
    tick(25);
    EXPECT_EQ(completions(), 3);
}

TEST_F(EffectsTest, InTheMonstersTurnAHoldEndsOnlyItsMonstersAction) {
    state.beginPlayback(FightProcess::monsterTurn);
    slime.isActive = true;
    // In other processes the end of a hold completes the process. Here it only ends the slime's
    // action, as the turn still runs.
    effects.cameraKeep().addCameraKeepInfo(kSlime);
    tick(27);
    EXPECT_FALSE(slime.isActive);
    EXPECT_EQ(state.process(), FightProcess::monsterTurn);
}

TEST_F(EffectsTest, AHiddenFighterIsHealedUnseen) {
    rival.updateRoleBlood(500);
    rival.setIsCorbet(true);
    // A negative value heals. Three heals of 10 lift 500 to 530, and the numbers are checked
    // before the bullet's heal is applied.
    const Hit heal{.uid = kRival, .place = rival.position(), .value = -10};
    applyMonsterHit(effects, heal, kSlime, 0);
    applyPetHit(effects, heal, false);
    EXPECT_TRUE(numbers().empty());
    applyBulletHit(effects, heal, 0);
    EXPECT_EQ(rival.hp(), 530);
}

TEST_F(EffectsTest, SomeMonstersShowNoNumberOrTakeNoHarm) {
    struct Case {
        int sid, critical, lost;
        bool hasNumber, byPet = false;
    };
    writeTable("MonsterResCfg.bin", "Sid|ResourceNum|ResourceID|drawHurt",
               {"0|1|1|1", "1148|1|1|0", "1178|1|1|1", "1195|1|1|0", "1300|1|1|0"});
    // The table has just been rewritten, so the loaded configuration is dropped to make the new
    // rows count.
    MonsterConfig::release();
    // 1148, 1195 and 1300 all have drawHurt 0 and yet differ: 1148 loses nothing even to a
    // critical hit, 1195 loses 9 without a number, and 1300 loses 9 with one. 1178 takes a plain
    // hit but not the pet's critical one.
    const Case cases[] = {{1148, 0, 0, false}, {1148, 1, 0, false}, {1195, 0, 0, false}, {1195, 1, 9, false},
                          {1300, 0, 0, false}, {1300, 1, 9, true},  {1178, 0, 9, true},  {1178, 1, 0, false, true}};
    for (const Case& each : cases) {
        const Monster& monster = addMonster(2, each.sid, 1200);
        const Hit hit{.uid = 2, .critical = each.critical, .value = 9};
        each.byPet ? applyPetHit(effects, hit, true) : showHarm(effects, hit, 0);
        EXPECT_EQ(kHp - monster.hp(), each.lost) << each.sid;
        EXPECT_EQ(!numbers().empty(), each.hasNumber) << each.sid;
        // Lets the number run out, as the next case asks whether there is one at all.
        tick(50);
    }
}

}  // namespace
}  // namespace game
