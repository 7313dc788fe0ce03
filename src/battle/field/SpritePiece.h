#pragma once

#include <vector>

#include "battle/field/TerrainMask.h"
#include "engine/scene/Node.h"

namespace game {

// A tile of a map's picture. Tiles share their textures, so that a whole map is drawn in very few calls.
struct SpritePiece {
    Ref<Texture> page;
    int left = 0, upper = 0;  // in the page
    AxisymmetricRect rect;    // on the map

    // Cuts the part of the crater that lies on this tile into picture and mask. Ground that isn't seen stays.
    void updateTextureAndLogicData(TerrainMask& mask, const CraterShape& crater, const AxisymmetricRect& place) const;
};

// Draws tiles, stretched like the map.
class PieceLayer : public Node {
  public:
    std::vector<SpritePiece> pieces;

  protected:
    void paintSelf(Canvas& canvas, const DrawState& at) override;
};

}  // namespace game
