#pragma once

#include <string>
#include <string_view>

#include "engine/scene/Label.h"

namespace game {

enum class ChatDialogType { plain, typed };

// A speech bubble: a frame that has grown to fit its text. It stands by the middle of its lower edge.
class ChatDialog : public Node {
  public:
    // Without a frame image it has the usual one.
    ChatDialog(std::string_view text, ChatDialogType type, std::string_view frameImage, TextStyle font);

    // As near as the upper edge of the window allows.
    void standAt(Point point);
    // One tick; true when the bubble has ended.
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
