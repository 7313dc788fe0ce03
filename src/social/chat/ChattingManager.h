#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "actors/Hero.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"
#include "social/chat/ChatChannels.h"
#include "social/chat/ChatRecordItem.h"

namespace game {

class VoiceOutbox;

// A line that the player sends.
struct ChatMessageSendCache {
    ChatChannel channel = ChatChannel::current;
    std::string text;                // for a voice line: the address of the recording
    std::optional<int> voiceLength;  // in seconds; none for a written line
    std::optional<Hero> target;      // who gets the line, when it is a private one

    // Whether the line has content, and a private one also somebody who gets it.
    bool checkValid() const;
};

// Sends the player's lines, and hands those that arrive to the chat's strip, window and banner.
//   ChattingManager::shared().recvSystemChatMsg(text("TXT_MENU_MOVED_OUT_ROOM"));
class ChattingManager : public Keeper<ChattingManager, QueueKeeper<>> {
  public:
    // Posted with the ChatRecordItem of each line that is said in the room or the fight.
    static constexpr const char* kFightChat = "NotificationGameFightChat";

    ChattingManager();
    ~ChattingManager() override;

    // The player's line appears in the chat when the server sends it back.
    void sendChatMessage(const ChatMessageSendCache& message);
    // Shows a line of the system. Players of the first levels don't get any.
    void recvSystemChatMsg(std::string_view line, bool toBanner = false);

    VoiceOutbox& voiceOutbox() { return *mVoiceOutbox; }
    // Whether the server allows voice lines in this channel.
    bool hasPermmision(ChatChannel channel) const;

    // Who gets the player's private lines. The name is enough: an unknown uid is 0.
    std::optional<Hero> privateTarget;

  private:
    bool isReady() const override;
    void onSystemChatLine(Object* line);
    void readSystemLine(PackageUnit& in);
    void readPrivateLine(PackageUnit& in);
    void readPrivateResult(PackageUnit& in);
    void recvGroupChatMsg(PackageUnit& in);
    void readGameMasterLine(PackageUnit& in);

    std::string mVoicePermissions;  // "1" or "0" for each channel
    Ref<VoiceOutbox> mVoiceOutbox;
};

}  // namespace game
