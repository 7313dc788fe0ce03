#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "engine/base/Callback.h"

namespace game {

struct HttpAnswer;

enum class AudioCommand { play, stopPlaying, startRecording, stopRecording };

// The game server's permission to upload one recording: the address and a token.
struct UploadPermit {
    std::string url, token;
};

// Drives the Java part's recorder and player, mutes the game's own sound meanwhile, and carries recordings to the file
// server and back. It outlives the logout, because recordings and transfers that have begun go on after it.
class AudioFacade : public Keeper<AudioFacade> {
  public:
    static constexpr bool kOutlivesLogin = true;

    static constexpr const char* kRecordStart = "noti_audio_record_start";
    // Carries the length in seconds, as a text.
    static constexpr const char* kRecordOver = "noti_audio_record_over";
    // A recording has been played to its end. Carries the file's path.
    static constexpr const char* kPlayOver = "noti_audio_play_over";
    // These two carry the file's name.
    static constexpr const char* kDownloadOver = "noti_audio_download_over";
    static constexpr const char* kDownloadFailed = "noti_audio_download_server_error";

    AudioFacade();
    ~AudioFacade() override { resumeVolume(); }

    // The folder of all voice files, which is made when it is missing. The path ends with "/". From any thread.
    static std::string getAudioFolderPath();
    // The file into which the Java part writes every recording.
    static std::string getTmpFilePath();
    // The name of the file for a download. Each address has a file of its own, so that no player is heard under the
    // name of another.
    static std::string getFileNameFromURL(std::string_view url);

    // False when the Java part has no audio player.
    bool play(const std::string& fileName);
    // Does nothing when no recording is played.
    void stopPlaying();
    void startRecording();
    void stopRecording();

    // Calls `done` with the address of the uploaded file, or with none after any failure.
    void uploadAudioFile(const UploadPermit& permit, std::string recording, int length,
                         Callback<std::optional<std::string>> done);
    void downloadAudioFile(const std::string& url);

    // Called when the Java part reports something.
    void onRecordEnd(int seconds);
    void onRecordTimeout() { mTimedOut = true; }
    void onPlayEnd(const std::string& path);

  private:
    void silence();
    void resumeVolume();
    void downloadCallBack(const HttpAnswer& answer);
    void removeDownloads() const;

    struct Volumes {
        float music, effects;
    };
    std::optional<Volumes> mBeforeSilence;
    std::string mPlaying;  // the name of the file that is played
    bool mTimedOut = false;
};

}  // namespace game
