#pragma once

// Which publisher's edition of the game this is. Another edition is made by naming its classes in these two functions.
namespace game::Edition {

// Called once, when the game starts: the login scene, and what the system menu offers.
void registerScreens();
// Called at each login: the ways to pay and to share.
void chooseStrategies();

}  // namespace game::Edition
