/*
 * Feeds SDL events to the engine by hand and checks what reaches the back key's receiver, the
 * touched nodes and the scheduled functions. Going to the background calls `onBackground`, where
 * frames can be stopped, while calls from threads still run and are the way to start frames again.
 * Most tests use the fixture's driven clock. The last two build their own engine, one to run the
 * real loop against a second thread and one to end the process within a frame.
 */
#include <SDL.h>

#include <thread>

#include "engine/base/MainThread.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

class Ticker : public Node {
  public:
    // The schedule does not depend on a scene, so a ticker counts frames even when it is not added
    // to one.
    Ticker() { schedule<&Ticker::tick>(); }
    void tick() { ++ticks; }

    int ticks = 0;
};

// Keeps where touches begin, and whether they end ("-") or are cancelled ("x").
class TouchTaker : public Node {
  public:
    TouchTaker() { takeTouches(); }
    bool touchBegan(const Touch& touch) override {
        begins.push_back(touch.now);
        // Claims the touch, so that its end or its cancelling is told to this node too.
        return true;
    }
    void touchEnded(const Touch&) override { ends += "-"; }
    void touchCancelled(const Touch&) override { ends += "x"; }

    std::vector<Point> begins;
    std::string ends;
};

class LoopTest : public EngineTest {
  protected:
    void sendKey(SDL_Keycode key, int repeat = 0) {
        SDL_Event event{.type = SDL_KEYDOWN};
        event.key.keysym.sym = key;
        // SDL sets this to a value other than 0 for the presses it repeats while a key is held
        // down.
        event.key.repeat = static_cast<std::uint8_t>(repeat);
        engine().handle(event);
    }
    void sendFinger(std::uint32_t type, SDL_FingerID finger, Point at = {}) {
        SDL_Event event{.type = type};
        event.tfinger.fingerId = finger;
        // SDL gives finger places as fractions of the window, counted from its top left corner.
        event.tfinger.x = at.x;
        event.tfinger.y = at.y;
        engine().handle(event);
    }
    void send(std::uint32_t type) {
        const SDL_Event event{.type = type};
        engine().handle(event);
    }
};

TEST_F(LoopTest, OnePressOfTheBackKeyCallsItsOneReceiverOnce) {
    int calls = 0;
    sendKey(SDLK_AC_BACK);
    engine().setBackKeyReceiver(slot(&scene(), [&] { calls += 10; }));
    // Replaces the first receiver. Had both been called, the count would be 11.
    engine().setBackKeyReceiver(slot(&scene(), [&] { ++calls; }));
    sendKey(SDLK_AC_BACK);
    sendKey(SDLK_AC_BACK, 1);
    EXPECT_EQ(calls, 1);
    engine().setBackKeyReceiver(nullptr);
    sendKey(SDLK_AC_BACK);
    EXPECT_EQ(calls, 1);
}

TEST_F(LoopTest, FingersAreFollowedHoweverTheyEnd) {
    // The second id has no bit set in its lower half, so it would become 0 if it were cut to 32
    // bits.
    constexpr SDL_FingerID kFirst = 7, kSecond = std::int64_t{7} << 32;
    auto& toucher = scene().add(make<TouchTaker>());
    sendFinger(SDL_FINGERDOWN, kFirst, {0.25f, 0.25f});
    sendFinger(SDL_FINGERDOWN, kSecond, {1, 1});
    // The stage is 1280 x 720 with y going up, so (0.25, 0.25) becomes 0.25 * 1280 = 320 and 0.75
    // * 720 = 540.
    EXPECT_EQ(toucher.begins, (std::vector<Point>{{320, 540}, {1280, 0}}));
    EXPECT_EQ(toucher.ends, "");
    // The same finger comes down again without having gone up, so its old touch is cancelled
    // before a new one begins.
    sendFinger(SDL_FINGERDOWN, kFirst);
    EXPECT_EQ(toucher.ends, "x") << "its end has been lost";
    sendFinger(SDL_FINGERUP, kFirst);
    // This finger no longer has a touch, and its second lift is ignored.
    sendFinger(SDL_FINGERUP, kFirst);
    EXPECT_EQ(toucher.ends, "x-");
    // The second finger is still down, and its touch is cancelled here. Its later lift must not
    // end it once more.
    send(SDL_APP_WILLENTERBACKGROUND);
    EXPECT_EQ(toucher.ends, "x-x");
    sendFinger(SDL_FINGERUP, kSecond);
    EXPECT_EQ(toucher.ends, "x-x");
}

