#pragma once

#include <string>
#include <string_view>

namespace game {

// The path of a file or folder in the build folder.
std::string besideProgram(std::string_view name);

// The sample package that the build makes: it lies beside the running program.
std::string samplePackage();

// Loads the texts and names the folders that every screen uses, as the first scene does before it shows anything.
void openPackage();

}  // namespace game
