#pragma once

#include <vector>

#include "battle/field/MapEffect.h"

namespace game {

// What lies on the map until the server or a bullet takes it away: what shots have left, and boxes.
class MapEffects {
  public:
    explicit MapEffects(Battlefield& field) : mField(field) {}

    // The type is an extra effect's.
    void addKeepEftArray(int type, int key, Point place);
    void removeKeepEft(int key);

    void addFightAccessory(int id, int kind, Point place);
    // It plays this animation once, and goes.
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
