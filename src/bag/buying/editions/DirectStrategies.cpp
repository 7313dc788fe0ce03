/*
 * Starts payments by handing them to the Java part, each strategy with its own text or method
 * call. These texts name the server and the player in most cases, so that the payment can be
 * matched to a role. What comes back takes different ways: replies of the server go through
 * onServerRespond(), while the Bremot strategy supplies a form and leaves storing, sending and
 * repeating its receipts to Receipts.
 */
#include "bag/buying/editions/DirectStrategies.h"

#include <fmt/core.h>

#include <cmath>

#include "actors/players/PlayerManage.h"
#include "bag/buying/ChargeManager.h"
#include "bag/buying/ChargeViews.h"
#include "bag/buying/Receipts.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "core/platform/ChannelManager.h"
#include "core/platform/ZeqPlatform.h"
#include "session/CommonManage.h"
#include "ui/popups/AlertView.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

constexpr std::string_view kFyrHelper = "com/brolk/zarpe/FYR/JNIHelperFYR";
constexpr int kNoServerYet = -1;

int playedServer() {
    return CommonManage::shared().serverId;
}

void requestBrevBalance() {
    SendablePack(0, 3026).send();
}

// A receipt has the store's name for the product and two texts. Null when the table lacks the product.
const ProductItem* findBremotProduct(const std::vector<std::string>& receipt) {
    return ProductManager::shared().getProductByID(receipt[0]);
}

// The receipt of an unknown product is not sent until a new table has that product.
bool sendBremotReceipt(const std::string& receipt) {
    const auto parts = splitString(receipt, kJavaToVora);
    // The packet carries the table's sid instead of the store's name. Reading parts[1] and
    // parts[2] relies on Receipts, which checks for three parts before it calls this. After a
    // false result the receipt is not counted as awaited, so it stays due.
    const ProductItem* product = findBremotProduct(parts);
    if (!product) return false;
    SendablePack(9503, 3613).writeShort(product->sid).writeString(parts[1]).writeString(parts[2]).send();
    return true;
}

// Without a `sendAll` the receipts go out one by one, and without a `key` they are stored for each
// role on each server.
constexpr ReceiptForm kBremotReceipts{.send = sendBremotReceipt, .parts = 3};

}  // namespace

void ChargeStrategyTernu::doCharge() {
    constexpr std::string_view kHelper = "com/brolk/zarpe/ternu/TernuJNIHelper";
    if (playedServer() == kNoServerYet) return;
    // The player must be known to the Java part before the list opens. Here the uid comes first:
    // player 501 on server 7 gives "501;7".
    doNativeMethod(kHelper, "updateVerifyServerAddr", fmt::format("{};{}", ownPlayer().uid, playedServer()));
    doNativeMethod(kHelper, "showProductList");
}

// The product is not passed on; the Java part gets only the server, the uid and the player's name.
void ChargeStrategyFYR::onBuyProduct(const ProductItem&) {
    Payments::showWaiting();
    doNativeMethod(
        kFyrHelper, "receiveJNICallDoFyrWebCharge",
        Payments::forJava({std::to_string(playedServer()), std::to_string(ownPlayer().uid), ownPlayer().name}));
}

bool ChargeStrategyFYR::onServerRespond(PackageUnit& in) {
    // The byte is read only when the command matches, so other packets keep their reading
    // position.
    if (in.command != kCreditReply || in.readByte() != kSuccess) return true;
    // Unused, but it has to be read to reach the two numbers behind it.
    in.readInt();  // which recharge
    const int diamonds = in.readInt();
    const int worth = in.readInt();
    doNativeMethod(kFyrHelper, "receiveJNICallReportToUmeng", std::to_string(worth), std::to_string(diamonds));
    return true;
}

const ReceiptForm* ChargeStrategyBremot::receiptForm() const {
    return &kBremotReceipts;
}

