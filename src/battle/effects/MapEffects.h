#pragma once

#include <vector>

#include "battle/field/MapEffect.h"

namespace game {

// What lies on the map until the server or a bullet takes it away: lasting effects of shots, and reward boxes.
class MapEffects {
  public:
    explicit MapEffects(Battlefield& field) : mField(field) {}

    // The type is a row in the table of extra effects. By the key the server takes the effect away.
    void addKeepEftArray(int type, int key, Point place);
    void removeKeepEft(int key);

    void addFightAccessory(int id, int kind, Point place);
    // The box plays this animation once, and disappears.
    void strikeAccessory(int id, int animation);
    void removeAccessory(int id);

    void update();
    void paint();

  private:
    struct Thing {
        int id;
        MapEffect effect;
        bool ends = false;
    };

    Battlefield& mField;
    std::vector<Thing> mKept, mAccessories;
};

}  // namespace game
