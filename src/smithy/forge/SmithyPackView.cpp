/*
 * Shows one list of smithy entries as a grid of seven columns and, in a second view, the player's
 * two purse amounts. updatePack() builds the grid anew and keeps the list it was built from, so
 * that icons, counts, gestures and indexOf() share the same indices. It has to run before tiles()
 * or highlight() is used, because it creates the nodes behind them. The purse view fills its
 * labels once when it is made and again whenever CommonManage's queue notifies it.
 */
#include "smithy/forge/SmithyPackView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "core/SearchPaths.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/views/GoodsView.h"
#include "session/CommonManage.h"

namespace game {

namespace {

constexpr int kFewestListCells = 58, kListIconLayer = 1;

}  // namespace

SmithyPackView::SmithyPackView(Size size, bool scrolls) : mScrolls(scrolls) {
    setSize(size);
}

void SmithyPackView::updatePack(const SmithyPack& pack) {
    const ResPath images("UI/Pack");
    mPack = pack;
    removeChildren();
    // Short lists are padded with bare lattice cells: 10 entries give 58 cells, 70 entries give
    // 70.
    const int entries = static_cast<int>(pack.size()), cells = std::max(kFewestListCells, entries);
    mGrid = &add(
        make<TiledScrollView>(size(), Tiles{.count = cells, .columns = 7, .cell = GoodsView::kSize, .gap = {10, 10}}));
    mGrid->setScrollable(mScrolls);
    const Ref<Texture> lattice = make<Sprite>("lattice.png")->texture();
    for (int i = 0; i < cells; ++i) tiles().add(make<Sprite>(lattice), {.at = tiles().cellPositionByIndex(i)});
    // Entry i gets index i in the icon layer, and showCounts() and the gesture handler find it
    // again by that index.
    for (int i = 0; i < entries; ++i) tiles().addCell(make<GoodsView>(*pack[i]), kListIconLayer, i);
    mHighlight = &tiles().add(make<Sprite>("pack_highlight.png"), {.order = 2});
    highlight(-1);
    tiles().onGesture(slot(this, [this](int index, Gesture gesture) {
        // A padding cell has a lattice but no icon, so its gestures are dropped here.
        const Node* icon = tiles().getCell(kListIconLayer, index);
        if (icon && icon->isVisible()) onGesture(index, gesture);
    }));
}

void SmithyPackView::showCounts(const SmithyPageData& data, const SmithyEntry* moving) {
    for (int i = 0; i < std::ssize(mPack); ++i) {
        // With 5 pieces, 2 of them in cells and 1 moving, the icon shows 2. A moving energy stone
        // takes its whole stack along. The lower limit of 0 covers a moving entry with nothing
        // left.
        const int count = data.countLeft(*mPack[i]) - (mPack[i] == moving ? moving->portion() : 0);
        static_cast<GoodsView*>(tiles().getCell(kListIconLayer, i))->setCount(std::max(count, 0));
    }
}

void SmithyPackView::highlight(int index) {
    mHighlight->setVisible(index >= 0);
    if (index >= 0) mHighlight->setPosition(tiles().cellPositionByIndex(index));
}

int SmithyPackView::indexOf(const SmithyEntry& entry) const {
    // Compares addresses, so an equal item from lists that were made anew is not found.
    const auto found = std::ranges::find(mPack, &entry, &Ref<SmithyEntry>::get);
    return found == mPack.end() ? -1 : static_cast<int>(found - mPack.begin());
}

SmithyPackInfoView::SmithyPackInfoView() {
    const ResPath images("UI/Smithy", "UI/Pack");
    add(make<Sprite>("smithy_info_bg.png"), {.anchor = {0, 0}});
    add(make<Sprite>("smithy_separator.png"), {.at = {329, 36}});
    const auto addPurse = [this](const char* icon, float x) {
        add(make<Sprite>(icon), {.at = {x, 36}}).scaleTo({48, 0});
        return &add(make<Label>("", TextStyle{.size = 22}), {.at = {x + 40, 36}, .anchor = {0, 0.5f}});
    };
    mDiamonds = addPurse("pack_point.png", 50);
    mGold = addPurse("pack_gold.png", 379);
    updateNumber();
    observe<&SmithyPackInfoView::updateNumber>(CommonManage::kQueue);
}

void SmithyPackInfoView::updateNumber() {
    mDiamonds->setText(std::to_string(ownPlayer().diamonds.amount));
    mGold->setText(std::to_string(ownPlayer().gold.amount));
}

}  // namespace game
