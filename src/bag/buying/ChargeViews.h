#pragma once

#include <string>
#include <vector>

#include "bag/buying/ChargeStrategy.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// The windows in which other publishers' editions sell diamonds. Each hands the player's choice to the strategy.

// Two rows of products.
class ChargeGridView : public FramedPopup {
  protected:
    using FillCell = void (*)(Node& cell, const ProductItem&);

    ChargeGridView(int columns, FillCell fillCell);

    // While the hall offers free diamonds, too.
    void addOfferWall(const char* picture, Point at);
    void addOffer(const char* picture, Point at, ChargeButton button);
};

class ChargeViewDefault : public ChargeGridView {
  public:
    ChargeViewDefault();
};

// A product without a number is the recharge card, which has no fixed worth.
class ChargeViewGavro : public ChargeGridView {
  public:
    ChargeViewGavro();
};

class ZeqChargeView : public ChargeGridView {
  public:
    ZeqChargeView();
};

class ChargeViewBrev : public ChargeViewDefault {
  public:
    static constexpr int kUnknownBalance = -1;

    ChargeViewBrev();

    // What the player has at the publisher.
    void updateBrevMoney(int balance);

  private:
    Label* mBalance;
};

// A list of all products.
class ChargeView : public FramedPopup {
  public:
    ChargeView();
};

// A tab for each way to pay. The first one lists the products; the others lead to the publisher's page.
class ChargeViewLabelBase : public FramedPopup {
  public:
    explicit ChargeViewLabelBase(const std::vector<std::string>& otherTabs = {});

  private:
    void showTab(int tab);

    Node *mTable, *mPanel;
};

using chargeViewNewTR = ChargeViewLabelBase;
using ChargeViewQHPt = ChargeViewLabelBase;

// Its other ways to pay are offered from a level on.
class ChargeViewTH : public ChargeViewLabelBase {
  public:
    ChargeViewTH();
};

}  // namespace game
