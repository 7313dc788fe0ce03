#pragma once

#include <benchmark/benchmark.h>

#include <string>

#include "sandbox/WorkClock.h"

namespace game {

// The most that a figure may come to. What is measured is the benchmark's counter that is named like the unit. Without
// one, "ms" and "us" are the time that the main thread works in one turn of the benchmark's loop.
struct Goal {
    double most;
    const char* unit;
};

// Something of the core that is measured by ./bench and printed beside its aim. A file of this folder holds the figures
// of one topic; what the benchmark sets as its label is printed below the figure:
//   const Figure posting("a notification with 1,000 observers", Goal{0.05, "ms"}, [](benchmark::State& state) {
//       ...
//       for (auto _ : state) post("tick");
//   });
class Figure {
  public:
    Figure(std::string name, Goal aim, void (*measure)(benchmark::State&));
};

// How often this thread has taken memory by `new` so far.
long allocations();

template <class Work>
double secondsOf(Work&& work) {
    const double start = workedSeconds();
    work();
    return workedSeconds() - start;
}

// How many bytes all threads hold that were taken by `new`. What the thread of a stand-in server takes is not the
// game's: it calls disownThisThread() and is left out.
long heldBytes();
void disownThisThread();

}  // namespace game
