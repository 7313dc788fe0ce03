/*
 * Builds the window in which the player picks one kind of VIP time and either pays for it or
 * passes it on to VipPresentView. The constructor makes a button for each kind, up to five, and
 * choose() moves the highlight; buy() and present() then read the kind at mChosen. mTypes is the
 * window's own copy, so that index keeps its meaning while the window is open.
 */
#include "shop/vip/VipRechargeView.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "shop/DiamondAmount.h"
#include "shop/vip/VipPresentView.h"

namespace game {

VipRechargeView::VipRechargeView()
    : FramedPopup({.picture = "vip_recharge_bg.png", .closeButton = "ic_back_big_nor.png", .folders = {"UI/Vip"}}) {
    constexpr std::size_t kFirstChoice = 2;
    // Without kinds the window stays bare: size() - 1 below would wrap around, and choose() would
    // index an empty list of buttons.
    if (mTypes.empty()) return;
    const ResPath pictures = images();
    addTypeButtons();
    // Marks the third kind, or the last when there are fewer: with two kinds, min(2, 1) gives
    // index 1.
    choose(std::min(kFirstChoice, mTypes.size() - 1));

    const float middle = content().size().width / 2;
    const bool canPresent = ServerSwitches::isCanPresent();
    addButton(ownPlayer().vipLevel < 1 ? "btn_vip_openlarge_nor.png" : "btn_vip_renewlarge_nor.png",
              {.at = {canPresent ? middle + 130 : middle, 60}}, slot<&VipRechargeView::buy>(this));
    addButton({"btn_vip_send_nor.png", "btn_vip_send_sel.png"}, {.at = {middle - 130, 60}},
              slot<&VipRechargeView::present>(this))
        .setVisible(canPresent);
}

void VipRechargeView::addTypeButtons() {
    constexpr std::size_t kMostTypes = 5;
    float x = 32;
    for (std::size_t i = 0; i < std::min(kMostTypes, mTypes.size()); ++i) {
        const Looks looks{fmt::format("btn_vip_recharge{}_nor.png", i + 1),
                          fmt::format("btn_vip_recharge{}_sel.png", i + 1)};
        auto& button = addButton(looks, {.at = {x, 160}, .anchor = {0, 0}}, slot(this, [this, i] { choose(i); }));
        addDiamondAmount(content(), std::to_string(mTypes[i].needDiamond), {x + button.size().width / 2 - 4, 135}, 22);
        mTypeButtons.push_back(&button);
        x += button.size().width + 4;
    }
}

void VipRechargeView::choose(std::size_t index) {
    mTypeButtons[mChosen]->setHighlighted(false);
    mChosen = index;
    mTypeButtons[mChosen]->setHighlighted(true);
}

void VipRechargeView::buy() {
    auto& vip = VipManage::shared();
    if (vip.isBuying() || !Wallet::checkFunds(BuyType::point, mTypes[mChosen].needDiamond)) return;
    // A false result leaves the window open with the same choice.
    if (vip.sendOpenVip(mTypes[mChosen].sid)) dismiss();
}

void VipRechargeView::present() {
    make<VipPresentView>(mTypes[mChosen])->show();
}

}  // namespace game
