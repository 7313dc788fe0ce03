/*
 * Offers one button to enter and one for the server, and hands their taps to the callbacks it is
 * given. The server button starts with a picture as its caption; setServer replaces that with the
 * server's name.
 */
#include "login/scene/GeneralSDKLoginView.h"

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"

namespace game {

GeneralSDKLoginView::GeneralSDKLoginView(Callback<MenuItem&> onEnter, Callback<MenuItem&> onChooseServer) {
    const ResPath images(kFolders);
    auto& menu = controls().add(make<Menu>());
    mEnterButton = &menu.addItem({"charactor_button_nor.png", "charactor_button_sel.png"},
                                 {.at = {size().width / 2, 300}}, std::move(onEnter));
    mServerButton = &menu.addItem({captioned("bg_select_country_nor.png", "txt_select_country_nor.png"),
                                   captioned("bg_select_country_sel.png", "txt_select_country_sel.png")},
                                  {.at = {50, 50}, .anchor = {0, 0}}, std::move(onChooseServer));
}

void GeneralSDKLoginView::setServer(std::string_view name) {
    // The constructor's own ResPath ended with the constructor, so the folders are named again for
    // these pictures.
    const ResPath images(kFolders);
    const auto look = [&](const char* ground) {
        const Look picture(ground);
        const Size size = picture ? picture.node()->size() : Size{};
        // A long name is broken into two lines.
        const TextStyle style{.box = {size.width - 20, size.height}, .vertical = AlignVertical::centre};
        return captioned(picture, make<Label>(name, style));
    };
    // The name is part of both looks, so both are built anew, or the pressed button would show the
    // old caption.
    mServerButton->setLooks({look("bg_select_country_nor.png"), look("bg_select_country_sel.png")});
}

}  // namespace game
