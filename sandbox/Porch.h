#pragma once

#include <functional>
#include <string>

#include "engine/input/Menu.h"
#include "engine/scene/Stage.h"

namespace game {

// Stands in for the hall: the login leads here, and each feature has a door.
void registerPorch();

// A button of the porch.
//   const Door bag("Bag", [] { make<PackAndRoleView>()->show(); });
class Door {
  public:
    Door(std::string name, std::function<void()> open);

    static Looks looks(const std::string& name);
};

// What stands on the porch all the time, as it will in the hall.
class PorchFurniture {
  public:
    explicit PorchFurniture(std::function<void(Node& porch)> add);
};

}  // namespace game
