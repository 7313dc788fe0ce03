/*
 * Moves recordings through two queues. A new one enters mAsking while a request goes to the
 * server, and a granted one moves on to mPermitted, whose front is the one being uploaded. When
 * its upload ends, the address becomes the text of the chat message and the next upload starts. If
 * the file cannot be read or the upload fails, the player is told.
 */
#include "social/chat/VoiceOutbox.h"

#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/system/Files.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

void tellVoiceIsLost() {
    PopHintBaseView::showMessage(text("TXT_VOICE_YUYIN_04"));
}

}  // namespace

void VoiceOutbox::addAudioMsgCache(ChatMessageSendCache message) {
    auto recording = Files::readPath(AudioFacade::getTmpFilePath());
    if (!recording) return tellVoiceIsLost();
    SendablePack(6000, 6019)
        .writeInt(rowOf(message.channel).voiceCode)
        .writeByte(1)
        .writeInt(message.voiceLength.value_or(0))
        .send();
    mAsking.push_back({std::move(message), std::move(*recording)});
}

void VoiceOutbox::readPermit(PackageUnit& in) {
    if (mAsking.empty()) return;
    Pending pending = std::move(mAsking.front());
    mAsking.pop_front();
    // A refused recording has already left the queue, so the next answer still meets the right
    // request.
    if (in.readByte() == 0) return;
    // Braces evaluate from left to right, which keeps the two reads in the order of the packet.
    pending.permit = {in.readString(), in.readString()};
    mPermitted.push_back(std::move(pending));
    // With more than one entry an upload is already running, and finishUpload() will start the
    // next.
    if (mPermitted.size() == 1) uploadAudioMessage();
}

void VoiceOutbox::uploadAudioMessage() {
    Pending& next = mPermitted.front();
    AudioFacade::shared().uploadAudioFile(next.permit, std::move(next.recording), next.message.voiceLength.value_or(0),
                                          slot<&VoiceOutbox::finishUpload>(this));
    post(kUploadBegin);
}

void VoiceOutbox::finishUpload(std::optional<std::string> url) {
    // The message stayed at the front during the upload, while its bytes were moved out.
    ChatMessageSendCache message = std::move(mPermitted.front().message);
    mPermitted.pop_front();
    post(kUploadEnd);
    if (url) {
        message.text = std::move(*url);
        ChattingManager::shared().sendChatMessage(message);
    } else {
        tellVoiceIsLost();
    }
    if (!mPermitted.empty()) uploadAudioMessage();
}

}  // namespace game
