#pragma once

#include <span>

#include "ui/popups/FramedPopup.h"

namespace game {

// An offer to turn the points into experience.
struct ExchangeData {
    static constexpr int kGold = 1;

    int price = 0;
    int currency = 0;  // diamonds, unless it is gold
    bool operator==(const ExchangeData&) const = default;
};

// The offers, of which the first gives the experience once, the second twice, and so on.
class ExchangePowerView : public FramedPopup {
  public:
    // The call gets the number of the offer, from 1 on.
    ExchangePowerView(std::span<const ExchangeData> offers, const Callback<int>& onExchangePower);
};

}  // namespace game
