#include "ui/popups/FramedPopup.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/NineSlice.h"

namespace game {

FramedPopup::FramedPopup(const PopupFrame& frame, PopupKind kind)
    : PopViewBase(kind), mFolders(frame.folders.begin(), frame.folders.end()) {
    const ResPath common("UI/Common");
    const ResPath pictures = images();
    const auto ground = make<NineSlice>(frame.picture);
    if (frame.size != Size{}) ground->setSize(frame.size);
    const auto [width, height] = ground->size();
    centerConetentView(ground->size());
    content().add(ground, {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
    if (frame.title.starts_with("TXT_")) {
        mTitle = &content().add(make<FontLabel>(text(frame.title), "ui_bmfont_30_nor.fnt"),
                                {.at = {width / 2, height - 25}});
    } else if (!frame.title.empty()) {
        mTitle = &content().add(make<Sprite>(frame.title), {.at = {width / 2, height - 6}, .anchor = {0.5f, 1}});
    }
    mMenu = &content().add(make<Menu>(menuPriority()), {.order = 1});
    if (frame.closeButton.empty()) return;
    mCloseButton = &addButton(frame.closeButton, {.at = {width - 5, height - 5}, .anchor = {1, 1}},
                              slot(this, [this] { close(); }));
}

MenuItem& FramedPopup::addButton(const Looks& looks, const Place& place, Callback<MenuItem&> onTap) {
    return mMenu->addItem(looks, place, std::move(onTap));
}

}  // namespace game
