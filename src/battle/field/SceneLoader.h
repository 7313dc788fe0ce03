#pragma once

#include <string_view>
#include <vector>

#include "battle/field/SpritePiece.h"

// Reads the files of maps and craters. A file that is missing or damaged gives a log line and an empty result.
namespace game::SceneLoader {

struct MapPicture {
    Size size;  // as the picture's table says
    std::vector<SpritePiece> pieces;
};

TerrainMask loadLogicData(std::string_view file);
// Reads the far background, in spite of the name. All its pieces are parts of one picture.
MapPicture loadMiddleGround(std::string_view tableFile, std::string_view imageFile);
// Reads the ground. A block of the picture may lie in several places, so each piece gets pixels of its own to be cut.
MapPicture loadForeGround(std::string_view tableFile, std::string_view imageFile);
CraterShape loadBombData(std::string_view file);

}  // namespace game::SceneLoader
