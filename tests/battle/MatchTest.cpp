#include <set>

#include "actors/players/PlayerManage.h"
#include "actors/tables/BulletBombConfig.h"
#include "battle/records/AttackInfo.h"
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "sandbox/server/battle/Match.h"
#include "sandbox/server/battle/MatchTables.h"
#include "sandbox/server/battle/Rewards.h"
#include "tests/support/GameTest.h"

namespace game {
namespace {

constexpr int kOwnUid = 1001;

// Plays against the stand-in without a scene: the test reads every packet to its last byte, keeps a world of its own
// from those alone, and holds that against the server's after each playback.
class MatchTest : public GameTest {
  protected:
    // What the packets have told of one fighter. maxHp is the limit for healing in change().
    struct Seen {
        Point place;
        int hp = 0, maxHp = 0;
    };

    // Command 51 goes to a receiver and not through the queues of takeUnit(), so its packets are
    // gathered here until pass() reads them.
    struct Steps : Object {
        void add(PackageUnit& in) { arrived.push_back(in); }

        std::vector<PackageUnit> arrived;
    };

    MatchTest() { NetWork::shared().setReceiver(51, slot<&MatchTest::Steps::add>(mSteps.get())); }

    void start(const MatchPlan& plan) {
        // Only the fighters and the transcript start afresh. The counts in commands and the sets
        // of kinds go on from match to match, so a test with several matches checks their sum.
        seen.clear();
        transcript.clear();
        // A copy, which the test cuts by itself from what the packets tell; the table's mask stays
        // whole for the next match.
        mask = MatchTables::get().map(plan.map).mask;
        enterRoomOf(plan);
        match = &Match::start(server(), plan);
    }

    void pass(double seconds) {
        // A quarter is exact in binary, so the rest reaches 0 without an error. Other lengths are
        // rounded up: 0.3 seconds take two steps.
        for (double left = seconds; left > 0; left -= 0.25) {
            // The server first deals with what was sent at the old time, then the clock moves, and
            // the second settle() lets it do what has fallen due.
            settle();
            Clock::advance(0.25);
            settle();
            runMainThreadCalls();
            // The list is emptied before it is read, so steps that arrive during the reading are
            // kept for the next round and do not disturb this loop.
            for (PackageUnit& step : std::exchange(mSteps->arrived, {})) readWhole(step);
            while (auto unit = takeUnit()) readWhole(*unit);
        }
    }

    void passUntil(Match::Wait wait) {
        // Gives up after 20000 polls, which are 5000 seconds of the test's clock, or at the first
        // failure, so a match that hangs cannot hang the test.
        for (int polls = 0; polls < 20000 && match->waitsFor() != wait && !HasFailure(); ++polls) pass(0.25);
        // The server may already wait while its last packets are unread; this step fetches them.
        pass(0.25);
        ASSERT_EQ(match->waitsFor(), wait);
    }

    void shoot(const ServerAim& aim) {
        Reply{SendablePack(3005, 54)}
            .add(i8(1), placeFields(aim.muzzle), i8(aim.angle), i8(aim.power), faceField(aim.face))
            .send();
    }
    void use(int kind, int slot, int skill) { Reply{SendablePack(3006, 69)}.add(i8(kind), i8(slot), skill).send(); }
    void stepTo(Point place) { Reply{SendablePack(3005, 50)}.add(placeFields(place)).send(); }

    // Tries the skills and cards in turn, whether the player has them or not, and aims well.
    void playTurn() {
        static constexpr int kSkills[][3] = {{1, -4, 1},  {1, -3, 2}, {11, 4, 201}, {3, 0, 6},  {1, -2, 3},
                                             {1, -1, 4},  {3, 1, 8},  {1, 3, 13},   {3, 2, 10}, {11, 5, 202},
                                             {1, 96, 14}, {3, 0, 7},  {3, 1, 11}};
        // Two tries a turn. mTries is not reset between turns or matches, so the whole table gets
        // its turn in time.
        for (int i = 0; i < 2; ++i) {
            const auto [kind, slot, skill] = kSkills[mTries++ % std::size(kSkills)];
            // With a hand of cards the row from the table serves only to advance the counter. The
            // index needs a hand of at least four.
            mCards.empty() ? use(kind, slot, skill) : SendablePack(3006, 106).writeInt(mCards[mTries % 4]).send();
        }
        // The skills must have taken effect before the arena is copied, since they can change what
        // the best aim is.
        settle();
        Arena copy = match->arena();
        if (copy.foesOf(copy.own()).empty()) return;
        // Turning the copy leaves the server's fighter alone; the server learns the new side from
        // the face sent with the shot.
        copy.own().turnTo(copy.nearestFoe(copy.own()));
        shoot(bestAim(copy, copy.own(), copy.nearestFoe(copy.own())));
    }

