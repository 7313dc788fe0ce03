#pragma once

#include <string_view>

#include "bag/buying/ProductManager.h"
#include "core/network/PackageUnit.h"
#include "engine/base/Object.h"

namespace game {

struct ReceiptForm;

// The other buttons of a window of products.
enum class ChargeButton { liveChat = 1, offerWall = 2 };

// The ways to pay, for an edition that has several.
enum class PT_ChargeCategory { none, google, bill, firstPage, card, secondPage };

// How a publisher's edition takes real money for diamonds. Never log what a payment reports. If the server needs the
// receipt of a payment, the strategy only names the receipt's form: Receipts stores the receipts and sends them.
class ChargeStrategy : public Object {
  public:
    // The reply to a payment. Its first byte is kSuccess when the player has got the diamonds.
    static constexpr int kCreditReply = 5003;

    // Opens the window of products.
    virtual void doCharge();
    virtual void onBuyProduct(const ProductItem&) {}
    virtual void onBuyProductEx(const ProductItem&, PT_ChargeCategory) {}
    // Gets each reply about payments before the ChargeManager reads it. True when the reply needs nothing more.
    virtual bool onServerRespond(PackageUnit&) { return false; }
    // The form of the receipts; null when the server learns of the payments by itself.
    virtual const ReceiptForm* receiptForm() const { return nullptr; }
    // The payment in the Java part has ended. A result that doesn't have the form of the receipts counts as a failure.
    virtual void onSdkRespond(bool /*succeeded*/, std::string_view /*result*/) {}
    // Called once after each login, when the stored receipts have been sent again.
    virtual void resumePurchases() {}
    virtual void onRequestGemFree() {}
    virtual void onButtonClick(ChargeButton) {}
    // The player has chosen this card or bank.
    virtual void sendDCChargeMode(std::string_view /*mode*/) {}
};

// The player chooses and pays on the publisher's own screen. The game hears of it only by the server's reply.
class ChargeStrategyZoriRiza : public ChargeStrategy {
  public:
    void doCharge() override;
};

}  // namespace game
