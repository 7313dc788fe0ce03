// Seeded fights against the stand-in, played at the real buttons. Each test plays one; with FIGHTS=200 it plays so
// many, and FIGHT_SEED names the first. FIGHT_PICTURES=FOLDER leaves a picture of every half second there.
#include <fmt/core.h>

#include <cstdlib>
#include <random>

#include "engine/base/Notifications.h"
#include "engine/system/Files.h"
#include "sandbox/SampleFight.h"
#include "session/GameSession.h"
#include "tests/battle/FightSceneTest.h"
#include "ui/popups/PopViewManager.h"

namespace game {
namespace {

// Text that is no number counts as 0, so FIGHTS=x plays nothing at all.
int numberInEnvironment(const char* name, int usual) {
    const char* wanted = std::getenv(name);
    return wanted ? std::atoi(wanted) : usual;
}

// Plays complete fights with random but repeatable choices. play() alternates between answering
// popups, taking the own turn and ticking, while afterTick() watches each tick for stalls and
// compares the client with the server's arena after completed rounds. One set of dice drives plans
// and moves, so an added or dropped draw changes all that follows it under the same seed.
class WholeFightTest : public FightSceneTest {
  protected:
    static constexpr int kTicksASecond = 25;

    WholeFightTest() { findings().wantsAnswers = true; }

    // Plays with each seed until one fails.
    void forEachSeed(const std::function<void(std::uint32_t)>& playOne) {
        const int first = numberInEnvironment("FIGHT_SEED", 1);
        for (int seed = first; seed < first + numberInEnvironment("FIGHTS", 1) && !HasFailure(); ++seed) {
            SCOPED_TRACE(fmt::format("FIGHT_SEED={}", seed));
            // Seeded anew for each fight, so that one can be repeated alone by its FIGHT_SEED.
            dice.seed(static_cast<unsigned>(seed));
            playOne(static_cast<std::uint32_t>(seed));
        }
    }
    // Gives 0 to limit - 1. The limit must be above 0, as it is a divisor.
    int any(int limit) { return static_cast<int>(dice() % static_cast<unsigned>(limit)); }

    // Short fights, on both maps.
    MatchPlan planOfPlayers(std::uint32_t seed) {
        // Members in braces are initialised in order, so the map is drawn before foesWereInRoom.
        MatchPlan plan{.seed = seed, .map = 1 + any(2), .foes = {}, .foesWereInRoom = any(2) == 0, .hp = 1500};
        for (int pair = 0, pairs = 1 + any(4); pair < pairs; ++pair) {
            // Sides are even, with the own player as the friend of the first pair: three pairs
            // give foes 2001, 2003, 2005 and friends 2002, 2004.
            plan.foes.push_back(2001 + 2 * pair);
            if (pair > 0) plan.friends.push_back(2000 + 2 * pair);
        }
        return plan;
    }
    MatchPlan planOfCards(std::uint32_t seed) {
        MatchPlan plan = planOfPlayers(seed);
        plan.roomType = RoomType::skillCards;
        return plan;
    }
    // The boss begins anywhere in the list of his attacks, and leaves at last.
    MatchPlan planOfMonsters(std::uint32_t seed) {
        MatchPlan plan = MatchPlan::ofMonsters(seed);
        plan.map = 1 + any(2);
        plan.hp = 800 + 1000 * any(3);
        auto& attacks = plan.bossAttacks;
        // The last attack is kept out of the rotation and stays last. There must be at least two,
        // or any() would divide by zero.
        std::rotate(attacks.begin(), attacks.begin() + any(sizeOf(attacks) - 1), attacks.end() - 1);
        return plan;
    }
    MatchPlan anyPlan(std::uint32_t seed) {
        const int kind = any(3);
        return kind == 0 ? planOfPlayers(seed) : kind == 1 ? planOfCards(seed) : planOfMonsters(seed);
    }

