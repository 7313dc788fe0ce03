#pragma once

#include <optional>
#include <vector>

#include "actors/tables/StateEffectConfig.h"
#include "battle/field/MapEffect.h"

namespace game {

// The states that a fighter is in. Each shows as an icon in a row above him, or as an effect on him.
class RoleStates {
  public:
    explicit RoleStates(Battlefield& field) : mField(field) {}

    // A state with an icon can come several times, as its table row allows, one with an effect only once. `shown` is
    // false while the fighter must not be seen.
    void add(int state, bool shown);
    // Of several equal icons only the oldest goes.
    void remove(int state);
    void clear();
    // Shows or hides the states that the fighter has now.
    void setShown(bool shown);
    // Starts another animation of the state's effect.
    void setStateEftAnim(int state, int animation);

    bool isHaveState(int state) const;
    // Whether none of the states forbids this action.
    bool canAct(StateEffect::ActInvalidType action) const;
    int iconCount() const { return static_cast<int>(mIcons.size()); }

    void update();
    // Places icons and effects. All arguments are in points of the layer.
    void paint(Point fighter, Point firstIcon, float iconSpacing);

  private:
    struct Carried {
        int state;
        bool shown;
        std::optional<MapEffect> picture = {};
    };

    void addIcon(int state, const StateEffect& row, bool shown);
    void addEffect(int state, const StateEffect& row, bool shown);
    MapEffect makePicture(std::string_view sheet, int animation, int order) const;

    Battlefield& mField;
    std::vector<Carried> mIcons, mEffects;
};

}  // namespace game
