#include "bag/buying/MoneyLine.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/Wallet.h"
#include "core/SearchPaths.h"
#include "engine/scene/Sprite.h"
#include "session/CommonManage.h"

namespace game {

MoneyLabel::MoneyLabel(BuyType currency, TextStyle style) : Label({}, std::move(style)), mCurrency(currency) {
    showAmount();
    observe<&MoneyLabel::hearCommon>("commonRecvBuffer");
}

void MoneyLabel::hearCommon() {
    constexpr int kPursesChanged = 5014;
    if (CommonManage::shared().lastCommand() == kPursesChanged) showAmount();
}

void MoneyLabel::showAmount() {
    setText(std::to_string(mCurrency == BuyType::gold ? ownPlayer().gold.amount : Wallet::balance(mCurrency)));
}

Ref<Node> moneyLine(std::initializer_list<BuyType> currencies, Point step, const TextStyle& style) {
    const ResPath images("UI/Pack");
    auto line = make<Node>();
    Point at;
    for (const BuyType currency : currencies) {
        const char* icon = currency == BuyType::gold ? "pack_gold.png" : Wallet::iconOf(currency);
        line->add(make<Sprite>(icon), {.at = at}).setScale(0.5f);
        line->add(make<MoneyLabel>(currency, style), {.at = at + Point{25, 0}, .anchor = {0, 0.5f}});
        at = at + step;
    }
    return line;
}

}  // namespace game
