/*
 * Lists the items that taking a held stack apart will give, in a row that scrolls sideways. The
 * constructor lays out the popup and addYield() fills its panel from the item's table row.
 * Confirming ends in send(), which passes on only the stack's place, not the yields shown.
 */
#include "bag/popups/DecomposeView.h"

#include "bag/PackManage.h"
#include "core/Colors.h"
#include "core/Log.h"
#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "items/model/Amounts.h"
#include "items/model/PropManage.h"
#include "items/views/GoodsView.h"
#include "items/views/ItemReward.h"

namespace game {

DecomposeView::DecomposeView(PackageProp& held)
    : PackPopViewBase(held, {.size = {574, 309}, .title = "TXT_MENU_WUPIN", .folders = {"UI/Pack"}},
                      {.dimmed = false}) {
    content().add(make<GoodsView>(&item()), {.at = {52, 249}}).setShowBackground(true);
    content().add(make<Label>(text("TXT_PACKAGE_DECOMPOSE_TIPS1"), TextStyle{.color = kPopupTextColor}),
                  {.at = {107, 219}, .anchor = {0, 0}});
    addYield(addPanel(127));
    addOkButton();
}

void DecomposeView::addYield(Node& panel) const {
    const auto& yields = item().row().decomposeItems;
    // The panel stays empty then, but the constructor still adds the OK button.
    if (yields.empty()) return gameLog.debug("Decompose items number: 0");
    const auto row = make<Node>();
    float x = 20;
    for (const auto& [sid, count] : yields) {
        // Yields are per piece: 3 from each of 20 pieces make 60. Multiplying as double keeps a
        // large stack from overflowing int.
        const int total = toAmount(static_cast<double>(count) * item().count);
        const ShownReward reward = rewardOf(PropManage::shared().find(sid), total);
        row->add(make<RewardItemView>(RewardItemView::Style::smallWithName, reward), {.at = {x, 10}, .anchor = {0, 0}});
        x += 106;
    }
    row->setSize({x, panel.size().height});
    // Three items give x = 20 + 3 * 106 = 338, and the row scrolls only if the panel is narrower
    // than that.
    panel.add(make<ScrollView>(panel.size(), Direction::horizontal, row)).setScrollable(x > panel.size().width);
}

void DecomposeView::send(PackType pack, int position) const {
    PackManage::shared().sendDecompose(pack, position);
}

}  // namespace game
