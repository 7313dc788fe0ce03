/*
 * Times a search and the turning of a page in a mall with 2,000 offers. The offers are written as
 * a table that is there while the game is entered; then the mall is opened, and its search field
 * is filled by a tap and typing, as a player would do it. Both figures start after a first search.
 */
#include <fmt/core.h>

#include <filesystem>

#include "bag/buying/GoodsManage.h"
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "core/Folders.h"
#include "core/TableText.h"
#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/scene/Stage.h"
#include "engine/system/Base64.h"
#include "engine/system/Files.h"
#include "shop/mall/MallCtrl.h"

namespace game {
namespace {

// The mall with 2,000 offers of the sample items. A search for "e" finds most of them.
class FullMall : public EnteredGame {
  public:
    FullMall() {
        // Read before the large table is written under the same name, so these are the sample's
        // own offers.
        const auto samples = Goods::loadFromFile("Goods.bin");
        std::string table = "offers\nsid\tpropId\tbuyType\tsuperLabel\tsubLabel\tprice";
        for (std::size_t i = 0; i < 2000; ++i) {
            // The price equals the number: offer 7 costs "7;-1". The items repeat: with 40
            // samples, offer 41 sells the same one as offer 1.
            table += fmt::format("\n{0}\t{1}\tPOINT\tPROP\tFORGE\t{0};-1", i + 1, samples[i % samples.size()].propId);
        }
        const std::string folder = getResourcesPath() + std::string(kResourceTree) + "Config/";
        Files::makeFolders(folder);
        Files::write(folder + "Goods.bin", encodeBase64(table));
        enterGame(server);
        // The table must not stay behind for the figures that run after this one.
        std::filesystem::remove(folder + "Goods.bin");

        mall = &Stage::shared().scene()->add(make<MallCtrl>());
        // The tap has to come first: it gives the field the keyboard, and the next line types into
        // whichever field has that.
        tap({1143, 591});
        TextField::withKeyboard()->type("e");
        mall->search();
    }

    static void tap(Point at) {
        TouchDispatcher::shared().begin(0, at);
        TouchDispatcher::shared().end(0, at);
    }

    MallCtrl* mall;
};

const Figure searchingMall("a search among 2,000 offers, with the tiles of its first page", Goal{16, "ms"},
                           [](benchmark::State& state) {
                               const FullMall full;
                               for (auto _ : state) full.mall->search();
                               // A search that found little would be fast for the wrong reason.
                               if (GoodsManage::shared().filterResult().size() < 1000) state.SkipWithError("too few");
                           });

const Figure turningMallPage("a page of 2,000 offers is turned, all frames of its slide together", Goal{16, "ms"},
                             [](benchmark::State& state) {
                                 constexpr Point kArrows[] = {{925, 156}, {805, 156}};
                                 FullMall full;
                                 std::size_t turns = 0;
                                 for (auto _ : state) {
                                     // Turns 0 to 99 tap the first arrow, 100 to 199 the second,
                                     // and 200 the first again.
                                     FullMall::tap(kArrows[turns++ / 100 % 2]);
                                     full.engine.runUnseen(0.35f);
                                 }
                             });

}  // namespace
}  // namespace game
