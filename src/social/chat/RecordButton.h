#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class CCButtonEx;
class PopViewBase;

// Records while the player holds it. A wheel turns in its place while a recording is uploaded.
class RecordButton : public Node {
  public:
    // Is told the seconds of each recording that is long enough.
    explicit RecordButton(Callback<int> onRecorded);

    void setPermitted(bool permitted);
    // As if the finger were lifted.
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
    Weak<PopViewBase> mOverlay;  // while the button is held
    bool mUploads = false;
};

}  // namespace game
