#include "ui/popups/BuyWindow.h"

namespace game {

BuyWindow::BuyWindow(Size size)
    : FramedPopup({.size = size,
                   .title = "TXT_FORGE_EVENT_BUY",
                   .closeButton = "btn_back_small_nor.png",
                   .folders = {"UI/Mall"}}) {}

void BuyWindow::setTitleViewWithTitleName(std::string_view image) {
    const ResPath pictures = images();
    title()->setVisible(false);
    if (!mPicture) mPicture = &content().add(make<Sprite>(), {.anchor = {0.5f, 0}});
    mPicture->show(image);
    mPicture->setPosition({content().size().width / 2, content().size().height + 8});
}

}  // namespace game
