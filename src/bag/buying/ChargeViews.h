#pragma once

#include <string>
#include <vector>

#include "bag/buying/ChargeStrategy.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;

// The windows in which the publishers' editions sell diamonds. Each hands the player's choice to the ChargeStrategy.

// Shows two rows of products.
class ChargeGridView : public FramedPopup {
  protected:
    using FillCell = void (*)(Node& cell, const ProductItem&);

    ChargeGridView(int columns, FillCell fillCell);

    // Adds the button for free diamonds, if the hall shows its icon for them.
    void addOfferWall(const char* picture, Point at);
    void addOffer(const char* picture, Point at, ChargeButton button);
};

class ChargeViewDefault : public ChargeGridView {
  public:
    ChargeViewDefault();
};

// The product with the sid 0 is the recharge card. It is shown without count and price, since it has no fixed worth.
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

    // Shows the money that the player has at the publisher.
    void updateBrevMoney(int balance);

  private:
    Label* mBalance;
};

// Shows a list of all products.
class ChargeView : public FramedPopup {
  public:
    ChargeView();
};

// Has a tab for each way to pay. The first tab lists the products; the others lead to the publisher's page.
class ChargeViewLabelBase : public FramedPopup {
  public:
    explicit ChargeViewLabelBase(const std::vector<std::string>& otherTabs = {});

  private:
    void showTab(int tab);

    Node *mTable, *mPanel;
};

using chargeViewNewTR = ChargeViewLabelBase;
using ChargeViewQHPt = ChargeViewLabelBase;

// Has the tabs for other ways to pay only from a certain level of the player on.
class ChargeViewTH : public ChargeViewLabelBase {
  public:
    ChargeViewTH();
};

}  // namespace game
