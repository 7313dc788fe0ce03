#pragma once

namespace game {

// Where Debian keeps the game's fonts, for packages that bring none.
inline constexpr const char* kSystemFonts = "/usr/share/fonts/truetype/tlwg";

}  // namespace game
