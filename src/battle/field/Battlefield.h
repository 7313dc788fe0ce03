#pragma once

#include <string_view>

#include "battle/field/TerrainMask.h"
#include "battle/records/FightState.h"
#include "ui/animation/Actor.h"

namespace game {

class CameraControl;
class MiniMap;

// The map of a fight and the view of it: what everything that stands or plays there has in common.
class Battlefield {
  public:
    // The layer is the scene's, and lasts longer.
    Battlefield(FightState& state, Node& layer);
    ~Battlefield();

    FightState& state() const { return mState; }
    Node& layer() const { return mLayer; }
    const TerrainMask& mask() const;
    CameraControl& camera() const;
    MiniMap& miniMap() const;

    // Where a point of the map is seen now, in the layer's points. The map is stretched; what stands on it is not.
    Point toScreen(Point onMap) const;

    // Read once, and held until the fight ends.
    const Ref<Asprite>& sheet(std::string_view folder, std::string_view name);
    // The crater of this name is cut about the point; loading it before saves the time for that.
    void loadCrater(std::string_view name);
    void cutCrater(std::string_view name, Point centre);

  private:
    FightState& mState;
    Node& mLayer;
};

}  // namespace game
