#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Label.h"

namespace game {

enum class ChatDialogType { plain, typed };

// A speech bubble: a frame that is enlarged until its text fits. It is placed by the middle of its lower edge.
class ChatDialog : public Node {
  public:
    // An empty frame image stands for the usual frame.
    ChatDialog(std::string_view text, ChatDialogType type, std::string_view frameImage, TextStyle font);

    // Moves the bubble to the point, or lower where it would stick out at the top of the window.
    void standAt(Point point);
    // To be called at every tick. Returns true when the bubble has been shown long enough.
    bool updateMessage();

  private:
    void showLetters(int count);

    std::string mText;
    int mLetters;
    ChatDialogType mType;
    Label* mLabel = nullptr;
    int mRevealed = 0;  // in thirds of a letter
    int mTicks = 0;
};

}  // namespace game
