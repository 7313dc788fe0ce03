#pragma once

namespace game {

// The font of the sample package and of packages that bring none. It is the bold one, since the regular one is too thin
// to read on pictures.
inline constexpr const char* kSystemFont = "/usr/share/fonts/truetype/tlwg/Laksaman-Bold.ttf";

}  // namespace game
