#include <SDL_render.h>

#include <algorithm>
#include <thread>

#include "battle/fight/Fight.h"
#include "battle/scenes/GameFight.h"
#include "benchmarks/Figure.h"
#include "benchmarks/Probes.h"
#include "core/network/NetWork.h"
#include "core/network/SendablePack.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/Engine.h"
#include "sandbox/SampleFight.h"
#include "sandbox/SampleGame.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/server/battle/Skills.h"

namespace game {
namespace {

constexpr int kTicksASecond = 25, kFramesASecond = 60;

MatchPlan eightPlayers(RoomType room = RoomType::matchedArena) {
    return {.roomType = room, .friends = {2002, 2004, 2006}, .foes = {2001, 2003, 2005, 2007}};
}

// Waits until the driver has painted the frame. A display does so by itself; off screen the frames would pile up in the
// driver.
void awaitDriver() {
    std::uint32_t point = 0;
    const SDL_Rect corner{0, 0, 1, 1};
    SDL_RenderReadPixels(Canvas::shared().renderer(), &corner, SDL_PIXELFORMAT_RGBA32, &point, sizeof point);
}

// The game with its fight scene, against the stand-in server and drawn by OpenGL.
class FightingGame {
  public:
    FightingGame() {
        openPackage();
        Stage::shared().show(make<Scene>());
        enterGame(mServer);
        mServer.after(0, disownThisThread);
        switcher().registerScene<Layer>(kHallScene);
        switcher().registerScene<Layer>(kRoomScene);
        switcher().registerScene<GameFight>(kFightScene);
    }
    ~FightingGame() {
        Stage::shared().show(nullptr);
        Stage::shared().releaseOldScenes();
        releaseAllKeepers();
        NetWork::release();
    }

    bool canDraw() const { return mEngine.canDraw(); }
    // Null unless the fight scene runs.
    Fight* fight() const {
        for (const auto& node : Stage::shared().scene()->children()) {
            if (const auto* layer = dynamic_cast<GameFight*>(node.get())) return layer->fight();
        }
        return nullptr;
    }
    bool isOwnTurn() const { return fight() && fight()->controls.turn().isOpen(); }

    void start(const MatchPlan& plan) { mMatch = &startSampleFight(mServer, plan); }
    // Starts a fight in which the player has the first turn. When this returns, the prompts of that turn have gone.
    void startOwnTurn(const MatchPlan& plan) {
        start(plan);
        while (!isOwnTurn()) tick();
        for (int i = 0; i < 3 * kTicksASecond; ++i) tick();
        frame();
    }
    // Plays a whole fight and its reward screen, until the player is back in the room.
    void playToTheEnd(const MatchPlan& plan) {
        start(plan);
        for (int ticks = 0; switcher().currentScene() != kRoomScene; ++ticks) {
            if (isOwnTurn()) shoot();
            ticks % (4 * kTicksASecond) == 0 ? static_cast<void>(frame()) : tick();
        }
        for (int i = 0; i < kTicksASecond; ++i) tick();
        mDevice.forgetCalls();  // what the stand-in remembers is not the game's memory
    }

    // Runs a frame, and returns how many seconds it took.
    double frame() {
        settle();
        return secondsOf([&] { mEngine.run(Engine::kFrame); });
    }
    // Runs one tick of the fight, and draws nothing.
    void tick() {
        settle();
        mEngine.runUnseen(kFightTick, kFightTick);
    }

    void useSkill(ServerSkillSlot slot, int skill) {
        SendablePack(3006, 69).writeByte(slot.kind).writeByte(slot.code).writeInt(skill).send();
        for (int i = 0; i < 2 * kTicksASecond; ++i) tick();
    }
    // Shoots at the nearest foe, as well as the server's bots could.
    void shoot() {
        settle();
        Arena arena = mMatch->arena();
        const ServerFighter& foe = arena.nearestFoe(arena.own());
        arena.own().turnTo(foe);
        const auto [muzzle, face, angle, power] = bestAim(arena, arena.own(), foe);
        SendablePack(3005, 54)
            .writeByte(arena.round)
            .writeShort(static_cast<int>(muzzle.x))
            .writeShort(static_cast<int>(muzzle.y))
            .writeByte(angle)
            .writeByte(power)
            .writeByte(static_cast<int>(face))
            .send();
        fight()->controls.turn().sendAttackThenUpdate();
    }

  private:
    static SceneSwitchSetManage& switcher() { return SceneSwitchSetManage::shared(); }
    void settle() {
        while (!mServer.isQuiet(*NetWork::shared().connection())) std::this_thread::yield();
    }

