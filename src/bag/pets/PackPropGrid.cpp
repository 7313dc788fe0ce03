/*
 * Builds one pack cell from centred layers, ground, item and highlight, and shows the highlight
 * only while this cell is the selected one.
 */
#include "bag/pets/PackPropGrid.h"

#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "items/views/GoodsView.h"

namespace game {

PackPropGrid::PackPropGrid(PackageProp* held, Ground ground) : Grid(kMenuTouches, false), mHeld(held) {
    const ResPath images("UI/WeaponUp", "UI/Pack");
    setSize(GoodsView::kSize);
    const Point middle = Rect({}, size()).centre();
    if (ground == Ground::lattice) add(make<Sprite>("lattice.png"), {.at = middle});
    // An empty cell gets no highlight, so mHighlight stays null and refresh() has to test it.
    if (!held) return;
    add(make<GoodsView>(*held), {.at = middle});
    mHighlight = &add(make<Sprite>("pack_highlight.png"), {.at = middle});
    mHighlight->setVisible(false);
}

void PackPropGrid::refresh(Grid* selected) {
    if (mHighlight) mHighlight->setVisible(selected == this);
}

}  // namespace game
