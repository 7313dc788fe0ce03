/*
 * Lets a monkey play the whole game against the test server for minutes of game time, and checks
 * that the hall can be reached again and that a logout leaves nothing of the player. The main loop
 * mixes the monkey's steps with lost links, late answers and changes to the background, and goes
 * back to the hall at intervals. Time advances only through pass, which counts it, so limits and
 * stays are measured in the game's seconds and not by the clock. The seed decides the player, the
 * server's haste and all chances.
 */
#include <fmt/format.h>

#include "actors/players/PlayerManage.h"
#include "battle/scenes/GameFight.h"
#include "core/scenes/SceneNumbers.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "sandbox/server/Garbler.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "tests/journeys/PlayTest.h"
#include "tests/monkey/Monkey.h"

namespace game {
namespace {

// MONKEY_SEED=7 MONKEY_MINUTES=60 ./test_monkey --gtest_filter='*WholeGame*/0' plays another and a longer game; with
// MONKEY_TELLS=1 each step is printed. With odd seeds the server is a hasty one.
class WholeGameTest : public PlayTest, public testing::WithParamInterface<int> {
  protected:
    WholeGameTest() {
        setLogSink([](auto&&...) {});
        constexpr int kLevels[] = {45, 20, 60, 8};
        ServerPlayer& player = gameServer().player;
        // The seeds 0 to 3 give the levels 45, 20, 60 and 8. The diamonds are multiplied by 1, 51
        // or 101, and players with an even seed are in a guild.
        player.level = kLevels[mSeed % std::size(kLevels)];
        player.diamonds *= 1 + 50 * static_cast<int>(mSeed % 3);
        behaveAsUsual();
        if (mSeed % 2 == 0) gameServer().guilds->admit(ServerGuilds::kSkylarks, static_cast<int>(mSeed / 2 % 5));
    }
    ~WholeGameTest() override { setLogSink({}); }

    void playOn() {
        const double minutes = testSetting("MONKEY_MINUTES", 3), end = mPassed + 60 * minutes;
        constexpr double kTimeForAFight = 120;
        double stayEnds = 0;
        while (mPassed < end && !HasFailure()) {
            const bool fights = SceneSwitchSetManage::shared().currentScene() == kFightScene;
            // A fight gets 120 seconds on top of the planned stay. As stayEnds begins at 0, the
            // first round outside a fight goes to the hall at once.
            if (mPassed >= stayEnds + (fights ? kTimeForAFight : 0)) {
                // Otherwise most of the time would pass in the few screens that are hard to leave by chance.
                if (!getsBackToTheHall()) return ADD_FAILURE() << "stuck in " << monkey.whereabouts();
                // A stay mostly lasts from 15 to about 55 seconds. One in eight may be much
                // longer, up to about 415.
                stayEnds = mPassed + 15 + static_cast<double>(mChance.upTo(mChance.oneIn(8) ? 400 : 40));
            }
            mChance.oneIn(40) ? makeTrouble() : isAtLogin() ? goIn() : monkey.play();
            if (mTells) fmt::print("{:.1f} s: {}\n", mPassed, monkey.whereabouts());
            pass(mChance.upTo(8));
            // Findings are collected after each step, so that the message can name the place where
            // they arose.
            for (const auto& finding : findings().take()) ADD_FAILURE() << finding << " in " << monkey.whereabouts();
        }
        if (minutes > 10) fmt::print("reached: {}\n", fmt::join(monkey.screensSeen(), " "));
    }

    // Uses touches alone, and a fight may last until its end. With damaged replies only a logout may lead out.
    bool getsBackToTheHall() {
        constexpr double kPatience = 30 * 60, kPatienceWithNonsense = 60;
        // The replies are whole from here on, even if garble is set, so that only the damage
        // already done can keep the player from the hall. The usual manners return once he is
        // there.
        gameServer().behave({.isHasty = mSeed % 2 == 1});
        const double start = mPassed;
        for (double logsOut = start + kPatienceWithNonsense; !isAtRestInTheHall(); pass(8)) {
            if (mPassed > start + kPatience) return false;
            // Only with damaged replies may a logout help, at most once in 60 seconds. With whole
            // replies the touches alone have to lead out, within 1800 seconds.
            if (garble && mPassed > logsOut) {
                logOut();
                logsOut = mPassed + kPatienceWithNonsense;
            }
            isAtLogin() ? goIn() : monkey.seekWayOut();
            if (mTells) fmt::print("{:.1f} s, leaving: {}\n", mPassed, monkey.whereabouts());
        }
        behaveAsUsual();
        return true;
    }

    void logOut() {
        const std::string question = text("TXT_LOGIN_ANZHUO_TISHI8");
        // The back key brings up the question about the logout. OK is tapped only if this very
        // question is shown, because it could confirm something else. The 80 frames at the end
        // give the game 4 seconds to leave.
        engine().pressBackKey();
        if (!find(question)) engine().pressBackKey();  // the first press has only closed another question
        if (find(question)) tap(kOk);
        pass(80);
    }

    // Everything in memory that may still hold data of the player who has logged out.
    static std::set<std::string> remains() {
        std::set<std::string> found;
        const auto list = [&](const char* kind, const auto& objects) {
            for (const auto& object : objects) found.insert(fmt::format("{} {}", kind, classOf(*object)));
        };
        list("keeper", existingKeepers());
        list("timer of", Scheduler::shared().owners());
        list("observer", NotificationCenter::shared().observers());
        list("popup", PopViewManager::shared().shownPopups());
        found.insert(fmt::format("search paths {}", fmt::join(Files::shared().searchFolders(), " ")));
        if (NetWork::shared().hasWaitingPackets()) found.insert("packets in the queues");
        return found;
    }

