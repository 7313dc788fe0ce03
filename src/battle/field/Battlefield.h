#pragma once

#include <map>
#include <string>
#include <string_view>

#include "battle/field/CameraControl.h"
#include "battle/field/FightingScene.h"
#include "battle/field/MapView.h"
#include "battle/records/FightState.h"

namespace game {

// The map of a fight and the view of it: what everything that stands or plays there has in common.
class Battlefield {
  public:
    static constexpr int kLoadingSteps = 4;

    // The layer is the scene's and outlives this object. The map is added to it here, below all that is added later.
    Battlefield(FightState& state, Node& layer);
    ~Battlefield();
    Battlefield(const Battlefield&) = delete;
    Battlefield& operator=(const Battlefield&) = delete;

    FightState& state() const { return mState; }
    Node& layer() const { return mLayer; }
    FightingScene& scene() const { return *mScene; }
    // Always the same object. It has no size until the map is loaded, nor when the map's file is damaged.
    const TerrainMask& mask() const { return mScene->mask(); }
    CameraControl& camera() const { return mCamera; }
    MiniMap& miniMap() const { return mScene->miniMap(); }

    // Takes one step of loading the state's map: mask, far background, middle ground, ground. Later steps do nothing.
    void loadMap(int step);
    // The camera starts anew in the middle of the map.
    void lookAtMiddle();

    // Where a point of the map is seen now, in the layer's points. The map is stretched; what stands on it is not.
    Point toScreen(Point onMap) const;

    // An animation sheet. It is read once and held until the fight ends.
    const Ref<Asprite>& sheet(std::string_view folder, std::string_view name);
    // Digs the crater of this name around the point; loading it before saves the time for that. The name has no ending,
    // and an empty one digs nothing. The caller checks whether this map may be dug (FightState::isUpdatePhysics).
    const CraterShape& loadCrater(std::string_view name);
    void cutCrater(std::string_view name, Point centre);

  private:
    template <class T>
    using ByName = std::map<std::string, T, std::less<>>;

    FightState& mState;
    Node& mLayer;
    Ref<FightingScene> mScene;
    mutable CameraControl mCamera;
    ByName<ByName<Ref<Asprite>>> mSheets;  // by folder
    ByName<CraterShape> mCraters;
};

}  // namespace game
