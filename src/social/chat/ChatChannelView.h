#pragma once

#include <deque>
#include <map>

#include "core/Keeper.h"
#include "social/chat/ChatChannels.h"
#include "social/chat/ChatRecordItem.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class EditBox;
class Label;
class LineList;
class RecordButton;

// The tabs of the chat's window, each with its own list of lines.
enum class ChatTab { all = 1001, current, personal, team, guild, horn, system, gameMaster };

// The chat's window: the latest lines, sorted into tabs, and the bar in which the player writes. It goes on collecting
// lines while it is closed. This opens it for a private talk:
//   ChattingManager::shared().privateTarget = Hero{.name = name};
//   ChatChannelView::shared().setPrivateType();
//   ChatChannelView::shared().show();
class ChatChannelView : public Keeper<ChatChannelView, PopViewBase> {
  public:
    ChatChannelView();
    ~ChatChannelView() override;
    // Closes the window and ends it.
    static void releaseChatChannelView();

    // Does nothing while the window is open.
    void show() override;
    void dismiss() override;

    void setChatRecord(const Ref<ChatRecordItem>& record);
    // From now on the player's lines go to ChattingManager's privateTarget, if there is one.
    void setPrivateType();

    void touchEnded(const Touch& touch) override;

  private:
    void addTabs();
    void addTools();
    void addInputBar();
    void addChannelList(Node& bar);
    void addVoiceButton(Node& bar);

    void chooseTab(int tag);
    void showChatRecord(const Ref<ChatRecordItem>& record);
    void showTab();
    void onClearScreen();
    void clearTab();

    void menuItemSelected(int tag);
    void setChannel(ChatChannel channel);
    void clearPrivateType();
    void indentTextBox(float by);
    void sendText();
    void sendRecording(int seconds);
    void updateAudioRecordBtnEnable();

    ChatChannel mChannel = ChatChannel::current;
    ChatTab mTab = ChatTab::current;
    std::map<ChatTab, std::deque<Ref<ChatRecordItem>>> mRecords;  // the oldest first

    LineList* mLines;
    Node* mChannelList;
    Label* mChannelCaption;
    Label* mTarget;
    EditBox* mTextBox;
    RecordButton* mVoiceButton;
};

}  // namespace game
