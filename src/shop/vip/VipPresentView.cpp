/*
 * Shows a VIP type with its price and a form for the receiver, and sends the purchase through
 * VipManage when the button is pressed. The type is copied into the view, so it doesn't depend on
 * the caller's object after construction.
 */
#include "shop/vip/VipPresentView.h"

#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/scene/FontLabel.h"
#include "engine/scene/Sprite.h"
#include "shop/DiamondAmount.h"
#include "shop/PresentForm.h"

namespace game {

VipPresentView::VipPresentView(const VipType& type)
    : FramedPopup({.size = {518, 547}, .title = "TXT_CHAT_VIPZ"}), mType(type) {
    const ResPath images("UI/Common", "UI/Vip");
    content().add(make<Sprite>("vip_send_bg.png"), {.at = {259, 390}});
    content().add(make<Label>(type.name, TextStyle{.size = 22}), {.at = {250, 412}, .anchor = {0, 0.5f}});
    addDiamondAmount(content(), std::to_string(type.needDiamond), {290, 368}, 22);
    mForm = &content().add(make<PresentForm>("TXT_VIP_VIP_ADVICE", menuPriority()), {.at = {14, 100}, .order = 2});
    addButton(captioned("btn_revert_image_nor.png",
                        make<FontLabel>(text("TXT_LOGIN_UPDATE_CONFIRM"), "ui_bmfont_24_nor.fnt")),
              {.at = {259, 55}}, slot<&VipPresentView::confirm>(this));
}

void VipPresentView::confirm() {
    const auto to = mForm->address();
    auto& vip = VipManage::shared();
    // The funds are checked last, so only with a usable address and no purchase under way.
    if (!to || vip.isBuying() || !Wallet::checkFunds(BuyType::point, mType.needDiamond)) return;
    // If nothing was sent, the window stays open and keeps what was entered.
    if (vip.sendVipToFriend(mType.sid, to->receiverId, to->receiver, to->message)) dismiss();
}

}  // namespace game
