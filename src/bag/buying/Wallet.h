#pragma once

#include <cstdint>

#include "engine/base/Callback.h"
#include "items/model/PropTypes.h"

// The own player's money, as shops see it: they take diamonds, medals and gift coupons.
//   if (Wallet::checkFunds(BuyType::point, price)) send...();
namespace game::Wallet {

// 0 of any other currency.
int balance(BuyType currency);
// Whether he has so much. If not, he is told so, or offered a recharge.
bool checkFunds(BuyType currency, std::int64_t price);
// For one who has too few diamonds; only a hint while recharging is closed. The call is made when he has
// chosen to recharge.
void showRechargeAlert(const Callback<>& onRecharge = {});
// The same alert, whether or not recharging is open.
void offerRecharge(const Callback<>& onRecharge = {});
// In "UI/Pack"; empty for any other currency.
const char* iconOf(BuyType currency);

}  // namespace game::Wallet
