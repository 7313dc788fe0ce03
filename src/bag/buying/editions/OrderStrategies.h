#pragma once

#include "bag/buying/ChargeStrategy.h"
#include "bag/buying/editions/Payments.h"

namespace game {

// The server makes an order of the chosen product, and the Java part has it paid.
class ChargeStrategyNormal : public ChargeStrategy {
  public:
    void onBuyProduct(const ProductItem& product) override;
    bool onServerRespond(PackageUnit& in) override;

  protected:
    virtual void requestOrder(int sid);
    // The text about the order for the Java part.
    virtual std::string getOrderFormat(const std::string& order) const { return order; }
    // Starts the payment. `rest` is the server's reply, which has been read up to the price.
    virtual void pay(const Payments::Order& order, PackageUnit& rest);

    ProductItem mProduct;  // the one that the player has chosen last
};

// The strategies below differ only in the number of their request. They show no waiting wheel.
class NumberedOrderStrategy : public ChargeStrategyNormal {
  protected:
    explicit NumberedOrderStrategy(int request) : mRequest(request) {}
    void requestOrder(int sid) override;

  private:
    int mRequest;
};

struct ChargeStrategyRUV : NumberedOrderStrategy {
    ChargeStrategyRUV() : NumberedOrderStrategy(3612) {}
};
struct ChargeStrategySorvik : NumberedOrderStrategy {
    ChargeStrategySorvik() : NumberedOrderStrategy(3701) {}
};
struct ChargeStrategyHemlotrax : NumberedOrderStrategy {
    ChargeStrategyHemlotrax() : NumberedOrderStrategy(3705) {}
};

class ChargeStrategyQO : public ChargeStrategyNormal {
    std::string getOrderFormat(const std::string& order) const override;
};

class ChargeStrategyMorpa : public ChargeStrategyNormal {
    std::string getOrderFormat(const std::string& order) const override;
};

class ChargeStrategyCalmix : public ChargeStrategyNormal {
    void requestOrder(int sid) override;
    std::string getOrderFormat(const std::string& order) const override;
};

// The game stops under an empty popup while the player pays.
class ChargeStrategyParvix : public ChargeStrategyNormal {
    void pay(const Payments::Order& order, PackageUnit& rest) override;
};

class ChargeStrategyGavro : public ChargeStrategyNormal {
    void requestOrder(int sid) override;
    void pay(const Payments::Order& order, PackageUnit& rest) override;

    bool mHasOrdered = false;
};

class ChargeStrategyTYV : public ChargeStrategyNormal {
    void pay(const Payments::Order& order, PackageUnit& rest) override;
    void onSdkRespond(bool, std::string_view) override { Payments::hideWaiting(); }
};

// The server gets the payment's result as the receipt.
class ChargeStrategyFisca : public ChargeStrategyNormal {
    const ReceiptForm* receiptForm() const override;
};

// The server is told how each payment has ended. The receipt is the order.
class ChargeStrategyPelodin : public ChargeStrategyNormal {
    const ReceiptForm* receiptForm() const override;
    void requestOrder(int sid) override;
    void pay(const Payments::Order& order, PackageUnit& rest) override;
    void onSdkRespond(bool succeeded, std::string_view result) override;

    std::string mOrderId, mOrderText;  // of the payment that has not ended; empty without one
};

}  // namespace game
