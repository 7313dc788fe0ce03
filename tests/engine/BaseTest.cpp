/*
 * Checks the ways in which objects call each other later or indirectly: schedules, posts, calls
 * handed to the main thread and callbacks, and also the ordered map and the driven clock. A
 * Listener is the usual receiver, and its `then` lets a test act in the middle of a call, where
 * receivers may vanish or register again. Nothing scheduled or queued happens until `run` moves
 * the clock and the frames, so each test sets up first, runs, and then looks at the counts.
 */
#include <thread>

#include "engine/base/MainThread.h"
#include "engine/base/Notifications.h"
#include "engine/base/OrderedMap.h"
#include "tests/support/EngineTest.h"

namespace game {
namespace {

using BaseTest = EngineTest;

// Counts its calls and runs the test's function in each.
class Listener : public Object {
  public:
    void hear() {
        ++calls;
        if (then) then();
    }
    // A post that carries nothing sets the number back to 0, which shows whose call came last.
    void hearWith(Object* carried) { number = carried ? *unbox<int>(carried) : 0; }
    void tick(float seconds) {
        ++calls;
        passed = seconds;
        if (then) then();
    }
    void other() { log("other"); }
    void log(const char* what) { said += what; }

    int calls = 0, number = 0;
    float passed = 0;
    std::string said;
    std::function<void()> then;
};

TEST_F(BaseTest, ScheduledFunctionsKeepTheirRateWhateverTheFrameRate) {
    // Frames come 60 times a second. An interval of 0.04 is 2.4 frames, so waiting for the next
    // whole frame each time would give 80 calls in 4 seconds; 100 shows that the remainder is
    // carried over. With a delay of 1 the first call comes at 1.0 and the second at 1.2, hence 2
    // within 1.25.
    struct {
        float interval;
        Repeat repeat;
        float time;
        int calls;
    } cases[] = {{0.04f, {}, 4, 100},
                 {0, {}, 0.5f, 30},
                 {0.2f, {}, 0.19f, 0},
                 {0.2f, {}, 0.2f, 1},
                 {0.2f, {.times = 3}, 5, 3},
                 {0.2f, {.delay = 1}, 1.25f, 2},
                 {0.01f, {}, 1, 60},  // once a frame at the most
                 {1, {.times = 1, .delay = 0}, 2, 1}};
    for (const auto& row : cases) {
        const auto listener = make<Listener>();
        listener->schedule<&Listener::tick>(row.interval, row.repeat);
        run(row.time);
        EXPECT_EQ(listener->calls, row.calls) << row.interval << " for " << row.time;
    }
}

TEST_F(BaseTest, SchedulingAgainStartsTheTimeAnewAndNeverCallsAtOnce) {
    const auto listener = make<Listener>();
    listener->schedule<&Listener::tick>(0.5f);
    run(0.4f);
    // The 0.4 seconds already waited are lost: at 0.8 in total nothing has been called, and the
    // call comes 0.5 after this line.
    listener->schedule<&Listener::tick>(0.5f);
    run(0.4f);
    EXPECT_EQ(listener->calls, 0);
    run(0.1f);
    EXPECT_EQ(listener->calls, 1);
    EXPECT_NEAR(listener->passed, 0.5f, 0.01f);

    // This replaces the schedule with one for every frame from inside its own call, at the last
    // frame of the run. It must wait for the next frame, so the count stops at 2.
    listener->then = [&] { listener->schedule<&Listener::tick>(); };
    run(0.5f);
    EXPECT_EQ(listener->calls, 2);
}

TEST_F(BaseTest, AScheduledFunctionMayEndEverything) {
    auto first = make<Listener>();
    auto second = make<Listener>();
    // A weak reference does not keep the listener alive, so it can tell that the schedule does not
    // either.
    const Weak<Listener> gone = first;
    first->schedule<&Listener::tick>();
    second->schedule<&Listener::tick>();
    // The first listener lets go of itself while its own function is running, and of the second
    // before that one's turn.
    first->then = [&] {
        first = nullptr;
        second = nullptr;
    };
    run(0.1f);
    EXPECT_FALSE(gone);
    EXPECT_FALSE(second);
}

TEST_F(BaseTest, PostsReachTheObserversThatWereThereInTheirOrder) {
    std::string order;
    const auto first = make<Listener>(), second = make<Listener>(), late = make<Listener>();
    auto removed = make<Listener>();
    first->observe<&Listener::hear>("news");
    removed->observe<&Listener::hear>("news");
    second->observe<&Listener::hear>("news");
    second->observe<&Listener::hear>("news");
    // During the first post `late` joins too late to be called and `removed` is gone before its
    // turn, which leaves "12". In the second post `late` registers again, yet is called once, as
    // is `second`, which registered twice.
    first->then = [&] {
        order += "1";
        late->observe<&Listener::hear>("news");
        removed = nullptr;
    };
    second->then = [&] { order += "2"; };
    late->then = [&] { order += "3"; };
    post("news");
    EXPECT_EQ(order, "12");
    post("news");
    EXPECT_EQ(order, "12123");

    first->stopObserving("news");
    second->stopObserving();
    post("news");
    EXPECT_EQ(order, "121233");
}

TEST_F(BaseTest, AnObserverMayPostAgainAndEndTheSender) {
    auto sender = make<Listener>();
    const auto listener = make<Listener>();
    listener->observe<&Listener::hear>("ping");
    listener->observe<&Listener::hearWith>("ping");
    // Posts nest here: the second and third run inside the first, and their `hearWith` calls set 0
    // before the outer one sets 7. The count ends the nesting at three.
    listener->then = [&] {
        sender = nullptr;
        if (listener->calls < 3) post("ping");
    };
    post("ping", box(7));
    EXPECT_EQ(listener->calls, 3);
    EXPECT_EQ(listener->number, 7);  // the outer post comes last
}

TEST_F(BaseTest, CallsFromThreadsRunInOrderAtTheNextFrame) {
    std::string order;
    std::thread([&] {
        runOnMainThread([&] {
            order += "a";
            // A call queued while the queue is being run waits for the following frame, even
            // though this one is made on the main thread.
            runOnMainThread([&] { order += "c"; });
        });
        runOnMainThread([&] { order += "b"; });
    }).join();
    // The thread has been joined, so both calls are surely queued, yet neither has run.
    EXPECT_EQ(order, "");
    run(Engine::kFrame);
    EXPECT_EQ(order, "ab");
    run(Engine::kFrame);
    EXPECT_EQ(order, "abc");
}

TEST_F(BaseTest, CallbacksLeaveOutArgumentsAndForgetReceiversThatHaveGone) {
    auto listener = make<Listener>();
    int sum = 0;
    // A receiver may take fewer arguments than the callback passes, and the surplus ones at the
    // end are dropped. The sum is 5 + 10 * 7 = 75.
    const Callback<int> plain = slot<&Listener::hear>(listener.get());
    const Callback<int> function = slot(listener.get(), [&](int number) { sum += number; });
    const Callback<int, std::string> first = slot(listener.get(), [&](int number) { sum += 10 * number; });
    plain(1);
    function(5);
    first(7, "left out");
    EXPECT_EQ(listener->calls, 1);
    EXPECT_EQ(sum, 75);
    // The callbacks do not own their receiver. Once it has gone, calling them does nothing.
    listener = nullptr;
    plain(1);
    function(5);
    EXPECT_EQ(sum, 75);
}

TEST_F(BaseTest, AnOrderedMapIsWalkedAsItsKeysFirstCame) {
    OrderedMap<std::string, int> map;
    for (const char* key : {"c", "a", "d", "b"}) map[key] = key[0];
    // A new value leaves the key in its place, whereas erasing "d" and adding it again moves it to
    // the end.
    map["a"] = 7;
    EXPECT_TRUE(map.erase("d"));
    EXPECT_FALSE(map.erase("d"));
    map["d"] = 8;
    std::string order;
    for (const auto& [key, value] : map) order += key;
    EXPECT_EQ(order, "cabd");
    EXPECT_EQ(*map.find("a"), 7);
    EXPECT_EQ(map.find("e"), nullptr);
}

TEST_F(BaseTest, ADrivenClockMovesEveryReader) {
    const auto start = Clock::milliseconds();
    Clock::setTimeOfDay(1'000'000);
    run(2);
    EXPECT_NEAR(static_cast<double>(Clock::milliseconds() - start), 2000, 1);
    // The sum of many frame lengths may fall just short of 2 seconds. The second then still reads
    // 1'000'001 with its microseconds near the top, and one is taken off the expected value.
    EXPECT_EQ(Clock::timeOfDay().seconds, 1'000'002 - (Clock::timeOfDay().microseconds > 900'000));
}

}  // namespace
}  // namespace game
