/*
 * Builds the numbered requests of the bag, the shop, the smithy and the lock and hands them on for
 * sending. Requests that go through sendChange() or buy() first take a place in mChanges or
 * mPurchases, and go out only when the last one for the same place or offer is no longer pending.
 * If such a request meets silence, askAnew() fetches the lists again. Smithy requests go through
 * mForging and lock requests through mLocking, while the rest are sent straight away.
 */
#include "bag/PackManage.h"

#include <algorithm>

#include "bag/Goods.h"
#include "core/network/NetWork.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

// In seconds. Sorting has no reply of its own, and when no item moves the server may send no list either.
constexpr float kLongestWaitForList = 5;

SendablePack bagRequest(int number) {
    return SendablePack(8500, number);
}

// Most requests begin with the place of an item.
SendablePack bagRequest(int number, PackType pack, int position) {
    return bagRequest(number).writeByte(static_cast<int>(pack)).writeShort(position);
}

// A promotion's offer has its own count, which is not sent.
SendablePack orderRequest(int number, const std::vector<Goods>& offers, bool withCounts = true) {
    // With counts, three offers make ten shorts: the number of offers, then sid, count and
    // getUintTime() for each. Without counts they make seven.
    auto request = bagRequest(number).writeShort(static_cast<int>(offers.size()));
    for (const Goods& goods : offers) {
        request.writeShort(goods.sid);
        if (withCounts) request.writeShort(goods.count);
        request.writeShort(goods.getUintTime());
    }
    return request;
}

// The list that answers splitting and taking apart, which have no reply of their own.
int listOf(PackType pack) {
    // Every pack other than equipment and pets is answered by the item list.
    return pack == PackType::equipment ? PackManage::kEquipmentPack
           : pack == PackType::pet     ? PackManage::kPetPack
                                       : PackManage::kItemPack;
}

template <class Key>
bool isPendingIn(const std::map<Key, Ref<PendingRequest>>& requests, const Key& key) {
    // A place or offer without an entry counts as free. Found pointers are not null, since
    // beginNext() fills the entry that operator[] has just made.
    const auto found = requests.find(key);
    return found != requests.end() && found->second->isPending();
}

}  // namespace

// ---- what waits for its answer

bool PackManage::isPending(const PackageProp& slot) const {
    return isPendingIn(mChanges, {slot.pack, slot.position});
}

bool PackManage::isBeingBought(const Goods& offer) const {
    return isPendingIn(mPurchases, {offer.isPromotion, offer.sid});
}

int PackManage::awaitedPurchases() const {
    const auto isAwaited = [](const auto& purchase) { return purchase.second->isAwaited(); };
    return static_cast<int>(std::ranges::count_if(mPurchases, isAwaited));
}

// Puts a new request in the place of the last one, unless that is still pending. Their answers may differ.
bool PackManage::beginNext(Ref<PendingRequest>& last, int answer) {
    // Replacing a pending request would lose track of an answer still to come, so the caller is
    // told no and nothing changes.
    if (last && last->isPending()) return false;
    last = make<PendingRequest>(answer);
    last->onSilence(slot<&PackManage::askAnew>(this));
    return last->begin();
}

// The wait starts before the request is sent, and one place holds one change at a time: a sale is
// refused while a split of the same stack is pending, even though they wait for different answers.
bool PackManage::sendChange(PackType pack, int position, int answer, const SendablePack& request) {
    const bool isNext = beginNext(mChanges[{pack, position}], answer);
    if (isNext) request.send();
    return isNext;
}

void PackManage::askAnew() {
    if (!NetWork::shared().isConnected()) return;  // the next login brings the lists
    sendGetPropPack();
    sendGetEquipmentPack();
    sendGetWears();
    awaitList(PackType::items);
    awaitList(PackType::equipment);
}

// LuckyStarView opens no box while its pack is being sorted, because a place may soon hold another
// item. The timer ends the wait when no list comes, so that the pack isn't held back for good.
void PackManage::awaitList(PackType pack) {
    mBeingSorted.insert(pack);
    scheduleOnce<&PackManage::stopAwaitingLists>(kLongestWaitForList);
}

// ---- the bag

void PackManage::sendGetPropPack() {
    bagRequest(8501).send();
}

void PackManage::sendGetEquipmentPack() {
    bagRequest(8503).send();
}

void PackManage::sendGetWears() {
    bagRequest(8509).send();
}

void PackManage::sendGetWareHouse() {
    bagRequest(8529).send();
}

// Sends the same request as use(), but without an entry in mChanges: isPending() doesn't know of
// it, and a second call is sent at once.
void PackManage::sendUseProp(PackType pack, int position) {
    bagRequest(8505, pack, position).send();
}

bool PackManage::use(PackType pack, int position) {
    return sendChange(pack, position, kUsed, bagRequest(8505, pack, position));
}

// The number of texts goes ahead of them, as their count is not fixed. Unlike use(), this doesn't
// tell the caller when a pending change at the place keeps the request from being sent.
void PackManage::sendUseProp(PackType pack, int position, const std::vector<std::string>& texts) {
    auto request = bagRequest(8515, pack, position).writeByte(static_cast<int>(texts.size()));
    for (const auto& each : texts) request.writeString(each);
    sendChange(pack, position, kUsed, request);
}

