#pragma once

#include <vector>

#include "bag/PackManage.h"
#include "bag/popups/PackPopViewBase.h"

namespace game {

class ListView;
class TableCell;

// Offers more time for an item, for diamonds or for coupons.
class RenewalView : public PackPopViewBase {
  public:
    explicit RenewalView(PackageProp& held);

  private:
    bool isOffered(RenewalCurrency currency) const;
    void showPrices(RenewalCurrency currency);
    void fillRow(TableCell& cell) const;
    void send(PackType pack, int position) const override;

    RenewalCurrency mCurrency = RenewalCurrency::point;
    std::vector<Price> mPrices;  // the prices in the list; none when the currency doesn't renew the item
    ListView* mList;
    MenuItem* mOk;
};

}  // namespace game
