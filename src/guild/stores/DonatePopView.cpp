/*
 * Takes an amount of points, shows what donating it would yield and sends it to the guild. Each
 * change of the field runs showGains(), while donate() reads the field afresh, so the shown gains
 * have no influence on what is sent.
 */
#include "guild/stores/DonatePopView.h"

#include "bag/buying/Wallet.h"
#include "bag/lock/BagLock.h"
#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Texts.h"
#include "engine/input/EditBox.h"
#include "engine/scene/Sprite.h"
#include "guild/UnionLook.h"
#include "guild/UnionManage.h"
#include "items/model/Amounts.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/TextRules.h"

namespace game {

DonatePopView::DonatePopView() : FramedPopup(unionFrame({}, {}, "union_donate_bg.png")) {
    constexpr std::size_t kMostDigits = 7;
    const ResPath images(kUnionImages, "UI/Pack");
    const TextStyle figure{.size = 24};
    content().add(make<Label>(std::to_string(Wallet::balance(BuyType::point)), figure), {.at = {350, 322}});
    mAmount = &content().add(make<EditBox>("com_editbox_bg.png", Size{200, 60}, figure), {.at = {350, 258}});
    // Other characters are dropped before the cut: "12a345678" becomes "1234567". Seven digits
    // keep the amount at 9,999,999 or less, which fits an int.
    mAmount->setRule([](std::string_view typed) { return onlyDigits(typed).substr(0, kMostDigits); });
    mAmount->onChange(slot<&DonatePopView::showGains>(this));
    for (const float y : {322.0f, 258.0f})
        content().add(make<Sprite>("pack_point.png"), {.at = {476, y}}).setScale(0.5f);
    mWealth = &content().add(make<Label>("", figure), {.at = {350, 188}});
    mContribution = &content().add(make<Label>("", figure), {.at = {350, 132}});
    addButton(confirmButton(), {.at = {260, 56}}, slot<&DonatePopView::donate>(this));
}

void DonatePopView::open() {
    if (!askForBagPassword()) make<DonatePopView>()->show();
}

void DonatePopView::showGains() {
    const auto times = [](std::int64_t amount, std::string_view rate) {
        return toLargeAmount(static_cast<float>(amount) * toFloat(ServerSwitches::getValueByKey(rate)));
    };
    const std::int64_t wealth = times(toInt(mAmount->text()), "pvToWealth");
    // The contribution is worked out from the wealth, already turned into a whole number, and not
    // from the points. With rates of 0.5 and 0.1, 200 points give a wealth of 100 and a
    // contribution of 10.
    mWealth->setText(std::to_string(wealth));
    mContribution->setText(std::to_string(times(wealth, "whToContribute")));
}

void DonatePopView::donate() {
    auto& guilds = UnionManage::shared();
    const int amount = toInt(mAmount->text());
    // An empty or zero amount is ignored without a message. So is a press while an earlier
    // donation still waits for its answer, which keeps it from being sent twice.
    if (amount < 1 || guilds.isPending(UnionManage::kDonated)) return;
    if (amount > Wallet::balance(BuyType::point)) {
        // The popup stays open here, so that the player can correct the amount.
        return PopHintBaseView::showMessage(text("TXT_CHAT_WARN_POINT_NOT_ENOUGH"));
    }
    guilds.sendDonate(amount);
    dismiss();
}

}  // namespace game
