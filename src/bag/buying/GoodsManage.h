#pragma once

#include <map>
#include <string_view>
#include <vector>

#include "bag/Goods.h"
#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// What the shop sells, and the player's cart. Filters, searches and look-ups pass over offers of unknown items.
class GoodsManage : public Keeper<GoodsManage, QueueKeeper<>> {
  public:
    // Posted when the offers of the limited sale have come.
    static constexpr const char* kQueue = "MALL_RECV_BUFFER_IDENTIFY";

    GoodsManage();

    // The player may be shown that he waits for the list.
    const Ref<PendingRequest>& requestSaleGoods();

    // Each of the two replaces the result of the one before.
    const std::vector<Goods>& filterGoods(GoodsShowLabel superLabel, GoodsShowLabel subLabel, int sex);
    // By a piece of the item's name, as it is written.
    const std::vector<Goods>& search(std::string_view piece, int sex);
    const std::vector<Goods>& filterResult() const { return mFilterResult; }
    // Whether that result has the same item for the same currency.
    bool isGoodsExist(const Goods& goods) const;
    // Whether one of this sex can use it.
    static bool checkGoodsSex(const Goods& goods, int sex);

    // Null when there is none. An offer of the sale is gone with the next list: who keeps one copies it.
    const Goods* findGoodsById(int sid) const;
    const Goods* findGoodsByPropId(int propId) const;
    const std::vector<Goods>& getHotSaleGoods() const { return mHotGoods; }

    // Onto an entry that has room for it, else as a new one. What is tried on replaces what was tried on in its place.
    void addGoodsIntoShoppingCar(const Goods& goods);
    std::vector<Goods> cart;
    // All that is in it. Nothing is sent while an earlier order of it is pending. It keeps what it holds until the
    // server agrees, whether or not its window is still open then.
    void buyCart();
    void giveCart(int receiver, std::string_view name, std::string_view message);
    bool isCartOrdered() const { return mCartOrder->isPending(); }
    // Posted when it has been bought or given.
    static constexpr const char* kCartSold = "shoppingCarSold";

    // A single offer. False, and nothing is sent, while the last present of it is pending.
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
