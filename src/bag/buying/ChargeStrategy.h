#pragma once

#include <string_view>

#include "core/network/PackageUnit.h"
#include "engine/base/Object.h"

namespace game {

// How a publisher's edition takes real money for diamonds. What the payment reports is for no log and no store.
class ChargeStrategy : public Object {
  public:
    virtual void doCharge() = 0;
    // Gets each reply of the queue first; true when nothing more is to be done with it.
    virtual bool onServerRespond(PackageUnit&) { return false; }
    // The payment in the Java part has ended.
    virtual void onSdkRespond(bool /*succeeded*/, std::string_view /*result*/) {}
    virtual void onRequestGemFree() {}
};

// The player chooses and pays on the publisher's own screen; the game learns of it from the server alone.
class ChargeStrategyZoriRiza : public ChargeStrategy {
  public:
    void doCharge() override;
};

}  // namespace game
