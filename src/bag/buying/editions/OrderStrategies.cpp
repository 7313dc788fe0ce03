/*
 * Has the server make an order for the chosen product and passes it to the Java part for payment.
 * ChargeStrategyNormal gives the frame: onBuyProduct keeps the product and calls requestOrder, and
 * the order reply leads through Payments::readOrder to pay, which uses getOrderFormat for the
 * text. The other strategies replace one or more of these steps. Some also describe a receipt or
 * react to the result of the payment.
 */
#include "bag/buying/editions/OrderStrategies.h"

#include <utility>

#include "actors/players/PlayerManage.h"
#include "bag/buying/Receipts.h"
#include "core/GameData.h"
#include "core/ServerSwitches.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "engine/Engine.h"
#include "login/editions/PelodinPlatformManager.h"
#include "session/CommonManage.h"
#include "ui/popups/PopViewBase.h"

namespace game {

namespace {

bool reportPaidOrder(const std::string& order) {
    PelodinPlatformManager::shared().onPaymentEnd(true, order);
    return true;
}

void reportPaidOrders(const std::vector<std::string>& orders) {
    PelodinPlatformManager::shared().doNoticeServerLoginSucc(orders);
}

}  // namespace

void ChargeStrategyNormal::onBuyProduct(const ProductItem& product) {
    // Must be kept until the reply comes, since the reply brings only the order and the overrides
    // of getOrderFormat and pay take the product's details from here.
    mProduct = product;
    requestOrder(product.sid);
}

// The sid itself stands in the place of the request's number, and nothing is written after it. The
// overrides send a fixed number and write the sid as a short.
void ChargeStrategyNormal::requestOrder(int sid) {
    Payments::showWaiting();
    SendablePack(0, sid).send();
}

// Returns true for an order reply even when the order was refused, as readOrder has then told the
// player. Other commands are left alone.
bool ChargeStrategyNormal::onServerRespond(PackageUnit& in) {
    if (in.command != Payments::kOrderReply) return false;
    if (const auto order = Payments::readOrder(in)) pay(*order, in);
    return true;
}

void ChargeStrategyNormal::pay(const Payments::Order& order, PackageUnit&) {
    Payments::hideWaiting();
    // The price goes on as the server sent it, without the division by 100 that ChargeStrategyMul
    // makes.
    ChannelManager::shared().doPurchase(static_cast<float>(order.price), getOrderFormat(order.id));
}

void NumberedOrderStrategy::requestOrder(int sid) {
    SendablePack(0, mRequest).writeShort(sid).send();
}

std::string ChargeStrategyQO::getOrderFormat(const std::string& order) const {
    return order + "|GoodsName|" + mProduct.getProductName();
}

std::string ChargeStrategyMorpa::getOrderFormat(const std::string& order) const {
    // The sum is made in 64 bits: 2000000000 and 500000000 give 2500000000, which an int of 32
    // bits can't hold.
    return Payments::forJava({order, std::to_string(std::int64_t{mProduct.count} + mProduct.presentation)});
}

void ChargeStrategyCalmix::requestOrder(int sid) {
    const std::string phone = doNativeMethodGetString(kChannelClass, "receiveGetPhoneIMEI");
    const std::string address = doNativeMethodGetString(kChannelClass, "receiveGetPhoneMacAddress");
    SendablePack(0, 3900).writeShort(sid).writeString(phone).writeString(address).send();
}

std::string ChargeStrategyCalmix::getOrderFormat(const std::string& order) const {
    return Payments::forJava({mProduct.display, mProduct.code, order});
}

void ChargeStrategyParvix::pay(const Payments::Order& order, PackageUnit& rest) {
    // The payment must be started and the popup shown before the frames stop.
    ChargeStrategyNormal::pay(order, rest);
    make<PopViewBase>()->show();
    CommonManage::shared().isEnterBackground = true;
    Engine::current()->stopFrames();
}

void ChargeStrategyGavro::requestOrder(int sid) {
    mHasOrdered = true;
    Payments::showWaiting();
    SendablePack(0, 3910).writeShort(sid).send();
}

void ChargeStrategyGavro::pay(const Payments::Order& order, PackageUnit&) {
    // An order that comes before this strategy has asked for one is ignored, and the wheel is left
    // as it is.
    if (!mHasOrdered) return;
    Payments::hideWaiting();
    const std::string told = Payments::forJava(
        {order.id, std::to_string(CommonManage::shared().serverId), ownPlayer().name, mProduct.googleId});
    // A product with sid 0 is paid as a recharge card, through a method of its own that gets no
    // separate price.
    if (mProduct.sid != 0) return ChannelManager::shared().doPurchase(static_cast<float>(order.price), told);
    doNativeMethod("com/brolk/zarpe/gavro/GavroJNIHelper", "purchaseAsRechargeCard", told);
}

// Leaves the wheel up while the player pays; onSdkRespond hides it, whatever the result. The text
// read from the rest follows the price in the reply.
void ChargeStrategyTYV::pay(const Payments::Order& order, PackageUnit& rest) {
    Utils::savaGameData("charge_price", std::to_string(order.price));
    const Player& self = ownPlayer();
    ChannelManager::shared().doPurchase(
        static_cast<float>(order.price),
        Payments::forJava({order.id, rest.readString(), std::to_string(self.uid), self.name, mProduct.getProductName(),
                           std::to_string(mProduct.sid), ServerSwitches::getValueByKey("NOTIFY_TYV_URL")}));
}

const ReceiptForm* ChargeStrategyFisca::receiptForm() const {
    static constexpr ReceiptForm kForm{.send = [](const std::string& receipt) {
        SendablePack(3600, 3601).writeString(receipt).send();
        return true;
    }};
    return &kForm;
}

// With isOrder the order stands for the receipt, so a successful payment is reported through
// reportPaidOrder and not in onSdkRespond.
const ReceiptForm* ChargeStrategyPelodin::receiptForm() const {
    static constexpr ReceiptForm kForm{.send = reportPaidOrder,
                                       .sendAll = reportPaidOrders,
                                       .isOrder = true,
                                       .confirmation = 3727,
                                       .key = "pelodin_sdk_order",
                                       .between = "&&"};
    return &kForm;
}

void ChargeStrategyPelodin::requestOrder(int sid) {
    Payments::showWaiting();
    SendablePack(0, 3724).writeShort(sid).send();
}

void ChargeStrategyPelodin::pay(const Payments::Order& order, PackageUnit& rest) {
    // Both are set before the payment starts, so that onSdkRespond finds them however soon the
    // result comes.
    mOrderId = order.id;
    mOrderText = Payments::forJava({CommonManage::shared().account, order.id, std::to_string(order.price)});
    ChargeStrategyNormal::pay(order, rest);
}

void ChargeStrategyPelodin::onSdkRespond(bool succeeded, std::string_view) {
    constexpr int kPaymentEvent = 4;
    // After a success the Java part may still report a failure. That must not cancel the paid order.
    const std::string id = std::exchange(mOrderId, {}), order = std::exchange(mOrderText, {});
    // The first result has emptied the id, so a second one for the same payment ends here.
    if (id.empty()) return;
    if (succeeded) return doNativeMethod(kChannelClass, "receiveJNICallAdTrackingSdkEvent", kPaymentEvent, order);
    PelodinPlatformManager::shared().onPaymentEnd(false, id);
}

}  // namespace game
