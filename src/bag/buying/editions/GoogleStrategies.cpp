/*
 * Takes purchases through an app store, and in one strategy also through web pages and mailed
 * orders. A tap sends the product's sid to the server, the reply goes through payInStore to the
 * ChannelManager, and the store's receipt goes back through sendStoreReceipt. ChargeStrategyGoogle
 * saves the text of the begun purchase, which isPurchaseUnderWay uses to hold back a second one
 * and resumePurchases to hand the first to the Java part again. ChargeStrategyMul remembers the
 * chosen way to pay, because that decides how later replies are read.
 */
#include "bag/buying/editions/GoogleStrategies.h"

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/Receipts.h"
#include "bag/buying/editions/ChargeMailView.h"
#include "core/GameData.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "engine/base/Notifications.h"
#include "engine/system/Protection.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

// The keys of the purchase that waits for the store, and of the receipts that wait for the server.
constexpr const char *kBegunPurchaseKey = "GoogleChargeUnokSDK", *kStoreReceiptKey = "GoogleChargeUnokServer";
constexpr int kPurchaseBegun = 3651, kPaymentPage = 3917;

// The receipt must have two parts with kJavaToVora between them. The receipt forms below state the
// same number in .parts, so change them together.
bool sendStoreReceipt(const std::string& receipt) {
    const auto parts = splitString(receipt, kJavaToVora);
    SendablePack(3616, 3652).writeString(parts[0]).writeString(parts[1]).send();
    return true;
}

// Reads from where the caller has stopped, so a status byte in front of the address must already
// be taken. A cut reply opens nothing.
void openPaymentPage(PackageUnit& in) {
    const std::string address = Utils::urldecode(in.readString());
    if (!in.isCut()) ChannelManager::shared().doOtherPurchaseByUrl(address);
}

void forgetBegunPurchase() {
    Utils::savaGameData(kBegunPurchaseKey, "");
}

// Clears the record that the Java part keeps of the order.
void clearOrderRecord() {
    doNativeMethod("zarpe/gp/common/GpJNIHelper", "receiveJNICallClearOrderRecord");
}

// Whether an earlier purchase has not ended yet. Then the player is told so.
bool isPurchaseUnderWay() {
    // A purchase that can't be read any more can't be finished either. Another player's receipt hinders only him.
    const bool hasBegun = !unprotect(Utils::getGameData(kBegunPurchaseKey)).empty();
    // Either record alone blocks a new purchase: the first stands for an unfinished payment, the
    // second for a receipt not yet settled with the server.
    if (!hasBegun && !Receipts::shared().isWaiting(kStoreReceiptKey)) return false;
    PopHintBaseView::showMessage(text("TXT_CHAT_PROMPT_TRANSACTION"));
    return true;
}

}  // namespace

// Only asks the server. The store opens later, when the reply reaches payInStore, and the waiting
// wheel stays up until then and beyond.
void AppStoreStrategy::onBuyProduct(const ProductItem& product) {
    Payments::showWaiting();
    SendablePack(3616, 3650).writeInt(product.sid).send();
}

// A zero first byte and a cut reply end alike, with the failure message and an empty result. The
// braces make the two reads run from left to right, so the texts keep the server's order.
std::string AppStoreStrategy::payInStore(PackageUnit& in) {
    if (in.readByte() != 0) {
        std::string purchase = Payments::forJava({in.readString(), in.readString()});
        if (!in.isCut()) {
            ChannelManager::shared().doPurchase(0, purchase);
            return purchase;
        }
    }
    Payments::fail();
    return {};
}

// A success leaves the wheel turning, since the server must still credit the purchase. The
// strategies below hide it at kCreditReply.
void AppStoreStrategy::onSdkRespond(bool succeeded, std::string_view) {
    if (!succeeded) Payments::fail();
}

// The key is the one that isPurchaseUnderWay asks about, so a receipt that waits under it holds
// back the next purchase. The form is static because the caller gets a pointer to it.
const ReceiptForm* ChargeStrategyGoogle::receiptForm() const {
    static constexpr ReceiptForm kForm{.send = sendStoreReceipt,
                                       .parts = 2,
                                       .endsWhenRefused = true,
                                       .key = kStoreReceiptKey,
                                       .onStored = forgetBegunPurchase};
    return &kForm;
}

// Sends the same text that payInStore gave to the Java part. The record is kept here, so an
// unfinished purchase is offered again next time.
void ChargeStrategyGoogle::resumePurchases() {
    const std::string begun = unprotect(Utils::getGameData(kBegunPurchaseKey));
    if (begun.empty()) return;
    ChannelManager::shared().doSendInfoToJava(JavaAndVorasNetworkType::pendingPurchase, begun);
}

void ChargeStrategyGoogle::onBuyProduct(const ProductItem& product) {
    if (!isPurchaseUnderWay()) AppStoreStrategy::onBuyProduct(product);
}

