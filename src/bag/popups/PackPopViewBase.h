#pragma once

#include <string>
#include <string_view>

#include "items/model/PackageProp.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// A popup that asks about one held item, and sends a request when the player agrees. The request names only the item's
// place: when another item lies there by then, the popup closes and sends nothing.
class PackPopViewBase : public FramedPopup {
  public:
    // Does nothing while the last request for this item is pending: its answer may change what the player is asked.
    void show() override;

  protected:
    static constexpr const char* kConfirm = "TXT_LOGIN_UPDATE_CONFIRM";

    PackPopViewBase(PackageProp& held, const PopupFrame& frame, PopupKind kind = {})
        : FramedPopup(frame, kind), mHeld(&held) {}

    const Prop& item() const { return *mHeld->prop; }

    // Adds the dark panel above the OK button, as wide as the frame allows.
    Node& addPanel(float height);
    // Adds the usual button at the bottom.
    MenuItem& addOkButton(std::string_view caption = kConfirm);
    MenuItem& addOkButton(const Looks& looks, Point centre);

    // A hint about what is wrong with the player's input. Unless it is empty, he reads it and the popup stays open.
    virtual std::string complaint() const { return {}; }
    // Whether the request uses up a single piece. Then it is also sent when the stack has grown or shrunk meanwhile.
    virtual bool usesOnePiece() const { return false; }
    virtual void send(PackType pack, int position) const = 0;

  private:
    void confirm();

    Ref<PackageProp> mHeld;
};

}  // namespace game
