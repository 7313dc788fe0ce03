/*
 * Plays shots from the fire animation through flight and impact to the work of pets and the report
 * that ends the turn. shoot fills the rounds of the shared `attack`, gives it to `bullets` and
 * then queues the pets in `petActions`; launch ticks until a bullet is there, and playToEnd until
 * both are done. A new shot replaces just the rounds, so the attacker, attack type and shoot infos
 * set earlier stay in force. The camera, hints for beginners, boxes, cards and attackers who leave
 * or die on the way are covered as well.
 */
#include "actors/looks/PaperDoll.h"
#include "actors/looks/PetSprite.h"
#include "actors/players/SkillManage.h"
#include "engine/base/Clock.h"
#include "engine/system/Files.h"
#include "items/cards/CardSkillControl.h"
#include "sandbox/SampleLooks.h"
#include "sandbox/server/SampleItems.h"
#include "session/GameSettingManager.h"
#include "tests/battle/playback/ShotsTest.h"
#include "tests/support/TablesTest.h"

namespace game {
namespace {

class ShotTest : public ShotsTest {
  protected:
    static constexpr int kRival = 2001, kBursts = 1, kVanishes = 2, kCarries = 8;
    static constexpr int kFireBreath = 201, kHealingLick = 202;
    static constexpr Point kImpact{900, 600};

    // In a straight line, twenty points of the map a tick.
    static BulletRecord bulletTo(Point end = kImpact, int points = 10, int kind = kBursts) {
        BulletRecord bullet{.kind = kind};
        // Counts down to the end point, so the last one is exactly `end`. With ten points to 900,
        // 600 the first is 180 back on both axes, at 720, 420. The number of points left serves as
        // the angle too, 9 to 0, which lets a test tell the points apart.
        for (int left = points - 1; left >= 0; --left) {
            bullet.track.push_back({end - Point{20, 20} * static_cast<float>(left), left});
        }
        return bullet;
    }
    static BulletRecord hitting(std::vector<Hit> hits) {
        BulletRecord bullet = bulletTo();
        bullet.hits = std::move(hits);
        return bullet;
    }
    static AttackRound roundOf(std::vector<BulletRecord> shot, int sid = 1) { return {sid, sid, 0, std::move(shot)}; }
    // The uid must be in the fight: the role is used without a check.
    Hit hitOn(int uid, int value) { return {.uid = uid, .place = fighters.getRole(uid)->position(), .value = value}; }

    void shoot(std::vector<AttackRound> rounds, std::vector<PetAttack> pets = {}) {
        attack.rounds = std::move(rounds);
        bullets.playAttack(attack);
        // The pets come second, because they are appended behind the shot they follow.
        petActions.appendAfterShot(attack.attacker, std::move(pets));
    }
    bool playToEnd() {
        return tickUntil([&] { return !bullets.isPlaying() && !petActions.isBusy(); });
    }
    std::vector<Actor*> flying(int sid = 1) { return actorsOf("gfx/Bullet", fmt::format("bullet_{}", sid)); }
    bool launch() {
        return tickUntil([&] { return !flying().empty(); });
    }
    int timesTold(const std::string& call) const { return static_cast<int>(std::ranges::count(listener.told, call)); }
    // Gives the own player a pet of this stage, or none with a stage below 0.
    void takePet(int stage) {
        // A pet already worn goes first, so two are not worn at once. The fighter is entered again
        // at the end, so that he is built with the new gear.
        std::erase_if(ownPlayer().wears, [](const auto& worn) { return worn->prop->template as<Pet>(); });
        if (stage >= 0) {
            ownPlayer().wears.push_back(sample::playerWearing(1, {sample::pet(sample::kOwl, stage)})->wears[0]);
        }
        enter(ownPlayer().uid, 400, Face::right);
    }

