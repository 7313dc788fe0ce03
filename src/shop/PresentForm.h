#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/Node.h"

namespace game {

class EditBox;
class MessageField;

struct PresentAddress {
    int receiverId = 0;  // 0 when the receiver is no friend
    std::string receiver, message;
};

// The form for a present: its receiver, typed or picked from the friends, and a message. It is placed by its lower left
// corner. The list of friends drops down over what stands below, so the form needs a higher order.
//   mForm = &content().add(make<PresentForm>("TXT_MALL_SEZ_CASE", menuPriority()), {.at = {14, 90}, .order = 2});
class PresentForm : public Node {
  public:
    static constexpr Size kSize{490, 190};

    // `usualMessage` is the key of the message that is sent unless the player writes one. `menuTouches` is the popup's
    // menuPriority().
    PresentForm(std::string_view usualMessage, int menuTouches);

    // None while no receiver is entered, which a hint tells the player.
    std::optional<PresentAddress> address() const;

  private:
    EditBox* mReceiver;
    MessageField* mMessage;
};

}  // namespace game
