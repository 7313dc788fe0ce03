#pragma once

#include <initializer_list>

#include "engine/scene/Label.h"
#include "items/model/PropTypes.h"

namespace game {

class Menu;

// What the own player has of gold, gift coupons, medals or diamonds. It follows the server's news by itself.
class MoneyLabel : public Label {
  public:
    // An amount that is wider than its room is made smaller; 0 is any.
    explicit MoneyLabel(BuyType currency, TextStyle style = {}, float room = 0);

  private:
    void hearCommon();
    void showAmount();

    BuyType mCurrency;
    float mRoom;
};

// Several of them, each behind its icon. The first icon's centre is the node's position, the others follow by the step.
//   add(moneyLine({BuyType::point, BuyType::gifts, BuyType::medal}, {140, 0}), {.at = {40, 150}});
Ref<Node> moneyLine(std::initializer_list<BuyType> currencies, Point step, const TextStyle& style = {});

// In "UI/Pack": of gold, gift coupons, medals, diamonds or feats. Any other currency gets that of `other`.
const char* coinIcon(BuyType currency, BuyType other = BuyType::point);

// The small plus beside the diamonds; there is none while recharging is closed.
void addRechargeButton(Menu& menu, Point at);

}  // namespace game
