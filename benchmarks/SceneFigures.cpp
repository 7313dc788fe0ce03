/*
 * Finds out whether memory grows while the player goes through the scenes again and again.
 * SceneRounds runs the game against local servers and offers two kinds of round: through the
 * registered scenes above the hall's number, or through the login. growthInTenRounds repeats one
 * kind and compares the memory held after the second round with that after the tenth. A scene that
 * was not reached turns the figure into an error, since its memory would not have been measured.
 */
#include <fmt/core.h>

#include <optional>
#include <thread>

#include "app/Scenes.h"
#include "battle/records/FightState.h"
#include "benchmarks/Figure.h"
#include "core/network/NetWork.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/Engine.h"
#include "sandbox/SampleFight.h"
#include "sandbox/SampleGame.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/SampleRoom.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/server/social/ServerGuilds.h"
#include "session/GameSession.h"

namespace game {
namespace {

// The player goes from the hall to other scenes, stays a while in each, and comes back.
class SceneRounds {
  public:
    SceneRounds() {
        openPackage();
        server().after(0, disownThisThread);
        mServers.center.after(0, disownThisThread);
        server().guilds->admit(ServerGuilds::kSkylarks, 1);
        // Has to come before logIn, which ends by switching to the hall.
        registerScenes();
        logIn();
    }
    ~SceneRounds() {
        // Scenes go first and keepers last, while the engine, the device and the servers still
        // live: members are destroyed after this body.
        Stage::shared().show(nullptr);
        Stage::shared().releaseOldScenes();
        releaseAllKeepers();
    }

    void visitAllInTheGame() {
        constexpr int kHighestNumber = 99;
        for (int scene = kHallScene + 1; scene <= kHighestNumber; ++scene) {
            // The numbers have gaps, which are passed over.
            if (!switcher().hasScene(scene)) continue;
            enter(scene);
            // Whoever is still in the hall has not got into the scene. A later miss replaces an
            // earlier one, so the last is reported.
            if (switcher().currentScene() == kHallScene) mMissed = scene;
            stay();
            if (scene == kFightScene) leaveFight();
            returnToHall();
        }
    }
    // The login has rounds of its own, since the logout would clear away what the other scenes have left.
    void visitLogin() {
        // The game's connection is closed and the local center server named before quitGame leads
        // back to the login.
        NetWork::shared().disconnect();
        NetWork::setCenterServer("127.0.0.1", mServers.center.port());
        GameSession::shared().quitGame();
        if (switcher().currentScene() != kLoginScene) mMissed = kLoginScene;
        for (int i = 0; i < kSteps; ++i) {
            while (isCenterBusy()) std::this_thread::yield();
            mEngine.run(kStep, kStep);
        }
        // The login scene is replaced by an empty one before the network is released; logIn then
        // begins anew.
        Stage::shared().show(make<Scene>());
        NetWork::release();
        logIn();
    }

    // What the stand-ins remember is not the game's.
    long heldByGame() {
        server().forgetRequests();
        mDevice.forgetCalls();
        return heldBytes();
    }
    // Empty as long as each scene has been reached.
    std::optional<int> missedScene() const { return mMissed; }

  private:
    static constexpr int kSteps = 4, kTicksIntoFight = 250;
    static constexpr float kStep = 0.25f;

    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    GameServer& server() { return mServers.game; }
    // True while the client is connecting, or is connected and the server's end is not yet quiet.
    // Without a connection it is false, so the wait in visitLogin ends then, too. The connection
    // is looked at after isConnected has confirmed it.
    bool isCenterBusy() const {
        const NetWork& client = NetWork::shared();
        return client.isConnecting() || (client.isConnected() && !mServers.center.isQuiet(*client.connection()));
    }

    void logIn() {
        enterGame(server());
        returnToHall();
    }
    // Most scenes need just the switch. Rooms, the fight and the download have ways of their own
    // and return early.
    void enter(int scene) {
        switch (scene) {
            case kRoomScene:
                return SampleRoom{.others = {{1, 2002}, {4, 2001}}}.enter();
            case kWinnersRoomScene:
                return SampleRoom{.type = RoomType::winner, .others = {{0, 2002}, {4, 2001}}, .ownSeat = 1}.enter();
            case kFightScene:
                return beginFight();
            case kDownloadScene:
                return switcher().switchToDownload(false);
            case kGuildListScene:
            case kOwnGuildScene:
                // The guild's data arrives first, then the scene is switched like the others.
                deliver(server(), server().guilds->enter());
                [[fallthrough]];
            default:
                switcher().switchScene(scene);
        }
    }
    // Lets a scene live for five steps of 0.25 s, so 1.25 s in all. The server's answers are taken
    // in before each of the first four, which run unseen; the last goes through the ordinary run.
    void stay() {
        for (int i = 0; i < kSteps; ++i) {
            catchUp(server(), 1);
            mEngine.runUnseen(kStep, kStep);
        }
        mEngine.run(kStep, kStep);
    }
    // Starts a fight, and goes through its loading page into the first turn.
    void beginFight() {
        startSampleFight(server(), {.friends = {2002}, .foes = {2001, 2003}});
        // The server catches up before each tick, so that its messages reach the fight in step
        // with the client's clock.
        for (int i = 0; i < kTicksIntoFight; ++i) {
            catchUp(server(), 0);
            mEngine.runUnseen(kFightTick, kFightTick);
        }
    }
    void leaveFight() {
        // The request to leave needs the stay after it, in which the server's answer comes in.
        SendablePack(3006, 151).send();
        stay();
    }
    void returnToHall() {
        switcher().switchScene(kHallScene);
        stay();
        // Noted here for each way back, including the one after a login.
        if (switcher().currentScene() != kHallScene) mMissed = kHallScene;
    }

    Engine mEngine{
        {.display = Display::surface, .packageFolder = samplePackage(), .spareFont = kSystemFont, .drivenClock = true}};
    Device mDevice;
    LocalServers mServers;
    std::optional<int> mMissed;
};

struct Growth {
    long bytes = 0;
    std::optional<int> missedScene;
};

// The first two rounds may fill caches that stay, so they are not counted: what remains is the
// growth of rounds 3 to 10. With 900 bytes more after the tenth than after the second, the result
// is 900; it is negative if memory was given back.
Growth growthInTenRounds(void (SceneRounds::*makeRound)()) {
    SceneRounds rounds;
    long afterSecond = 0;
    for (int round = 1; round <= 10; ++round) {
        (rounds.*makeRound)();
        if (round == 2) afterSecond = rounds.heldByGame();
    }
    return {rounds.heldByGame() - afterSecond, rounds.missedScene()};
}

template <void (SceneRounds::*MakeRound)()>
void measureGrowth(benchmark::State& state) {
    // The library may call this function several times to find its number of iterations. The
    // static value lets the ten rounds run once, and as the method is a template argument, each
    // kind of round has a value of its own.
    static const Growth growth = growthInTenRounds(MakeRound);
    // The loop has nothing to time; the library needs it to run to its end.
    for (auto _ : state) benchmark::DoNotOptimize(growth);
    state.counters["bytes"] = static_cast<double>(growth.bytes);
    if (growth.missedScene) state.SkipWithError(fmt::format("scene {} was not reached", *growth.missedScene).c_str());
}

const Figure allScenes("memory after ten rounds through all scenes, beyond the second", Goal{0, "bytes"},
                       measureGrowth<&SceneRounds::visitAllInTheGame>);
const Figure logins("memory after ten rounds through the login, beyond the second", Goal{0, "bytes"},
                    measureGrowth<&SceneRounds::visitLogin>);

}  // namespace
}  // namespace game
