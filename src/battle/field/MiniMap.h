#pragma once

#include <vector>

#include "battle/field/SpritePiece.h"
#include "engine/scene/Sprite.h"
#include "ui/animation/Actor.h"

namespace game {

// Whom a marker stands for. The value is the first of four animations in the markers' sheet.
enum class MarkerSet { plain = 0, rival = 4, boss = 8 };
// Which of those four animations is shown. The "other" looks are for all but the own player.
enum class MarkerLook { hidden = -1, otherDeActive, otherActive, deActive, active };

MarkerSet markersOfMonster(int monsterClass);
MarkerSet markersOfPlayer(int teamFlag, int roomType);

// The small copy of the ground in the upper right corner, with a marker for each fighter and a frame for what the
// window shows. It knows no fighters: it is told where they are.
class MiniMap : public Node {
  public:
    MiniMap();

    // The marker isn't seen before its first paintMiniMap(). A fighter has one marker, however often he is added.
    void addRoleIndicator(int uid, MarkerSet set);
    void removeRoleIndicator(int uid);
    // Once a tick for each fighter: places and steps his marker, if he has one.
    void paintMiniMap(int uid, Point onMap, MarkerLook look);
    // The fighter's marker; null when he has none.
    const Actor* marker(int uid) const { return mMarkers->childWithTag<Actor>(uid); }

    void fitTo(const TerrainMask& mask);
    // The mini-map draws the ground's own textures, so a crater shows in both at once.
    void showGround(const std::vector<SpritePiece>& pieces) { mGround->pieces = pieces; }
    void updateMiniMapPosition();
    void updateCameraOffset(Point offset);

  private:
    class Marker;

    Ref<Asprite> mMarkerSheet;
    Sprite* mFrame;
    PieceLayer* mGround;
    Node* mMarkers;
    Sprite* mCameraFrame;
    float mMapScale = 0, mWidth = 0;
};

}  // namespace game
