/*
 * Replaces its content with a preview of the given goods. Goods that can be tried on come first,
 * then eggs with a known pet, and the rest fall back to an icon.
 */
#include "shop/mall/sale/HotSaleView.h"

#include "actors/looks/PetSprite.h"
#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "bag/Goods.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"

namespace game {

namespace {

// The figure's interval and the pet's update share this step.
constexpr float kPreviewStep = 0.05f;  // seconds

Ref<PlayerFigure> figureWearing(const Equipment& item) {
    const auto model = make<Player>();
    // An item for either sex is shown on a figure of the player's own sex.
    model->sex = item.row().needSex == kAnySex ? ownPlayer().sex : item.row().needSex;
    auto figure = make<PlayerFigure>(*model, FigureOptions{.interval = kPreviewStep});
    figure->updatePlayerWear(item);
    return figure;
}

// The pet that hatches from an egg; null when the item is no egg or the pet is unknown.
Ref<Pet> petHatchedFrom(const Prop* item) {
    const auto* egg = dynamic_cast<const PetEggProp*>(item);
    const Pet* kind = egg ? PropManage::shared().find<Pet>(egg->row().petSids) : nullptr;
    if (!kind) return nullptr;
    // The pet found is the shared entry of its kind, so stage and level from the egg are set on a
    // copy.
    auto pet = make<Pet>(*kind);
    pet->stage = egg->row().petStage;
    pet->level = egg->row().petLevel;
    return pet;
}

}  // namespace

void HotSaleView::updateViewWithGoods(const Goods& goods) {
    // The view is reused for one offer after another, so the last preview has to go first.
    removeChildren();
    const Prop* item = goods.getProp();
    if (goods.isCanTry()) {
        add(figureWearing(*item->as<Equipment>()), {.at = {-30, 140}});
    } else if (const auto pet = petHatchedFrom(item)) {
        add(make<PetSprite>(*pet), {.at = {70, 10}}).schedule<&PetSprite::update>(kPreviewStep);
    } else {
        add(make<GoodsView>(item, GoodsSize::lifted), {.at = Rect({}, size()).centre()});
    }
}

}  // namespace game
