#include "battle/field/Battlefield.h"
#include "benchmarks/Figure.h"
#include "core/Keeper.h"
#include "engine/Engine.h"
#include "sandbox/SamplePackage.h"

namespace game {
namespace {

// The larger sample map, drawn by OpenGL.
class HillyMap {
  public:
    HillyMap() {
        openPackage();
        Stage::shared().show(make<Scene>());
        mState.mapSid = 2;
    }
    ~HillyMap() {
        field.reset();
        Stage::shared().show(nullptr);
        releaseAllKeepers();
    }

    void reload() {
        field.emplace(mState, *Stage::shared().scene());
        for (int step = 0; step < Battlefield::kLoadingSteps; ++step) field->loadMap(step);
        field->scene().showMap();
        field->loadCrater("hole2");
        mEngine.frame(kFightTick);
    }

    bool canDraw() const { return mEngine.canDraw(); }

    std::optional<Battlefield> field;

  private:
    Engine mEngine{{.display = Display::offscreen, .packageFolder = samplePackage(), .drivenClock = true}};
    FightListener mListener;
    FightState mState{mListener};
};

// Each into whole ground, and across four pieces or more.
void cutCraters(benchmark::State& state) {
    constexpr int kPlaces = 14;
    HillyMap map;
    if (!map.canDraw()) return state.SkipWithError("no OpenGL");
    double worked = 0;
    long taken = 0;
    for (auto _ : state) {
        map.reload();
        worked -= workedSeconds();
        taken -= allocations();
        for (int shot = 0; shot < kPlaces; ++shot) {
            map.field->cutCrater("hole2", {100 + 120 * static_cast<float>(shot), 800});
        }
        worked += workedSeconds();
        taken += allocations();
    }
    state.counters["ms"] = 1000 * worked / static_cast<double>(state.iterations() * kPlaces);
    state.counters["allocations"] = static_cast<double>(taken);
}

const Figure crater("a crater of 120 x 120 points, cut and uploaded", Aim{0.2, "ms"}, cutCraters);
const Figure craterMemory("memory that a crater takes", Aim{0, "allocations"}, cutCraters);

}  // namespace
}  // namespace game