    // Plays a fight until its scene has been left.
    void play(const MatchPlan& plan) {
        // Three hours of game time, 270000 ticks. A fight that goes on longer counts as hung.
        constexpr int kLongestFight = 3 * 3600 * kTicksASecond;
        server().player.diamonds = 100;
        match = &startSampleFight(server(), plan);
        // Weak, so that it does not keep the manager alive; once the scene has been left it must
        // be empty, or something still holds the fight.
        const Weak<FightManage> partOfFight = fight()->manage;
        // mEndingRequests is not reset, because the requests it is compared with are counted over
        // the whole test and not per fight.
        ticks = mOwedTicks = mCompletions = mTicksUntilComparison = 0;
        while (fight() && !HasFailure()) {
            ASSERT_LT(ticks, kLongestFight);
            answerPopups();
            isOwnTurn() ? playTurn() : tick();
        }
        if (HasFailure()) return;
        EXPECT_FALSE(partOfFight);
        if (isUndisturbed) {
            EXPECT_EQ(match->waitsFor(), Match::Wait::over);
            EXPECT_EQ(match->surplusCompletions(), 0);
        }
        // Without a match afterTick() does nothing. The trouble goes too, since a test's lambda
        // may refer to locals that end with its round.
        match = nullptr;
        trouble = {};
    }

    std::mt19937 dice;
    const Match* match = nullptr;
    int ticks = 0;
    // Everything that the server sends arrives whole.
    bool isUndisturbed = true;
    // Called after each tick.
    std::function<void()> trouble;

  private:
    // ---- what must hold

    void afterTick() override {
        if (!match || !fight()) return;
        ++ticks;
        if (mPictures && ticks % 12 == 0) savePng(scene().toPixels(), fmt::format("{}/{:05}.png", mPictures, ticks));
        // Stores the new count and compares the old one with it, so this is true in the one tick
        // in which a completion has arrived.
        const bool hasEndedOne = std::exchange(mCompletions, match->completions()) != match->completions();
        const bool isOwed = match->isOwedCompletion() && NetWork::shared().isConnected();
        // Ticks in a row for which the server has waited. A completion, a lost link or a server
        // that expects none sets it back to 0; 60 seconds are a stall.
        mOwedTicks = isOwed && !hasEndedOne ? mOwedTicks + 1 : 0;
        EXPECT_LT(mOwedTicks, 60 * kTicksASecond) << "stalls in process " << static_cast<int>(fight()->state.process());
        if (isUndisturbed) {
            // The server rests a little longer, unless it is a hasty one.
            if (hasEndedOne && !server().isHasty()) mTicksUntilComparison = 11;
            // Set to 11 and counted down in the same tick, so the comparison comes 10 ticks after
            // the completion, when the client should have come to rest.
            if (mTicksUntilComparison > 0 && --mTicksUntilComparison == 0) compareWithServer();
        }
        // Runs last and only while a fight exists, so a trouble may use fight() without asking.
        if (trouble) trouble();
    }

    // Holds the client against the arena at a moment of rest: no playback, an idle process, the
    // same terrain and the same health. Called while something still moves, it would report
    // differences that mean nothing.
    void compareWithServer() {
        SCOPED_TRACE(fmt::format("tick {}, round {}", ticks, match->arena().round));
        EXPECT_FALSE(fight()->bullets.isPlaying() || fight()->fighters.hasActionHoldingPlayback() ||
                     fight()->monsterPhases.isBusy());
        EXPECT_EQ(fight()->state.process(), FightProcess::idle);
        EXPECT_TRUE(fight()->field.mask() == match->arena().mask);
        for (const ServerFighter& known : match->arena().fighters) {
            SCOPED_TRACE(known.uid);
            if (known.hasLeft) continue;
            if (const PlayerFighter* player = fight()->fighters.getPlayer(known.uid)) {
                EXPECT_EQ(player->isDead(), known.hp == 0);
                // The health of a dead player is not compared, just that both sides hold him for
                // dead.
                if (known.hp == 0) continue;
                EXPECT_EQ(player->hp(), known.hp);
            } else if (const Monster* monster = fight()->fighters.getMonster(known.uid)) {
                EXPECT_FALSE(monster->isActive);
                EXPECT_EQ(monster->hp(), known.hp);
            } else {
                // Whoever is found neither as player nor as monster must be a monster that has
                // died. A missing player is an error even when he is dead.
                EXPECT_TRUE(known.hp == 0 && !known.isPlayer());
            }
        }
    }

    // ---- the player

