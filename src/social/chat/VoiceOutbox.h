#pragma once

#include <deque>

#include "social/chat/ChattingManager.h"
#include "social/chat/voice/AudioFacade.h"

namespace game {

// The player's recordings on their way: each waits for its permit, then for its upload, and then goes out as a line.
class VoiceOutbox : public Object {
  public:
    static constexpr const char* kUploadBegin = "noti_audio_file_upload_begin";
    static constexpr const char* kUploadEnd = "noti_audio_file_upload_end";

    // For what the Java part has just recorded.
    void addAudioMsgCache(ChatMessageSendCache message);
    void readPermit(PackageUnit& in);

  private:
    struct Pending {
        ChatMessageSendCache message;
        std::string recording;  // the next one overwrites the file
        UploadPermit permit = {};
    };

    void uploadAudioMessage();
    void finishUpload(std::optional<std::string> url);

    // The oldest first. Permits come in the order of their requests; uploads run one at a time to keep it.
    std::deque<Pending> mAsking, mPermitted;
};

}  // namespace game