TEST_F(LoopTest, InTheBackgroundOnlyCallsFromThreadsRun) {
    std::string told;
    engine().onBackground = [&] {
        told += "away ";
        engine().stopFrames();
    };
    engine().onForeground = [&] {
        told += "back ";
        engine().restartFrames();
    };
    auto& ticker = scene().add(make<Ticker>());
    send(SDL_APP_WILLENTERBACKGROUND);
    runOnMainThread([&] { told += "called "; });
    run(1);
    EXPECT_EQ(ticker.ticks, 0);
    send(SDL_APP_DIDENTERFOREGROUND);
    run(Engine::kFrame);
    EXPECT_EQ(ticker.ticks, 1);
    EXPECT_EQ(told, "away called back ");

    engine().stopFrames();
    // With frames stopped, the restart has to come from the queue, which is still worked off
    // during the run.
    runOnMainThread([&] { engine().restartFrames(); });
    engine().run(0.5f, 0.5f);
    EXPECT_EQ(ticker.ticks, 1) << "the break does not count";
}

TEST_F(LoopTest, APictureThatIsMadeInTheBackgroundWaitsForTheDevice) {
    send(SDL_APP_WILLENTERBACKGROUND);
    const auto picture = make<Texture>([] { return Pixels{1, 1, {255, 255, 255, 255}}; });
    // The size is known without the device, while the handle has to wait for the foreground.
    EXPECT_EQ(picture->size(), (Size{1, 1}));
    EXPECT_FALSE(picture->handle());
    send(SDL_APP_DIDENTERFOREGROUND);
    EXPECT_TRUE(picture->handle());
}

TEST(RealTimeTest, TheLoopKeepsItsRateAndCanBeStoppedAndEndedFromThreads) {
    // Made before the engine and so destroyed after it, which keeps the folder there for as long
    // as the engine lives.
    const TemporaryFolder folder;
    Engine engine({.display = Display::surface, .writableFolder = folder.path()});
    const auto ticker = make<Ticker>();
    const auto start = Clock::milliseconds();
    // Written and read only in calls on the main thread, so it needs no lock.
    int ticksAtStop = 0;
    std::thread player([&] {
        const auto sleep = [] { std::this_thread::sleep_for(std::chrono::milliseconds(100)); };
        sleep();
        runOnMainThread([&] {
            engine.stopFrames();
            ticksAtStop = ticker->ticks;
        });
        sleep();
        runOnMainThread([&] {
            EXPECT_EQ(ticker->ticks, ticksAtStop) << "frames ran while they were stopped";
            engine.restartFrames();
        });
        sleep();
        runOnMainThread([&] { engine.end(); });
    });
    // Blocks until the player's last call ends the engine. The join must follow before the locals
    // that the thread refers to go away.
    engine.runLoop();
    player.join();
    const auto passed = Clock::milliseconds() - start;
    EXPECT_GT(ticker->ticks, 0);
    // The stopped time is counted in, so this is an upper bound: 300 milliseconds allow 18 ticks
    // and 2 to spare.
    EXPECT_LE(ticker->ticks, passed * 60 / 1000 + 2);
}

struct Farewell : Node {
    ~Farewell() override { std::fputs("the scene was destroyed", stderr); }
};

// As the window system's library does when the display goes away.
void exitInAFrame() {
    Engine engine({.display = Display::surface, .drivenClock = true});
    Stage::shared().show(make<Scene>());
    Stage::shared().scene()->add(make<Farewell>());
    // `std::exit` destroys static objects but not the locals of running functions, so the scene
    // would be destroyed here only through something static that owns it.
    runOnMainThread([] { std::exit(7); });
    engine.run(Engine::kFrame);
}

TEST(ExitTest, WhenALibraryEndsTheProgramInAFrameTheSceneIsNotDestroyed) {
    // The function runs in a child process. The pattern demands an empty error output, which a
    // destroyed Farewell would spoil.
    EXPECT_EXIT(exitInAFrame(), testing::ExitedWithCode(7), "^$");
}

}  // namespace
}  // namespace game
