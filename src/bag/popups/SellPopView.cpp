/*
 * Shows the icon, the name, a question and the price of a held item, and asks to sell what lies in
 * its cell when the player agrees. The question is a warning instead if the item is equipment with
 * a soul stone in it.
 */
#include "bag/popups/SellPopView.h"

#include "bag/PackManage.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "engine/scene/Label.h"
#include "items/model/Equipment.h"
#include "items/views/GoodsView.h"

namespace game {

SellPopView::SellPopView(PackageProp& held)
    : PackPopViewBase(held, {.size = {501, 300}, .title = "TXT_PACKAGE_SELL", .folders = {"UI/Pack"}}) {
    Node& panel = addPanel(160);
    panel.add(make<GoodsView>(&item()), {.at = {58, 60}}).setShowBackground(true);
    panel.add(make<Label>(item().name(), TextStyle{.size = 22, .color = Utils::goodsLevelToColor(item().getColor())}),
              {.at = {18, 134}, .anchor = {0, 0.5f}});

    const TextStyle line{.size = 24, .color = kPopupTextColor, .box = {350, 0}, .align = Align::left};
    const auto price = fill(text("TXT_PACKAGE_PROMPT_PRICE"), {{"/s", item().getPrice()}});
    panel.add(make<Label>(question(), line), {.at = {116, 82}, .anchor = {0, 0.5f}});
    panel.add(make<Label>(price, line), {.at = {116, 32}, .anchor = {0, 0.5f}});
    addOkButton();
}

std::string SellPopView::question() const {
    const auto* equipment = item().as<Equipment>();
    // Both texts get the count, but mark its place differently: "/s" here, "/d" in the usual
    // question.
    if (equipment && equipment->soulStone) return fill(text("TXT_PACKAGE_WARN_HAVE_STONE"), {{"/s", item().count}});
    return fill(text("TXT_PACKAGE_POINT_SELL"), {{"/d", item().count}});
}

void SellPopView::send(PackType pack, int position) const {
    // The request carries no count. As usesOnePiece() stays false, it is only reached while the
    // bag still finds the held stack in its place.
    PackManage::shared().sendSellProp(pack, position);
}

}  // namespace game
