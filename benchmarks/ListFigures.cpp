/*
 * Measures the frames of a list of 1,000 rows while it scrolls. One figure moves it by a whole row
 * in each frame and takes the time; the other moves it to and fro within a row and counts
 * allocations. Both go through scroll, which sets the offset and then runs one frame.
 */
#include <fmt/core.h>

#include "benchmarks/Figure.h"
#include "engine/Engine.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"
#include "sandbox/device/SystemFonts.h"
#include "ui/lists/ListView.h"

namespace game {
namespace {

constexpr float kRow = 44;

// A list as the rankings have it: three texts and a button in each of its 1,000 rows, 14 of which are seen.
class LongList {
  public:
    LongList() {
        Stage::shared().show(make<Scene>());
        mList = &Stage::shared().scene()->add(
            make<ListView>(Size{600, 14 * kRow}, kRow, slot(Stage::shared().scene(), [](TableCell& cell) {
                               // Row 7 gets "7", the name with 7 after it, and "7 points". The
                               // format is chosen at run time, hence fmt::runtime.
                               for (const char* text : {"{}", "Nguyễn Ẩn Rối {}", "{} points"}) {
                                   cell.add(make<Label>(fmt::format(fmt::runtime(text), cell.row())));
                               }
                               cell.add(make<Menu>()).addItem(make<Label>("Invite"), {});
                           })));
        mList->reload(1000);
        mEngine.frame(Engine::kFrame);
    }
    void scroll(float by) {
        const Point next = mList->offset() + Point{0, by};
        // An offset that inRange would change lies beyond the end, so the list starts over. It can
        // thus be scrolled for as many iterations as the benchmark asks.
        mList->setOffset(next == mList->inRange(next) ? next : mList->start());
        mEngine.frame(Engine::kFrame);
    }

  private:
    Engine mEngine{{.display = Display::surface, .spareFont = kSystemFont, .drivenClock = true}};
    // Borrowed: the scene owns the list.
    ListView* mList;
};

const Figure flung("a frame of a list that flies by, with a new row in each", Goal{1, "ms"},
                   [](benchmark::State& state) {
                       LongList list;
                       for (auto _ : state) list.scroll(kRow);
                   });

const Figure dragged("memory taken by a frame of a list that moves within a row", Goal{0, "allocations"},
                     [](benchmark::State& state) {
                         LongList list;
                         // Half a row is 22 points. The steps of one point then go to 21 and back
                         // to 22, and no edge of a row is crossed.
                         list.scroll(kRow / 2);
                         const long before = allocations();
                         float by = 1;
                         for (auto _ : state) list.scroll(by = -by);
                         // The sum of all frames, not an average, so a single allocation is enough
                         // to miss the goal.
                         state.counters["allocations"] = static_cast<double>(allocations() - before);
                     });

}  // namespace
}  // namespace game
