#pragma once

#include <string>

namespace game {

// The sample package that the build makes: it lies beside the running program.
std::string samplePackage();

// What the first scene does before anything is shown: loads the texts and names the folders that every screen uses.
void openPackage();

}  // namespace game
