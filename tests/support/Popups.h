#pragma once

#include <cstddef>

#include "ui/popups/PopViewManager.h"

namespace game {

// The number of open popups, hints included.
inline std::size_t popupCount() {
    return PopViewManager::shared().shownPopups().size();
}

// The uppermost popup; null when none is open or it is of another class.
template <class Popup = PopViewBase>
Popup* topPopup() {
    return dynamic_cast<Popup*>(PopViewManager::shared().getCurPopView());
}

}  // namespace game
