/*
 * Draws a scaled copy of the ground with a marker for each fighter and a frame for the camera.
 * fitTo() derives scale and width from the mask, and what is placed later rests on these two, so
 * it has to come before updateMiniMapPosition(), updateCameraOffset() and paintMiniMap(). Markers
 * are found by the fighter's uid, which is their tag.
 */
#include "battle/field/MiniMap.h"

#include "battle/field/MapView.h"
#include "core/SearchPaths.h"

namespace game {

namespace {

constexpr float kMiniMapHeight = 117, kMiniMapBottom = kDesignSize.height - 142;
constexpr float kMiniMapCapWidth = 20;
constexpr Size kCameraFramePicture{136, 86};

}  // namespace

class MiniMap::Marker : public Actor {
  public:
    Marker(Ref<Asprite> sheet, MarkerSet set)
        : Actor(std::move(sheet), -1, Play::looping), mFirstAnimation(static_cast<int>(set)) {}

    void step(MarkerLook look) {
        // The set's first animation plus the look: a rival (4) that is deActive (2) shows
        // animation 6.
        const int wanted = mFirstAnimation + static_cast<int>(look);
        if (animation() != wanted) setAnimation(wanted);
        updateAnimation();
    }

  private:
    int mFirstAnimation;
};

MarkerSet markersOfMonster(int monsterClass) {
    return monsterClass == 3 ? MarkerSet::boss : MarkerSet::rival;
}

MarkerSet markersOfPlayer(int teamFlag, int roomType) {
    return teamFlag == 1 || roomType == 10 ? MarkerSet::rival : MarkerSet::plain;
}

MiniMap::MiniMap() : mMarkerSheet(loadSheet("gfx/Ui", "player_indicator")) {
    const ResPath images("UI/Game");
    const Point corner{kDesignSize.width - 1, kDesignSize.height};
    mFrame = &add(make<Sprite>("bg_mini_map_left.png"),
                  {.at = corner - Point{kMiniMapCapWidth, 0}, .anchor = {1, 1}, .tag = 101});
    add(make<Sprite>("bg_mini_map_right.png"), {.at = corner, .anchor = {1, 1}});
    mGround = &add(make<PieceLayer>());
    mMarkers = &add(make<Node>());
    mCameraFrame = &add(make<Sprite>("ic_minimap_camera.png"), {.anchor = {0, 0}});
}

void MiniMap::fitTo(const TerrainMask& mask) {
    const Point stretched = viewToWindow({static_cast<float>(mask.width()), static_cast<float>(mask.height())});
    // The map's stretched height shrinks to 117 points. A mask without size gives scale 0 instead
    // of a division by zero.
    mMapScale = mask.height() > 0 ? kMiniMapHeight / stretched.y : 0;
    mWidth = mMapScale * stretched.x;
    mGround->setScale(mMapScale);
    mCameraFrame->setScale(kDesignSize.width * mMapScale / kCameraFramePicture.width,
                           kDesignSize.height * mMapScale / kCameraFramePicture.height);
    // A map less than 16 points wide on the mini-map would otherwise give the part a negative
    // width.
    mFrame->showPart(
        {mFrame->part().origin(), {std::fmax(0.0f, mWidth - kMiniMapCapWidth + 4), mFrame->part().height}});
}

void MiniMap::updateMiniMapPosition() {
    const Point corner{kDesignSize.width - 1 - (mWidth + 2), kMiniMapBottom};
    mGround->setPosition(corner);
    mMarkers->setPosition(corner);
    mCameraFrame->setPosition(corner);
}

void MiniMap::updateCameraOffset(Point offset) {
    const Point corner{std::trunc(kDesignSize.width - (mWidth + 2)), kMiniMapBottom - 1};
    // Offsets are zero or negative, so subtracting them moves the frame right and up. An offset of
    // -1024 in x moves it by one window width times the scale.
    mCameraFrame->setPosition(corner - viewToWindow(offset) * mMapScale);
}

void MiniMap::addRoleIndicator(int uid, MarkerSet set) {
    removeRoleIndicator(uid);
    mMarkers->add(make<Marker>(mMarkerSheet, set), {.tag = uid}).setVisible(false);
}

void MiniMap::removeRoleIndicator(int uid) {
    if (Node* marker = mMarkers->childWithTag(uid)) marker->remove();
}

void MiniMap::paintMiniMap(int uid, Point onMap, MarkerLook look) {
    auto* marker = mMarkers->childWithTag<Marker>(uid);
    if (!marker) return;
    marker->setVisible(look != MarkerLook::hidden);
    if (look == MarkerLook::hidden) return;
    const Point small = viewToWindow(onMap) * mMapScale;
    // Places on the map grow downward, those on the mini-map upward: the map's top edge lands at
    // 117, its lower edge at 0.
    marker->setPosition({small.x, kMiniMapHeight - small.y});
    marker->step(look);
}

}  // namespace game
