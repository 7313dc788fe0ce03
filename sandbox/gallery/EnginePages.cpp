/*
 * Moves a coloured box for ever, to the right in four jumps with a full turn and then straight
 * back, which exercises parallel, sequential and endless actions together.
 */
#include "engine/scene/Action.h"
#include "engine/scene/Layer.h"
#include "sandbox/gallery/Gallery.h"

namespace game {
namespace {

const GalleryPage actions("engine actions", [](Scene& scene) {
    auto& box = scene.add(make<ColorLayer>(Color{240, 180, 60}, 255, Size{120, 120}), {.at = Point{100, 300}});
    box.run(forEver(sequence({together({jumpBy({800, 0}, 120, 4, 2), turnBy(360, 2)}), moveBy({-800, 0}, 1)})));
});

}  // namespace
}  // namespace game
