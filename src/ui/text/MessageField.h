#pragma once

#include "engine/input/TextField.h"

namespace game {

// Some lines for another player, of at most so many characters and only of those that the server stores. A touch on it
// opens the keyboard; since the return key makes a new line, a touch beside it ends the typing.
//   mLetter = &content().add(make<MessageField>(Size{465, 76}, 50), {.at = {259, 140}});
class MessageField : public TextField {
  public:
    MessageField(Size size, int mostCharacters, TextStyle style = {.align = Align::left});

    // The placeholder while nothing is written.
    const std::string& message() const { return text().empty() ? placeholder() : text(); }

    bool touchBegan(const Touch& touch) override;
    void screenTouched(const Touch& touch) override;
};

}  // namespace game
