#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class CCButtonEx;
class PopViewBase;

// A button that records the player's voice while it is held. During an upload a turning wheel takes its place.
class RecordButton : public Node {
  public:
    // Calls `onRecorded` with the length in seconds of each recording that is long enough.
    explicit RecordButton(Callback<int> onRecorded);

    void setPermitted(bool permitted);
    // Ends the recording, as if the finger were lifted.
    void endHold();

  private:
    void onAudioBtnDown();
    void startRecordAfterAWhile();
    void onAudioBtnUp();
    void onNotiRecordOver(Object* seconds);
    void onNotiUploadAudioBegin();
    void onNotiUploadAudioEnd();
    void showUploadingAni();

    Callback<int> mOnRecorded;
    CCButtonEx* mButton;
    Node* mWheel;
    Weak<PopViewBase> mOverlay;  // only while the button is held
    bool mUploads = false;
};

}  // namespace game
