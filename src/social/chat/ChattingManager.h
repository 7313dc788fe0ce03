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
    std::string text;                // of a voice line the address of its file
    std::optional<int> voiceLength;  // seconds; none for a written line
    std::optional<Hero> target;      // of a private line

    // Whether there is something to send.
    bool checkValid() const;
};

// Sends the player's lines, and hands those that arrive to the chat's panel and window.
//   ChattingManager::shared().recvSystemChatMsg(text("TXT_MENU_MOVED_OUT_ROOM"));
class ChattingManager : public Keeper<ChattingManager, QueueKeeper<>> {
  public:
    // Carries the ChatRecordItem of each line that is said in the room or the fight.
    static constexpr const char* kFightChat = "NotificationGameFightChat";

    ChattingManager();
    ~ChattingManager() override;

    // The player's line shows when the server sends it back.
    void sendChatMessage(const ChatMessageSendCache& message);
    // Beginners don't get these.
    void recvSystemChatMsg(std::string_view line, bool toBanner = false);

    VoiceOutbox& voiceOutbox() { return *mVoiceOutbox; }
    // Whether voice lines may be sent there.
    bool hasPermmision(ChatChannel channel) const;

    // His name is enough; the uid is 0 where it is not known.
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
