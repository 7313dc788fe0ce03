/*
 * Measures a bag window whose two packs are full: opening and closing it, handing it a changed
 * list, and finding which pictures a second visit does not share with the first. FullBag fills the
 * sample player's packs, and its open() has the icons of both tabs made. The pictures of a visit
 * are remembered by weak references, so that remembering them keeps none alive.
 */
#include <algorithm>

#include "bag/windows/PackAndRoleView.h"
#include "bag/windows/PackView.h"
#include "benchmarks/EnteredGame.h"
#include "benchmarks/Figure.h"
#include "core/Keeper.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"

namespace game {
namespace {

// The player is in the game, and every cell of both his packs is taken.
class FullBag : public EnteredGame {
  public:
    FullBag() {
        ServerPlayer& player = server.player;
        const int cells = player.itemCells = player.equipmentCells =
            toInt(ServerSwitches::getValueByKey("propGridUpLimit"));
        for (ServerItems* pack : {&player.items, &player.equipment}) {
            const int kinds = sizeOf(*pack);
            // Fills the free cells with copies of the pack's own items in turn: with 7 kinds, cell
            // 15 gets a copy of cell 1. The pack must not be empty, and its items must lie in
            // cells 0 to kinds - 1.
            for (int i = kinds; i < cells; ++i) (*pack)[i] = pack->at(i % kinds);
        }
        // The base class has already entered the game with the packs as they were, so it is
        // entered again with the full ones.
        enterGame(server);
    }

    // Opens the window and shows both tabs, so that the icons of both are made.
    static Ref<PackAndRoleView> open() {
        auto window = PackAndRoleView::open();
        window->pack().setCurrentPackageWithType(PackType::items);
        return window;
    }
};

// Walks the whole tree below the node. A texture that several sprites share is added once for each
// of them.
void collectTextures(const Node& node, std::vector<Weak<Texture>>& all) {
    if (const auto* sprite = dynamic_cast<const Sprite*>(&node); sprite && sprite->hasPicture()) {
        all.emplace_back(sprite->texture());
    }
    for (const auto& child : node.children()) collectTextures(*child, all);
}

std::vector<Weak<Texture>> texturesOfOneVisit() {
    std::vector<Weak<Texture>> all;
    const auto window = FullBag::open();
    collectTextures(*window, all);
    window->dismiss();
    TextureCache::shared().dropUnused();
    return all;
}

const Figure openingBag("a full bag opens, shows both tabs and closes, once its pictures are loaded", Goal{16, "ms"},
                        [](benchmark::State& state) {
                            const FullBag bag;
                            FullBag::open()->dismiss();
                            for (auto _ : state) FullBag::open()->dismiss();
                        });

const Figure changingBag("a full bag takes a list in which one item has changed", Goal{16, "ms"},
                         [](benchmark::State& state) {
                             FullBag bag;
                             FullBag::open();
                             int& count = bag.server.player.items.at(0).count;
                             for (auto _ : state) {
                                 // Goes from 1 to 99 and starts over (99 % 99 + 1 = 1), so the
                                 // count is never 0 and differs from the last one in every turn.
                                 count = count % 99 + 1;
                                 deliver(bag.server, bag.server.player.list(PackType::items));
                             }
                         });

const Figure reopeningBag("pictures that a full bag loads again when it is opened again", Goal{0, "textures"},
                          [](benchmark::State& state) {
                              const FullBag bag;
                              const auto first = texturesOfOneVisit();
                              const auto isNew = [&first](const Weak<Texture>& texture) {
                                  // A reference that has expired once the visit is over counts as
                                  // new too. A live texture is sought by its address among those
                                  // of the first visit.
                                  return !texture || std::ranges::count(first, texture.get(), &Weak<Texture>::get) == 0;
                              };
                              for (auto _ : state) {
                                  state.counters["textures"] +=
                                      static_cast<double>(std::ranges::count_if(texturesOfOneVisit(), isNew));
                              }
                          });

}  // namespace
}  // namespace game
