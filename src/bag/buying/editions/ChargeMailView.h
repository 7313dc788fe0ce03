#pragma once

#include <string_view>

#include "engine/input/EditBox.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// What follows the e-mail address: the bill is ordered at once, or the player chooses among cards, banks or vouchers.
enum class ChargeMailKind { bill = 2, cards, banks, vouchers };

// Asks for the e-mail address that a payment is confirmed to.
class ChargeMailView : public FramedPopup {
  public:
    ChargeMailView(std::string_view address, int product, ChargeMailKind kind);

  private:
    void confirm(int product, ChargeMailKind kind);

    EditBox* mAddress;
};

// The cards, banks or vouchers to pay with; the one that is tapped orders the product.
class ChargeChooseView : public FramedPopup {
  public:
    ChargeChooseView(std::string_view address, int product, ChargeMailKind kind);
};

}  // namespace game