    void answerPopups() override {
        if (PopViewManager::shared().shownPopups().empty()) return;
        // Asked before the common button. He revives in three of four cases, so both answers occur
        // over many seeds.
        if (find("btn_relive_cancel.png")) return tap(any(4) > 0 ? "btn_relive_ok_1.png" : "btn_relive_cancel.png");
        if (find("btn_popview_ok_nor.png")) return tap("btn_popview_ok_nor.png");
        PopViewManager::shared().dismissAllPopView();
    }

    void useSkills() {
        constexpr Point kFirstSlot{343, 116};
        // Up to two taps on any of ten slots, empty ones included. The turn is asked for each
        // time, because a skill or the passing time may end it.
        for (int left = any(3); left > 0 && isOwnTurn(); --left) {
            answerPopups();
            tap(kFirstSlot + Point{75 * static_cast<float>(any(10)), 0});
            tick(12);
        }
        if (isOwnTurn() && own().power() >= PlayerFighter::kFullPower) holdFor(kRage, 1);
        tick(6);
    }

    void playTurn() {
        SCOPED_TRACE(fmt::format("own turn at tick {}", ticks));
        // 54 is a shot and 71 a pass. The sum must be what the last own turn left behind.
        EXPECT_TRUE(!isUndisturbed || count(54) + count(71) == mEndingRequests) << "one was sent outside a turn";
        const int before = count(54) + count(71);
        if (isUndisturbed) {
            expectPlayersAtTheirPlaces();
            // Waiting for the players takes time, so the turn may be over by now and the arena
            // already in motion.
            if (isOwnTurn()) compareWithServer();
        }

        if (any(2) == 0) walk(any(2) == 0 ? Face::left : Face::right, any(25));
        useSkills();
        // Out of twelve, 0 passes, 1 does nothing and lets the time run out, and the rest shoot.
        // Each way has to send exactly one ending request.
        const int mood = any(12);
        if (mood == 0) holdFor(kPass, 1);
        if (mood > 1) shoot(match->arena());
        EXPECT_TRUE(tickUntil([&] { return !isOwnTurn(); }));

        // One of the tests releases the network in mid-fight, and then there is nothing left to
        // count.
        if (!NetWork::existing()) return;
        mEndingRequests = count(54) + count(71);
        // Death, the end of the fight or a scene that has gone may cut a turn short before its
        // request is sent.
        const bool wasBrokenOff = !fight() || own().isDead() || match->waitsFor() == Match::Wait::over;
        if (isUndisturbed && !wasBrokenOff) {
            EXPECT_EQ(mEndingRequests, before + 1);
        }
    }
    // A player who has flown or falls may still be on his way when a playback ends.
    void expectPlayersAtTheirPlaces() {
        const auto strays = [&] {
            std::string all;
            // Once the turn is over there is nothing to report, which also ends the waiting loop
            // below.
            if (!isOwnTurn()) return all;
            for (const auto& player : fight()->fighters.players()) {
                const Point here = player->position(), there = match->arena().find(player->uid())->place;
                if (player->isDead() || here == there) continue;
                all += fmt::format("{} at {},{} on his way to {},{}, not at {},{}; ", player->uid(), here.x, here.y,
                                   player->target().x, player->target().y, there.x, there.y);
            }
            return all;
        };
        // Gives them two seconds to arrive. Places are compared exactly, so a stray fraction of a
        // point fails as well.
        for (int left = 2 * kTicksASecond; left > 0 && !strays().empty(); --left) tick();
        EXPECT_EQ(strays(), "");
    }

