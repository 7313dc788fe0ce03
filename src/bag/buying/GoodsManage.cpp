/*
 * Keeps the shop's offers and the cart, and matches the server's answers to the orders. Offers
 * come from a file at the start and, for the limited sale, from the server on request. filterGoods
 * and search write into one shared result, which isGoodsExist looks through. An order of the cart
 * goes out through the PackManage: beginCartOrder notes what was ordered and how many answers are
 * due before its own, and hearBag uses both to find the right answer and take the sold entries out
 * of the cart.
 */
#include "bag/buying/GoodsManage.h"

#include <algorithm>
#include <initializer_list>
#include <iterator>

#include "bag/PackManage.h"
#include "core/TableText.h"
#include "core/network/SendablePack.h"
#include "items/model/Equipment.h"

namespace game {

namespace {

// Goes through the lists in the given order and returns the first match whose item is known, else
// null. The pointer leads into a list, so one into mSaleGoods holds only until readSaleGoods
// replaces that list.
const Goods* findOffer(std::initializer_list<const std::vector<Goods>*> lists, int Goods::*key, int wanted) {
    for (const auto* list : lists) {
        for (const Goods& goods : *list) {
            if (goods.*key == wanted && goods.getProp()) return &goods;
        }
    }
    return nullptr;
}

bool stacks(const Goods& entry) {
    const Prop* item = entry.getProp();
    return item && item->getCanSuper();
}

bool isFullStack(const Goods& entry) {
    return stacks(entry) && entry.count >= entry.getProp()->row().superCount;
}

bool areTriedOnInOnePlace(const Goods& one, const Goods& other) {
    const auto place = [](const Goods& goods) { return goods.getProp()->as<Equipment>()->wearType(); };
    // The places are compared last, because place dereferences the Equipment; isCanTry has to hold
    // for both before that.
    return one.isTriedOn && other.isTriedOn && one.isCanTry() && other.isCanTry() && place(one) == place(other);
}

}  // namespace

GoodsManage::GoodsManage() : Keeper(kQueue, Polling{.posts = false}) {
    on<&GoodsManage::readSaleGoods>(8558);
    // Hot goods are kept apart: filterGoods, search and findGoodsById don't look at them, while
    // findGoodsByPropId does so last.
    for (Goods& goods : Goods::loadFromFile("Goods.bin")) {
        (goods.isHotgoods ? mHotGoods : mTableGoods).push_back(std::move(goods));
    }
    observe<&GoodsManage::hearBag>(PackManage::kQueue);
    mCartOrder->onSilence(slot(this, [] { PackManage::shared().askAnew(); }));
}

const Ref<PendingRequest>& GoodsManage::requestSaleGoods() {
    mSaleRequest->begin();
    SendablePack(8500, 8557).send();
    return mSaleRequest;
}

void GoodsManage::readSaleGoods(PackageUnit& in) {
    mSaleGoods = readList(in, in.readShort(), Goods::readFromUnit);
    // The choice among the prices, as in GoodsCellView, needs at least one.
    std::erase_if(mSaleGoods, [](const Goods& goods) { return goods.prices.empty(); });
    NetWork::shared().deleteAllUnitForBuf(kQueue);  // the answers to repeated requests
    post(kQueue);
}

const std::vector<Goods>& GoodsManage::filterGoods(GoodsShowLabel superLabel, GoodsShowLabel subLabel, int sex) {
    const bool isSale = superLabel == GoodsShowLabel::recomment && subLabel == GoodsShowLabel::limitedSale;
    // The next filterGoods or search overwrites this member, so a caller who needs the result for
    // longer has to copy it.
    mFilterResult.clear();
    for (const Goods& goods : isSale ? mSaleGoods : mTableGoods) {
        if (goods.isUnder(superLabel, subLabel) && checkGoodsSex(goods, sex)) mFilterResult.push_back(goods);
    }
    return mFilterResult;
}

// Leaves out the tab of recommendations, since each of its offers stands under another tab, too.
const std::vector<Goods>& GoodsManage::search(std::string_view piece, int sex) {
    mFilterResult.clear();
    for (const Goods& goods : mTableGoods) {
        if (goods.superLabel == GoodsShowLabel::recomment || !checkGoodsSex(goods, sex)) continue;
        // The item can't be null here, since checkGoodsSex has refused offers without one. Upper
        // and lower case count as different, and an empty piece matches all names.
        if (goods.getProp()->name().find(piece) != std::string::npos) mFilterResult.push_back(goods);
    }
    return mFilterResult;
}

bool GoodsManage::isGoodsExist(const Goods& goods) const {
    // Compares the item and the kind of money, not the sid, so another offer of the same item for
    // the same money counts as found.
    return std::ranges::any_of(mFilterResult, [&goods](const Goods& found) {
        return found.propId == goods.propId && found.buyType == goods.buyType;
    });
}

bool GoodsManage::checkGoodsSex(const Goods& goods, int sex) {
    const Prop* item = goods.getProp();
    if (!item) return false;
    const auto* equipment = item->as<Equipment>();
    // What isn't equipment suits both sexes.
    return !equipment || equipment->row().needSex == kAnySex || equipment->row().needSex == sex;
}

const Goods* GoodsManage::findGoodsById(int sid) const {
    return findOffer({&mTableGoods, &mSaleGoods}, &Goods::sid, sid);
}

const Goods* GoodsManage::findGoodsByPropId(int propId) const {
    return findOffer({&mTableGoods, &mSaleGoods, &mHotGoods}, &Goods::propId, propId);
}

void GoodsManage::addGoodsIntoShoppingCar(const Goods& goods) {
    // An offer that is now added for real loses the mark of being tried on, so a later try-on no
    // longer replaces it.
    for (Goods& entry : cart) {
        if (entry.sid == goods.sid && !goods.isTriedOn) entry.isTriedOn = false;
    }
    const auto replaced =
        std::ranges::find_if(cart, [&goods](const Goods& entry) { return areTriedOnInOnePlace(entry, goods); });
    // Trying on hat 9 while hat 7 is tried on removes 7; trying on 7 again finds its own entry,
    // which stays. The entry is looked up afresh below, as erase makes pointers into the cart
    // invalid.
    if (replaced != cart.end() && &*replaced != findCartEntryFor(goods)) cart.erase(replaced);

    Goods* entry = findCartEntryFor(goods);
    if (entry && entry->isCanTry()) return;  // one of each piece of clothing
    // findCartEntryFor skips full stacks, so once an entry has reached a limit of 99, the next
    // piece starts a new entry.
    if (entry && entry->permanentOnly() && stacks(*entry)) {
        ++entry->count;
    } else {
        cart.push_back(goods);
    }
}

bool GoodsManage::beginCartOrder(int answer, int answersBefore) {
    // The cart is tested first, so an empty one doesn't start the request. When begin refuses, the
    // notes of the earlier order stay untouched.
    if (cart.empty() || !mCartOrder->begin()) return false;
    mOrdered = cart;
    mCartAnswer = answer;
    mAnswersBefore = answersBefore;
    return true;
}

void GoodsManage::buyCart() {
    auto& bag = PackManage::shared();
    // The awaited purchases are counted before this order is sent, so the number covers just those
    // that went out earlier.
    if (beginCartOrder(PackManage::kBought, bag.awaitedPurchases())) bag.sendBuyGoods(cart);
}

void GoodsManage::giveCart(int receiver, std::string_view name, std::string_view message) {
    // Presents sent by give are answered with kGiven, too, so those still awaited count as answers
    // due before the cart's.
    const auto isAwaited = [](const auto& present) { return present.second->isAwaited(); };
    const auto awaited = static_cast<int>(std::ranges::count_if(mPresents, isAwaited));
    if (beginCartOrder(PackManage::kGiven, awaited)) PackManage::shared().sendGiftGoods(cart, receiver, name, message);
}

bool GoodsManage::give(const Goods& offer, int receiver, std::string_view name, std::string_view message) {
    // Each offer has its own request, which is kept and used again. A running one blocks the same
    // offer, but not others.
    auto& present = mPresents[offer.sid];
    if (!present) present = make<PendingRequest>(PackManage::kGiven);
    if (!present->begin()) return false;
    PackManage::shared().sendGiftGoods({offer}, receiver, name, message);
    return true;
}

// What was put into the cart after the order stays in it.
void GoodsManage::hearBag() {
    const PackManage& bag = PackManage::shared();
    // An answer that comes too late still counts. After a refusal the next answer is to another purchase.
    const bool isDue = mCartOrder->isAwaited() || mCartOrder->wasSilent();
    // The tests stop at the first that holds, so the counter falls only on a due answer with the
    // right command. With 2 earlier purchases, two answers take it to 1 and 0, and the third is
    // taken as the cart's.
    if (!isDue || bag.lastCommand() != mCartAnswer || mAnswersBefore-- > 0) return;
    const auto ordered = std::exchange(mOrdered, {});
    mCartOrder->answer();
    // A refusal leaves the cart as it is, but the request has already been answered above.
    if (bag.result() != kSuccess) return;
    for (const Goods& sold : ordered) {
        // Takes out one entry for each that was ordered, the first with its sid. If two entries of
        // offer 7 were ordered and a third was appended later, the third stays. An entry that has
        // left the cart meanwhile is passed over.
        const auto entry = std::ranges::find(cart, sold.sid, &Goods::sid);
        if (entry != cart.end()) cart.erase(entry);
    }
    post(kCartSold);
}

// The last entry of this offer whose stack is not full; null when there is none.
Goods* GoodsManage::findCartEntryFor(const Goods& goods) {
    // Searched from the back, where new entries are added. The pointer holds until the cart next
    // gains or loses an entry.
    const auto found = std::find_if(cart.rbegin(), cart.rend(), [&goods](const Goods& entry) {
        return entry.sid == goods.sid && !isFullStack(entry);
    });
    return found == cart.rend() ? nullptr : &*found;
}

}  // namespace game
