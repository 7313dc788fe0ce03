#include "app/Scenes.h"
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"

namespace game {
namespace {

// With all keepers polling, and long enough for the clock to be read.
void measureRestingHall(benchmark::State& state) {
    constexpr float kSeconds = 6;
    EnteredGame game;
    registerScenes();
    SceneSwitchSetManage::shared().switchScene(kHallScene);
    catchUp(game.server, 4);
    // The online gift is ready and the treasury has no end: an icon that counts down gets a new text each second, which
    // is no rest.
    deliver(game.server, {Reply{8619, i16(1), 0}, Reply{8721, "Repair", i8(1), i8(1), -1, i16(1)}});
    game.engine.run(kSeconds, 0.1f);  // the hint about the play time goes
    const long before = allocations();
    for (auto _ : state) game.engine.run(kSeconds, 0.1f);
    state.counters["allocations"] = static_cast<double>(allocations() - before);
}

const Figure restingHall("memory taken by the frames of the hall at rest", Goal{0, "allocations"}, measureRestingHall);

}  // namespace
}  // namespace game