    PlayerFighter& rival = addPlayer(kRival, PlayerType::opponent, 1000);
    AttackInfo attack{.attacker = ownPlayer().uid, .nextCamera = kRival, .power = 35};
};

TEST_F(ShotTest, ABulletFliesAPointATickAndBurstsAtTheLastOne) {
    Hit hit = hitOn(kRival, 120);
    // The place lies 30 to the right of where he stands, so the target checked below can only come
    // from the hit.
    hit.place.x += 30;
    hit.power = 60;
    const BulletRecord bullet = hitting({hit});
    attack.face = Face::left;
    shoot({roundOf({bullet})});
    EXPECT_EQ(state.process(), FightProcess::shot);
    EXPECT_EQ(self().face(), Face::left);
    EXPECT_EQ(self().power(), 35);
    tick();
    EXPECT_EQ(self().fightAnim(), FightAnim::fire);

    ASSERT_TRUE(launch());
    EXPECT_EQ(self().fightAnim(), FightAnim::stand);
    // Ten points make nine ticks of flight, each with its own place and angle and with the ground
    // still whole. At the tenth point the bullet is gone, and crater, harm and power come in that
    // same tick.
    for (int point = 0; point < 9; ++point, tick()) {
        ASSERT_EQ(flying().size(), 1u);
        EXPECT_EQ(flying()[0]->position(), field.toScreen(bullet.track[point].place));
        EXPECT_EQ(flying()[0]->pose().angle, bullet.track[point].angle);
        EXPECT_FALSE(field.mask().isFree(kImpact));
    }
    EXPECT_TRUE(flying().empty());
    EXPECT_EQ(actorsOf("gfx/BombEffect", "bomb1").at(0)->position(), field.toScreen(kImpact));
    EXPECT_TRUE(field.mask().isFree(kImpact + Point{0, 32}));
    EXPECT_FALSE(field.mask().isFree(kImpact + Point{0, 45}));
    EXPECT_EQ(rival.hp(), kHp - 120);
    EXPECT_EQ(rival.power(), 60);
    EXPECT_EQ(rival.target(), hit.place);
    EXPECT_EQ(completions(), 0);

    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(completions(), 1);
    EXPECT_EQ(state.process(), FightProcess::idle);
    EXPECT_EQ(timesTold("turnWasTaken") + timesTold("shotEnded"), 2);
    tick(20);
    EXPECT_NEAR(field.toScreen(rival.position()).x, viewToWindow({512, 0}).x, 50);
}

TEST_F(ShotTest, NothingIsReadFromTheDiskBetweenShotAndImpact) {
    Hit hit = hitOn(kRival, 10), killing = hitOn(ownPlayer().uid, kHp);
    hit.activeState = 2;
    hit.passiveState = 4;
    hit.removedStates = {5};
    hit.critical = 1;
    killing.hurtState = Hit::kKilled;
    BulletRecord bullet = hitting({hit, killing}), other = bulletTo(kImpact, 3, kCarries);
    bullet.extraType = 2;
    other.extraType = 1;
    attack.shootInfos = {{0, 3}, {1, 73, kRival, 5}};
    shoot({roundOf({other}, 5), roundOf({bullet}, 3)});

    // What is looked for now is reported as missing.
    Files& files = Files::shared();
    const std::string package = files.packageRoot(), writable = files.writableRoot();
    // The package root now points to the writable folder, so what the shot needs must have been
    // loaded by shoot.
    files.setRoots(writable, writable);
    rival.addExpressToLayer(19);
    // An EXPECT, since a failed ASSERT would leave the test with the roots still swapped.
    EXPECT_TRUE(playToEnd());
    tick(30);
    files.setRoots(package, writable);
    EXPECT_TRUE(rival.states().isHaveState(2));
}

TEST_F(ShotTest, RoundsBeginTwoSecondsApartAndEachCutsItsOwnCrater) {
    shoot({roundOf({bulletTo({700, 600})}, 1), roundOf({bulletTo({1300, 600})}, 2)});
    tick();
    const auto first = Clock::milliseconds();
    ASSERT_TRUE(launch());
    // Taken after the launch, when the attacker is back in his stand, so the next change of the
    // serial is the start of the second round.
    const int serial = self().animationSerial();
    ASSERT_TRUE(tickUntil([&] { return self().animationSerial() != serial; }));
    EXPECT_NEAR(static_cast<double>(Clock::milliseconds() - first), 2020, 25);
    EXPECT_EQ(timesTold("turnWasTaken"), 0);
    ASSERT_TRUE(playToEnd());
    // Both points lie 50 below their impact: too deep for the crater of the first round, but
    // within that of the second.
    EXPECT_FALSE(field.mask().isFree({700, 650}));
    EXPECT_TRUE(field.mask().isFree({1300, 650}));
    EXPECT_EQ(completions(), 1);
}

TEST_F(ShotTest, TheCameraGoesWithTheOnlyBulletOrTheMiddleOfThree) {
    const BulletRecord aside = bulletTo({300, 500}, 15, kVanishes), middle = bulletTo({1000, 500}, 15, kVanishes);
    for (const auto& shot : {std::vector{middle}, std::vector{aside, middle}, std::vector{aside, middle, aside}}) {
        // Back to the left edge, so that an offset of 0 means the camera did not move.
        field.camera().changeCameraCenterTo({0, 500});
        shoot({roundOf(shot)});
        ASSERT_TRUE(launch());
        tick(13);
        // Thirteen ticks after the launch the middle bullet has one point left and is at 1000 - 20
        // = 980, so following it gives 512 - 980 = -468. With two bullets there is no middle one
        // and the camera stays.
        EXPECT_NEAR(field.camera().offset().x, shot.size() == 2 ? 0 : 512 - 980, 1) << shot.size();
        ASSERT_TRUE(playToEnd());
        tick(20);
    }
}

TEST_F(ShotTest, AVanishingBulletDoesNothingAndOneWithoutATrackOnlyHits) {
    BulletRecord lost = hitting({hitOn(kRival, 100)}), trackless = hitting({hitOn(kRival, 7)});
    lost.kind = kVanishes;
    trackless.track.clear();
    const TerrainMask before = field.mask();
    shoot({roundOf({lost, trackless})});
    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(rival.hp(), kHp - 7);
    EXPECT_TRUE(field.mask() == before);
    EXPECT_EQ(bullets.shotHint(), ShotHint::vanished);
}

TEST_F(ShotTest, ABeginnerLearnsWhereHisShotWent) {
    ownPlayer().level = 2;
    addMonster(1, sample::kSlime, 900);
    // Measured against the slime at 900: 25 short is close enough for no hint, 26 short is too
    // short and 26 beyond is too far.
    for (const auto& [x, hint] :
         {std::pair{874.f, ShotHint::tooShort}, {875, ShotHint::none}, {926, ShotHint::tooFar}}) {
        shoot({roundOf({bulletTo({x, 300})})});
        ASSERT_TRUE(playToEnd());
        EXPECT_EQ(bullets.shotHint(), hint) << x;
    }
    // The miss has twelve points to the other's ten and lands after it, but the hit decides the
    // hint.
    shoot({roundOf({hitting({hitOn(1, 5)}), bulletTo({300, 300}, 12)})});
    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(bullets.shotHint(), ShotHint::hit);
}

TEST_F(ShotTest, TheAttackerFreezesUntilHisRageShowIsOver) {
    listener.hasRageShow = true;
    attack.attackType = 1;
    shoot({roundOf({bulletTo()})});
    tick(100);
    EXPECT_EQ(timesTold(fmt::format("startRageShow {} 1", ownPlayer().uid)), 1);
    EXPECT_FALSE(self().isAnimOver());
    EXPECT_TRUE(flying().empty());
    bullets.setUniqueSkillShown();
    EXPECT_TRUE(playToEnd());

    // Nobody waits for the show of one who has left.
    attack.attacker = kRival;
    shoot({roundOf({bulletTo()})});
    tick(10);
    effects.removePlayer(kRival);
    EXPECT_TRUE(playToEnd());
    // attack outlives the shot, so the own player has to be put back.
    attack.attacker = ownPlayer().uid;

    // Other types have no show, and neither has a player who has switched them off.
    attack.attackType = 2;
    shoot({roundOf({bulletTo()})});
    EXPECT_TRUE(playToEnd());
    GameSettingManager::shared().save({.showsUltimateSkills = false});
    attack.attackType = 1;
    shoot({roundOf({bulletTo()})});
    EXPECT_TRUE(playToEnd());
}

TEST_F(ShotTest, BoxesOnTheWayBurstAndGiveTheOwnPlayerTheirSkills) {
    for (const int id : {1, 2, 3}) effects.onMap().addFightAccessory(id, 1, {800, 500});
    BulletRecord bullet = bulletTo(kImpact, 40);
    // Both boxes are met early on a track of 40 points, so after 20 ticks they are gone while the
    // bullet still flies, and only box 3 is left to be seen.
    bullet.boxes = {{2, 1, 3, 0, 9}, {2, 2, 3, 2, 12}};
    shoot({roundOf({bullet})});
    ASSERT_TRUE(launch());
    tick(20);
    EXPECT_EQ(flying().size(), 1u);
    EXPECT_EQ(actorsOf("gfx/Ui", "rewardBox_1").size(), 1u);
    EXPECT_EQ(SkillManage::shared().getSkillFromBtn(3), 12);
    ASSERT_TRUE(playToEnd());

    attack.attacker = kRival;
    shoot({roundOf({bullet})});
    ASSERT_TRUE(playToEnd());
    // Still 1 after the second shot: the boxes on the rival's way give the own player nothing.
    EXPECT_EQ(timesTold("ownSkillWon 0 9"), 1);
    effects.onMap().removeAccessory(3);
    EXPECT_TRUE(actorsOf("gfx/Ui", "rewardBox_1").empty());
}

TEST_F(ShotTest, WhatABulletLeavesStaysUntilTheServerTakesItAndDoesNotHoldTheCamera) {
    BulletRecord bullet = bulletTo();
    bullet.extraType = 2;
    bullet.keepId = 7;
    shoot({roundOf({bullet})});
    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(timesTold("turnWasTaken"), 1);
    tick(50);
    EXPECT_EQ(actorsOf("gfx/StateEffect", "embers").at(0)->position(), field.toScreen(kImpact));
    effects.onMap().removeKeepEft(7);
    EXPECT_TRUE(actorsOf("gfx/StateEffect", "embers").empty());
}

TEST_F(ShotTest, OnlyCardsThatWorkAtTheImpactAddTheirBlast) {
    writeTable("SkillCard.bin", "sid|skillEffectType|skillEffectTarget|skillEffectFile",
               {"1|2|0|unpainted", "2|0|2|unpainted", "3|1|1|unpainted"});
    // Drops what was read before, so that the table just written is used.
    CardSkillControl::release();
    tolerate("unpainted");
    // Card 1 works through its type 2 and card 2 through its target 2. Card 3 has 1 in both and 99
    // has no row, so neither adds a blast.
    for (const int card : {1, 2, 3, 99}) {
        // A new Impact for each card takes the blast of the last one with it; otherwise the second
        // card would count 2.
        Impact impact(effects);
        impact.handleBtlResult(kRival, {.bulletSid = 1, .cardSkill = card}, bulletTo(), 0, false);
        const auto blasts = actorsOf("gfx/CardSkill", "unpainted");
        EXPECT_EQ(blasts.size(), card <= 2 ? 1u : 0u) << card;
        for (const Actor* blast : blasts) EXPECT_EQ(blast->position(), field.toScreen(kImpact));
    }
}

TEST_F(ShotTest, APlayerFliesWithHisBulletOrTeleportsAndMayDieThere) {
    BulletRecord bullet = bulletTo({700, 550}, 5, kCarries);
    bullet.landing = groundAt(700);
    shoot({roundOf({bullet})});
    ASSERT_TRUE(tickUntil([&] { return self().position() == groundAt(700); }));
    EXPECT_EQ(completions(), 1);
    EXPECT_EQ(timesTold("attackerFlew"), 1);

    bullets.teleport(kRival, groundAt(200));
    EXPECT_TRUE(tickUntil([&] { return rival.position() == groundAt(200); }));
    EXPECT_FALSE(rival.isDead());

    bullet.landing = {700, 900};
    bullet.landsAlive = false;
    shoot({roundOf({bullet})});
    EXPECT_TRUE(tickUntil([&] { return self().fightAnim() == FightAnim::dead; }));
}

TEST_F(ShotTest, RoundsSetOffTheAttackersStatesAndHeals) {
    self().updateRoleBlood(500);
    // Each begins with the index of its round: state 3 belongs to the first, the 80 points of
    // blood to the second. That is why he still has 500 at the first launch and 580 at the end.
    attack.shootInfos = {{0, 3}, {1, 73, ownPlayer().uid, 80}};
    shoot({roundOf({bulletTo()}), roundOf({bulletTo()})});
    ASSERT_TRUE(launch());
    EXPECT_EQ(actorsOf("gfx/StateEffect", "volley").at(0)->position(), viewToWindow({512, 384}));
    EXPECT_TRUE(self().states().isHaveState(3));
    EXPECT_EQ(self().hp(), 500);
    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(self().hp(), 580);
    EXPECT_TRUE(actorsOf("gfx/StateEffect", "volley").empty());
}

TEST_F(ShotTest, HowAPlayerLooksDecidesWhatIsSeenOfHisShot) {
    const auto holdsWeapon = [&] { return self().figure().part(Part::weapon)->isVisible(); };
    shoot({roundOf({bulletTo()}, 5)});
    tick();
    EXPECT_FALSE(holdsWeapon());
    EXPECT_EQ(actorsOf("Player/Move_UI/Weapon", "weaponF_4").size(), 1u);
    ASSERT_TRUE(playToEnd());
    EXPECT_TRUE(holdsWeapon());
    EXPECT_TRUE(actorsOf("Player/Move_UI/Weapon", "weaponF_4").empty());

    self().setIsCorbet(true);
    shoot({roundOf({bulletTo()})});
    ASSERT_TRUE(launch());
    EXPECT_FALSE(flying()[0]->isVisible());
    ASSERT_TRUE(playToEnd());

    constexpr int kSlimeShape = 10;
    self().setBufStates({kSlimeShape});
    shoot({roundOf({bulletTo(kImpact, 2)}, 2)});
    ASSERT_TRUE(tickUntil([&] { return !flying(3).empty(); }));
    // In this shape round 2 shows bullet_3, 30 to the right of the impact and 90 above it.
    EXPECT_EQ(flying(3)[0]->position(), field.toScreen(kImpact + Point{30, -90}));
}

TEST_F(ShotTest, AShotEndsOnceWhateverHappensToItsAttacker) {
    // Each looks the attacker up when it is called, because he is entered anew for every shot.
    const std::function<void()> mishaps[] = {
        [&] { fighters.getPlayer(2002)->setTargetPos(groundAt(1500)); },
        [&] { effects.hurt().setRoleHurtState(2002, Hit::kKilled, kHp); },
        [&] { state.setProcess(FightProcess::idle); },
        [&] { effects.removePlayer(2002); },
    };
    int shots = 0;
    for (const auto& mishap : mishaps) {
        // The mishap comes in the attacker's move, in the flight, and while his pet is at work.
        for (const int ticks : {2, 20, 95}) {
            SCOPED_TRACE(shots);
            // Met and entered again for each of the twelve shots, as the last mishap may have
            // killed or removed him.
            Player& record = meetPlayer(2002, PlayerType::teammate);
            record.wears = ownPlayer().wears;
            enter(2002, 200, Face::right);
            rival.initRoleBlood(kHp);
            attack.attacker = 2002;
            // 1, 10 and 100 add up to 111, so the digits of a wrong sum tell which hit was lost or
            // doubled.
            shoot({roundOf({hitting({hitOn(kRival, 1)})}), roundOf({hitting({hitOn(kRival, 10)})})},
                  {{kFireBreath, {hitOn(kRival, 100)}}});
            tick(ticks);
            mishap();
            const PlayerFighter* attacker = fighters.getPlayer(2002);
            // Noted before the rest is played: whoever is dead by now must still lie there at the
            // end, whatever the shot goes on to show.
            const bool isDead = attacker && attacker->isDead();
            ASSERT_TRUE(playToEnd());
            EXPECT_EQ(completions(), ++shots);
            EXPECT_EQ(rival.hp(), kHp - 111);
            EXPECT_TRUE(!isDead || attacker->fightAnim() == FightAnim::dead);
        }
    }
    EXPECT_EQ(PlayerManage::shared().getPlayer(2002), nullptr);
}

TEST_F(ShotTest, AShotAndTheTransformationThatItBringsAreEachReported) {
    const Monster& king = addMonster(1, sample::kMushroomKing, 900);
    Hit hit = hitOn(1, 10);
    hit.activeState = 121;
    shoot({roundOf({hitting({hit})})});
    // One report is for the shot and one for the transformation; the 50 ticks below make sure that
    // no third comes.
    ASSERT_TRUE(tickUntil([&] { return completions() == 2; }));
    EXPECT_FALSE(state.isTransforming || king.isChanging() || bullets.isPlaying());
    tick(50);
    EXPECT_EQ(completions(), 2);
    EXPECT_EQ(state.process(), FightProcess::idle);
}

TEST_F(ShotTest, AMonstersShotEndsItsTurnAlsoWhenItHasGone) {
    for (const int shot : {1, 2}) {
        const Monster& monster = addMonster(1, sample::kGhost, 1200);
        bullets.playAttack({.attacker = 1, .rounds = {roundOf({bulletTo()})}});
        petActions.appendEndBullet(1);
        tick();
        EXPECT_EQ(monster.animation(), 8);
        ASSERT_TRUE(launch());
        EXPECT_EQ(monster.animation(), MonsterAnim::kStand);
        if (shot == 2) fighters.monsters().removeMonster(1);
        ASSERT_TRUE(playToEnd());
        EXPECT_EQ(completions(), shot);
    }
}

TEST_F(ShotTest, APetHurtsThenHealsAndItsFirstAttackComesLastAndEndsTheTurn) {
    takePet(1);
    self().updateRoleBlood(500);
    // Given first, the lick is played last, after the breath. Negative values give blood: 50 takes
    // him from 500 to 550 about 40 ticks after the harm, and 7 more to 557. The 1 for the rival is
    // dropped.
    shoot({}, {{kHealingLick, {hitOn(kRival, 1), hitOn(ownPlayer().uid, -7)}},
               {kFireBreath, {hitOn(ownPlayer().uid, -50), hitOn(kRival, 100)}}});
    ASSERT_TRUE(tickUntil([&] { return self().pet()->currentAnimation() == PetAniIdentity::preAttack; }));
    ASSERT_TRUE(tickUntil([&] { return rival.hp() == kHp - 100; }));
    tick(39);
    EXPECT_EQ(self().hp(), 500);
    tick(2);
    EXPECT_EQ(self().hp(), 550);
    ASSERT_TRUE(tickUntil([&] { return self().pet()->currentAnimation() == PetAniIdentity::addBuff; }));
    ASSERT_TRUE(tickUntil([&] { return self().hp() == 557; }));
    EXPECT_EQ(rival.hp(), kHp - 100) << "a skill that helps takes nothing from a player";
    EXPECT_EQ(completions(), 0);
    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(completions(), 1);
}

TEST_F(ShotTest, AnyPetOrNoneDoesItsHarmAndEachMissEndsTheTurn) {
    int ends = 0;
    for (const int stage : {1, 0, -1}) {
        takePet(stage);
        rival.initRoleBlood(kHp);
        shoot({}, {{kFireBreath, {hitOn(kRival, 100)}}, {kFireBreath, {}}});
        ASSERT_TRUE(playToEnd()) << stage;
        EXPECT_EQ(rival.hp(), kHp - 100) << stage;
        // Two for each stage: the attack without hits reports its own end besides that of the
        // other.
        EXPECT_EQ(completions(), ends += 2) << stage;
    }
}

TEST_F(ShotTest, APetWhoseRowNamesNoAnimationsHoldsNobodyUp) {
    takePet(1);
    const auto& row = ownPlayer().getEquipment<Pet>(WearType::pet)->row();
    auto& animations = const_cast<std::optional<PetAniResGroup>&>(row.aniGroupStage1);
    // The new pet reads the same row, so the row is emptied only while the pet is taken a second
    // time, and refilled before the shot so that later tests find it whole.
    const auto named = std::exchange(animations, std::nullopt);
    takePet(1);
    animations = named;
    shoot({}, {{kFireBreath, {hitOn(kRival, 100)}}});
    ASSERT_TRUE(playToEnd());
    EXPECT_EQ(rival.hp(), kHp - 100);
    EXPECT_EQ(completions(), 1);
}

}  // namespace
}  // namespace game
