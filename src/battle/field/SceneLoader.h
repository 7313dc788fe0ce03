#pragma once

#include <string_view>
#include <vector>

#include "battle/field/SpritePiece.h"

// Reads the files of maps and craters. One that is missing or damaged gives a log line and an empty result.
namespace game::SceneLoader {

struct MapPicture {
    Size size;  // as its table says
    std::vector<SpritePiece> pieces;
};

TerrainMask loadLogicData(std::string_view file);
// The far background, whose pieces are parts of its one picture.
MapPicture loadMiddleGround(std::string_view tableFile, std::string_view imageFile);
// The ground. Each piece gets pixels of its own to be cut, since one block of the picture may lie in several places.
MapPicture loadForeGround(std::string_view tableFile, std::string_view imageFile);
CraterShape loadBombData(std::string_view file);

}  // namespace game::SceneLoader
