#pragma once

#include <string>

#include "social/chat/SentenceContainer.h"

namespace game {

// A voice line: a tap on its button fetches and plays the recording, the next one stops it. Only the line that holds
// the token may play, and each that is tapped takes it from the others.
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