void PackManage::sendMoveProp(PackType pack, int position, PackType toPack, int toPosition) {
    bagRequest(8507, pack, position).writeByte(static_cast<int>(toPack)).writeShort(toPosition).send();
}

void PackManage::sendPutOnEquipment(int bagPosition, int wearPosition) {
    bagRequest(8511).writeShort(bagPosition).writeShort(wearPosition).send();
}

void PackManage::sendTakeOffEquipment(int wearPosition, int bagPosition) {
    bagRequest(8512).writeShort(wearPosition).writeShort(bagPosition).send();
}

void PackManage::sendHideEquipment(int hideFlags) {
    bagRequest(8523).writeByte(hideFlags).send();
}

void PackManage::sendCollatePack(PackType pack) {
    bagRequest(8514).writeByte(static_cast<int>(pack)).send();
    awaitList(pack);
}

void PackManage::sendSellProp(PackType pack, int position) {
    sendChange(pack, position, kSold, bagRequest(8516, pack, position));
}

void PackManage::sendRenewal(PackType pack, int position, RenewalCurrency currency, int days) {
    sendChange(pack, position, kRenewed,
               bagRequest(8518, pack, position).writeByte(static_cast<int>(currency)).writeShort(days));
}

void PackManage::sendSplit(PackType pack, int position, int count) {
    sendChange(pack, position, listOf(pack), bagRequest(8532, pack, position).writeShort(count));
}

void PackManage::sendDecompose(PackType pack, int position) {
    sendChange(pack, position, listOf(pack), bagRequest(8535, pack, position));
}

// ---- the shop

void PackManage::sendBuyGoods(const std::vector<Goods>& offers) {
    if (offers.empty()) return;
    // The first offer decides for the whole list, so promotions and ordinary offers must not be
    // mixed in one call. A promotion has its own command, without counts and without the closing
    // byte.
    if (offers.front().isPromotion) return orderRequest(8563, offers, false).send();
    orderRequest(8520, offers).writeByte(0).send();
}

bool PackManage::buy(const Goods& offer) {
    // The key has no count or time, so two offers with equal sid and isPromotion share one wait. A
    // promotion and an ordinary offer with the same sid don't block each other.
    const bool isNext = beginNext(mPurchases[{offer.isPromotion, offer.sid}], kBought);
    if (isNext) sendBuyGoods({offer});
    return isNext;
}

void PackManage::sendGiftGoods(const std::vector<Goods>& offers, int receiver, std::string_view name,
                               std::string_view message) {
    // Counts are sent for each offer here, and no entry is made in mPurchases, so isBeingBought()
    // doesn't tell of gifts.
    orderRequest(8521, offers).writeInt(receiver).writeString(name).writeString(message).send();
}

// ---- the smithy

void PackManage::sendGroupProp(int first, int second, int third, int fourth) {
    mForging->send(bagRequest(8524).writeShort(first).writeShort(second).writeShort(third).writeShort(fourth));
}

void PackManage::sendStrongthen(int position, const std::vector<int>& stones, int firstRune, int secondRune) {
    // The number of stones stands before them, as the two runes follow the list and could not be
    // told from stones otherwise.
    auto request = bagRequest(8525).writeShort(position).writeByte(static_cast<int>(stones.size()));
    for (const int stone : stones) request.writeShort(stone);
    mForging->send(request.writeShort(firstRune).writeShort(secondRune));
}

void PackManage::sendAssembly(PackType pack, int position, int stonePosition) {
    mForging->send(bagRequest(8526, pack, position).writeShort(stonePosition));
}

void PackManage::sendDisAssembly(PackType pack, int position) {
    mForging->send(bagRequest(8528, pack, position));
}

void PackManage::sendRefining(int position, int stonePosition) {
    mForging->send(bagRequest(8533).writeShort(position).writeShort(stonePosition));
}

void PackManage::sendRefiningSuit(int position, int stonePosition) {
    mForging->send(bagRequest(8538).writeShort(position).writeShort(stonePosition));
}

void PackManage::sendLevelUp(PackType pack, int position, PackType stonePack, int stonePosition) {
    mForging->send(bagRequest(8536, pack, position).writeByte(static_cast<int>(stonePack)).writeShort(stonePosition));
}

void PackManage::sendGemInlay(PackType pack, int position, int gemPosition, int hole) {
    mForging->send(bagRequest(8546, pack, position).writeShort(gemPosition).writeByte(hole));
}

void PackManage::sendSoulStoneRecast(int position) {
    mForging->send(bagRequest(8745).writeShort(position));
}

// ---- the lock

bool PackManage::sendSetLockPassword(std::string_view password) {
    // What mLocking answers goes back to the caller, unlike in the smithy's methods, which return
    // nothing.
    return mLocking->send(bagRequest(8550).writeString(password));
}

bool PackManage::sendDeleteLockPassword(std::string_view password) {
    return mLocking->send(bagRequest(8551).writeString(password));
}

bool PackManage::sendEnterLockPassword(std::string_view password) {
    return mLocking->send(bagRequest(8553).writeString(password));
}

bool PackManage::sendModifyLockPassword(std::string_view oldPassword, std::string_view newPassword) {
    return mLocking->send(bagRequest(8554).writeString(oldPassword).writeString(newPassword));
}

}  // namespace game
