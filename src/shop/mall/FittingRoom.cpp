/*
 * Keeps two figures dressed, one on a copy of the player's own state and one on a model of the
 * other sex, and holds a set of item cells in step with whichever is shown. Changes go to the
 * figure first and then to the cells. A switch of figure rebuilds the cells from that figure's
 * outfit, while a reset rebuilds them from the worn list of its player. The hide flags belong to
 * each wearer, so a switch, a reset or a toggle pushes them again to the shown figure and the
 * buttons.
 */
#include "shop/mall/FittingRoom.h"

#include <fmt/core.h>

#include <algorithm>

#include "actors/looks/PlayerFigure.h"
#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

namespace {

struct FittingCell {
    WearType type;
    Part part;
};
// An entry's position is its cell number: it decides where the cell stands, and touchCell() reads
// the type back by it. Moving an entry therefore moves its cell.
constexpr FittingCell kFittingCells[] = {{WearType::hat, Part::headDress},  {WearType::glasses, Part::glasses},
                                         {WearType::hairStyle, Part::hair}, {WearType::expression, Part::expression},
                                         {WearType::clothe, Part::cloth},   {WearType::face, Part::faceDecoration},
                                         {WearType::suit, Part::suit},      {WearType::wing, Part::decoration}};
constexpr int kFittingCellCount = std::ssize(kFittingCells);

struct HiddenPart {
    int flag;
    WearType type;
    const char* name;  // in the pictures of its button
    const char* title;
};
// The constructor fills mHideButtons in this order and showHideFlags() walks both together. The
// array has four places, so a fifth entry needs a larger one.
constexpr HiddenPart kHiddenParts[] = {{Player::kHideSuit, WearType::suit, "suit", "TXT_MALL_SUIT"},
                                       {Player::kHideWing, WearType::wing, "decoration", "TXT_MALL_WING"},
                                       {Player::kHideGlasses, WearType::glasses, "glasses", "TXT_MALL_GLASSES"},
                                       {Player::kHideHat, WearType::hat, "hat", "TXT_MALL_HAT"}};

// The cell for this type; kFittingCellCount for a type that has none.
int wearType2CellIndex(WearType type) {
    // A type that isn't found gives the end of the array, so the difference is 8, the count
    // itself. WearType::suit gives 6.
    return static_cast<int>(std::ranges::find(kFittingCells, type, &FittingCell::type) - kFittingCells);
}

int fittingCellOf(const Prop* item) {
    // Null and props that aren't Equipment both end up as WearType::common, which has no cell.
    const auto* equipment = dynamic_cast<const Equipment*>(item);
    return wearType2CellIndex(equipment ? equipment->wearType() : WearType::common);
}

// The cells stand in two columns, with the figure between them.
Point fittingCellPlace(int cell) {
    // Cell 5 comes second in the right column: x is 408 and y is 612 - 80 * 1 = 532.
    return {cell < 4 ? 62.0f : 408.0f, 612 - 80 * static_cast<float>(cell % 4)};
}

Ref<Player> modelFor(const Player& player) {
    auto model = make<Player>();
    // With a player of sex 0 or 1 the two wearers differ, which wearerOf() relies on to tell them
    // apart.
    model->sex = player.sex == 1 ? 0 : 1;
    return model;
}

}  // namespace

FittingRoom::FittingRoom() {
    const ResPath images("UI/Mall", "UI/Pack");
    addWearer(kOwn, ownPlayer().copyPlayer());
    addWearer(kModel, modelFor(ownPlayer()));

    for (int cell = 0; cell < kFittingCellCount; ++cell) {
        add(make<Sprite>("goods_bg.png"), {.at = fittingCellPlace(cell)}).setScale(0.8125f);
    }
    // The icons use the same placing function as the backgrounds above, so the two stay aligned.
    mCells = &add(make<BaseContainer>(Size{50, 50}, kFittingCellCount, fittingCellPlace));
    mCells->onGesture(slot<&FittingRoom::touchCell>(this));

    auto& menu = add(make<Menu>());
    for (std::size_t i = 0; const HiddenPart& part : kHiddenParts) {
        const Point at{98 + 91 * static_cast<float>(i), 288};
        mHideButtons[i++] = &menu.addToggle(
            {fmt::format("btn_hide{}_nor.png", part.name), fmt::format("btn_hide{}_sel.png", part.name)}, {.at = at},
            slot(this, [this, flag = part.flag] { toggleHidden(flag); }));
        add(make<Label>(text(part.title), TextStyle{.size = 16}), {.at = at + Point{0, 28}});
    }
    // These come last because they need the figures, the buttons and the cells.
    showHideFlags();
    reloadWears();
}

