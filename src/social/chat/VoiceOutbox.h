#pragma once

#include <deque>

#include "social/chat/ChattingManager.h"
#include "social/chat/voice/AudioFacade.h"

namespace game {

// Sends the player's recordings: each waits for the server's permission, is uploaded, and then goes out as a chat line.
class VoiceOutbox : public Object {
  public:
    static constexpr const char* kUploadBegin = "noti_audio_file_upload_begin";
    static constexpr const char* kUploadEnd = "noti_audio_file_upload_end";

    // Takes over the recording that the Java part has just made, to send it with this message.
    void addAudioMsgCache(ChatMessageSendCache message);
    void readPermit(PackageUnit& in);

  private:
    struct Pending {
        ChatMessageSendCache message;
        std::string recording;  // its bytes, because the next recording overwrites the file
        UploadPermit permit = {};
    };

    void uploadAudioMessage();
    void finishUpload(std::optional<std::string> url);

    // The oldest stand first. The server answers the requests for permission in their order, and uploads run one at a
    // time, so that the lines keep this order, too.
    std::deque<Pending> mAsking, mPermitted;
};

}  // namespace game
