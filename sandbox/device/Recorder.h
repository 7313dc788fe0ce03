#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Object.h"

namespace game {

// A sound file in which somebody hums for so many seconds.
std::string sampleRecording(int seconds);

// A stand-in for the Java part's audio helper. It opens no microphone: a recording is a sample that is as long as the
// player has recorded. Recordings are played beside the game's own sound, which the game mutes meanwhile.
class Recorder : public Object {
  public:
    static constexpr int kLongestRecording = 15;  // seconds

    ~Recorder() override { endPlay(); }

    void execute(int command, const std::string& argument);

  private:
    void play(const std::string& path);
    void endPlay();
    void closeSpeaker();
    void timeOut();
    void endRecording();

    std::string mPlayed;
    std::uint32_t mSpeaker = 0;
    std::optional<std::int64_t> mRecordsSince;
};

}  // namespace game
