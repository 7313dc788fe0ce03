#pragma once

namespace game {

// Shows all pages by name, to be opened by a tap; the back key returns from a page.
void showGalleryList();

}  // namespace game