    const Match* match = nullptr;
    std::function<void()> onOwnTurn = [this] { playTurn(); };
    // How often the test pays for a revival before it gives up.
    int revives = 1;
    std::map<int, Seen> seen;
    TerrainMask mask;
    std::string transcript;
    std::map<int, int> commands;  // how often each came
    std::map<int, PackageUnit> last;
    std::set<int> attackKinds, bulletKinds;
    int boxesHit = 0, petAttacks = 0;

  private:
    std::optional<PackageUnit> takeUnit() {
        // Reading a packet may send an answer, so the server's reaction is awaited before each
        // look into the queues.
        settle();
        for (const char* queue : {"game_fight_immediate_relive_identify", "fightRecvBuffer", "fightRewardRecvBuffer"}) {
            if (auto unit = NetWork::shared().getUnitForBuf(queue)) {
                // Getting a unit leaves it in its queue, so it has to be deleted or it would be
                // read again.
                NetWork::shared().deleteUnitForBuf(queue);
                return unit;
            }
        }
        return std::nullopt;
    }

    void readWhole(PackageUnit& in) {
        ++commands[in.command];
        // Copied before read() moves its reading position, so a test can later read the copy from
        // its first field.
        last[in.command] = in;
        transcript += in.body;
        const bool isPlayback = read(in);
        // Fails both when bytes are left over and when more was read than there is, so a wrong
        // layout shows at the packet concerned.
        EXPECT_FALSE(in.hasMore() || in.isCut()) << "command " << in.command;
        if (!isPlayback) return;
        EXPECT_TRUE(match->isOwedCompletion());
        // Tells the server that the playback is over. The two worlds are compared only after it
        // has dealt with that.
        SendablePack(3006, 56).send();
        settle();
        EXPECT_TRUE(mask == match->arena().mask);
        for (const ServerFighter& fighter : match->arena().fighters) {
            // The server's record of someone who has left need not match what the packets last
            // told of him.
            if (fighter.hasLeft) continue;
            EXPECT_EQ(seen[fighter.uid].hp, fighter.hp) << fighter.uid << " after " << in.command;
            EXPECT_TRUE(seen[fighter.uid].place == fighter.place) << fighter.uid << " after " << in.command;
        }
    }

    // Skips fields, which are given by a letter for each: a byte, a short, an int.
    static void skip(PackageUnit& in, std::string_view fields, int times = 1) {
        // Zero times reads nothing, which lets callers pass a count from the packet or a bool for
        // an optional field.
        for (int i = 0; i < times; ++i) {
            for (const char field : fields) field == 'b' ? in.readByte() : field == 's' ? in.readShort() : in.readInt();
        }
    }

