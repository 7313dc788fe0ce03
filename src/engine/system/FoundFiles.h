#pragma once

#include <string>
#include <string_view>

namespace game {

// Files::require for pictures and sheets, which a list or a figure asks for again and again. As long as the search
// folders are the same, the path that was found the last time is returned without a new search. Main thread.
std::string requireRemembered(std::string_view kind, std::string_view name);
// To be called when a file has been downloaded: it may replace one of the package.
void forgetFoundFiles();

}  // namespace game
