/*
 * Times the building of a bag of 200 cells, each a lattice with an item's view after it. The items
 * come from three packs of a player who has entered the game, so the game must outlive the
 * measuring.
 */
#include "bag/PackManage.h"
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "items/views/GoodsView.h"
#include "items/views/LatticeView.h"

namespace game {
namespace {

const Figure fullBag("200 cells with their icons, once the pictures are loaded", Goal{2, "ms"},
                     [](benchmark::State& state) {
                         const EnteredGame game;
                         Slots held;
                         for (const auto pack : {PackType::items, PackType::equipment, PackType::worn}) {
                             const Slots& slots = PackManage::shared().slots(pack);
                             held.insert(held.end(), slots.begin(), slots.end());
                         }
                         const auto fillBag = [&held] {
                             const auto bag = make<Node>();
                             for (std::size_t i = 0; i < 200; ++i) {
                                 bag->add(make<LatticeView>("lattice.png", "lock.png"));
                                 // Items repeat when fewer than 200 are held: with 30 of them,
                                 // cell 30 shows item 0 again. At least one must be held, as the
                                 // remainder needs a divisor.
                                 bag->add(make<GoodsView>(*held[i % held.size()]));
                             }
                         };
                         // The pictures are loaded here, outside the timed loop.
                         fillBag();
                         for (auto _ : state) fillBag();
                     });

}  // namespace
}  // namespace game