    void pass(std::size_t frames) {
        constexpr float kFrame = 0.05f;
        constexpr std::size_t kDrawnOneIn = 60;
        for (; frames > 0; --frames, mPassed += kFrame) {
            settle();
            // Both branches advance the game by 0.05 seconds. Only about one frame in 60 is drawn,
            // which makes long games quick and still runs the drawing code.
            mChance.oneIn(kDrawnOneIn) ? engine().run(kFrame, kFrame) : engine().runUnseen(kFrame, kFrame);
        }
        // Settles once more for what the last frame has caused. With no frames at all, this is the
        // only step.
        settle();
    }

    // This stands before the monkey and the other chances, because members are initialised in the
    // order of their declaration and both are built from it.
    const unsigned mSeed = static_cast<unsigned>(testSetting("MONKEY_SEED", 0) + GetParam());
    Monkey monkey{mSeed};
    std::shared_ptr<Garbler> garble;

  private:
    // An open popup or a lost connection does not count as rest, even if the hall is the current
    // scene.
    static bool isAtRestInTheHall() {
        return SceneSwitchSetManage::shared().currentScene() == kHallScene &&
               PopViewManager::shared().shownPopups().empty() && NetWork::shared().isConnected();
    }

    void goIn() {
        // Something is still loading, so any tap has to wait for a later step.
        if (find("loading1.png")) return;
        // OK comes first, because a message lies above the login button and has to be closed
        // before that can be reached.
        for (const char* button : {kOk, kEnter}) {
            // The question whether to end the program is closed without an answer.
            if (find(text("TXT_LOGIN_ANZHUO_TISHI9"))) return engine().pressBackKey();
            if (find(button)) return tap(button);
        }
    }

    Manners usualManners() const {
        Manners manners{.isHasty = mSeed % 2 == 1};
        // The pointer is copied, not the garbler, so the damage goes on in one sequence even when
        // the manners are set anew, and the garbler lives as long as the server uses it.
        if (garble) manners.garble = [garble = garble](const Reply& reply) { return (*garble)(reply); };
        return manners;
    }

    void behaveAsUsual() { gameServer().behave(usualManners()); }

    void makeTrouble() {
        // The kinds below 18 do something: 5 leaves the app, for example, and 12 makes the answers
        // late. The rest are steps in which nothing happens.
        const std::size_t kind = mChance.upTo(39);
        if (mTells) fmt::print("trouble {}\n", kind);
        if (kind == 0) return gameServer().dropLinks();
        if (kind == 1) return logOut();
        if (kind < 4) return engine().pressBackKey();
        if (kind < 8) return leaveApp();
        if (kind < 18) return answerLate();
    }
    void leaveApp() {
        tellApp(SDL_APP_WILLENTERBACKGROUND);
        // The time in the background is at most about 20 seconds, in frames of 0.05.
        pass(1 + mChance.upTo(400));
        tellApp(SDL_APP_DIDENTERFOREGROUND);
    }
    // The server is silent while the monkey goes on, and then all answers come at once.
    void answerLate() {
        Manners late = usualManners();
        // An hour is longer than this phase can last, so no answer comes before the usual manners
        // are set again.
        late.delay = std::chrono::hours(1);
        gameServer().behave(late);
        // Ends early at the login, because the monkey alone does not go in there.
        for (std::size_t n = 1 + mChance.upTo(25); n > 0 && !isAtLogin(); --n) {
            monkey.play();
            pass(mChance.upTo(8));
        }
        behaveAsUsual();
    }

    // Another seed than the monkey's keeps the two sequences of chances apart.
    Damage mChance{mSeed + 1000};
    const bool mTells = testSetting("MONKEY_TELLS", 0) > 0;
    double mPassed = 0;  // in seconds of the game
};

TEST_P(WholeGameTest, WhateverThePlayerDoesHeGetsBackToTheHallAndHisLogoutLeavesNothing) {
    await(kEnter);
    // Taken before anybody has logged in, this is the measure for what may exist after the logout.
    std::set<std::string> harmless = remains();
    logIn();
    playOn();
    ASSERT_FALSE(HasFailure());
    ASSERT_TRUE(getsBackToTheHall()) << "stuck in " << monkey.whereabouts();

    logOut();
    await(kEnter);
    // These keepers hold tools, and nothing of a player.
    for (const char* keeper : {"SpriteFontManager", "CurrentHint", "AudioFacade"})
        harmless.insert(fmt::format("keeper {}", keeper));
    // Only what is new counts. Things that were there before the login may also be missing now.
    for (const auto& left : remains()) EXPECT_TRUE(harmless.contains(left)) << left << " is left";

    // A second player on the same running program shows whether values of the first one have
    // stayed in use.
    gameServer().player = ServerPlayer::other(2002);
    logIn();
    EXPECT_EQ(ownPlayer().uid, 2002);
}

TEST_P(WholeGameTest, DamagedRepliesHarmNothingThatALogoutDoesNotMend) {
    tolerate(kAnyFinding);
    logIn();
    // The garbler is set after the login, which therefore gets whole replies. It takes effect when
    // playOn has first been back in the hall and sets the usual manners again.
    garble = std::make_shared<Garbler>(mSeed);
    playOn();
    ASSERT_FALSE(HasFailure());
    // Touches and logouts have to be enough to get out of whatever the damage has caused.
    EXPECT_TRUE(getsBackToTheHall()) << "stuck in " << monkey.whereabouts();
}

// The parameter is added to MONKEY_SEED, so without that setting the four games have the seeds 0
// to 3.
INSTANTIATE_TEST_SUITE_P(Seeds, WholeGameTest, testing::Range(0, 4));

}  // namespace
}  // namespace game
