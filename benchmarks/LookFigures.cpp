/*
 * Measures a room with eight dressed player figures: the allocations of its frames while they
 * stand, and the time to make one more figure. All figures are built from one shared Player, and
 * the room has run some frames before either measurement begins.
 */
#include "actors/looks/PlayerFigure.h"
#include "benchmarks/Figure.h"
#include "core/Keeper.h"
#include "engine/Engine.h"
#include "engine/scene/Stage.h"
#include "sandbox/SampleLooks.h"
#include "sandbox/SamplePackage.h"
#include "sandbox/device/SystemFonts.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

// A full room: eight players with all their parts, glows and pets.
class EightFigures {
  public:
    EightFigures() {
        using namespace sample;
        openPackage();
        Stage::shared().show(make<Scene>());
        // The pieces worn and the pet are given once here; the figures differ in their place
        // alone.
        mPlayer = playerWearing(1, {equipment(kStarStaff, 16, kFireSuit), equipment(kKnightArmour, 12, kFireSuit),
                                    equipment(kKnightHelmet, 8, kFireSuit), equipment(kRoundGlasses),
                                    equipment(kPlaster), equipment(kBatWings), pet(kFoxCub, 0)});
        for (int seat = 0; seat < 8; ++seat) {
            // The seats are 150 points apart: seat 3 stands at 450, the last at 1050.
            Stage::shared().scene()->add(another(), {.at = {150 * static_cast<float>(seat), 400}});
        }
        // Half a second passes in five frames, so that what the first frames set up is not counted
        // later.
        for (int i = 0; i < 5; ++i) step();
    }
    ~EightFigures() {
        // The scene lets go of its figures before the keepers are released.
        Stage::shared().show(nullptr);
        releaseAllKeepers();
    }

    Ref<PlayerFigure> another() const { return make<PlayerFigure>(*mPlayer); }
    void step() { mEngine.frame(0.1); }

  private:
    Engine mEngine{
        {.display = Display::surface, .packageFolder = samplePackage(), .spareFont = kSystemFont, .drivenClock = true}};
    Ref<Player> mPlayer;
};

const Figure standingMemory("memory taken while eight figures stand and glow", Goal{0, "allocations"},
                            [](benchmark::State& state) {
                                EightFigures room;
                                const long before = allocations();
                                for (auto _ : state) room.step();
                                state.counters["allocations"] = static_cast<double>(allocations() - before);
                            });

const Figure joining("a figure whose sheets are there; eight fit in a frame", Goal{2, "ms"},
                     [](benchmark::State& state) {
                         const EightFigures room;
                         // The new figure joins no scene and is dropped at once, so its
                         // destruction is timed, too.
                         for (auto _ : state) benchmark::DoNotOptimize(room.another());
                     });

}  // namespace
}  // namespace game