    // Reads a packet. True for a playback, whose end the server waits for.
    bool read(PackageUnit& in) {
        // Packets with a fixed row of fields, and below those that are a byte for the count and
        // then that many equal rows. A command that is in neither table nor the switch passes only
        // if it has no fields.
        static const std::map<int, const char*> kPlain{
            {52, "sss"}, {57, "b"},    {72, "b"},    {84, "ibbs"}, {98, "bbb"},  {116, "s"},
            {118, "b"},  {145, "s"},   {152, "bs"},  {153, "i"},   {154, "i"},   {197, "s"},
            {2011, "i"}, {2836, "is"}, {2837, "is"}, {2838, "i"},  {9907, "iii"}};
        static const std::map<int, const char*> kLists{
            {99, "ibbs"}, {102, "bbss"}, {103, "b"}, {182, "b"}, {2009, "i"}};
        if (kPlain.contains(in.command)) skip(in, kPlain.at(in.command));
        // The count is read as an argument, thus before skip() begins with the rows.
        if (kLists.contains(in.command)) skip(in, kLists.at(in.command), in.readByte());
        switch (in.command) {
            case 48:
                readRoster(in);
                break;
            case 51: {
                Seen& walker = seen[in.readInt()];
                walker.place = readMapPoint(in);
                skip(in, "b");
                break;
            }
            case 53: {
                const int uid = in.readInt();
                skip(in, "sbb");
                // Called once all fields are read, so the turn may send requests and wait for the
                // server.
                if (uid == kOwnUid) onOwnTurn();
                break;
            }
            case 55:
                apply(readAttackInfo(in));
                for (const PetAttack& pet : readPetAttacks(in)) {
                    ++petAttacks;
                    apply(pet.hits);
                }
                return true;
            case 70:
                readSkill(in);
                break;
            case 86:
                skip(in, "sssssssi");
                // Five more shorts follow unless the 98 before this packet began with 2, so 98 has
                // to arrive first.
                skip(in, "s", last[98].body[0] == 2 ? 0 : 5);
                skip(in, "iss", in.readByte());
                break;
            case 96:
                // After its own int and string, 96 continues with the same list of monsters as 89.
                in.readInt(), in.readString();
                [[fallthrough]];
            case 89:
                for (const auto& monster : readAppearances(in))
                    seen[monster.uid] = {monster.place, monster.hp, monster.hp};
                return true;
            case 97:
                for (const MonsterOrders& orders : readMonstersTurn(in).orders) apply(orders);
                return true;
            case 101: {
                skip(in, "b");
                const int uid = in.readInt();
                const bool harms = in.readByte() == 2;
                // The short is there in both cases, so it is read and then multiplied: by 1 if it
                // harms, by 0 if not. Only a harmful one has the further byte and counts as a
                // playback.
                change(uid, in.readShort() * harms);
                skip(in, "b", harms);
                return harms;
            }
            case 107:
                readCard(in);
                break;
            case 108:
                mCards.clear();
                // A card is an int, which is kept, and a short, which the loop's last part skips.
                for (int count = in.readByte(); count > 0; --count, skip(in, "s")) mCards.push_back(in.readInt());
                skip(in, "is", in.readByte());
                break;
            case 2900:
                skip(in, "bi");
                skip(in, "s", in.readByte());
                break;
            case 3731:
                skip(in, "iibi");
                // With revives at 1 the first offer is answered with 3733 and paid, and each later
                // one is declined with 3732.
                SendablePack(3006, revives-- > 0 ? 3733 : 3732).send();
                break;
            case 3734: {
                // A revival tells the new place and HP; the maximum from the roster stays valid.
                Seen& own = seen[in.readInt()];
                own.place = readMapPoint(in);
                skip(in, "b");
                own.hp = in.readInt();
                skip(in, "sb");
                skip(in, "s", in.readByte());
            }
        }
        return false;
    }

    void readRoster(PackageUnit& in) {
        auto& players = PlayerManage::shared();
        // A hand of the last match must not be played in this one; command 108 deals a new one if
        // there are cards.
        mCards.clear();
        for (int count = in.readByte(); count > 0; --count) {
            const int uid = in.readInt();
            // A monster has a short after its uid. A player has his basic info there, but only if
            // he is not yet known from the room.
            if (!isPlayerUid(uid)) {
                skip(in, "s");
            } else if (players.getPlayerType(uid) == PlayerType::other) {
                players.readOtherPlayerBasicInfo(PlayerType::other, uid, in);
            }
            seen[uid].place = readMapPoint(in);
            skip(in, "b");
            seen[uid].hp = seen[uid].maxHp = in.readInt();
            skip(in, isPlayerUid(uid) ? "sb" : "ib");
            if (isPlayerUid(uid)) skip(in, "s", in.readByte());
        }
        skip(in, "s");
        // Answers the roster with the skills 6, 8 and 10, which playTurn() uses as kind 3 in slots
        // 0 to 2. The 7 and 11 it tries there as well are not among them.
        SendablePack(3006, 196).writeShort(6).writeShort(8).writeShort(10).send();
    }

