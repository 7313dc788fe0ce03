/*
 * Looks up everything about a shop currency in one table: the purse, the icon and the message for
 * too little money. A payment check compares the price with the purse and, when it fails, either
 * shows that message or offers a recharge. Gold has no row here; MoneyLabel and coinIcon() treat
 * it by themselves.
 */
#include "bag/buying/Wallet.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "core/Texts.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game::Wallet {

namespace {

struct Currency {
    BuyType type;
    Purse Player::*purse;
    const char *icon, *lack;
};

const Currency* findCurrency(BuyType type) {
    static constexpr Currency kCurrencies[] = {
        {BuyType::point, &Player::diamonds, "pack_point.png", "TXT_CHAT_WARN_POINT_NOT_ENOUGH"},
        {BuyType::medal, &Player::medals, "pack_medal.png", "TXT_MALL_TIPS_MEDAL_NOT_ENOUGH"},
        {BuyType::gifts, &Player::gifts, "pack_gifts.png", "TXT_MALL_WARN_GIFTS_NOT_ENOUGH"}};
    const auto found = std::ranges::find(kCurrencies, type, &Currency::type);
    return found == std::end(kCurrencies) ? nullptr : found;
}

void tellOfLack(BuyType type, const Callback<>& onRecharge = {}) {
    // Diamonds take the second branch while recharging is closed: the player then sees only the
    // hint, and onRecharge is not called.
    if (type == BuyType::point && ChargeManager::isOpenCharge()) {
        offerRecharge(onRecharge);
    } else if (const Currency* known = findCurrency(type)) {
        PopHintBaseView::showMessage(text(known->lack));
    }
}

}  // namespace

int balance(BuyType currency) {
    const Currency* known = findCurrency(currency);
    return known ? (ownPlayer().*known->purse).amount : 0;
}

bool checkFunds(BuyType currency, std::int64_t price) {
    // A price equal to the balance passes. A currency without a row has a balance of 0, so any
    // price above 0 is refused, and without a message.
    if (price <= balance(currency)) return true;
    tellOfLack(currency);
    return false;
}

void showRechargeAlert(const Callback<>& onRecharge) {
    tellOfLack(BuyType::point, onRecharge);
}

void offerRecharge(const Callback<>& onRecharge) {
    // The callback is captured by value, so the answer may come after the caller's own object is
    // gone. It runs after doCharge().
    AlertView::ask({.message = text("TXT_UNION_POINTNOTENOUGH"), .okButton = "btn_recharge_small_nor.png"},
                   slot(&ChargeManager::shared(), [onRecharge] {
                       ChargeManager::shared().doCharge();
                       onRecharge();
                   }));
}

const char* iconOf(BuyType currency) {
    const Currency* known = findCurrency(currency);
    return known ? known->icon : "";
}

}  // namespace game::Wallet
