#include "app/Scenes.h"
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"

namespace game {
namespace {

// Six seconds of the hall, in which all keepers poll and the town looks at its clock.
void measureRestingHall(benchmark::State& state) {
    constexpr float kSeconds = 6;
    EnteredGame game;
    registerScenes();
    SceneSwitchSetManage::shared().switchScene(kHallScene);
    catchUp(game.server, 4);
    // The online gift is ready and the treasury has no end: else their icons would count down, with a new text each
    // second.
    deliver(game.server, {Reply{8619, i16(1), 0}, Reply{8721, "Repair", i8(1), i8(1), -1, i16(1)}});
    game.engine.run(kSeconds, 0.1f);  // the hint about the play time goes
    const long before = allocations();
    for (auto _ : state) game.engine.run(kSeconds, 0.1f);
    state.counters["allocations"] = static_cast<double>(allocations() - before);
}

const Figure restingHall("memory taken by the frames of the hall at rest", Goal{0, "allocations"}, measureRestingHall);

}  // namespace
}  // namespace game
