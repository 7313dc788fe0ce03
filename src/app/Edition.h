#pragma once

// Which publisher's edition this is. Another one is made by naming its classes in these two functions.
namespace game::Edition {

// Once for the run.
void registerScreens();
// At each login.
void chooseStrategies();

}  // namespace game::Edition
