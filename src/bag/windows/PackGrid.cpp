/*
 * Shows a container as rows of five cells and carries out drops within it. moveWithin() tells a
 * free cell from an occupied one and hands the latter to stack(). Both change the icons first and
 * tell the server afterwards, in some cases only when the player has agreed. The bag's list stays
 * untouched meanwhile, so a reload of the cells can undo what was shown too early.
 */
#include "bag/windows/PackGrid.h"

#include <algorithm>

#include "bag/PackManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/Sprite.h"
#include "items/views/LatticeView.h"
#include "ui/popups/AlertView.h"

namespace game {

namespace {

constexpr int kLatticeLayer = 0;

}  // namespace

PackGrid::PackGrid(Size size, int cellCount, PackType pack, IconMover& mover)
    : TiledScrollView(size, {.count = cellCount, .columns = 5, .cell = GoodsView::kSize, .gap = {8, 3}}),
      mCells(tiles(), pack, mover) {
    for (int i = 0; i < cellCount; ++i) tiles().addCell(make<LatticeView>("lattice.png", "lock.png"), kLatticeLayer, i);
    mHighlight = &tiles().add(makeFrom<Sprite>("UI/Pack", "pack_highlight.png"), {.order = 10});
    highlight(-1);
}

void PackGrid::setOpenCells(int count) {
    // Clamped, so that isFree() and firstFreeCell() stay inside the grid: 60 open cells in a grid
    // of 50 count as 50.
    mOpenCells = std::min(count, tiles().cellCount());
    for (int i = 0; i < tiles().cellCount(); ++i) {
        static_cast<LatticeView*>(tiles().getCell(kLatticeLayer, i))->setLock(i >= count);
    }
}

bool PackGrid::isFree(int index) const {
    return index >= 0 && index < mOpenCells && !mCells.icon(index);
}

int PackGrid::firstFreeCell() const {
    for (int i = 0; i < mOpenCells; ++i) {
        if (isFree(i)) return i;
    }
    return -1;
}

void PackGrid::highlight(int index) {
    mHighlight->setVisible(index >= 0);
    if (index >= 0) mHighlight->setPosition(tiles().cellPositionByIndex(index));
}

void PackGrid::moveWithin(int from, int to) {
    GoodsView* moved = mCells.icon(from);
    // Nothing happens without an icon at the start, on its own cell or during sorting. A drop on
    // -1 meets no icon and ends at isFree().
    if (!moved || from == to || PackManage::shared().isBeingSorted(mCells.pack())) return;
    if (const GoodsView* met = mCells.icon(to)) return stack(*moved->heldSlot(), *met->heldSlot());
    if (!isFree(to)) return;
    mCells.put(*moved, to);
    PackManage::shared().sendMoveProp(mCells.pack(), from, mCells.pack(), to);
}

void PackGrid::stack(PackageProp& moved, PackageProp& met) {
    const Prop &item = *moved.prop, &stack = *met.prop;
    if (item.sid() != stack.sid() || !stack.getCanSuper()) return;
    // With a limit of 99, 10 items dropped on 95 give min(10, 4) = 4, so the cells show 99 and 6.
    // A stack already above its limit has negative room, which counts as 0.
    const int count = std::max(0, std::min(item.count, stack.row().superCount - stack.count));
    const bool asks = item.bound != stack.bound;
    if (count == 0 && !(asks && mAsksAtFullStacks)) return;
    // Keeps both slots alive: the icons that hold them are replaced.
    const Ref<PackageProp> from = &moved, to = &met;
    showCount(*to, to->prop->count + count);
    showCount(*from, from->prop->count - count);

    const auto send = [from, to] {
        PackManage::shared().sendMoveProp(from->pack, from->position, to->pack, to->position);
    };
    if (!asks) return send();
    AlertView::show({.message = text("TXT_PACKAGE_PROMPT_BIND_GOODS"), .alwaysAnswers = true},
                    slot(this, [this, from, to, send](AlertView::Answer answer) {
                        // The list may have changed while the question was open. Then, as after a
                        // refusal, nothing is sent and reload() brings back the counts of the
                        // list.
                        const PackManage& bag = PackManage::shared();
                        if (answer == AlertView::ok && bag.isStillThere(*from) && bag.isStillThere(*to)) return send();
                        mCells.reload();
                    }));
}

// Changes a copy of the item, since the bag's list keeps what the server has said.
void PackGrid::showCount(const PackageProp& held, int count) {
    if (count == 0) return mCells.icon(held.position)->remove();
    const Ref<PackageProp> changed = held.copy();
    changed->prop->count = count;
    mCells.put(*make<GoodsView>(*changed), held.position);
}

}  // namespace game
