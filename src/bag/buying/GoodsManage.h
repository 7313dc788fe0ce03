#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "bag/Goods.h"
#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The shop's offers, and the player's cart. Filters, searches and look-ups leave out an offer whose item is unknown.
class GoodsManage : public Keeper<GoodsManage, QueueKeeper<>> {
  public:
    // Posted when the offers of the limited sale have come.
    static constexpr const char* kQueue = "MALL_RECV_BUFFER_IDENTIFY";

    GoodsManage();

    // Asks for the offers of the limited sale. The result tells a window whether it still has to wait for them.
    const Ref<PendingRequest>& requestSaleGoods();

    // The latest call of these two sets filterResult().
    const std::vector<Goods>& filterGoods(GoodsShowLabel superLabel, GoodsShowLabel subLabel, int sex);
    // Finds offers by a piece of the item's name. Capitals matter.
    const std::vector<Goods>& search(std::string_view piece, int sex);
    const std::vector<Goods>& filterResult() const { return mFilterResult; }
    // Whether filterResult() has the same item for the same currency.
    bool isGoodsExist(const Goods& goods) const;
    // Whether a player of this sex can use the item.
    static bool checkGoodsSex(const Goods& goods, int sex);

    // Null when there is none. Copy an offer to keep it: the next list of the limited sale replaces those before.
    const Goods* findGoodsById(int sid) const;
    const Goods* findGoodsByPropId(int propId) const;
    const std::vector<Goods>& getHotSaleGoods() const { return mHotGoods; }

    // Adds the offer to an entry of its kind that has room, or else as a new entry. Clothes that are tried on replace
    // those that were tried on in the same place of the figure.
    void addGoodsIntoShoppingCar(const Goods& goods);
    std::vector<Goods> cart;
    // These two order all that is in the cart. Nothing is sent while an earlier order of the cart is pending. The cart
    // keeps its entries until the server agrees, also when its window has been closed meanwhile.
    void buyCart();
    void giveCart(int receiver, std::string_view name, std::string_view message);
    bool isCartOrdered() const { return mCartOrder->isPending(); }
    // Posted when the ordered entries have been bought or given.
    static constexpr const char* kCartSold = "shoppingCarSold";

    // Gives a single offer. False, and nothing is sent, while the last present of this offer is pending.
    bool give(const Goods& offer, int receiver, std::string_view name, std::string_view message);

  private:
    void readSaleGoods(PackageUnit& in);
    Goods* findCartEntryFor(const Goods& goods);
    bool beginCartOrder(int answer, int answersBefore);
    void hearBag();

    const Ref<PendingRequest> mSaleRequest = make<PendingRequest>(8558), mCartOrder = make<PendingRequest>();
    std::vector<Goods> mOrdered;  // what the cart held when it was ordered
    // The reply that answers the order, and how many such replies are still to come for earlier orders.
    int mCartAnswer = 0, mAnswersBefore = 0;
    std::map<int, Ref<PendingRequest>> mPresents;  // by the offer's sid
    std::vector<Goods> mTableGoods, mHotGoods, mSaleGoods, mFilterResult;
};

}  // namespace game
