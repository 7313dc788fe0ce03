#include "login/GeneralSDKLoginView.h"

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "login/LoginBackground.h"

namespace game {

GeneralSDKLoginView::GeneralSDKLoginView(Handlers handlers) : mHandlers(std::move(handlers)) {
    add(make<LoginBackground>(mHandlers.openForum));
    const ResPath images("UI/Login");
    auto& menu = add(make<Menu>());
    menu.addItem({"charactor_button_nor.png", "charactor_button_sel.png"}, {.at = {size().width / 2, 300}},
                 slot(this, [this] { mHandlers.enter(); }));
    mServerButton = &menu.addItem({captioned("bg_select_country_nor.png", "txt_select_country_nor.png"),
                                   captioned("bg_select_country_sel.png", "txt_select_country_sel.png")},
                                  {.at = {50, 50}, .anchor = Point{}}, slot(this, [this] { mHandlers.chooseServer(); }));
}

void GeneralSDKLoginView::setServer(std::string_view name) {
    const ResPath images("UI/Login");
    const auto look = [&](const char* ground) {
        const Look picture(ground);
        const Size size = picture ? picture.node()->size() : Size{};
        // A long name takes a second line.
        const TextStyle style{.box = {size.width - 20, size.height}, .vertical = AlignVertical::centre};
        return captioned(picture, make<Label>(name, style));
    };
    mServerButton->setLooks({look("bg_select_country_nor.png"), look("bg_select_country_sel.png")});
}

}  // namespace game