    const char* const mPictures = std::getenv("FIGHT_PICTURES");
    int mOwedTicks = 0, mCompletions = 0, mTicksUntilComparison = 0, mEndingRequests = 0;
};

TEST_F(WholeFightTest, OfPlayers) {
    forEachSeed([&](std::uint32_t seed) { play(planOfPlayers(seed)); });
}

TEST_F(WholeFightTest, WithCards) {
    forEachSeed([&](std::uint32_t seed) { play(planOfCards(seed)); });
}

TEST_F(WholeFightTest, AgainstMonsters) {
    forEachSeed([&](std::uint32_t seed) { play(planOfMonsters(seed)); });
}

TEST_F(WholeFightTest, WithPlayersWhoLeave) {
    forEachSeed([&](std::uint32_t seed) {
        MatchPlan plan = anyPlan(seed);
        for (const auto* side : {&plan.friends, &plan.foes}) {
            // All but the own player leave, each at a time from 0 to 149.9, so some go before the
            // fight ends and others may not get to it.
            for (const int uid : *side) plan.leavers.push_back({uid, any(1500) / 10.0});
        }
        play(plan);
    });
}

TEST_F(WholeFightTest, WithMissingSheets) {
    namespace fs = std::filesystem;
    tolerate("no sheet");
    forEachSeed([&](std::uint32_t seed) {
        const TemporaryFolder package;
        std::set<fs::path> files;  // in an order that is always the same
        for (const auto& file : fs::recursive_directory_iterator(samplePackage())) files.insert(file.path());
        for (const auto& file : files) {
            const fs::path link = package.path() / file.lexically_relative(samplePackage());
            // Sheets of the fonts are kept in any case. Of the others a seed divisible by 4 drops
            // all, and other seeds drop about half by the dice.
            const bool isSheet = file.extension() == ".bsprite" && file.parent_path().filename() != "font";
            if (fs::is_directory(file)) {
                // The sorted set puts a folder before its contents, so the parent of each link
                // exists already.
                fs::create_directory(link);
            } else if (!isSheet || (seed % 4 != 0 && any(2) == 0)) {
                fs::create_symlink(file, link);
            }
        }
        Files::shared().setRoots(package.path(), folder());
        play(anyPlan(seed));
        // Set back before the temporary folder goes out of scope, or the files would be looked for
        // in a folder that no longer exists.
        Files::shared().setRoots(samplePackage(), folder());
    });
}

TEST_F(WholeFightTest, WithCutPackets) {
    tolerate("no more fields");
    isUndisturbed = false;
    forEachSeed([&](std::uint32_t seed) {
        // Before the first turn it is nobody's turn, and a shot by nobody isn't answered.
        trouble = [&] {
            if (ticks % 50 != 0 || fight()->state.turnUid == 0) return;
            // Drawn anew every 50 ticks: one time in four bodies are cut to at most 39 bytes,
            // otherwise they come whole again.
            server().behave({.bodySize = any(4) == 0 ? static_cast<std::size_t>(any(40)) : Manners::kWhole});
        };
        play(anyPlan(seed));
        // The fight may end while packets are being cut, so the usual manners return before the
        // next seed.
        server().behave();
    });
}

TEST_F(WholeFightTest, ALostLinkOrALogoutAtAnyMomentLeadsToTheLogin) {
    isUndisturbed = false;
    const std::function<void()> ends[] = {[&] { server().dropLinks(); }, [] { post("EVENT_GAME_LOGOUT_SUCCESS"); },
                                          [] {
                                              GameSession::shared().quitGame();
                                              NetWork::release();
                                          }};
    forEachSeed([&](std::uint32_t seed) {
        for (const auto& end : ends) {
            // As often while it loads as later.
            const int moment = 1 + any(any(2) == 0 ? 140 : 1200);
            trouble = [&] {
                // Equality lets the end strike once; a later tick cannot repeat it.
                if (ticks == moment) end();
            };
            play(anyPlan(seed));
            // The end may have come so late that the game was on the reward screen by then.
            if (ticks >= moment) {
                EXPECT_TRUE(tickUntil([&] { return switcher().currentScene() == kLogin; }));
            }
            // Each end has cost him his login, so the next fight starts from the hall with a fresh
            // one.
            logIn();
            switcher().switchScene(kHall);
        }
    });
}

// Plays the same fight twice in one process and compares the bodies of the shots. A difference
// means that the first has left something behind, in shared tables or managers for instance.
TEST_F(WholeFightTest, LeavesNothingThatChangesTheNext) {
    const auto shotsOfFight = [&] {
        const int before = count(54);
        dice.seed(1);
        play({.hp = 1500});
        std::vector<std::string> shots;
        for (const Request& shot : received(54)) shots.push_back(shot.body);
        // The second call would otherwise return the shots of the first fight too.
        shots.erase(shots.begin(), shots.begin() + before);
        return shots;
    };
    const auto first = shotsOfFight();
    // Two empty lists would be equal and prove nothing.
    EXPECT_FALSE(first.empty());
    EXPECT_EQ(shotsOfFight(), first);
}

}  // namespace
}  // namespace game
