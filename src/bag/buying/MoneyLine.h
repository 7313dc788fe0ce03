#pragma once

#include <initializer_list>

#include "engine/scene/Label.h"
#include "items/model/PropTypes.h"

namespace game {

class Menu;

// Shows how much the player has of one currency: gold, gift coupons, medals or diamonds. Follows changes by itself.
class MoneyLabel : public Label {
  public:
    // The text gets smaller when it is wider than `room`; 0 means any width.
    explicit MoneyLabel(BuyType currency, TextStyle style = {}, float room = 0);

  private:
    void hearCommon();
    void showAmount();

    BuyType mCurrency;
    float mRoom;
};

// A MoneyLabel behind its icon for each currency. The centre of the first icon is the node's position, and each next
// icon is one `step` further.
//   add(moneyLine({BuyType::point, BuyType::gifts, BuyType::medal}, {140, 0}), {.at = {40, 150}});
Ref<Node> moneyLine(std::initializer_list<BuyType> currencies, Point step, const TextStyle& style = {});

// The icon of gold, gift coupons, medals, diamonds or feats, in "UI/Pack". Any other currency gets the icon of `other`.
const char* coinIcon(BuyType currency, BuyType other = BuyType::point);

// Adds the small plus beside the diamonds, which opens the recharge. Adds nothing while recharging is closed.
void addRechargeButton(Menu& menu, Point at);

}  // namespace game
