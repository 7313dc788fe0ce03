/*
 * Plays whole monster turns, from orders built by hand or read from a packet, and checks what is
 * seen, who is hurt and how often the end is reported. attack and move build orders for a king at
 * his post, start hands them to `turns`, and story then ticks until the fight is idle while it
 * notes animations and processes. playToTheEnd counts the completions since its last call, so a
 * loop that skipped it would upset the next count. reset restores the king and the blood between
 * cases that measure harm.
 */
#include <fmt/format.h>

#include "social/chat/bubbles/ChatDialog.h"
#include "tests/battle/playback/MonstersTest.h"

namespace game {
namespace {

class MonsterTurnTest : public MonstersTest {
  protected:
    static constexpr int kKing = 7, kOther = 8, kThird = 9, kMate = 2001, kDamage = 30, kOnlyMoves = 255;
    static constexpr Point kPost{1000, kMeadowSurface};

    MonsterTurnTest() {
        // The mate has to be there before reset, which fills the blood of the players it finds.
        addPlayer(kMate, PlayerType::teammate, 250);
        reset();
    }

    void reset() {
        // A king who has walked off, transformed or left is replaced under the same uid. The blood
        // must be full because harmTo measures from kHp.
        addMonster(kKing, sample::kMushroomKing, kPost.x);
        for (const auto& player : fighters.players()) player->initRoleBlood(kHp);
    }
    Monster& king() { return *fighters.getMonster(kKing); }
    int harmTo(int uid) { return kHp - fighters.getRole(uid)->hp(); }

    Hit hitOn(int uid, int state = 0) {
        // A uid without a fighter, such as 2999, gets a hit at the origin, so that orders against
        // someone who is not there can be built too.
        const Role* role = fighters.getRole(uid);
        return {.uid = uid, .place = role ? role->position() : Point{}, .value = kDamage, .passiveState = state};
    }
    // The king attacks both players from where he stands.
    MonsterOrders attack(int kind, int skill = 0, int uid = kKing) {
        MonsterOrders orders;
        orders.uid = uid;
        orders.face = Face::left;
        orders.target = fighters.getMonster(uid)->position();
        orders.attackKind = kind;
        orders.skill = skill;
        orders.hits = {hitOn(self().uid()), hitOn(kMate)};
        // A shot carries its hits in the bullet. They are moved there, which leaves orders.hits
        // empty, so the harm is listed once.
        if (kind != 1) return orders;
        const BulletRecord bullet{.track = {{{950, 500}}, {{250, 599}}}, .kind = 1, .hits = std::move(orders.hits)};
        orders.shot = AttackInfo{.attacker = uid, .rounds = {{2, 1, 0, {bullet}}}, .nextCamera = uid};
        return orders;
    }
    MonsterOrders move(int kind, Point to, std::vector<MonsterOrders::PathPoint> path = {}) {
        MonsterOrders orders = attack(0);
        orders.movementKind = kind;
        orders.target = to;
        orders.path = std::move(path);
        return orders;
    }
    void start(std::vector<MonsterOrders> orders) { turns.play({std::move(orders), 0}); }
    int play(std::vector<MonsterOrders> orders) {
        start(std::move(orders));
        return playToTheEnd();
    }

    // The king's animations and the processes until the playback ends, each as it begins: "a3 p6 a1".
    std::string story() {
        std::string told;
        // Both start from the present values, so whatever already runs is left out: had the strike
        // begun before the call, "a3 a1" would be told as "a1".
        int animation = king().animation();
        FightProcess process = state.process();
        tickUntil([&] {
            const Monster* monster = fighters.getMonster(kKing);
            // std::exchange stores the new animation and returns the old one, so a change is told
            // once. The same animation started twice in a row is not noticed.
            if (monster && std::exchange(animation, monster->animation()) != monster->animation()) {
                told += fmt::format(" a{}", animation);
            }
            // Idle is tested before the process is compared, so the return to idle is not told,
            // while an animation that begins in the same tick is.
            if (state.process() == FightProcess::idle) return true;
            if (std::exchange(process, state.process()) != state.process()) {
                told += fmt::format(" p{}", static_cast<int>(process));
            }
            return false;
        });
        // Cuts the leading space; on an empty string substr(1) would throw.
        return told.empty() ? told : told.substr(1);
    }

