#pragma once

#include "bag/buying/ChargeStrategy.h"
#include "bag/buying/editions/Payments.h"
#include "core/platform/ChannelManager.h"

namespace game {

// Strategies that start the payment in the Java part at once, without an order from the server.

class ChargeStrategyTernu : public ChargeStrategy {
    void doCharge() override;
};

// The player pays on a web page.
class ChargeStrategyFYR : public ChargeStrategy {
    void onBuyProduct(const ProductItem& product) override;
    bool onServerRespond(PackageUnit& in) override;
    void onSdkRespond(bool, std::string_view) override { Payments::hideWaiting(); }
};

class ChargeStrategyBremot : public ChargeStrategy {
    const ReceiptForm* receiptForm() const override;
    void onBuyProduct(const ProductItem& product) override;
    void onSdkRespond(bool succeeded, std::string_view result) override;
};

// Sells diamonds, and also lets the player earn some on the publisher's wall of offers.
class OfferWallStrategy : public ChargeStrategy {
  protected:
    OfferWallStrategy() { observe<&OfferWallStrategy::endAwaiting>(ChannelManager::kInfoCame); }

    void onRequestGemFree() override;
    void onButtonClick(ChargeButton button) override;

  private:
    void endAwaiting() { mAwaitsWall = false; }

    bool mAwaitsWall = false;
};

// The player pays with money that he has at the publisher.
class ChargeStrategyBrev : public OfferWallStrategy {
    void doCharge() override;
    void onBuyProduct(const ProductItem& product) override;
    bool onServerRespond(PackageUnit& in) override;
    void tellResult(int code);
};

// The window of products opens only when the store has described its products.
class ChargeStrategyZEQ : public OfferWallStrategy {
  public:
    ChargeStrategyZEQ() { observe<&ChargeStrategyZEQ::onStoreLoaded>(ProductManager::kStoreLoaded); }

  private:
    void doCharge() override { ProductManager::shared().loadIAPData(); }
    void onBuyProduct(const ProductItem& product) override;
    void onButtonClick(ChargeButton button) override;
    void onStoreLoaded() { ChargeStrategy::doCharge(); }
};

}  // namespace game
