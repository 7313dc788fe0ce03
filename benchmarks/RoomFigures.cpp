#include <malloc.h>

#include "app/Scenes.h"
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "engine/scene/Stage.h"

namespace game {
namespace {

class RoomVisits : public EnteredGame {
  public:
    RoomVisits() {
        registerScenes();
        SceneSwitchSetManage::shared().switchScene(kHallScene);
    }

    // Goes from the hall through the arena into a room with three others, and back, so many times. Returns how much
    // memory is in use then, in KB.
    double make(int visits) {
        constexpr int kArena = 2, kRoomWithThree = 11, kHall = kHallScene;
        for (; visits > 0; --visits) {
            requestScene(kArena);
            stayIn(kArena);
            SendablePack(3004, 34).writeShort(kRoomWithThree).send();
            stayIn(kRoomScene);
            SendablePack(3004, 68).send();
            stayIn(kArena);
            requestScene(kHall);
            stayIn(kHall);
        }
        // What the stand-ins remember is not the game's.
        server.forgetRequests();
        device.forgetCalls();
        return static_cast<double>(mallinfo2().uordblks) / 1024;
    }

    bool hasLostItsWay = false;

  private:
    void stayIn(int scene) {
        catchUp(server, 5);
        engine.run(0.4f, 0.4f);
        hasLostItsWay |= SceneSwitchSetManage::shared().currentScene() != scene;
    }
};

const Figure roomVisitMemory("memory that fifty visits to a room leave behind, after the second", Goal{50, "KB"},
                             [](benchmark::State& state) {
                                 for (auto _ : state) {
                                     RoomVisits visits;
                                     const double afterSecond = visits.make(2);
                                     state.counters["KB"] = visits.make(48) - afterSecond;
                                     if (visits.hasLostItsWay) state.SkipWithError("a scene was not reached");
                                 }
                             });

}  // namespace
}  // namespace game