    void readSkill(PackageUnit& in) {
        skip(in, "i");
        const int skill = in.readInt();
        // The fields depend on the skill. Of those with more to tell, only 5 and 6 change HP: 5
        // heals one fighter by his own amount, 6 heals several by a shared one.
        skip(in, skill == 8 ? "bib" : skill == 9 ? "bi" : "b");
        if (skill == 10) skip(in, "i", in.readByte());
        if (skill == 5) {
            // Read in a statement of its own, because C++ does not fix the order in which a call's
            // arguments are evaluated.
            const int uid = in.readInt();
            change(uid, -in.readShort());
        } else if (skill == 6) {
            const int amount = in.readShort();
            for (int count = in.readByte(); count > 0; --count) change(in.readInt(), -amount);
        }
    }

    void readCard(PackageUnit& in) {
        // A 0 stands alone, with no further fields after it.
        if (in.readByte() == 0) return;
        skip(in, "iisb");
        const int type = in.readShort();
        skip(in, type == 11 ? "i" : type == 12 ? "b" : "");
        for (int count = in.readInt(); count > 0; --count) {
            const int uid = in.readInt();
            skip(in, "ssbb");
            change(uid, in.readInt());
        }
    }

    // Negative damage heals, but not above the maximum: 900 of 1000 with -300 gives 1000. There is
    // no lower limit here; a deadly hit is set to 0 by its caller.
    void change(int uid, int damage) { seen[uid].hp = std::min(seen[uid].hp - damage, seen[uid].maxHp); }

    void apply(const std::vector<Hit>& hits) {
        for (const Hit& hit : hits) {
            change(hit.uid, hit.value);
            // Damage may exceed what was left: 50 - 80 would leave -30, where the server has 0.
            if (hit.hurtState == Hit::kKilled) seen[hit.uid].hp = 0;
            seen[hit.uid].place = hit.place;
        }
    }

    void apply(const AttackInfo& attack) {
        for (const ShootInfo& info : attack.shootInfos) change(info.uid, -info.heal);
        // The bullets by the tick at which they land; rounds are fired two seconds apart.
        std::multimap<std::size_t, std::pair<int, const BulletRecord*>> impacts;
        // Sorted by landing, not by firing: a bullet of the first round with 80 ticks of track
        // lands at 80, one of the second with 20 at 50 + 20 = 70, and so counts first. The order
        // matters for the cap on healing and for the last place of a fighter.
        for (std::size_t launch = 0; const AttackRound& round : attack.rounds) {
            for (const auto& bullet : round.bullets)
                impacts.insert({launch + bullet.track.size(), {round.bulletSid, &bullet}});
            launch += 50;
        }
        for (const auto& [tick, impact] : impacts) {
            const auto& [sid, bullet] = impact;
            bulletKinds.insert(bullet->kind);
            boxesHit += sizeOf(bullet->boxes);
            // The crater is cut where the track ends, so a bullet that explodes must have a track.
            if (bullet->explodes()) cut(BulletBombConfig::shared().bullets[sid].holeSid, bullet->track.back().place);
            if (bullet->carriesAttacker()) {
                // Treated as a hit on the attacker himself: it moves him to the landing, and sets
                // his HP to 0 if the state says that he did not survive it.
                apply({{.uid = attack.attacker, .place = bullet->landing, .hurtState = bullet->landsAlive}});
            }
            apply(bullet->hits);
        }
    }

    void apply(const MonsterOrders& orders) {
        attackKinds.insert(orders.attackKind);
        seen[orders.uid].place = orders.target;
        if (orders.attackKind == 7 || orders.attackKind == 9) {
            // Y grows downwards, so the first hit must lie straight below the place to which the
            // monster has moved.
            const Point drop = orders.hits.at(0).place - orders.target;
            EXPECT_TRUE(drop.x == 0 && drop.y > 0) << "what he drops must fall on his prey";
        }
        if (orders.shot) apply(*orders.shot);
        // The hole is cut after the shot's own craters and before the blows are applied, though
        // the mask is compared only when all is done.
        cut(orders.hole.type, orders.hole.place);
        apply(orders.hits);
    }

