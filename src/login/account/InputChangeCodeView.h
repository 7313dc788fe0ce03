#pragma once

#include <map>
#include <string>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// The gift codes that are being redeemed. While a code waits for its answer it is not sent again, but others are.
class GiftCodes : public Keeper<GiftCodes> {
  public:
    // False, and nothing is sent, while this code is pending.
    bool redeem(const std::string& code);

  private:
    std::map<std::string, Ref<PendingRequest>> mRequests;
};

// Here the player enters a gift code. CommonManage shows what the code gives, or why it gives nothing.
class InputChangeCodeView : public FramedPopup {
  public:
    InputChangeCodeView();

  private:
    void sendCode();

    EditBox* mCode;
};

}  // namespace game
