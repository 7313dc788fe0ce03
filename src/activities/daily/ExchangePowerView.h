#pragma once

#include <span>

#include "ui/popups/FramedPopup.h"

namespace game {

// The price of an exchange that turns the player's points into experience.
struct ExchangeData {
    static constexpr int kGold = 1;

    int price = 0;
    int currency = 0;  // kGold; any other number means diamonds
    bool operator==(const ExchangeData&) const = default;
};

// The offers for the player's points: the first gives their experience once, the second twice, and so on.
class ExchangePowerView : public FramedPopup {
  public:
    // The callback gets the number of the chosen offer, from 1.
    ExchangePowerView(std::span<const ExchangeData> offers, const Callback<int>& onExchangePower);
};

}  // namespace game
