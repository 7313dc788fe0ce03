/*
 * Fills the panel for one chosen item. An update empties the content node and then builds the
 * header, the scrolling description and the menu of six buttons anew; the background from the
 * constructor stays. The first two buttons change their picture and action with the item and with
 * where it was chosen, while the other four are fixed and merely enabled or not. A tap hands its
 * action to the callback kept by the latest update; the preview has no action and opens from the
 * id kept here.
 */
#include "bag/windows/PropInfoView2.h"

#include <optional>

#include "bag/details/PropInfoView.h"
#include "bag/pets/PetInfoView.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/model/PropKinds.h"
#include "items/model/SuitName.h"
#include "items/pets/Pet.h"
#include "items/views/FantasizePreview.h"
#include "items/views/GoodsView.h"

namespace game {

namespace {

struct ActionButton {
    const char *picture, *disabledPicture;
    std::optional<ItemAction> action;  // none for the preview, which the panel shows itself
    bool enabled;
};

ActionButton firstButtonOf(const Prop& item, PropInfoType type) {
    if (type == PropInfoType::takeOff) {
        return {"btn_disboard_nor.png", "btn_disboard_dis.png", ItemAction::use, !item.as<Pet>()};
    }
    const bool inBag = type == PropInfoType::bag;
    // Use goes before wear: an item that can be both used and worn gets the use button.
    if (inBag && !item.getCanUse() && item.getCanWear()) {
        return {"btn_equipment_nor.png", "btn_equipment_dis.png", ItemAction::use, true};
    }
    // Under `information` this is the result for every item, always disabled.
    return {"btn_use_nor.png", "btn_use_dis.png", ItemAction::use, inBag && item.getCanUse()};
}

ActionButton secondButtonOf(const Prop& item, PropInfoType type) {
    const bool inBag = type == PropInfoType::bag;
    // The order decides: an item that can be quenched never offers its preview or decomposing
    // here, even when it has expired and the button is disabled.
    if (item.getCanQuenching()) {
        return {"btn_quench_nor.png", "btn_quench_dis.png", ItemAction::quench, inBag && !item.isExpired()};
    }
    if (item.getCanPreview()) return {"prop_btn_preview.png", "prop_btn_preview_dis.png", std::nullopt, inBag};
    return {"btn_decompose_nor.png", "btn_decompose_dis.png", ItemAction::decompose,
            inBag && !item.as<Pet>() && item.getCanDecompose()};
}

}  // namespace

PropInfoView2::PropInfoView2() {
    setSize(add(makeFrom<Sprite>("UI/Pack", "bg_prop_info.png"), {.at = {0, 0}, .anchor = {0, 0}}).size());
    // What depends on the item hangs under this node, so that clear() can drop it without touching
    // the background.
    mContent = &add(make<Node>());
}

void PropInfoView2::clear() {
    mContent->removeChildren();
    mOnAction = nullptr;
}

void PropInfoView2::updateWithProp(const Prop& item, PropInfoType type, Callback<ItemAction> onAction) {
    // Has to come before the callback is stored, because clear() resets it.
    clear();
    mOnAction = std::move(onAction);
    if (const auto* illusion = item.as<Illusionprop>(); illusion && !illusion->row().previewId.empty()) {
        mPreviewId = illusion->row().previewId;
    }
    const ResPath images("UI/Pack", "UI/Icon");
    addHeader(item);
    addDescription(item);
    addButtons(item, type);
    // A pet gets a view of its own on top of the filled panel.
    if (const Pet* pet = item.as<Pet>()) make<PetInfoView>(*pet)->show();
}

void PropInfoView2::addHeader(const Prop& item) {
    const float middle = size().height - 60;
    mContent->add(make<GoodsView>(&item), {.at = {64, middle}});
    const TextStyle style{.color = Utils::goodsLevelToColor(item.getColor()), .box = {175, 0}, .align = Align::left};
    mContent->add(make<Label>(nameWithSuit(item), style), {.at = {120, middle}, .anchor = {0, 0.5f}});
}

void PropInfoView2::addDescription(const Prop& item) {
    constexpr Size kView{302, 380};
    const auto info = make<PropInfoView>(item, PropInfoOptions{.showName = false});
    // Centred across the panel, with the upper edge 108 below the panel's top.
    auto& scroll = mContent->add(make<ScrollView>(kView, Direction::vertical, info),
                                 {.at = {(size().width - kView.width) / 2, size().height - 108 - kView.height}});
    scroll.setOffset(scroll.start());
}

void PropInfoView2::addButtons(const Prop& item, PropInfoType type) {
    // Pets have pages of their own for these actions.
    const bool renews = type != PropInfoType::information && !item.as<Pet>();
    // Renewing also works on a worn item, so it needs only `renews`; forging, splitting and
    // selling need the bag as well.
    const bool changes = renews && type == PropInfoType::bag;
    const ActionButton buttons[] = {
        firstButtonOf(item, type),
        secondButtonOf(item, type),
        {"btn_forging_nor.png", "btn_forging_dis.png", ItemAction::forge, changes && item.getCanForging()},
        {"btn_split_nor.png", "btn_split_dis.png", ItemAction::split, changes && item.getCanSplit()},
        {"btn_renewal_nor.png", "btn_renewal_dis.png", ItemAction::renew, renews && item.getCanRenewal()},
        {"btn_sale_nor.png", "btn_sale_dis.png", ItemAction::sell, changes && item.getCanSale()}};

    // The buttons get a touch before RolePropertiesView does, which any other touch beside it hides.
    auto& menu = mContent->add(make<Menu>(kDropDownTouches - 1));
    for (int i = 0; i < std::ssize(buttons); ++i) {
        const ActionButton& button = buttons[i];
        // Two rows of three: button 2 stands 102 right of the middle at height 112, button 4 in
        // the middle at height 48.
        const Point at{size().width / 2 + static_cast<float>(i % 3 - 1) * 102, i < 3 ? 112.0f : 48.0f};
        // The action is copied because the array ends with this method, but mOnAction is read at
        // the tap.
        const auto press = [this, action = button.action] { action ? mOnAction(*action) : showPreview(); };
        menu.addItem({button.picture, {}, button.disabledPicture}, {.at = at}, slot(this, press))
            .setEnabled(button.enabled);
    }
}

void PropInfoView2::showPreview() {
    // The preview doesn't call the callback, yet without one it stays shut.
    if (mOnAction) make<FantasizePreview>(mPreviewId)->show();
}

}  // namespace game
