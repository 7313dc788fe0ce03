/*
 * Sets up the map of a fight in steps and keeps the sheets and craters that are used on it.
 * loadMap() takes its work from a table; after the last step the camera and the small map are
 * fitted to what was loaded. Sheets and craters are loaded at the first request and then come from
 * maps by name. Positions on the map count upwards from its bottom edge, so toScreen() turns them
 * over before the camera's offset is added.
 */
#include "battle/field/Battlefield.h"

#include "actors/tables/PVPConfigManage.h"
#include "battle/field/SceneLoader.h"
#include "core/Log.h"

namespace game {

namespace {

struct MapStep {
    int PVPConfig::*number;
    const char *part, *withoutMap, *withoutNumber;
    void (*load)(Battlefield& field, const std::string& baseName);
};

// The mask and the ground share one number. If fightMapfront is 12, step 0 loads
// "fightMapfront_12.png.phy.bin" and step 3 the picture "fightMapfront_12".
const MapStep kMapSteps[Battlefield::kLoadingSteps] = {
    {&PVPConfig::fightMapfront, "front", "map id is error when load Map Physics", "map physics data get failed",
     [](Battlefield& field, const std::string& name) { field.scene().loadScene(name + ".png.phy.bin"); }},
    {&PVPConfig::fightMapbg, "bg", "map id is error when load Map BackImg", "BackGround data get failed",
     [](Battlefield& field, const std::string& name) { field.scene().loadFarImg(name); }},
    // No map shows a middle ground.
    {&PVPConfig::fightMapmid, "mid", "map id is error when load Map MidImg", "Middle data get failed",
     [](Battlefield&, const std::string&) {}},
    {&PVPConfig::fightMapfront, "front", "map id is error when load Map ForeImg", "Front data get failed",
     [](Battlefield& field, const std::string& name) { field.scene().loadForeImg(name); }},
};

// What is held under this name, loaded if need be. For a name that is held already nothing is allocated.
template <class Held, class Load>
typename Held::mapped_type& heldOrLoaded(Held& held, std::string_view name, Load&& load) {
    const auto found = held.find(name);
    // Entries of these maps stay where they are when others are added, so references given out
    // earlier remain valid.
    return (found != held.end() ? found : held.emplace(name, load()).first)->second;
}

}  // namespace

Battlefield::Battlefield(FightState& state, Node& layer)
    : mState(state), mLayer(layer), mScene(&layer.add(make<FightingScene>())), mCamera(*mScene) {}

Battlefield::~Battlefield() {
    // The layer outlives this object and would otherwise keep the map.
    mScene->remove();
}

void Battlefield::loadMap(int step) {
    if (step < 0 || step >= kLoadingSteps) return;
    const MapStep& work = kMapSteps[step];
    if (mState.mapSid < 1) gameLog.debug("{}", work.withoutMap);
    if (const int number = PVPConfigManage::shared().maps[mState.mapSid].*work.number; number != 0) {
        work.load(*this, fmt::format("fightMap{}_{}", work.part, number));
    } else {
        gameLog.debug("{}:{}", work.withoutNumber, mState.mapSid);
    }
    // The camera needs the size of the mask from step 0 and of the far picture from step 1, so it
    // can't be fitted earlier. This happens even if the last step had no number to load.
    if (step == kLoadingSteps - 1) {
        mCamera.loadWithFightScene();
        miniMap().updateMiniMapPosition();
    }
}

void Battlefield::lookAtMiddle() {
    // The reset ends a drag, a glide or a shake and goes to the offset 0, so the centring has to
    // follow it.
    mCamera.resetCamera();
    mCamera.changeCameraCenterTo({static_cast<float>(mask().width() / 2), static_cast<float>(mask().height() / 2)});
}

Point Battlefield::toScreen(Point onMap) const {
    // With a mask 1200 high, a point at y 200 lies 1000 below the top edge before the offset is
    // added.
    return viewToWindow(Point{onMap.x, static_cast<float>(mask().height()) - onMap.y} + mCamera.offset());
}

const Ref<Asprite>& Battlefield::sheet(std::string_view folder, std::string_view name) {
    auto& inFolder = heldOrLoaded(mSheets, folder, [] { return ByName<Ref<Asprite>>(); });
    return heldOrLoaded(inFolder, name, [&] { return loadSheet(folder, name); });
}

const CraterShape& Battlefield::loadCrater(std::string_view name) {
    // The empty crater for an empty name is held like the others, and no file is read for it.
    return heldOrLoaded(mCraters, name, [&] {
        return name.empty() ? CraterShape() : SceneLoader::loadBombData(fmt::format("{}.bmp", name));
    });
}

void Battlefield::cutCrater(std::string_view name, Point centre) {
    // The picture and the mask are cut with the same shape, so that what is seen and what carries
    // fighters agree.
    mScene->updateForeGroundAndLogicData(loadCrater(name), centre);
}

}  // namespace game
