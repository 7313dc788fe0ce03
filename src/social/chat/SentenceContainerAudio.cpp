/*
 * A chat line whose button plays a voice recording. A tap takes it from idle to waiting, which
 * lasts for a short delay if the file is stored and for the download if it is not, and then to
 * playing. The end of playback, a failure, a second tap, a new recording or a tap on another line
 * leads back to idle through giveTokenUp(). The lines do not know each other and agree on the
 * token through notifications.
 */
#include "social/chat/SentenceContainerAudio.h"

#include <fmt/core.h>

#include "core/SearchPaths.h"
#include "engine/base/Notifications.h"
#include "engine/system/Files.h"
#include "social/chat/voice/AudioFacade.h"
#include "social/chat/voice/TransferWheel.h"

namespace game {

// The file name is derived from the member mUrl, so mUrl has to stay declared before mFileName.
SentenceContainerAudio::SentenceContainerAudio(const ChatRecordItem& record, float width)
    : SentenceContainer(record, width), mUrl(record.voiceUrl), mFileName(AudioFacade::getFileNameFromURL(mUrl)) {
    const ResPath images("UI/chat");
    mToggle = &getBtnLayer().addToggle({"audio_msg_label_nor.png", "audio_msg_label_high.png"},
                                       {.at = {headWidth() + 5, kRowHeight / 2}, .anchor = {0, 0.5f}},
                                       slot<&SentenceContainerAudio::onAudioBtnClick>(this));
    add(make<Label>(fmt::format("{}''", record.voiceLength)), {.at = mToggle->boundingBox().centre()});
}

void SentenceContainerAudio::onAudioBtnClick() {
    constexpr const char* kTokenChanged = "noti_audio_play_token_changed";
    auto& audio = AudioFacade::shared();
    // Stops whatever is being played, even by a line that has left the screen meanwhile.
    audio.stopPlaying();
    // A tap on a line that is waiting or playing ends there. Only an idle line goes on to take the
    // token.
    if (mState != State::idle) return giveTokenUp();

    // Posted before this line observes the same notification, or it would take the token from
    // itself.
    post(kTokenChanged, this);
    mState = State::waiting;
    observe<&SentenceContainerAudio::giveTokenUp>(kTokenChanged);
    observe<&SentenceContainerAudio::giveTokenUp>(AudioFacade::kRecordStart);
    observe<&SentenceContainerAudio::onPlayOver>(AudioFacade::kPlayOver);
    if (Files::exists(AudioFacade::getAudioFolderPath() + mFileName)) {
        // The Java part's player needs a moment to stop.
        return scheduleOnce<&SentenceContainerAudio::play>(0.1f);
    }
    // The observers are in place before the download starts, so its result cannot be missed.
    observe<&SentenceContainerAudio::onDownloadOver>(AudioFacade::kDownloadOver);
    observe<&SentenceContainerAudio::onDownloadFailed>(AudioFacade::kDownloadFailed);
    showDownload(true);
    audio.downloadAudioFile(mUrl);
}

// Returns to idle from either of the other states. It does not stop the sound itself, and a
// download may still run on. Its result no longer reaches this line, because all observing ends
// here.
void SentenceContainerAudio::giveTokenUp() {
    mState = State::idle;
    stopObserving();
    unschedule<&SentenceContainerAudio::play>();
    showDownload(false);
    mToggle->setIndex(0);
}

void SentenceContainerAudio::play() {
    mState = State::playing;
    showDownload(false);
    // If the player cannot start the file, the line goes back to idle at once.
    if (!AudioFacade::shared().play(mFileName)) giveTokenUp();
}

void SentenceContainerAudio::showDownload(bool shown) {
    // Removes the old wheel first, so that a line has one at most.
    if (mWheel) std::exchange(mWheel, nullptr)->remove();
    if (!shown) return;
    const Rect button = mToggle->boundingBox();
    mWheel = &add(makeFrom<TransferWheel>("UI/chat", "audio_downloading_ani.png"),
                  {.at = {button.x + 20, button.centre().y}});
}

// Lines share the download notifications, so a line waiting for one file has to ignore the news of
// another. A notification without a name matches no line.
bool SentenceContainerAudio::isAwaited(const Object* fileName) const {
    const auto* name = unbox<std::string>(fileName);
    return mState == State::waiting && name && *name == mFileName;
}

void SentenceContainerAudio::onDownloadOver(Object* fileName) {
    if (isAwaited(fileName)) play();
}

void SentenceContainerAudio::onDownloadFailed(Object* fileName) {
    if (isAwaited(fileName)) giveTokenUp();
}

// Need not look at the file's path, because only one line plays at a time.
void SentenceContainerAudio::onPlayOver() {
    // A line that is still waiting ignores this, since the playback that ended was not its own.
    if (mState == State::playing) giveTokenUp();
}

}  // namespace game
