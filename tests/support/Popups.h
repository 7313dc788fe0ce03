#pragma once

#include <cstddef>

#include "ui/popups/PopViewManager.h"

namespace game {

// Hints count, too.
inline std::size_t popupCount() {
    return PopViewManager::shared().shownPopups().size();
}

// Null when none is shown, or the uppermost is of another class.
template <class Popup = PopViewBase>
Popup* topPopup() {
    return dynamic_cast<Popup*>(PopViewManager::shared().getCurPopView());
}

}  // namespace game
