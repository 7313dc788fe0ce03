/*
 * Measures what it costs to cut craters into a map: time, points uploaded and allocations. Each
 * turn loads the map anew, because the last turn's craters are in the old one, and only the
 * cutting lies between the readings. Three figures run the same function, and the unit of each
 * picks its counter.
 */
#include "battle/field/Battlefield.h"
#include "benchmarks/Figure.h"
#include "benchmarks/Probes.h"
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
        // As the first member, the field would otherwise be destroyed last, after the state and
        // the engine that it works with.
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

// Cuts craters, each into whole ground and across four or more of the map's pieces.
void cutCraters(benchmark::State& state) {
    constexpr int kPlaces = 14;
    HillyMap map;
    if (!map.canDraw()) return state.SkipWithError("no OpenGL");
    double worked = 0;
    long taken = 0, uploaded = 0;
    for (auto _ : state) {
        map.reload();
        // The reading is subtracted here and added after the cutting, which leaves the difference:
        // -10.0 + 10.5 adds 0.5 seconds.
        worked -= workedSeconds();
        taken -= allocations();
        uploaded -= uploadedPoints();
        for (int shot = 0; shot < kPlaces; ++shot) {
            // The places are 120 points apart, the width of a crater, from x = 100 to 1660, so
            // neighbours do not overlap.
            map.field->cutCrater("hole2", {100 + 120 * static_cast<float>(shot), 800});
        }
        worked += workedSeconds();
        taken += allocations();
        uploaded += uploadedPoints();
    }
    const auto craters = static_cast<double>(state.iterations() * kPlaces);
    state.counters["ms"] = 1000 * worked / craters;
    state.counters["times"] = static_cast<double>(uploaded) / craters / (120 * 120);
    // Unlike the other two, this is not divided by the number of craters, so a single allocation
    // in the whole run misses the goal.
    state.counters["allocations"] = static_cast<double>(taken);
}

const Figure crater("a crater of 120 x 120 points, cut and uploaded", Goal{0.2, "ms"}, cutCraters);
const Figure craterUpload("what a crater uploads, against its own box", Goal{1, "times"}, cutCraters);
const Figure craterMemory("memory that a crater takes", Goal{0, "allocations"}, cutCraters);

}  // namespace
}  // namespace game