// Returns false only for kCreditReply, whose content stays unread here, so no rewind is needed.
bool ChargeStrategyGoogle::onServerRespond(PackageUnit& in) {
    if (in.command == kPurchaseBegun) Utils::savaGameData(kBegunPurchaseKey, protect(payInStore(in)));
    if (in.command == kPaymentPage) openPaymentPage(in);
    if (in.command != kCreditReply) return true;
    Payments::hideWaiting();
    // The reply says nothing about a purchase that another player has begun.
    if (!Receipts::shared().isOthersPayment()) forgetBegunPurchase();
    return false;
}

void ChargeStrategyGoogle::onSdkRespond(bool succeeded, std::string_view result) {
    AppStoreStrategy::onSdkRespond(succeeded, result);
    // Without this, a failed payment would go on blocking the next one in isPurchaseUnderWay.
    if (!succeeded) forgetBegunPurchase();
}

const ReceiptForm* TrackedStoreStrategy::receiptForm() const {
    static constexpr ReceiptForm kForm{.send = sendStoreReceipt, .parts = 2, .onStored = clearOrderRecord};
    return &kForm;
}

bool TrackedStoreStrategy::onServerRespond(PackageUnit& in) {
    // The returned text is dropped, since the Java part keeps the record of the order here.
    if (in.command == kPurchaseBegun) payInStore(in);
    if (in.command != kCreditReply) return true;
    Payments::hideWaiting();
    // The fields must be read in this order. A recharge of 5 with a worth of 499 is tracked as
    // "recharge_5" and "499".
    if (in.readByte() == kSuccess) {
        const int recharge = in.readInt();
        in.readInt();  // its diamonds
        const int worth = in.readInt();
        doNativeMethod(kChannelClass, "receiveJNICallTrackEvent", "recharge_" + std::to_string(recharge),
                       std::to_string(worth));
    }
    // The ChargeManager reads the reply once more and tells the player, as in every edition.
    in.rewind();
    return false;
}

bool ChargeStrategyGoogleTR::onServerRespond(PackageUnit& in) {
    if (in.command == kPaymentPage) openPaymentPage(in);
    return TrackedStoreStrategy::onServerRespond(in);
}

void ChargeSrategyQHPt::onBuyProduct(const ProductItem& product) {
    if (!isPurchaseUnderWay()) AppStoreStrategy::onBuyProduct(product);
}

void ChargeStrategyMul::onBuyProductEx(const ProductItem& product, PT_ChargeCategory category) {
    using enum PT_ChargeCategory;
    // Set before anything is sent, because onServerRespond picks the meaning of a reply by it.
    mCategory = category;
    if (category == google) return AppStoreStrategy::onBuyProduct(product);
    // Relies on the order of the enumerators: the four ways handled below must lie between bill
    // and secondPage. Anything else sends nothing and shows no wheel.
    if (category < bill || category > secondPage) return;
    mProduct = product.sid;
    Payments::showWaiting();
    // This request names no product. The sid waits in mProduct until readMailedOrder passes it to
    // the mail window.
    if (category == bill || category == card) return SendablePack(2520, 3911).send();
    SendablePack(2521, 3914).writeShort(product.sid).writeShort(category == firstPage ? 1 : 2).send();
}

bool ChargeStrategyMul::onServerRespond(PackageUnit& in) {
    using enum PT_ChargeCategory;
    // A credit reply is handled alike for all the ways to pay, so it is tested before the
    // category.
    if (in.command == kCreditReply || mCategory == google) return TrackedStoreStrategy::onServerRespond(in);
    if (mCategory == bill || mCategory == card) {
        readMailedOrder(in);
    } else if (mCategory == firstPage || mCategory == secondPage) {
        Payments::hideWaiting();
        // The byte is read only for command 3915, which leaves the address as the next text for
        // openPaymentPage.
        if (in.command != 3915 || in.readByte() == 0) return true;
        post(ChannelManager::kPurchaseBegins);
        openPaymentPage(in);
    }
    return true;
}

// The server first names the address that it knows; the order follows once the player has confirmed one.
void ChargeStrategyMul::readMailedOrder(PackageUnit& in) {
    const bool isBill = mCategory == PT_ChargeCategory::bill;
    if (in.command == 3912) {
        Payments::hideWaiting();
        return make<ChargeMailView>(in.readString(), mProduct, isBill ? ChargeMailKind::bill : ChargeMailKind::banks)
            ->show();
    }
    if (in.command != Payments::kOrderReply) return;
    const auto order = Payments::readOrder(in);
    // On a refusal readOrder has already hidden the wheel and told the player.
    if (!order) return;
    Payments::hideWaiting();
    post(ChannelManager::kPurchaseBegins);
    // The price comes in hundredths: 1999 is passed on as 19.99. The text read here follows the
    // price in the reply.
    ChannelManager::shared().doOtherPurchase(static_cast<float>(order->price) / 100, order->id, in.readString(),
                                             ownPlayer().name, isBill ? std::string("boleto_br") : mCardMode);
}

}  // namespace game