    Engine mEngine{{.display = Display::offscreen,
                    .packageFolder = samplePackage(),
                    .spareFont = kSystemFont,
                    .drivenClock = true}};
    GameServer mServer;
    Device mDevice;
    const Match* mMatch = nullptr;
};

// Compares whole frames, with the ticks and polls that fall into them, with the bare list of what each has drawn. The
// median counts, since on a busy machine single frames of either kind take many times as long.
const Figure wholeFrame("a frame with eight players, against the same by plain SDL calls", Goal{1.3, "times"},
                        [](benchmark::State& state) {
                            std::vector<double> ratios;
                            for (auto _ : state) {
                                FightingGame game;
                                if (!game.canDraw()) return state.SkipWithError("no OpenGL");
                                game.startOwnTurn(eightPlayers());
                                Canvas& canvas = Canvas::shared();
                                for (int i = 0; i < kFramesASecond; ++i) {
                                    const RecordedFrame quads([&] {
                                        canvas.beginFrame();
                                        Stage::shared().draw();
                                        canvas.endFrame();
                                    });
                                    const double byPlainCalls =
                                        secondsOf([&] { quads.drawByPlainCalls(canvas.renderer()); });
                                    ratios.push_back(game.frame() / byPlainCalls);
                                }
                            }
                            std::ranges::sort(ratios);
                            state.counters["times"] = ratios[ratios.size() / 2];
                        });

const Figure tickAlone("the tick of a fight with eight players", Goal{0.3, "ms"}, [](benchmark::State& state) {
    FightingGame game;
    game.startOwnTurn(eightPlayers());
    Fight& fight = *game.fight();
    for (auto _ : state) fight.tick();
});

// The player thinks for ten seconds, while the time of his turn counts down.
const Figure quietMemory("memory that the quiet ticks of an own turn take", Goal{0, "allocations"},
                         [](benchmark::State& state) {
                             long taken = 0;
                             for (auto _ : state) {
                                 FightingGame game;
                                 game.startOwnTurn(eightPlayers());
                                 taken -= allocations();
                                 for (int i = 0; i < 10 * kTicksASecond; ++i) {
                                     i % 10 == 0 ? static_cast<void>(game.frame()) : game.tick();
                                 }
                                 taken += allocations();
                             }
                             state.counters["allocations"] = static_cast<double>(taken);
                         });

// Measures the first shot of the game, of which nothing has been shown before, from the frame after its packet until
// nothing moves any more. Each round has the same shot, and each frame counts with its best time: other programs
// disturb another frame each time.
const Figure impact("the worst frame of a shot with three bullets", Goal{4, "ms"}, [](benchmark::State& state) {
    constexpr int kThreeBullets = 2;
    static std::vector<double> bestTimes;
    for (auto _ : state) {
        FightingGame game;
        if (!game.canDraw()) return state.SkipWithError("no OpenGL");
        game.startOwnTurn(eightPlayers());
        game.useSkill({ServerSkillSlot::kBuiltIn, -3}, kThreeBullets);
        game.shoot();
        while (!game.fight()->isPlayingBack()) game.frame();
        for (std::size_t frame = 0; game.fight()->isPlayingBack(); ++frame) {
            awaitDriver();
            const double seconds = game.frame();
            if (frame == bestTimes.size()) bestTimes.push_back(seconds);
            bestTimes[frame] = std::min(bestTimes[frame], seconds);
        }
    }
    state.counters["ms"] = 1000 * std::ranges::max(bestTimes);
});

// For a number that is slow to count, and the same in each round.
template <long (*Count)()>
void countOnce(benchmark::State& state, const char* unit) {
    static const long count = Count();
    for (auto _ : state) benchmark::DoNotOptimize(count);
    state.counters[unit] = static_cast<double>(count);
}

// Looks at the first five minutes of each kind of fight. The files that a shot needs are read when its packet comes,
// before the attacker moves.
long filesDuringShots() {
    long files = 0;
    for (const auto& plan : {eightPlayers(), eightPlayers(RoomType::skillCards), MatchPlan::ofMonsters(1)}) {
        FightingGame game;
        game.start(plan);
        for (int i = 0; i < 300 * kTicksASecond && game.fight(); ++i) {
            if (game.isOwnTurn()) game.shoot();
            const bool isInShot = game.fight()->bullets.isPlaying();
            const long before = filesLookedFor();
            game.tick();
            if (isInShot) files += filesLookedFor() - before;
        }
    }
    return files;
}

// Plays short fights against players and against monsters in turn, each with its reward screen.
long growthInTwentyFights() {
    const MatchPlan ofPlayers{.friends = {2002}, .foes = {2001, 2003}, .hp = 100};
    MatchPlan ofMonsters = MatchPlan::ofMonsters(1);
    for (auto& monster : ofMonsters.monsters) monster.hp = 100;
    FightingGame game;
    long afterSecond = 0;
    for (int fights = 2; fights <= 20; fights += 2) {
        game.playToTheEnd(ofPlayers);
        game.playToTheEnd(ofMonsters);
        if (fights == 2) afterSecond = heldBytes();
    }
    return heldBytes() - afterSecond;
}

const Figure disk("files looked for between shot and impact", Goal{0, "files"},
                  [](benchmark::State& state) { countOnce<filesDuringShots>(state, "files"); });
const Figure growth("memory after twenty fights, beyond that after the second", Goal{0, "bytes"},
                    [](benchmark::State& state) { countOnce<growthInTwentyFights>(state, "bytes"); });

}  // namespace
}  // namespace game
