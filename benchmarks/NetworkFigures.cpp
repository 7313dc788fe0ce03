/*
 * Measures the network code without the rest of the game: the cutting of a byte stream into
 * packets that are filed in queues, and the processor time that a connection takes while nothing
 * but heartbeats passes.
 */
#include <ctime>
#include <string>
#include <thread>

#include "benchmarks/Figure.h"
#include "core/network/PacketBuffer.h"
#include "core/network/ReceiveQueues.h"
#include "sandbox/server/Server.h"

namespace game {
namespace {

const Figure filing("cutting and filing 1,000 small packets", Goal{1, "ms"}, [](benchmark::State& state) {
    std::string stream;
    for (int i = 0; i < 1000; ++i) stream += Reply{53, 1001, i16(240), i8(0), i8(3)}.packet();
    PacketBuffer buffer;
    ReceiveQueues queues;
    for (auto _ : state) {
        // The whole stream goes in as one piece, so the buffer's room must hold all 1,000 packets.
        stream.copy(buffer.room().data(), stream.size());
        buffer.added(stream.size());
        while (auto unit = buffer.cut()) queues.file(std::move(*unit));
        // Else the queues would grow from one iteration to the next.
        queues.clearAll();
    }
});

// The processor time of the whole process in seconds: 2 s and 500,000,000 ns give 2.5.
double workedByAllThreads() {
    timespec time{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
}

// Heartbeats come ten times as often as in the game, and the server's end is counted, too.
const Figure idling("an idle connection", Goal{0.5, "% of a core"}, [](benchmark::State& state) {
    using std::chrono::steady_clock;
    Server server;
    server.answer(3015, {2832});
    Connection connection({.host = "127.0.0.1",
                           .port = server.port(),
                           .receive = [](PackageUnit) {},
                           .ended = [] {},
                           .heartbeat = {std::chrono::milliseconds(200), std::chrono::seconds(90)}});
    connection.startHeartbeat();
    while (connection.received() == 0) std::this_thread::yield();
    double others = 0, passed = 0;
    for (auto _ : state) {
        // This thread spins below, so its own time is taken off and the work of the others
        // remains.
        const double before = workedByAllThreads() - workedSeconds();
        const auto start = steady_clock::now(), end = start + std::chrono::milliseconds(400);
        while (steady_clock::now() < end) continue;
        others += workedByAllThreads() - workedSeconds() - before;
        // The time is measured, since the wait may last longer than 400 ms. 2 ms of work in 400 ms
        // give 0.5 %.
        passed += std::chrono::duration<double>(steady_clock::now() - start).count();
    }
    state.counters["% of a core"] = 100 * others / passed;
});

}  // namespace
}  // namespace game
