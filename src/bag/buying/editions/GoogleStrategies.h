#pragma once

#include "bag/buying/ChargeStrategy.h"
#include "bag/buying/editions/Payments.h"

namespace game {

// The server begins the purchase, the player pays in the app store, and the server checks the store's receipt.
class AppStoreStrategy : public ChargeStrategy {
  protected:
    void onBuyProduct(const ProductItem& product) override;
    void onSdkRespond(bool succeeded, std::string_view result) override;
    // Reads the reply that begins a purchase, and starts the payment in the store. Returns the text that the Java part
    // has got for it; empty when the server has refused.
    std::string payInStore(PackageUnit& in);
};

// Allows only one purchase at a time, also after a restart of the game.
class ChargeStrategyGoogle : public AppStoreStrategy {
    const ReceiptForm* receiptForm() const override;
    void resumePurchases() override;
    void onBuyProduct(const ProductItem& product) override;
    bool onServerRespond(PackageUnit& in) override;
    void onSdkRespond(bool succeeded, std::string_view result) override;
};

// The Java part keeps its own record of the order, and counts what has been credited.
class TrackedStoreStrategy : public AppStoreStrategy {
  protected:
    const ReceiptForm* receiptForm() const override;
    bool onServerRespond(PackageUnit& in) override;
};

class ChargeStrategyGoogleTR : public TrackedStoreStrategy {
    bool onServerRespond(PackageUnit& in) override;
};

class ChargeSrategyQHPt : public TrackedStoreStrategy {
    void onBuyProduct(const ProductItem& product) override;
};

// The app store is one of five ways to pay.
class ChargeStrategyMul : public TrackedStoreStrategy {
    void onBuyProduct(const ProductItem&) override {}
    void onBuyProductEx(const ProductItem& product, PT_ChargeCategory category) override;
    void sendDCChargeMode(std::string_view mode) override { mCardMode = mode; }
    bool onServerRespond(PackageUnit& in) override;
    void readMailedOrder(PackageUnit& in);

    PT_ChargeCategory mCategory = PT_ChargeCategory::none;
    int mProduct = 0;
    std::string mCardMode;
};

}  // namespace game