    void digShaft(float x) {
        // Thirteen craters, 30 apart from 580 down to 940, make the hole.
        for (float y = 580; y < 960; y += 30) field.cutCrater("hole2", {x, y});
    }
};

TEST_F(MonsterTurnTest, EveryAttackAndMovePlaysToItsEndHitsOnceAndIsReportedOnce) {
    const Point near{700, kMeadowSurface}, above{800, 400};
    const auto elsewhere = [&](int kind) {
        MonsterOrders orders = attack(kind);
        orders.target = near;
        return orders;
    };
    // A story reads as a route: kind 2 tells "a10 a7 a3" once for each of the two players, then
    // "a10 a1" for the way back to the post. Kind 77 shows nothing, hence its empty story, but it
    // still has to hurt both players and be reported.
    const struct {
        MonsterOrders orders;
        std::string_view story;
        std::optional<Point> endsAt = kPost;  // none: he has left
    } cases[] = {{attack(0), "a3 a1"},
                 {attack(2), "a10 a7 a3 a10 a7 a3 a10 a1"},
                 {attack(3), "a11 a13 a12 a10 a7 a3 a10 a11 a13 a12 a1"},
                 {attack(4), "a15 a16 a3 a1 a15 a16 a3 a1"},
                 {attack(5, 101), "a3 p6 a1"},
                 {attack(5, 102), "a3 p6 a1"},
                 {attack(5, 103), "a6 p6 a1"},
                 {attack(5, 104), "p6"},
                 {attack(5, 105), "a6 p6 a1", std::nullopt},
                 {elsewhere(6), "a15 a16 a3 a1 a15 a16 a3 a1", near},
                 {attack(7), "p9"},
                 {attack(8), "a28 a29 a10 a11 a13 a12 a1"},
                 {attack(9), "a55 a1 p8"},
                 {attack(10), "a3 p7 a1"},
                 {attack(11), "a0 a1"},
                 {attack(13), "a42 p10"},
                 {attack(14, 1145), "a8 p11 a1"},
                 {attack(14, 1155), "a8 p11 a1"},
                 {attack(14, 1), "a8 p11 a1"},
                 {attack(15), "a6 p12 a1"},
                 {attack(16), "a58", std::nullopt},
                 {attack(17, 102), "a3 p6 a1"},
                 {elsewhere(18), "a15 a16 a1", near},
                 {elsewhere(19), "a15 a16 a1", near},
                 {attack(77), ""},
                 {move(0, near), "a2 a3 a1", near},
                 {move(1, above), "a2 a3 a1", above},
                 {move(2, above), "a15 a16 a3 a1", above},
                 {move(3, above, {{{950, 599}, 8}, {{950, 500}, 0}, {{900, 450}, 0}, {above, 2}}),
                  "a2 a31 a32 a30 a3 a1", above},
                 {move(3, above, {{near, 8}, {above, 4}}), "a2 a32", std::nullopt},
                 {move(4, above), "a3 a1", above},
                 // By these orders alone the monster would not get there.
                 {move(0, {1100, kMeadowSurface}), "a2 a3 a1", Point{1100, kMeadowSurface}},
                 {move(0, {700, 590}), "a2 a3 a1", near},
                 {move(3, above), "a3 a1", above},
                 {move(9, above), "a3 a1", above}};

    for (const auto& [orders, expected, endsAt] : cases) {
        SCOPED_TRACE(fmt::format("move {}, attack {}, skill {}", orders.movementKind, orders.attackKind, orders.skill));
        reset();
        start({orders});
        // For about two seconds he only stands, so story, called after this, misses nothing of the
        // action.
        tick(49);
        EXPECT_EQ(king().animation(), MonsterAnim::kStand);
        EXPECT_EQ(story(), expected);
        EXPECT_EQ(harmTo(self().uid()), kDamage);
        EXPECT_EQ(harmTo(kMate), kDamage);
        EXPECT_EQ(playToTheEnd(), 1);
        const Monster* monster = fighters.getMonster(kKing);
        EXPECT_EQ(monster ? std::optional(monster->position()) : std::nullopt, endsAt);
    }
}

TEST_F(MonsterTurnTest, SomeMonstersHaveWaysOfTheirOwn) {
    knowOddMonsters();
    const auto teleportTo = [&](float x) { return move(2, {x, kMeadowSurface}); };
    // Teleports have two halves: 1114 shows either its own a52 on arriving or its own a49 on
    // leaving, depending on the places, 1120 has its own for both, and 1300 keeps the usual a15
    // and a16. A hidden 1179 or 1180 strikes at the first tick, so a3 already runs when story
    // begins and only a1 is told.
    const struct {
        int sid;
        float from;
        MonsterOrders orders;
        std::string_view story;
        bool isHidden = false, startsAtOnce = false;
    } cases[] = {{1114, 1610, teleportTo(1611), "a15 a52 a3 a1"}, {1120, 1611, teleportTo(700), "a48 a53 a3 a1"},
                 {1114, 700, teleportTo(1610), "a49 a16 a3 a1"},  {1300, 1611, teleportTo(700), "a15 a16 a3 a1"},
                 {1176, kPost.x, attack(8), "a28 a29 a10 a1"},    {1179, kPost.x, attack(0), "a1", true, true},
                 {1180, kPost.x, attack(0), "a1", true, true},    {1179, kPost.x, attack(0), "a3 a1"},
                 {1300, kPost.x, attack(0), "a3 a1", true}};
    for (const auto& [sid, from, orders, expected, isHidden, startsAtOnce] : cases) {
        SCOPED_TRACE(fmt::format("{} at {}", sid, from));
        addMonster(kKing, sid, kPost.x).setMonsterPos({from, kMeadowSurface});
        king().setIsCorbet(isHidden);
        start({orders});
        tick();
        EXPECT_EQ(king().animation(), startsAtOnce ? MonsterAnim::kStrike : MonsterAnim::kStand);
        EXPECT_EQ(story(), expected);
        EXPECT_EQ(playToTheEnd(), 1);
        EXPECT_EQ(king().position(), orders.target);
    }
}

TEST_F(MonsterTurnTest, OnlySomeMonstersLeanWithTheGround) {
    knowOddMonsters();
    loadMap(kDusk);
    // The player on the same spot, facing the same way, is the measure: a positive product means
    // that both lean to the same side. It also fails on level ground, where nothing would be
    // proved.
    const float slope = enter(ownPlayer().uid, 320, Face::right).tilt();
    EXPECT_GT(addMonster(kKing, 1145, 320, Face::right).tilt() * slope, 0);
    EXPECT_EQ(addMonster(kKing, 1300, 320, Face::right).tilt(), 0);
}

TEST_F(MonsterTurnTest, EveryAttackEndsWithoutItsAnimationsTargetsOrMonster) {
    for (int kind = 0; kind < 20; ++kind) {
        SCOPED_TRACE(kind);
        // A slime under the king's uid gets orders made for a king, and has to come to an end
        // without the animations they ask for.
        addMonster(kKing, sample::kSlime, kPost.x);
        EXPECT_EQ(play({attack(kind, 101)}), 1);

        reset();
        MonsterOrders orders = attack(kind, 101);
        orders.hits = {hitOn(2999)};
        EXPECT_EQ(play({orders}), 1);

        reset();
        orders.hits.clear();
        EXPECT_EQ(play({orders}), 1);

        reset();
        start({attack(kind, 101)});
        // This is past the two seconds of standing, so he goes in the middle of the action. His
        // hits still have to land; only kind 12, which sets stances, harms nobody.
        tick(62);
        fighters.monsters().removeMonster(kKing);
        EXPECT_EQ(playToTheEnd(), 1);
        EXPECT_EQ(harmTo(kMate), kind == 12 ? 0 : kDamage);
    }
}

TEST_F(MonsterTurnTest, MonstersThatActSideBySideAreReportedOnceAfterTheLastHit) {
    for (const int first : {0, 1, 2, 5, 9, 10, 13}) {
        for (const int second : {0, 1, 3, 9, 10, 14}) {
            SCOPED_TRACE(fmt::format("{} and {}", first, second));
            reset();
            addMonster(kOther, sample::kMushroomKing, 1300);
            addMonster(kThird, sample::kMushroomKing, 1400);
            const int before = completions();
            start({attack(first, 101), attack(second, 1155, kOther), attack(first, 101, kThird)});
            ASSERT_TRUE(tickUntil([&] { return completions() > before; }));
            // Checked in the tick of the report: 3 times 30 is 90, so a report before the last of
            // the three blows would fail.
            EXPECT_EQ(harmTo(kMate), 3 * kDamage);
            // Counts from the end of the last pair and includes the report seen above, so a second
            // one would give 2.
            EXPECT_EQ(playToTheEnd(), 1);
            EXPECT_TRUE(turns.active.uids().empty());
        }
    }
}

TEST_F(MonsterTurnTest, ShotsFlyInTheOrderOfTheOrdersAlsoOfAMonsterThatHasGone) {
    addMonster(kOther, sample::kGhost, 1300);
    MonsterOrders first = attack(1);
    first.target.x -= 100;
    start({first, attack(1, 0, kOther)});
    ASSERT_TRUE(tickUntil([&] { return bullets.isPlaying(); }));
    // The ghost goes before his own shot has flown; it must still bring the harm from 30 to 60.
    fighters.monsters().removeMonster(kOther);
    ASSERT_TRUE(tickUntil([&] { return harmTo(kMate) > 0; }));
    EXPECT_EQ(harmTo(kMate), kDamage);
    EXPECT_EQ(state.nextCamera, kKing);
    EXPECT_EQ(playToTheEnd(), 1);
    EXPECT_EQ(harmTo(kMate), 2 * kDamage);
    EXPECT_EQ(state.nextCamera, kOther);
}

TEST_F(MonsterTurnTest, ABlowHurtsAtItsStepAndFromWhereItIsDealt) {
    // Kind 2 strikes 150 short of its target and kind 4 only 45: for the mate at 250 that is 400
    // and 295. Kind 6 deals its second blow from the target of the orders, here the post at 1000.
    const struct {
        int kind;
        float firstFrom, secondFrom;
    } cases[] = {{0, 1000, 1000}, {2, 550, 400}, {4, 445, 295}, {6, 445, 1000}};
    for (const auto& [kind, firstFrom, secondFrom] : cases) {
        SCOPED_TRACE(kind);
        reset();
        start({attack(kind)});
        for (const auto& [uid, from] : {std::pair{self().uid(), firstFrom}, {kMate, secondFrom}}) {
            ASSERT_TRUE(tickUntil([&, hurt = uid] { return harmTo(hurt) > 0; }));
            EXPECT_EQ(king().position().x, from);
            EXPECT_EQ(king().body().step(), 3);
        }
        playToTheEnd();
    }

    // The king does not run to a target within reach.
    addMonster(kKing, sample::kMushroomKing, 500);
    // At 500 he has already passed 550, where he would stop for the first player, so one strike
    // replaces the runs.
    start({attack(2)});
    EXPECT_EQ(story(), "a3 a1");
}

TEST_F(MonsterTurnTest, JumpsVenomAndWalksOverAHoleEnd) {
    // The shaft is at 685, between the king at 1000 and the mate at 250, so jumps and walks have
    // to cross it.
    digShaft(kPost.x - 315);
    EXPECT_EQ(play({attack(3)}), 1);
    EXPECT_EQ(king().position(), kPost);

    king().setMonsterPos({kPost.x - 315, 100});
    EXPECT_EQ(play({attack(9)}), 1);

    reset();
    EXPECT_EQ(play({move(0, {500, kMeadowSurface})}), 1);
}

TEST_F(MonsterTurnTest, VenomSplashesOnTheGroundFromAnyHeight) {
    for (const float y : {50.0f, 400.0f, kMeadowSurface}) {
        king().setMonsterPos({kPost.x, y});
        start({attack(9)});
        ASSERT_TRUE(tickUntil([&] { return !actorsOf("gfx/Effect", "duyejizhong").empty(); }));
        EXPECT_EQ(actorsOf("gfx/Effect", "duyejizhong")[0]->position(), field.toScreen(kPost - Point{0, 1}));
        playToTheEnd();
    }
}

TEST_F(MonsterTurnTest, StancesAreTakenWithoutHarm) {
    // The state of the hit names the stance. There is no reset, so each is taken from where the
    // last one left him: 110 stays in a37, and 111 goes on from there with a40. 5 is no stance and
    // changes nothing.
    for (const auto& [stance, expected] : {std::pair{110, "a39 a37"}, {111, "a40 a38"}, {114, "a41 a1"}, {5, ""}}) {
        MonsterOrders orders = attack(12);
        orders.hits = {hitOn(kMate, stance)};
        start({orders});
        EXPECT_EQ(story(), expected);
        EXPECT_EQ(playToTheEnd(), 1);
        EXPECT_EQ(harmTo(kMate), 0);
    }
}

TEST_F(MonsterTurnTest, AMonsterTransformsBeforeItsAttackOrByIt) {
    MonsterOrders orders = attack(0);
    orders.assistKind = 1;
    start({orders});
    EXPECT_EQ(story(), "a17 a3 a18");
    EXPECT_EQ(playToTheEnd(), 1);
    // Goes on from a18, where the first orders left him, and ends in a1; a reset in between would
    // change what is tested.
    orders.assistKind = 2;
    start({orders});
    EXPECT_EQ(story(), "a59 a3 a1");
    EXPECT_EQ(playToTheEnd(), 1);

    for (const int kind : {0, 5, 13}) {
        SCOPED_TRACE(kind);
        reset();
        orders = attack(kind, 103);
        // The king is himself the one who is hit: state 101 transforms him through the blow, not
        // through assistKind.
        orders.hits = {{.uid = kKing, .place = kPost, .passiveState = 101}};
        EXPECT_EQ(play({orders}), 1);
        EXPECT_TRUE(king().isTransformed);
    }
}

TEST_F(MonsterTurnTest, ASkillShowsItsEffectsInTurnAndHurtsAfterTheLast) {
    const auto shown = [&](std::string_view sheet) { return actorsOf("gfx/Magic_Skill", sheet); };
    start({attack(5, 101)});
    ASSERT_TRUE(tickUntil([&] { return !shown("magic_ring").empty(); }));
    EXPECT_EQ(shown("magic_ring")[0]->position(), field.toScreen(kPost));
    tickUntil([&] { return shown("magic_ring").empty(); });
    // About a second passes between the end of the ring and the spark: nothing after 24 ticks, one
    // spark after 26.
    tick(24);
    EXPECT_TRUE(shown("magic_spark").empty());
    tick(2);
    ASSERT_EQ(shown("magic_spark").size(), 1u);
    EXPECT_EQ(shown("magic_spark")[0]->position(), field.toScreen(self().position()));
    ASSERT_TRUE(tickUntil([&] { return shown("magic_burst").size() == 2; }));
    EXPECT_EQ(harmTo(kMate), 0);
    tickUntil([&] { return shown("magic_burst").empty(); });
    EXPECT_EQ(harmTo(kMate), kDamage);
}

TEST_F(MonsterTurnTest, APacketOfAllItsFormsIsPlayedBack) {
    addMonster(kOther, sample::kGhost, 1300);
    addMonster(9, sample::kSlime, 800).updateRoleBlood(500);
    const int own = self().uid();
    const Fields ground = i16(599), noStates{i16(0), i16(0)};
    // Movement 3 is followed by a count of path points and the points themselves; the king's
    // movement 0 has none. Kind 255 attacks nobody.
    const Fields climber{kOther, "",        i8(0),    i8(3),          i8(0),  i8(1), i16(1250), i16(500),
                         i8(0),  i16(1250), i16(500), i8(kOnlyMoves), i16(0), i8(0), i8(0)};
    const Fields healsTheSlime{9, i16(800), ground, i8(1), i8(0), -40, noStates, i8(0), "TXT_PVE_MONSTER_SLIME", i8(0)};
    const Fields hurtsAPlayer{own, i16(400), ground, i8(1), i8(1), 70, i16(0), i16(1), i8(25), i8(1), i16(4)};
    // Kind 17 has three more numbers after the skill: the place 600, 620 and a 1. Afterwards the
    // ground is open just below, at 600, 630.
    const Fields caster{kKing,        "TXT_PVE_MONSTER_KING",
                        i8(0),        i8(0),
                        i8(0),        i16(1000),
                        ground,       i8(17),
                        i16(102),     i16(600),
                        i16(620),     i16(1),
                        i8(2),        healsTheSlime,
                        hurtsAPlayer, i8(0)};
    // The packet takes state 4 away, which shows only if it was there.
    self().addFightRoleEftState(4);
    turns.play(readWhole(Fields{i8(2), climber, caster, own}, readMonstersTurn));
    EXPECT_EQ(listener.told, (std::vector<std::string>{"monstersTookTurn", "turnWasTaken"}));
    EXPECT_EQ(turns.active.uids(), (std::vector{kKing, kOther}));
    EXPECT_EQ(playToTheEnd(), 1);

    EXPECT_EQ(fighters.getMonster(kOther)->position(), (Point{1250, 500}));
    EXPECT_EQ(fighters.getMonster(9)->hp(), 540);
    EXPECT_EQ(king().face(), Face::right);
    EXPECT_EQ(harmTo(own), 70);
    EXPECT_EQ(self().power(), 25);
    EXPECT_TRUE(self().states().isHaveState(1));
    EXPECT_FALSE(self().states().isHaveState(4));
    EXPECT_TRUE(field.mask().isFree({600, 630}));

    const Fields track{i16(2), i16(950), i16(500), i16(0), i16(250), ground, i16(0)};
    const Fields bullet{track, i8(1),    i16(0),   i8(1),  kMate, i8(1), i8(0),
                        55,    noStates, i16(250), ground, i8(0), i8(0), i8(0)};
    const Fields shot{kKing, i8(1), i8(0), i8(0), i8(1), i16(2), i8(1), 0, i8(1), bullet, i8(0)};
    const Fields shooter{kKing, "", i8(1), i8(0), i8(0), i16(1000), ground, i8(1), i16(0), i8(0), i8(1), shot};
    turns.play(readWhole(Fields{i8(1), shooter, kMate}, readMonstersTurn));
    EXPECT_EQ(story(), "p1 a8 a1");
    EXPECT_EQ(playToTheEnd(), 1);
    EXPECT_EQ(harmTo(kMate), 55);
    EXPECT_EQ(state.nextCamera, kMate);

    turns.play(readWhole(i8(0), readMonstersTurn));
    EXPECT_EQ(playToTheEnd(), 1);
}

TEST_F(MonsterTurnTest, ThoseBehindASpeakerWaitUntilHisLineIsOver) {
    addMonster(kOther, sample::kGhost, 1300);
    // attack also fills in hits, but a speaker does not deal them: the mate ends with 30 from the
    // king's blow alone.
    MonsterOrders speech = attack(kOnlyMoves, 0, kOther);
    speech.line = "TXT_PVE_MONSTER_GHOST";
    turns.addMonsExeCmd(speech, MonsterTurns::Command::speak);
    turns.addMonsExeCmd(attack(0), MonsterTurns::Command::act);
    turns.startMonsExeCmd();
    tick(55);
    EXPECT_EQ(state.process(), FightProcess::speech);
    EXPECT_FALSE(turns.isExeCmdFinish());
    EXPECT_EQ(playToTheEnd(), 1);
    EXPECT_EQ(harmTo(kMate), kDamage);

    // His line is also over when its bubble is never shown, or replaced. In this order: a new bubble stays for a while.
    for (const bool isHidden : {true, false}) {
        fighters.getMonster(kOther)->setIsCorbet(isHidden);
        turns.addMonsExeCmd(speech, MonsterTurns::Command::speak);
        turns.startMonsExeCmd();
        tick(52);
        if (!isHidden) fighters.getMonster(kOther)->paintChatMessageDialog(speech.line, ChatDialogType::plain);
        EXPECT_EQ(playToTheEnd(), 1);
    }
}

}  // namespace
}  // namespace game
