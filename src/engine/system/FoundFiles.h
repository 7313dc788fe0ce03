#pragma once

#include <string>
#include <string_view>

namespace game {

// Files::require for pictures and sheets, which a list or a figure asks for again and again: while the search folders
// are the same, the file that was found the last time is taken without a look into the others. Main thread.
std::string requireRemembered(std::string_view kind, std::string_view name);
// To be called when a file has been downloaded: it may take the place of the package's.
void forgetFoundFiles();

}  // namespace game
