/*
 * Times 500 looping animations that share one sprite sheet, and counts how often they take memory.
 * Each turn of the loop moves the driven clock, updates the actors one by one and draws the stage,
 * with animation steps of duration 1 or 0. The clock and the stage are shared, so the clock runs
 * freely again and the stage is emptied at the end.
 */
#include "benchmarks/Figure.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "tests/support/SheetFile.h"
#include "ui/animation/Actor.h"

namespace game {
namespace {

// Measures frames of 500 animations with four pieces each, without the device's part of the drawing.
void playAnimations(benchmark::State& state, int duration) {
    // Four pieces of 32 x 32 at offsets 0 and 20 make a picture 20 + 32 = 52 points wide and high.
    const SheetFile file{.modules = {{0, 0, 32, 32}},
                         .pieces = {{}, {.x = 20}, {.y = 20}, {.x = 20, .y = 20}},
                         .pictures = {{.count = 4, .width = 52, .height = 52}},
                         .steps = {{.duration = duration}, {.duration = duration, .x = 3}},
                         .animations = {{.count = 2}}};
    const auto sheet = make<Asprite>(make<Texture>(Pixels{}), file.bytes());
    const auto scene = make<Scene>();
    Stage::shared().show(scene);
    std::vector<Ref<Actor>> actors(500);
    for (auto& actor : actors) {
        actor = make<Actor>(sheet, 0, Play::looping);
        scene->add(actor, {.at = {640, 360}});
    }
    const auto frame = [&] {
        Clock::advance(0.05);
        for (const auto& actor : actors) actor->updateAnimation();
        Stage::shared().draw();
    };
    Clock::drive();
    // One frame runs before the count is read, so what only the first update and drawing allocate
    // is left out.
    frame();
    const long before = allocations();
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(allocations() - before);
    Clock::runFreely();
    Stage::shared().show(nullptr);
    Stage::shared().releaseOldScenes();
}

void playMoving(benchmark::State& state) {
    playAnimations(state, 1);
}

void playStanding(benchmark::State& state) {
    playAnimations(state, 0);
}

const Figure moving("500 animations that all change; ten fighters have 100", Goal{0.2, "ms"}, playMoving);
const Figure movingMemory("memory that they take", Goal{0, "allocations"}, playMoving);
const Figure standing("500 animations that stand still", Goal{0.1, "ms"}, playStanding);

}  // namespace
}  // namespace game
