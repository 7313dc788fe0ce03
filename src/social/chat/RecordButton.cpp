/*
 * Records the player's voice while a button is held and reports the length of a recording that is
 * long enough. Pressing the button opens an overlay and, after a short delay, starts the recorder.
 * The hold ends by closing that overlay, whose dismissal stops the recorder, so mOverlay also
 * tells whether a hold is running. The recorded length arrives separately, by notification.
 * Notifications about uploads decide whether the button or the wheel is seen.
 */
#include "social/chat/RecordButton.h"

#include "core/SearchPaths.h"
#include "core/ServerSwitches.h"
#include "core/Strings.h"
#include "core/Texts.h"
#include "engine/scene/Stage.h"
#include "social/chat/VoiceOutbox.h"
#include "social/chat/voice/TransferWheel.h"
#include "ui/buttons/CCButtonEx.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

class RecordingAnimationLayer : public PopViewBase {
  public:
    RecordingAnimationLayer() {
        const ResPath images("UI/chat");
        std::vector<Ref<Texture>> steps;
        for (const auto* name : {"recording_icon.png", "recording_icon2.png", "recording_icon3.png"}) {
            steps.push_back(TextureCache::shared().load(name));
        }
        // The sprite takes its first picture here, before the next line moves the vector into the
        // animation.
        auto& icon = add(make<Sprite>(steps.front()), {.at = Rect({}, Stage::size()).centre()});
        icon.run(forEver(showPictures(std::move(steps), 0.2f)));
    }
};

}  // namespace

RecordButton::RecordButton(Callback<int> onRecorded) : mOnRecorded(std::move(onRecorded)) {
    const ResPath images("UI/chat");
    mButton = &add(make<CCButtonEx>("record_btn_nor.png"), {.at = {0, 0}, .anchor = {0, 0.5f}});
    mButton->setBackgroundSprite("record_btn_dis.png", ButtonState::disabled);
    mButton->addTarget(ButtonEvent::touchDown, slot<&RecordButton::onAudioBtnDown>(this));
    mButton->addTarget(ButtonEvent::touchUpInside, slot<&RecordButton::endHold>(this));
    // The finger may slide off the button before it is lifted, so a release outside has to end the
    // hold as well.
    mButton->addTarget(ButtonEvent::touchUpOutside, slot<&RecordButton::endHold>(this));
    mWheel = &add(make<TransferWheel>("audio_upload_ani.png"), {.at = {32, 0}});
    showUploadingAni();
    observe<&RecordButton::onNotiRecordOver>(AudioFacade::kRecordOver);
    observe<&RecordButton::onNotiUploadAudioBegin>(VoiceOutbox::kUploadBegin);
    observe<&RecordButton::onNotiUploadAudioEnd>(VoiceOutbox::kUploadEnd);
}

// A call ends a running hold first, even if recording stays permitted. This node's visibility is
// read at the moment of the call.
void RecordButton::setPermitted(bool permitted) {
    endHold();
    mButton->setAvaliable(permitted);
    mButton->setTouchEnable(permitted && isVisible());
}

void RecordButton::onAudioBtnDown() {
    // A voice line that is waiting or playing gives its token up when it hears this.
    post(AudioFacade::kRecordStart);
    AudioFacade::shared().stopPlaying();
    const auto overlay = make<RecordingAnimationLayer>();
    // The recording ends when the overlay closes, even if a change of scenes closes it while the finger is still down.
    overlay->onWillDismiss = slot<&RecordButton::onAudioBtnUp>(this);
    overlay->show();
    mOverlay = overlay.get();
    // A hold shorter than 0.1 seconds does not reach the recorder, because onAudioBtnUp() cancels
    // this timer.
    scheduleOnce<&RecordButton::startRecordAfterAWhile>(0.1f);
}

void RecordButton::startRecordAfterAWhile() {
    AudioFacade::shared().startRecording();
}

void RecordButton::endHold() {
    // The rest of the work is done by onAudioBtnUp(), which the overlay calls as it closes.
    // Without a hold nothing happens.
    if (mOverlay) mOverlay->dismiss();
}

void RecordButton::onAudioBtnUp() {
    // Cleared before showUploadingAni() reads it, so that the wheel can appear if an upload is
    // running.
    mOverlay = {};
    unschedule<&RecordButton::startRecordAfterAWhile>();
    AudioFacade::shared().stopRecording();
    showUploadingAni();
}

void RecordButton::onNotiRecordOver(Object* seconds) {
    const auto* told = unbox<std::string>(seconds);
    const int length = told ? toInt(*told) : 0;
    // The limit is a minimum: with a value of 2, a recording of 1 second brings up the hint and
    // one of 2 seconds is passed on. A notification without a text counts as length 0.
    if (length < toInt(ServerSwitches::getValueByKey("RECORD_TIME_LIMIT"))) {
        return PopHintBaseView::showMessage(text("TXT_VOICE_YUYIN_02"));
    }
    mOnRecorded(length);
}

void RecordButton::onNotiUploadAudioBegin() {
    mUploads = true;
    showUploadingAni();
}

void RecordButton::onNotiUploadAudioEnd() {
    mUploads = false;
    showUploadingAni();
}

// If an upload begins during a hold, the wheel has to wait until onAudioBtnUp() calls this method
// again.
void RecordButton::showUploadingAni() {
    // The button stays visible while it is held: a hidden one would not hear that the finger is lifted.
    const bool turns = mUploads && !mOverlay;
    mButton->setVisible(!turns);
    mWheel->setVisible(turns);
}

}  // namespace game
