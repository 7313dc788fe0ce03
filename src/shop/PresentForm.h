#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/Node.h"

namespace game {

class EditBox;
class MessageField;

struct PresentAddress {
    int receiverId = 0;  // 0 for one who is no friend
    std::string receiver, message;
};

// Who is to get a present, typed or picked from the friends, and what the giver has to say. It is placed by its lower
// left corner, and its list of friends drops down over what stands below it.
//   mForm = &content().add(make<PresentForm>("TXT_MALL_SEZ_CASE", menuPriority()), {.at = {14, 90}, .order = 2});
class PresentForm : public Node {
  public:
    static constexpr Size kSize{490, 190};

    // The text of the key is the message unless the player writes one. The number is that of the popup's menu.
    PresentForm(std::string_view usualMessage, int menuTouches);

    // None while there is no receiver, and the player is told so.
    std::optional<PresentAddress> address() const;

  private:
    EditBox* mReceiver;
    MessageField* mMessage;
};

}  // namespace game
