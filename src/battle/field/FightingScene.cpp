/*
 * Holds the picture of the map and the mask that goes with its ground, and keeps the two in step.
 * The load methods fill mask, background and ground from files; setOffsets() then moves the layers
 * with the camera, and updateForeGroundAndLogicData() cuts a crater into picture and mask
 * together.
 */
#include "battle/field/FightingScene.h"

#include "battle/field/MapView.h"
#include "battle/field/SceneLoader.h"
#include "engine/scene/Layer.h"

namespace game {

// Members are initialized in the order the header declares them, so that order also decides in
// which the layers are added.
FightingScene::FightingScene()
    : mFar(&add(make<PieceLayer>())),
      mOverlay(&add(make<ColorLayer>(kBlack, 250))),
      mGround(&add(make<PieceLayer>())),
      mMiniMap(&add(make<MiniMap>())) {
    setDarkened(false);
    setVisible(false);
}

void FightingScene::loadScene(std::string_view maskFile) {
    mMask = SceneLoader::loadLogicData(maskFile);
    mMiniMap->fitTo(mMask);
}

void FightingScene::loadFarImg(const std::string& baseName) {
    auto far = SceneLoader::loadMiddleGround(baseName + ".png.bin", baseName + ".jpg");
    mFarSize = far.size;
    mFar->pieces = std::move(far.pieces);
}

void FightingScene::loadForeImg(const std::string& baseName) {
    mGround->pieces = SceneLoader::loadForeGround(baseName + ".png.bin", baseName + ".png").pieces;
    mMiniMap->showGround(mGround->pieces);
}

void FightingScene::setOffsets(Point ground, Point far) {
    const auto onWholePoints = [](Point offset) {
        const Point inWindow = viewToWindow(offset);
        return Point{std::trunc(inWindow.x), std::trunc(inWindow.y)};
    };
    mGround->setPosition(onWholePoints(ground));
    mFar->setPosition(onWholePoints(far));
    // Takes the untruncated offset in points of the map, since the mini-map stretches and scales
    // it itself.
    mMiniMap->updateCameraOffset(ground);
}

void FightingScene::updateForeGroundAndLogicData(const CraterShape& crater, Point centre) {
    const AxisymmetricRect place = mMask.placeOf(crater, centre);
    for (const SpritePiece& piece : mGround->pieces) {
        if (AxisymmetricRect::intersect(piece.rect, place)) piece.updateTextureAndLogicData(mMask, crater, place);
    }
}

}  // namespace game
