#pragma once

#include <cstdint>

#include "engine/base/Callback.h"
#include "items/model/PropTypes.h"

// The player's money for shops, which take diamonds, medals and gift coupons.
//   if (Wallet::checkFunds(BuyType::point, price)) send...();
namespace game::Wallet {

// How much the player has; 0 for any other currency.
int balance(BuyType currency);
// Whether the player can pay the price. If not, he is told so, or asked whether he wants to buy diamonds.
bool checkFunds(BuyType currency, std::int64_t price);
// Tells the player that he has too few diamonds, and asks whether he wants to buy some; only tells him while recharging
// is closed. Calls back when he has chosen to buy.
void showRechargeAlert(const Callback<>& onRecharge = {});
// Asks the same, whether or not recharging is open.
void offerRecharge(const Callback<>& onRecharge = {});
// The currency's icon in "UI/Pack"; empty for any other currency.
const char* iconOf(BuyType currency);

}  // namespace game::Wallet
