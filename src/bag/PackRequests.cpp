#include "bag/PackManage.h"
#include "bag/buying/Goods.h"
#include "core/network/SendablePack.h"

namespace game {

namespace {

// Sorting has no answer of its own, and where nothing moves no list need follow.
constexpr float kLongestWaitForSortedList = 5;

SendablePack bagRequest(int number) {
    return SendablePack(8500, number);
}

// Most begin with the place of an item.
SendablePack bagRequest(int number, PackType pack, int position) {
    return bagRequest(number).writeByte(static_cast<int>(pack)).writeShort(position);
}

// A promotion's offer has its own count, which is not sent.
SendablePack orderRequest(int number, const std::vector<Goods>& offers, bool withCounts = true) {
    auto request = bagRequest(number).writeShort(static_cast<int>(offers.size()));
    for (const Goods& goods : offers) {
        request.writeShort(goods.sid);
        if (withCounts) request.writeShort(goods.count);
        request.writeShort(goods.getUintTime());
    }
    return request;
}

}  // namespace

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

void PackManage::sendUseProp(PackType pack, int position) {
    bagRequest(8505, pack, position).send();
}

void PackManage::sendUseProp(PackType pack, int position, const std::vector<std::string>& texts) {
    auto request = bagRequest(8515, pack, position).writeByte(static_cast<int>(texts.size()));
    for (const auto& each : texts) request.writeString(each);
    request.send();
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
    mBeingSorted.insert(pack);
    scheduleOnce<&PackManage::stopAwaitingSorts>(kLongestWaitForSortedList);
}

void PackManage::sendSellProp(PackType pack, int position) {
    bagRequest(8516, pack, position).send();
}

void PackManage::sendRenewal(PackType pack, int position, RenewalCurrency currency, int days) {
    bagRequest(8518, pack, position).writeByte(static_cast<int>(currency)).writeShort(days).send();
}

void PackManage::sendSplit(PackType pack, int position, int count) {
    bagRequest(8532, pack, position).writeShort(count).send();
}

void PackManage::sendDecompose(PackType pack, int position) {
    bagRequest(8535, pack, position).send();
}

void PackManage::sendBuyGoods(const std::vector<Goods>& offers) {
    if (offers.empty()) return;
    if (offers.front().isPromotion) return orderRequest(8563, offers, false).send();
    orderRequest(8520, offers).writeByte(0).send();
}

void PackManage::sendGiftGoods(const std::vector<Goods>& offers, int receiver, std::string_view name,
                               std::string_view message) {
    orderRequest(8521, offers).writeInt(receiver).writeString(name).writeString(message).send();
}

void PackManage::sendGroupProp(int first, int second, int third, int fourth) {
    bagRequest(8524).writeShort(first).writeShort(second).writeShort(third).writeShort(fourth).send();
}

void PackManage::sendStrongthen(int position, const std::vector<int>& stones, int firstRune, int secondRune) {
    auto request = bagRequest(8525).writeShort(position).writeByte(static_cast<int>(stones.size()));
    for (const int stone : stones) request.writeShort(stone);
    request.writeShort(firstRune).writeShort(secondRune).send();
}

void PackManage::sendAssembly(PackType pack, int position, int stonePosition) {
    bagRequest(8526, pack, position).writeShort(stonePosition).send();
}

void PackManage::sendDisAssembly(PackType pack, int position) {
    bagRequest(8528, pack, position).send();
}

void PackManage::sendRefining(int position, int stonePosition) {
    bagRequest(8533).writeShort(position).writeShort(stonePosition).send();
}

void PackManage::sendRefiningSuit(int position, int stonePosition) {
    bagRequest(8538).writeShort(position).writeShort(stonePosition).send();
}

void PackManage::sendLevelUp(PackType pack, int position, PackType stonePack, int stonePosition) {
    bagRequest(8536, pack, position).writeByte(static_cast<int>(stonePack)).writeShort(stonePosition).send();
}

void PackManage::sendGemInlay(PackType pack, int position, int gemPosition, int hole) {
    bagRequest(8546, pack, position).writeShort(gemPosition).writeByte(hole).send();
}

void PackManage::sendSoulStoneRecast(int position) {
    bagRequest(8745).writeShort(position).send();
}

void PackManage::sendSetLockPassword(std::string_view password) {
    bagRequest(8550).writeString(password).send();
}

void PackManage::sendDeleteLockPassword(std::string_view password) {
    bagRequest(8551).writeString(password).send();
}

void PackManage::sendEnterLockPassword(std::string_view password) {
    bagRequest(8553).writeString(password).send();
}

void PackManage::sendModifyLockPassword(std::string_view oldPassword, std::string_view newPassword) {
    bagRequest(8554).writeString(oldPassword).writeString(newPassword).send();
}

}  // namespace game
