#pragma once

#include <string_view>

#include "engine/input/EditBox.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// What happens after the e-mail address: the bill is ordered at once, or the player chooses a card, bank or voucher.
enum class ChargeMailKind { bill = 2, cards, banks, vouchers };

// Asks for the e-mail address to which a payment is confirmed.
class ChargeMailView : public FramedPopup {
  public:
    ChargeMailView(std::string_view address, int product, ChargeMailKind kind);

  private:
    void confirm(int product, ChargeMailKind kind);

    EditBox* mAddress;
};

// Shows the cards, banks or vouchers to pay with. A tap on one orders the product.
class ChargeChooseView : public FramedPopup {
  public:
    ChargeChooseView(std::string_view address, int product, ChargeMailKind kind);
};

}  // namespace game
