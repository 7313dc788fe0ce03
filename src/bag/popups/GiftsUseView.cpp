/*
 * Shows the contents of a gift as a scrolling grid of rewards, looked up by their award ids, and
 * has the gift used through PackManage when the player confirms.
 */
#include "bag/popups/GiftsUseView.h"

#include "bag/PackManage.h"
#include "core/Log.h"
#include "items/awards/AwardTable.h"
#include "items/views/ItemReward.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

GiftsUseView::GiftsUseView(PackageProp& gift, const std::vector<int>& awardIds)
    : PackPopViewBase(gift, {.size = {468, 414}, .title = "TXT_MENU_WUPIN", .folders = {"UI/Pack"}}) {
    Node& panel = addPanel(274);
    // The grid is sized by the number of ids, found or not: 7 ids in 4 columns take two rows.
    const Tiles tiles{.count = static_cast<int>(awardIds.size()), .columns = 4, .cell = {86, 107}, .gap = {20, 20}};
    auto& cells = panel.add(make<TiledScrollView>(panel.size(), tiles)).tiles();
    for (int i = 0; i < tiles.count; ++i) {
        const int id = awardIds[static_cast<std::size_t>(i)];
        const AwardProp* award = AwardTable::shared().find(id);
        if (!award) {
            gameLog.error("Error: Get award props NULL. id = {}", id);
            // The cell of an unknown id stays empty. The other rewards keep their places, since i
            // goes on counting.
            continue;
        }
        const ShownReward reward = rewardOf(award->getProp(), award->count);
        cells.addCell(make<RewardItemView>(RewardItemView::Style::smallWithName, reward, true), 0, i);
    }
    addOkButton("TXT_MENU_LINQU");
}

void GiftsUseView::send(PackType pack, int position) const {
    PackManage::shared().use(pack, position);
}

}  // namespace game
