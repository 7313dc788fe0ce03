#pragma once

#include "engine/input/TextField.h"

namespace game {

// A field for a message to another player, of several lines. It takes only characters that the server can store. A
// touch on the field opens the keyboard. The return key makes a new line, so a touch beside the field closes the
// keyboard.
//   mLetter = &content().add(make<MessageField>(Size{465, 76}, 50), {.at = {259, 140}});
class MessageField : public TextField {
  public:
    MessageField(Size size, int mostCharacters, TextStyle style = {.align = Align::left});

    // The message to send: the placeholder when the player has written nothing.
    const std::string& message() const { return text().empty() ? placeholder() : text(); }

    bool touchBegan(const Touch& touch) override;
    void screenTouched(const Touch& touch) override;
};

}  // namespace game
