#include "ui/popups/FramedPopup.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"

namespace game {

FramedPopup::FramedPopup(const PopupFrame& frame, PopupKind kind) : PopViewBase(kind) {
    const ResPath images("UI/Common");
    const auto [width, height] = frame.size;
    centerConetentView(frame.size);
    if (!frame.picture.empty()) {
        content().add(make<NineSlice>(frame.picture, frame.size), {.at = Point{}, .anchor = Point{}, .order = -1});
    }
    if (frame.title.starts_with("TXT_")) {
        content().add(make<Label>(text(frame.title), TextStyle{.size = 30}), {.at = Point{width / 2, height - 25}});
    } else if (!frame.title.empty()) {
        content().add(make<Sprite>(frame.title), {.at = Point{width / 2, height - 6}, .anchor = Point{0.5f, 1}});
    }
    mMenu = &content().add(make<Menu>(menuPriority()), {.order = 1});
    if (!frame.closable) return;
    mCloseButton = &addButton("btn_back_normal_nor.png", {.at = Point{width - 5, height - 5}, .anchor = Point{1, 1}},
                              slot(this, [this] { close(); }));
}

MenuItem& FramedPopup::addButton(const Looks& looks, const Place& place, Callback<MenuItem&> onTap) {
    return mMenu->addItem(looks, place, std::move(onTap));
}

}  // namespace game