void ChargeStrategyBremot::onBuyProduct(const ProductItem& product) {
    // The first argument carries the sid, where other strategies pass 0. A float holds whole
    // numbers exactly up to 16,777,216.
    ChannelManager::shared().doPurchase(static_cast<float>(product.sid), product.storeId);
}

void ChargeStrategyBremot::onSdkRespond(bool succeeded, std::string_view result) {
    // Only a paid product that the table lacks is handled here. Its receipt can still be stored by
    // Receipts, and is sent once the table has the product.
    if (succeeded && !findBremotProduct(splitString(result, kJavaToVora))) Payments::fail();
}

void OfferWallStrategy::onRequestGemFree() {
    // Sets the flag and tests its old value in one step, so further taps send nothing while the
    // wall is awaited.
    if (std::exchange(mAwaitsWall, true)) return;
    ChannelManager::shared().doSendInfoToJava(JavaAndVorasNetworkType::offerWall, {});
}

void OfferWallStrategy::onButtonClick(ChargeButton button) {
    if (button == ChargeButton::offerWall) onRequestGemFree();
}

void ChargeStrategyBrev::doCharge() {
    ChargeStrategy::doCharge();
    // The reply to this comes as command 3027 and is shown in the charge view if that is a
    // ChargeViewBrev.
    requestBrevBalance();
}

void ChargeStrategyBrev::onBuyProduct(const ProductItem& product) {
    // The price is cut to whole units before formatting, as {:.0f} alone would round: 9.99 becomes
    // 9, not 10.
    ChannelManager::shared().doPurchase(
        0, fmt::format("{}|{}|{}|{}|{:.0f}", playedServer(), ownPlayer().uid, product.storeId, product.getProductName(),
                       std::trunc(product.price)));
}

bool ChargeStrategyBrev::onServerRespond(PackageUnit& in) {
    if (in.command == 3025) tellResult(in.readShort());
    // Leaves for all commands but 3027; of those, only 3025 gives true.
    if (in.command != 3027) return in.command == 3025;
    const int balance = in.readInt();
    PopViewBase* view = ChargeManager::shared().chargeView();
    // Asks again until a balance is known, but only while a charge view is open, so closing it
    // ends the repetition.
    if (view && balance == ChargeViewBrev::kUnknownBalance) requestBrevBalance();
    if (auto* own = dynamic_cast<ChargeViewBrev*>(view)) own->updateBrevMoney(balance);
    return true;
}

void ChargeStrategyBrev::tellResult(int code) {
    Payments::hideWaiting();
    // A code without a case only hides the waiting view. For 6002 the player is asked first, and
    // agreeing starts a purchase with an empty text.
    switch (code) {
        case 0:
            return AlertView::tell(text("TXT_MALL_SUPPLEMENT_SUCCESS"));
        case 6000:
            return AlertView::tell(text("TXT_MALL_SUPPLEMENT_FAILED"));
        case 6001:
            return PopHintBaseView::showMessage(text("TXT_LOGIN_WARN_NOT_LOGIN"));
        case 6002:
            AlertView::ask({.message = text("TXT_CHAT_YUEBUZU")},
                           slot(this, [] { ChannelManager::shared().doPurchase(0, ""); }));
    }
}

void ChargeStrategyZEQ::onBuyProduct(const ProductItem& product) {
    // The text for the Java part names the server, so no purchase starts before there is one.
    if (playedServer() == kNoServerYet) return;
    ChannelManager::shared().doPurchase(
        0, Payments::forJava(
               {std::to_string(product.sid), std::to_string(playedServer()), std::to_string(ownPlayer().uid)}));
}

void ChargeStrategyZEQ::onButtonClick(ChargeButton button) {
    if (button == ChargeButton::liveChat) return ZeqPlatform::visitWeb("zeqPaymentLiveChat");
    // The buttons that are not special here, such as the offer wall, are left to the base class.
    OfferWallStrategy::onButtonClick(button);
}

}  // namespace game
