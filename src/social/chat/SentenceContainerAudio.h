#pragma once

#include <string>

#include "social/chat/SentenceContainer.h"

namespace game {

// A voice line. A tap on its button downloads and plays the recording, the next tap stops it. Only one line plays at a
// time, the one that holds the token: a tapped line takes the token from the others.
class SentenceContainerAudio : public SentenceContainer {
  public:
    SentenceContainerAudio(const ChatRecordItem& record, float width);

  private:
    void onAudioBtnClick();
    void giveTokenUp();
    void play();
    void showDownload(bool shown);

    bool isAwaited(const Object* fileName) const;
    void onDownloadOver(Object* fileName);
    void onDownloadFailed(Object* fileName);
    void onPlayOver();

    enum class State { idle, waiting, playing } mState = State::idle;
    std::string mUrl, mFileName;
    ToggleItem* mToggle;
    Node* mWheel = nullptr;
};

}  // namespace game
