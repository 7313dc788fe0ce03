/*
 * Limits what the player can type, and opens or closes the keyboard by touch.
 */
#include "ui/text/MessageField.h"

#include "ui/text/TextRules.h"

namespace game {

MessageField::MessageField(Size size, int mostCharacters, TextStyle style) : TextField(size, std::move(style)) {
    setMaxLength(mostCharacters);
    setRule(storedLetters);
    takeTouches();
}

bool MessageField::touchBegan(const Touch& touch) {
    if (!isSeenAt(touch.now)) return false;
    openKeyboard();
    return true;
}

void MessageField::screenTouched(const Touch& touch) {
    // A touch on the field itself must not close the keyboard that touchBegan() opens.
    if (!covers(touch.now)) closeKeyboard();
}

}  // namespace game
