/*
 * Shows amounts of money beside their icons and keeps the numbers current. A label writes its
 * amount when it is made, and again when the common queue has just handled the command for purses,
 * so the views that hold it need no refresh of their own. Gold is read from the player, and the
 * other currencies go through Wallet.
 */
#include "bag/buying/MoneyLine.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "engine/input/Menu.h"
#include "engine/scene/Sprite.h"
#include "session/CommonManage.h"
#include "ui/Layout.h"

namespace game {

MoneyLabel::MoneyLabel(BuyType currency, TextStyle style, float room)
    : Label({}, std::move(style)), mCurrency(currency), mRoom(room) {
    showAmount();
    observe<&MoneyLabel::hearCommon>(CommonManage::kQueue);
}

void MoneyLabel::hearCommon() {
    if (CommonManage::shared().lastCommand() == CommonManage::kPurses) showAmount();
}

void MoneyLabel::showAmount() {
    setText(std::to_string(mCurrency == BuyType::gold ? ownPlayer().gold.amount : Wallet::balance(mCurrency)));
    if (mRoom > 0) shrinkToWidth(*this, mRoom);
}

Ref<Node> moneyLine(std::initializer_list<BuyType> currencies, Point step, const TextStyle& style) {
    constexpr float kFromIcon = 25;
    const ResPath images("UI/Pack");
    auto line = make<Node>();
    Point at;
    for (const BuyType currency : currencies) {
        line->add(make<Sprite>(coinIcon(currency)), {.at = at}).setScale(0.5f);
        // The label starts 25 right of its icon's centre and may end 25 before the next one: a
        // step of 140 leaves 90. A vertical step has x = 0 and gives -50, which showAmount() takes
        // as no limit.
        line->add(make<MoneyLabel>(currency, style, step.x - 2 * kFromIcon),
                  {.at = at + Point{kFromIcon, 0}, .anchor = {0, 0.5f}});
        at = at + step;
    }
    return line;
}

const char* coinIcon(BuyType currency, BuyType other) {
    if (currency == BuyType::gold) return "pack_gold.png";
    if (currency == BuyType::feat) return "pack_feat.png";
    const char* icon = Wallet::iconOf(currency);
    // The second call has `point` as its own fallback, which Wallet knows, so the recursion ends
    // even when `other` has no icon either.
    return *icon ? icon : coinIcon(other);
}

void addRechargeButton(Menu& menu, Point at) {
    if (ChargeManager::isOpenCharge())
        menu.addItem("btn_addGem.png", {.at = at}, slot(&menu, [] { ChargeManager::shared().doCharge(); }));
}

}  // namespace game
