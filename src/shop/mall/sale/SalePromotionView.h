#pragma once

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class MallContextMenu;
class RenewedOffersPage;
class ShopCentrePage;
enum class RefreshType;

// The hall's sale window: the shop centre, the daily discounts and the offers for VIPs.
class SalePromotionView : public QueueKeeper<FramedPopup> {
  public:
    SalePromotionView();

  private:
    void chooseTab(int tab);
    void showOffers(RefreshType list);

    void readPromotions(PackageUnit& in);
    void readVipOffers(PackageUnit& in);
    void readOffers(RefreshType list, PackageUnit& in);
    void readCountedSales(PackageUnit& in);
    void hearCommon();
    void countDown();

    MallContextMenu* mInfoPanel;
    Node* mPages;
    // Only one of the two pages exists at a time.
    Weak<ShopCentrePage> mCentre;
    Weak<RenewedOffersPage> mOffers;
};

}  // namespace game