void FittingRoom::addWearer(std::size_t index, Ref<Player> player) {
    auto& figure = add(make<PlayerFigure>(*player, FigureOptions{.clothGlow = false}), {.at = {122, 596}});
    figure.setScale(1.3f);
    figure.setVisible(index == mShown);
    // The flags start as a copy of the player's. Toggles change only this copy, so resetLook() can
    // fetch the first state again.
    mWearers[index] = {player, &figure, player->hideFlags};
}

std::size_t FittingRoom::wearerOf(int sex) const {
    return sex == mWearers[kOwn].player->sex ? kOwn : kModel;
}

void FittingRoom::showSex(int sex) {
    if (wearerOf(sex) == mShown) return;
    shown().figure->setVisible(false);
    mShown = wearerOf(sex);
    shown().figure->setVisible(true);
    shown().figure->setShowPart(WearType::weapon, false);
    showHideFlags();
    // Reads the figure and not the worn list, so that things tried on while it was hidden get
    // their cells now.
    reloadLook();
}

void FittingRoom::tryOn(const Prop& item, int sex) {
    mWearers[wearerOf(sex)].figure->updatePlayerWear(item);
    // The cells belong to the shown figure. For the other one, showSex() fills them later.
    if (wearerOf(sex) == mShown) fillCell(&item);
}

void FittingRoom::takeOff(WearType type) {
    shown().figure->removePlayerWear(type);
    mCells->removeCell(0, wearType2CellIndex(type));
}

void FittingRoom::resetLook() {
    shown().figure->updatePlayerAllWear();
    // The flags have to be restored before showHideFlags(), which reads them.
    shown().hideFlags = shown().player->hideFlags;
    showHideFlags();
    reloadWears();
}

// ---- hidden parts

void FittingRoom::toggleHidden(int flag) {
    // Flips this part's bit alone. The button's picture is then set from the flags, so it can't
    // drift away from them.
    shown().hideFlags ^= flag;
    showHideFlags();
}

void FittingRoom::showHideFlags() {
    for (std::size_t i = 0; const HiddenPart& part : kHiddenParts) {
        const bool isHidden = (shown().hideFlags & part.flag) != 0;
        shown().figure->setShowPart(part.type, !isHidden);
        mHideButtons[i++]->setIndex(isHidden ? 1 : 0);
    }
}

// ---- the cells

Point FittingRoom::cellPosInWorld(const Prop& item) const {
    return toWindow(fittingCellPlace(fittingCellOf(&item)));
}

void FittingRoom::fillCell(const Prop* item) {
    const int cell = fittingCellOf(item);
    // Lets callers pass whatever is worn or found: null and items without a cell are skipped here.
    if (cell == kFittingCellCount) return;
    const auto icon = make<GoodsView>(item, GoodsSize::small);
    icon->setShowBackground(true);
    mCells->addCell(icon, 0, cell);
}

// Fills the cells with what the player wears in his record. For the model they stay empty.
void FittingRoom::reloadWears() {
    mCells->cleanupLayer(0);
    for (const auto& worn : shown().player->wears) fillCell(worn->prop.get());
}

// Fills the cells with what the shown figure has on, without the parts of its bare body.
void FittingRoom::reloadLook() {
    mCells->cleanupLayer(0);
    for (const FittingCell& cell : kFittingCells) {
        const int sid = shown().figure->outfit().partId(cell.part);
        if (sid != 0 && !isBasicPart(sid)) fillCell(PropManage::shared().find(sid));
    }
}

void FittingRoom::touchCell(int cell, Gesture gesture) {
    // The cast holds because fillCell() puts nothing but GoodsView into this layer.
    const auto* icon = static_cast<const GoodsView*>(mCells->getCell(0, cell));
    if (!icon) return;
    const WearType type = kFittingCells[cell].type;
    if (gesture == Gesture::tap) onCellTapped(*icon->getProp(), type, icon->windowBox().centre());
    if (gesture == Gesture::doubleTap) takeOff(type);
}

}  // namespace game
