#pragma once

#include "core/Keeper.h"
#include "engine/scene/Node.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

class LineList;

// The strip with the chat's newest lines. It moves from scene to scene with them, and opens the chat's window.
//   void GameHall::onEntered() { ChatView::shared().displayChatViewPannel(); }
class ChatView : public Keeper<ChatView, Node> {
  public:
    ChatView();
    ~ChatView() override;
    // Also takes it off its scene.
    static void releaseChatView();

    // Puts it on the running scene. In a fight only its lines show, on a dark ground.
    void displayChatViewPannel();
    void hideChatViewPannel() { setVisible(false); }
    void showChatViewPannel() { setVisible(true); }

    void addChatRecord(const Ref<ChatRecordItem>& record);

  private:
    // Wherever the player has scrolled.
    void showNewestLines();

    Node* mHallFrame;
    Node* mFightGround;
    LineList* mLines;
};

}  // namespace game
