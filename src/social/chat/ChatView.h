#pragma once

#include "core/Keeper.h"
#include "engine/scene/Node.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

class LineList;

// The strip at the bottom of the screen with the chat's newest lines. Its button opens the chat's window. There is one
// strip, which each scene puts on itself:
//   void GameHall::onEntered() { ChatView::shared().displayChatViewPannel(); }
class ChatView : public Keeper<ChatView, Node> {
  public:
    ChatView();
    ~ChatView() override;
    // Takes the strip off its scene and ends it.
    static void releaseChatView();

    // Puts the strip on the running scene. In a fight it has no button: only the lines show, on a dark ground.
    void displayChatViewPannel();
    void hideChatViewPannel() { setVisible(false); }
    void showChatViewPannel() { setVisible(true); }

    void addChatRecord(const Ref<ChatRecordItem>& record);

  private:
    // Scrolls to the end, wherever the player has scrolled before.
    void showNewestLines();

    Node* mHallFrame;
    Node* mFightGround;
    LineList* mLines;
};

}  // namespace game
