/*
 * Lets the player mark one hole of a piece of equipment and sends the request to set the given gem
 * there. addHoles() lays out the holes, its gesture handler stores the marked one in mHole, and
 * confirm() reads it. mHole starts at -1, which means that nothing is marked yet. The window holds
 * a Ref to both items, but they may leave the bag while it is open.
 */
#include "smithy/forge/GemInlayView.h"

#include "bag/PackManage.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

// Only the upper bound is checked, so hole must not be negative. A hole beyond the end of the
// equipment's holes counts as empty.
const Gem* gemInHole(const Equipment& equipment, int hole) {
    return hole < std::ssize(equipment.holes) ? PropManage::shared().find<Gem>(equipment.holes[hole]) : nullptr;
}

GemInlayView::GemInlayView(PackageProp& equipment, PackageProp& gem) : mEquipment(&equipment), mGem(&gem) {
    const ResPath images("UI/Smithy");
    centerConetentView(content().add(make<Sprite>("smithy_inlay_bg.png"), {.anchor = {0, 0}}).size());
    const auto [width, height] = content().size();
    content().add(make<Label>(text("TXT_VIP_GEM_TIHUAN"), TextStyle{.size = 16, .color = {222, 219, 155}}),
                  {.at = {20, height - 24}, .anchor = {0, 1}});
    auto& menu = content().add(make<Menu>());
    menu.addItem("btn_back_normal_nor.png", {.at = {width - 28, height - 28}}, slot<&GemInlayView::dismiss>(this))
        .setScale(0.8f);
    menu.addItem("btn_inlay_ok_nor.png", {.at = {width / 2, 42}}, slot<&GemInlayView::confirm>(this)).setScale(0.8f);
    // An item of another kind gets no holes, so mHole stays -1 and confirm() can only show its
    // hint.
    if (const auto* item = equipment.prop->as<Equipment>()) addHoles(*item);
}

void GemInlayView::addHoles(const Equipment& equipment) {
    constexpr Size kView{306, 100};
    const Tiles tiles{.count = equipment.openHoles + equipment.lockedHoles, .columns = 3, .cell = {102, 100}};
    auto& holes =
        content()
            .add(make<TiledScrollView>(kView, tiles), {.at = {(content().size().width - kView.width) / 2, 80}})
            .tiles();
    for (int hole = 0; hole < tiles.count; ++hole) {
        // Open holes come first: with 2 open and 1 locked, cells 0 and 1 are open and cell 2 gets
        // the lock.
        const bool isOpen = hole < equipment.openHoles;
        holes.addCell(make<Sprite>(isOpen ? "smithy_gem_bg.png" : "smithy_not_available_bg.png"), 0, hole);
        if (!isOpen) {
            holes.addCell(makeFrom<Sprite>("UI/Lobby/room", "ic_room_lock.png"), 1, hole);
        } else if (const Gem* gem = gemInHole(equipment, hole)) {
            holes.addCell(make<GoodsView>(gem), 1, hole);
        }
    }
    auto& highlight = holes.add(make<Sprite>("smithy_highlight_small.png"), {.order = 2});
    highlight.setVisible(false);
    // A gem that is replaced is lost. So the request always names the hole that is marked.
    holes.setActionEnabled(Gesture::doubleTap, false);
    holes.onGesture(slot(this, [this, &holes, &highlight](int hole) {
        mHole = hole;
        highlight.setPosition(holes.cellPositionByIndex(hole));
        highlight.setVisible(true);
    }));
}

void GemInlayView::confirm() {
    if (mHole < 0) return PopHintBaseView::showMessage(text("TXT_VIP_GEM_XUANZHONG"));
    PackManage& bag = PackManage::shared();
    // The request names places in the bag, not the items themselves, so both must still be there.
    // If one has gone, the window closes without sending anything.
    if (bag.isStillThere(*mEquipment) && bag.hasStill(*mGem, 1)) {
        bag.sendGemInlay(mEquipment->pack, mEquipment->position, mGem->position, mHole);
    }
    dismiss();
}

}  // namespace game
