#pragma once

#include <initializer_list>

#include "actors/players/Player.h"
#include "items/pets/Pet.h"

namespace game::sample {

// Players and pets to look at, made without a server.

// Equipment with a soul stone of this level (0: without one) that belongs to this suit (0: to none).
Ref<Prop> equipment(int sid, int level = 0, int suit = 0);
Ref<Pet> pet(int sid, int stage);
Ref<Player> playerWearing(int sex, std::initializer_list<Ref<Prop>> items);

}  // namespace game::sample
