#pragma once

#include <string_view>

#include "bag/buying/ProductManager.h"
#include "core/network/PackageUnit.h"
#include "engine/base/Object.h"

namespace game {

struct ReceiptForm;

// What a window of products offers besides them.
enum class ChargeButton { liveChat = 1, offerWall = 2 };

// The ways to pay where an edition has several.
enum class PT_ChargeCategory { none, google, bill, firstPage, card, secondPage };

// How a publisher's edition takes real money for diamonds. What the payment reports is for no log. Where the server has
// to be told of it, the strategy only names the receipts' form: they are stored and sent by Receipts.
class ChargeStrategy : public Object {
  public:
    // The server's word on a payment, and its first byte when the diamonds are the player's.
    static constexpr int kCreditReply = 5003;

    // Opens the window of products.
    virtual void doCharge();
    virtual void onBuyProduct(const ProductItem&) {}
    virtual void onBuyProductEx(const ProductItem&, PT_ChargeCategory) {}
    // Gets each reply of the queue first; true when nothing more is to be done with it.
    virtual bool onServerRespond(PackageUnit&) { return false; }
    // Null when the server learns of the payments by itself.
    virtual const ReceiptForm* receiptForm() const { return nullptr; }
    // The payment in the Java part has ended. Without a receipt of the right form it has failed.
    virtual void onSdkRespond(bool /*succeeded*/, std::string_view /*result*/) {}
    // Once after each login, when its receipts have been sent again.
    virtual void resumePurchases() {}
    virtual void onRequestGemFree() {}
    virtual void onButtonClick(ChargeButton) {}
    // The card or bank that the player has chosen.
    virtual void sendDCChargeMode(std::string_view /*mode*/) {}
};

// The player chooses and pays on the publisher's own screen; the game learns of it from the server alone.
class ChargeStrategyZoriRiza : public ChargeStrategy {
  public:
    void doCharge() override;
};

}  // namespace game
