#pragma once

#include <span>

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
    // Of the currency that is shown; none when it doesn't renew the item.
    std::span<const Price> prices() const;
    void showPrices(RenewalCurrency currency);
    void fillRow(TableCell& cell) const;
    void send(PackType pack, int position) const override;

    RenewalCurrency mCurrency = RenewalCurrency::point;
    ListView* mList;
    MenuItem* mOk;
};

}  // namespace game
