#pragma once

namespace game {

// Shows the names of all pages. A tap opens a page, and the back key returns to the list.
void showGalleryList();

}  // namespace game
