#pragma once

#include <benchmark/benchmark.h>

#include <string>

#include "sandbox/WorkClock.h"

namespace game {

// The most that a figure may come to. "ms" and "us" are the time that the main thread works in one round of the
// benchmark; every other unit is the counter of that name.
struct Goal {
    double most;
    const char* unit;
};

// Something of the core that is measured by ./bench and printed beside its aim. A file of this folder holds the figures
// of one topic; what a figure sets as its label is printed below it:
//   const Figure posting("a notification with 1,000 observers", Goal{0.05, "ms"}, [](benchmark::State& state) {
//       ...
//       for (auto _ : state) post("tick");
//   });
class Figure {
  public:
    Figure(std::string name, Goal aim, void (*measure)(benchmark::State&));
};

// How often the main thread has taken memory so far.
long allocations();

template <class Work>
double secondsOf(Work&& work) {
    const double start = workedSeconds();
    work();
    return workedSeconds() - start;
}

// What all threads have taken by `new` and not given back, but for those that stand in for a server and have said so.
long heldBytes();
void disownThisThread();

}  // namespace game
