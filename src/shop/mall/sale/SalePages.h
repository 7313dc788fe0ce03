#pragma once

#include <string>
#include <vector>

#include "shop/mall/sale/PromotionItemView.h"
#include "shop/mall/sale/SalePromotionNetwork.h"

// The pages of the sale window. Their coordinates are those of the window's frame.
namespace game {

// The folders of the window's pictures.
inline const std::vector<std::string> kSaleFolders{"UI/Mall", "UI/Common", "UI/Pack", "UI/experience"};

class HotSaleView;
class MallContextMenu;
class MenuItem;
class PagedTiles;
class Sprite;
class TableCell;
class TableView;

// The first page: the hot offers one by one, beside the mall's popular goods or the counted sales.
class ShopCentrePage : public Node {
  public:
    explicit ShopCentrePage(MallContextMenu& infoPanel);

    bool showsCountedSales() const { return mShowsCountedSales; }
    // Shows the counted sales that the keeper has now, with the times that are left by the server's last told time.
    void reloadCountedSales();
    void updateTimes();

  private:
    void addHotArea(Menu& menu);
    void showHotOffer(std::size_t index);
    void explainHotOffer(MenuItem& button);

    void addList(Menu& menu);
    void chooseSubTab(int subTab);
    void showPopularGoods();
    void addPopularTile(Node& page, std::size_t index, Point at);
    void fillCountedColumn(TableCell& column);

    MallContextMenu& mInfoPanel;
    std::vector<Goods> mHotOffers, mPopular, mCountedSales;
    std::size_t mHotIndex = 0;
    HotSaleView* mPreview = nullptr;
    Label *mHotName = nullptr, *mHotNumber = nullptr;
    MenuItem *mPreviousHot = nullptr, *mNextHot = nullptr, *mPreviousPage = nullptr, *mNextPage = nullptr;
    Sprite* mListGround = nullptr;
    PagedTiles* mPopularList = nullptr;
    TableView* mCountedList = nullptr;
    bool mShowsCountedSales = false;
};

// The daily discounts or the offers for VIPs, as the keeper has them when the page is made.
class RenewedOffersPage : public Node {
  public:
    RenewedOffersPage(RefreshType list, MallContextMenu& infoPanel);

    RefreshType list() const { return mList; }
    void showCountdown();

  private:
    void addTile(Node& page, std::size_t index, Point at);
    void showRefreshCost();
    void refresh();

    RefreshType mList;
    MallContextMenu& mInfoPanel;
    std::vector<PromotionGoods> mOffers;
    Label* mCountdown;
    Node* mRefreshCost;
};

}  // namespace game
