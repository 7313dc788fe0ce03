#pragma once

#include <string>

#include "battle/field/MiniMap.h"

namespace game {

// The map as it is seen: far background, ground and mini-map, and the mask that belongs to the ground. Hidden until
// showMap().
class FightingScene : public Node {
  public:
    FightingScene();

    void loadScene(std::string_view maskFile);
    void loadFarImg(const std::string& baseName);
    void loadForeImg(const std::string& baseName);
    void showMap() { setVisible(true); }

    const TerrainMask& mask() const { return mMask; }
    Size farSize() const { return mFarSize; }
    MiniMap& miniMap() const { return *mMiniMap; }
    // A node that is added here moves with the ground. It stands at viewToWindow() of a map point whose y grows upward.
    Node& foreground() const { return *mGround; }

    // The dark overlay between background and ground, for the rage show.
    void setDarkened(bool darkened) { mOverlay->setVisible(darkened); }
    // The camera's offsets, in points of the map.
    void setOffsets(Point ground, Point far);
    void updateForeGroundAndLogicData(const CraterShape& crater, Point centre);

  private:
    TerrainMask mMask;
    Size mFarSize;
    PieceLayer* mFar;
    Node* mOverlay;
    PieceLayer* mGround;
    MiniMap* mMiniMap;
};

}  // namespace game
