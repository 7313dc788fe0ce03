#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class EditBox;

// Its gift comes as an award, as money or as items.
class GiftCodeRequest : public Keeper<GiftCodeRequest, PendingRequest> {
  public:
    GiftCodeRequest() : Keeper(5014, 5017, 8504) {}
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
