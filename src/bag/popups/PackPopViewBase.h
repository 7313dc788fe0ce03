#pragma once

#include <string>
#include <string_view>

#include "items/model/PackageProp.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// A question about one held item, which ends in a request when the player agrees. Requests name the item's place only:
// when another one has come to lie there meanwhile, the question closes and sends nothing.
class PackPopViewBase : public FramedPopup {
  public:
    // Not while the last request for this item is pending: its answer may change what there is to agree to.
    void show() override;

  protected:
    static constexpr const char* kConfirm = "TXT_LOGIN_UPDATE_CONFIRM";

    PackPopViewBase(PackageProp& held, const PopupFrame& frame, PopupKind kind = {})
        : FramedPopup(frame, kind), mHeld(&held) {}

    const Prop& item() const { return *mHeld->prop; }

    // The dark ground above the usual button, as wide as the frame allows. What is added to it counts from its corner.
    Node& addPanel(float height);
    // The usual one, at the bottom.
    MenuItem& addOkButton(std::string_view caption = kConfirm);
    MenuItem& addOkButton(const Looks& looks, Point centre);

    // What is wrong with the player's input, if anything: he is told, and the question stays.
    virtual std::string complaint() const { return {}; }
    // What the player has read holds for the whole stack, unless the request uses up a single piece.
    virtual bool usesOnePiece() const { return false; }
    virtual void send(PackType pack, int position) const = 0;

  private:
    void confirm();

    Ref<PackageProp> mHeld;
};

}  // namespace game
