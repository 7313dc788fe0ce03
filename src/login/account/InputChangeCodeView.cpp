/*
 * Takes a gift code from the player and sends it to the server. The view passes the text of its
 * box to the shared GiftCodes and closes once a request has gone out. Which codes are under way is
 * kept there and not in the view, so closing the popup does not forget them.
 */
#include "login/account/InputChangeCodeView.h"

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Characters.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Label.h"
#include "session/CommonManage.h"
#include "ui/Layout.h"

namespace game {

bool GiftCodes::redeem(const std::string& code) {
    constexpr int kEquipmentPack = 8504;  // PackManage's, which this folder may not include
    // A new code gets a null entry here, which the next line fills. An entry that exists is kept,
    // because a fresh request would not know that this code is still pending.
    auto& request = mRequests[code];
    if (!request) request = make<PendingRequest>(CommonManage::kPurses, CommonManage::kAward, kEquipmentPack);
    return request->send(SendablePack(3018, 199).writeString(code));
}

InputChangeCodeView::InputChangeCodeView()
    : FramedPopup({.size = {440, 300}, .title = "TXT_MENU_DUIHUAN", .folders = {"UI/GameSetting"}}) {
    const ResPath images("UI/Common", "UI/GameSetting");
    addPanel(content(), "bg_ellipse_5.png", {20, 106, 400, 130});
    content().add(make<Label>(text("TXT_CHAT_DUIHUANMA"), TextStyle{.font = "Helvetica", .size = 18}),
                  {.at = {30, 194}, .anchor = {0, 0}});
    mCode = &content().add(make<EditBox>("bg_ellipse_4.png", Size{380, 50}), {.at = {30, 134}, .anchor = {0, 0}});
    mCode->setRule(capitalized);
    mCode->setMaxLength(18);
    addButton({"btn_popview_ok_nor.png", "btn_popview_ok_sel.png"}, {.at = {220, 8}, .anchor = {0.5f, 0}},
              slot<&InputChangeCodeView::sendCode>(this));
}

void InputChangeCodeView::sendCode() {
    // On false the popup stays open with the code still in its box.
    if (GiftCodes::shared().redeem(mCode->text())) dismiss();
}

}  // namespace game
