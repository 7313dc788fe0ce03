/*
 * Shows the price of a refresh and, once confirmed, asks the server for new offers in the chosen
 * list. The price is read when the window is built and kept by the confirm button, so that the
 * player pays no other price than the one he saw.
 */
#include "shop/mall/sale/RefreshConsumeAltert.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "shop/mall/Offers.h"

namespace game {

RefreshConsumeAltert::RefreshConsumeAltert(RefreshType list)
    : FramedPopup({.picture = "mall_11_refresh_alert.png", .closeButton = {}, .folders = {"UI/Mall", "UI/SkillCard"}}) {
    const ResPath pictures = images();
    const auto [width, height] = content().size();
    const std::int64_t cost = SalePromotionNetwork::shared().getRefreshCost();
    content().add(make<Label>(text("TXT_VIP_MANUALLY_REFRESH"), TextStyle{.size = 22}), {.at = {width / 2, 180}});
    const auto& caption = content().add(make<Label>(text("TXT_VIP_REFRESH_CONSUMPTION"), TextStyle{.size = 22}),
                                        {.at = {width / 2, 132}});
    // The price follows the right edge of the centred caption, whose width depends on the text.
    content().add(shopLabel(std::to_string(cost), 22),
                  {.at = {caption.boundingBox().right() + 8, 132}, .anchor = {0, 0.5f}});
    addButton("mall_11_alert_confirm.png", {.at = {width / 2, 60}}, slot(this, [this, list, cost] {
                  auto& sales = SalePromotionNetwork::shared();
                  // This window closes in either case; when the price has changed, a new one with
                  // the new price takes its place.
                  dismiss();
                  // A list that came late may have changed the price. Then the player is asked anew.
                  if (sales.getRefreshCost() == cost) return sales.sendRefreshGoods(list);
                  make<RefreshConsumeAltert>(list)->show();
              }));
    addButton("btn_card_skill_back.png", {.at = {width - 5, height - 5}, .anchor = {1, 1}},
              slot<&RefreshConsumeAltert::dismiss>(this));
}

}  // namespace game