    void cut(int hole, Point at) { mask.cut(MatchTables::get().crater(hole), at); }

    Ref<Steps> mSteps = make<Steps>();
    std::vector<int> mCards;
    std::size_t mTries = 0;
};

TEST_F(MatchTest, WholeMatchesOfPlayersEndAndTellAllThatHappens) {
    const MatchPlan plans[] = {
        {.seed = 1},
        {.seed = 2, .map = 1, .friends = {2002}, .foes = {2001, 2003}, .foesWereInRoom = true, .ownBuffs = {101}},
        {.seed = 3,
         .friends = {2002, 2004, 2006},
         .foes = {2001, 2003, 2005, 2007},
         .leavers = {{2003, 3}, {2004, 31}}},
        {.seed = 4, .roomType = RoomType::skillCards, .friends = {2002}, .foes = {2001, 2003}},
        {.seed = 5, .map = 1, .roomType = RoomType::skillCards, .hp = 9000}};
    for (const MatchPlan& plan : plans) {
        SCOPED_TRACE(plan.seed);
        start(plan);
        passUntil(Match::Wait::over);
        EXPECT_LT(match->arena().round, 40);
        // The test sends 56 once for each playback, so any surplus would mean that the server did
        // not expect one.
        EXPECT_EQ(match->surplusCompletions(), 0);
    }
    // One end for each of the five plans, as the counts run on from match to match.
    EXPECT_EQ(commands[57], 5);
    for (const int command : {51, 70, 101, 103, 107, 153, 182, 2836, 2837}) EXPECT_GT(commands[command], 0) << command;
    EXPECT_EQ(bulletKinds, (std::set{1, 2, 8}));
    EXPECT_GT(boxesHit, 0);
    EXPECT_GT(petAttacks, 0);
}

TEST_F(MatchTest, TheSameSeedGivesTheSamePackets) {
    // Passes each turn at once, so the seed alone makes the difference between two runs.
    onOwnTurn = [] { SendablePack(3005, 71).send(); };
    const auto play = [this](std::uint32_t seed) {
        start({.seed = seed, .friends = {2002}, .hp = 900});
        passUntil(Match::Wait::over);
        return transcript;
    };
    const std::string first = play(8);
    // Compared inside EXPECT_TRUE, so that a failure does not print two long binary transcripts.
    EXPECT_TRUE(play(8) == first);
    EXPECT_FALSE(play(9) == first);
}

TEST_F(MatchTest, TheBossTakesEveryAttackKindInTurn) {
    MatchPlan plan = MatchPlan::ofMonsters(1);
    // The boss must last long enough to go through all twenty kinds, and the many revivals keep
    // the player in the match meanwhile.
    plan.monsters.back().hp = 100000;
    revives = 50;
    start(plan);
    passUntil(Match::Wait::over);
    for (int kind = 0; kind < 20; ++kind) EXPECT_TRUE(attackKinds.contains(kind)) << kind;
    EXPECT_EQ(commands[96], 2);
    EXPECT_TRUE(match->isWon());
}

TEST_F(MatchTest, AStageWaitsForTheDeadPlayerToPayOrGiveUp) {
    MatchPlan plan = MatchPlan::ofMonsters(2);
    plan.friends = {};
    plan.hp = 300;
    const int diamonds = server().player.diamonds;
    start(plan);
    passUntil(Match::Wait::over);
    // He is asked twice: the first time he pays 20 diamonds and is revived, the second time he
    // declines, which loses the stage.
    EXPECT_EQ(commands[3731], 2);
    EXPECT_EQ(commands[3734], 1);
    EXPECT_EQ(server().player.diamonds, diamonds - 20);
    EXPECT_FALSE(match->isWon());
}

TEST_F(MatchTest, StepsAreCheckedAndSilenceEndsTheTurn) {
    onOwnTurn = [] {};
    start({.map = 1});
    passUntil(Match::Wait::ownTurn);
    const Point next = match->arena().own().place + Point{6, 0};
    stepTo(next);
    // Too far to the side, and the next too far down. Both are refused with a 52, and the fighter
    // stays at the first step.
    stepTo(next + Point{200, 0});
    stepTo(next + Point{3, 40});
    pass(38);
    EXPECT_EQ(commands[52], 2);
    EXPECT_TRUE(match->arena().own().place == next);
    EXPECT_EQ(match->arena().own().sp, 234);
    // The server does not repeat the player's own accepted step to him, so the test notes it
    // itself; otherwise the next comparison would fail.
    seen[kOwnUid].place = next;
    pass(3);
    // Some 41 seconds without a shot have ended the turn, and the next one has been announced.
    EXPECT_EQ(commands[53], 2);

    passUntil(Match::Wait::ownTurn);
    // A step to the lower edge of the map takes him out of it, which ends the match as lost.
    stepTo({match->arena().own().place.x, static_cast<float>(mask.height())});
    passUntil(Match::Wait::over);
    EXPECT_EQ(commands[154], 1);
    EXPECT_FALSE(match->isWon());
}

TEST_F(MatchTest, WhoeverLeavesEndsADuel) {
    onOwnTurn = [] {};
    start({.leavers = {{2001, 15}}});
    // He leaves after 15 seconds, so one second more is enough for the end to arrive.
    pass(16);
    EXPECT_EQ(commands[57], 1);
    EXPECT_TRUE(match->isWon());

    start({});
    pass(1);
    SendablePack(3006, 151).send();
    // Cleared before pass() reads anything, so that just the answer to leaving is counted. It also
    // removes the keys that a lookup with [] has added.
    commands.clear();
    pass(60);
    // The whole map is compared: one 152, and then nothing more from the match for a minute.
    EXPECT_EQ(commands, (std::map<int, int>{{152, 1}}));
}

TEST_F(MatchTest, TheFirstRewardCardIsFreeAndTheRestTurnWhenTimeIsOver) {
    offerRewards(server(), {.others = {2001}});
    const int diamonds = server().player.diamonds;
    SendablePack(3006, 82).send();
    for (const int card : {0, 0, 1}) SendablePack(3006, 85).writeByte(card).send();
    SendablePack(3006, 146).writeByte(1).send();
    pass(15);
    EXPECT_EQ(commands, (std::map<int, int>{{84, 3}, {86, 1}, {98, 1}, {99, 1}, {145, 1}}));
    EXPECT_EQ(last[99].readByte(), 6);
    // The first card is free and one more costs 10, although card 0 was asked for twice.
    EXPECT_EQ(server().player.diamonds, diamonds - 10);

    // Atomic, since the server may call back from another thread.
    std::atomic<int> refights = 0;
    offerRewards(server(), {.isStage = true, .refight = [&] { ++refights; }});
    for (const int request : {82, 117, 183}) SendablePack(3006, request).send();
    pass(15);
    EXPECT_EQ(commands[116], 1);
    // The first byte of 118 is 1 when the stage is fought again, and the callback must have run
    // just once.
    EXPECT_EQ(last[118].readByte(), 1);
    EXPECT_EQ(refights, 1);
}

TEST_F(MatchTest, TheServersTimersFollowTheClockAndEndWithTheLink) {
    std::atomic<int> rung = 0;
    for (const double seconds : {1, 2}) server().after(seconds, [&] { ++rung; });
    pass(0.75);
    // At 0.75 seconds neither timer is due; the quarter that follows reaches the first exactly.
    EXPECT_EQ(rung, 0);
    pass(0.25);
    EXPECT_EQ(rung, 1);
    // The second timer would be due one second later and must not ring once the links are gone.
    server().dropLinks();
    pass(2);
    EXPECT_EQ(rung, 1);

    // From here the clock runs by itself, so the test waits instead of advancing it. The new timer
    // rings although the old links were dropped.
    Clock::runFreely();
    server().after(0.01, [&] { ++rung; });
    EXPECT_TRUE(waitUntil([&] { return rung == 2; }));
}

}  // namespace
}  // namespace game
