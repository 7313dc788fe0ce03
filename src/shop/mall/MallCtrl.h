#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/scenes/SceneController.h"
#include "shop/mall/GoodsItemView.h"

namespace game {

class MallView;

// The mall's scene. It decides which offers are listed and what a touch on one does; MallView shows them.
class MallCtrl : public SceneController {
  public:
    MallCtrl();
    ~MallCtrl() override;

    MallView& getMallLayer() const { return *mView; }

    // ---- for its view
    void chooseTab(int tab);
    void chooseSubTab(int subTab);
    void chooseSex(int sex);
    void search();
    void openCart();
    void leave();
    void addTile(Node& page, std::size_t index, Point at);

  private:
    void onEntered() override;

    void openTab(int tab);
    bool showsSale() const;
    void listGoods();
    void listSaleGoods();

    void hearTile(GoodsItemView& tile, GoodsItemView::Event event);
    void select(GoodsItemView& tile);
    void showOffer(const GoodsItemView& tile);
    void showWorn(const Prop& item, WearType type, Point at);
    void addToCart(Goods goods, Point from, bool triesOn);
    void land(const Goods& goods, int sex);

    void hearBag();
    void askForHall();

    MallView* mView;
    int mTab = 0, mSubTab = 0, mSex;
    std::string mSearched;
    std::vector<Goods> mListed;    // a copy, since others filter the keeper's offers, too
    std::optional<int> mSelected;  // the tag of the selected tile, which is built anew with its page
    Weak<GoodsItemView> mSelectedTile;
    int mFlyingIcons = 0;
    bool mWantsCart = false;
};

}  // namespace game
