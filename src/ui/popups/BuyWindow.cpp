#include "ui/popups/BuyWindow.h"

#include "core/SearchPaths.h"

namespace game {

BuyWindow::BuyWindow(Size size) : FramedPopup({.size = size, .title = "TXT_FORGE_EVENT_BUY", .closable = false}) {
    const ResPath images("UI/Common");
    addButton("btn_back_small_nor.png", {.at = {size.width, size.height}, .anchor = {1, 1}},
              slot<&PopViewBase::dismiss>(this));
}

}  // namespace game
