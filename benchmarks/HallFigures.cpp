#include "app/Scenes.h"
#include "benchmarks/Figure.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/Engine.h"
#include "sandbox/SampleGame.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/Device.h"
#include "sandbox/device/SystemFonts.h"

namespace game {
namespace {

// With all keepers polling, and long enough for the clock to be read.
void measureRestingHall(benchmark::State& state) {
    constexpr float kSeconds = 6;
    Engine engine{
        {.display = Display::surface, .packageFolder = samplePackage(), .spareFont = kSystemFont, .drivenClock = true}};
    const Device device;
    GameServer server;
    openPackage();
    enterGame(server);
    registerScenes();
    SceneSwitchSetManage::shared().switchScene(kHallScene);
    catchUp(server, 4);
    // The online gift is ready and the treasury has no end: an icon that counts down gets a new text each second, which
    // is no rest.
    deliver(server, {Reply{8619, i16(1), 0}, Reply{8721, "Repair", i8(1), i8(1), -1, i16(1)}});
    engine.run(kSeconds, 0.1f);  // the hint about the play time goes
    const long before = allocations();
    for (auto _ : state) engine.run(kSeconds, 0.1f);
    state.counters["allocations"] = static_cast<double>(allocations() - before);
    Stage::shared().show(nullptr);
    releaseAllKeepers();
}

const Figure restingHall("memory taken by the frames of the hall at rest", Goal{0, "allocations"}, measureRestingHall);

}  // namespace
}  // namespace game
