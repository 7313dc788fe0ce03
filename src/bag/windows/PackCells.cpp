/*
 * Keeps the icons of a container in line with the bag's list. reload() compares the slot behind
 * each icon with the list's slot for that cell, then removes the icon, keeps it or has put()
 * replace it. put() also serves moves that are shown before the server has answered.
 */
#include "bag/windows/PackCells.h"

#include "bag/PackManage.h"
#include "bag/SameItem.h"
#include "bag/windows/IconMover.h"
#include "items/model/Equipment.h"

namespace game {

namespace {

bool hasSameIcon(const Prop& shown, const Prop& now) {
    const auto marks = [](const Prop& item) {
        const auto* equipment = item.as<Equipment>();
        return std::tuple(item.isExpired(), item.getColor(), equipment && equipment->isIllusion);
    };
    return isSameItem(shown, now) && shown.getIcon() == now.getIcon() && marks(shown) == marks(now);
}

}  // namespace

void PackCells::put(GoodsView& icon, int index) {
    const bool isWorn = mPack == PackType::worn;
    // A new slot, since after reload() the old one may be the list's own object, whose position
    // must not change.
    icon.setUserObject(make<PackageProp>(mPack, index, icon.heldSlot()->prop));
    icon.setGoodsSize(isWorn ? GoodsSize::small : GoodsSize::normal);
    icon.setShowBackground(isWorn);
    mContainer.addCell(&icon, kIconLayer, index);
}

void PackCells::reload() {
    mMover.interruptFrom(mContainer);
    const Slots& slots = PackManage::shared().slots(mPack);
    for (int index = 0; index < mContainer.cellCount(); ++index) {
        GoodsView* shown = icon(index);
        PackageProp* held = findSlot(slots, index);
        if (!held) {
            if (shown) shown->remove();
        } else if (shown && hasSameIcon(*shown->getProp(), *held->prop)) {
            // The icon may still hold a slot made by put(), so it takes the list's.
            shown->setUserObject(held);
        } else {
            put(*make<GoodsView>(*held), index);
        }
    }
}

}  // namespace game
