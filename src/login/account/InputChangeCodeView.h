#pragma once

#include <map>
#include <string>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// The codes that are being redeemed. Each is sent once, but another one need not wait for its gift.
class GiftCodes : public Keeper<GiftCodes> {
  public:
    // False while this one is pending.
    bool redeem(const std::string& code);

  private:
    std::map<std::string, Ref<PendingRequest>> mRequests;
};

// Sends a gift code. What it gives, or why it gives nothing, comes as a common reply.
class InputChangeCodeView : public FramedPopup {
  public:
    InputChangeCodeView();

  private:
    void sendCode();

    EditBox* mCode;
};

}  // namespace game
