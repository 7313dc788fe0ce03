#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "core/Keeper.h"
#include "engine/base/Callback.h"

namespace game {

struct HttpAnswer;

enum class AudioCommand { play, stopPlaying, startRecording, stopRecording };

// Where the game server lets one recording go.
struct UploadPermit {
    std::string url, token;
};

// Drives the Java part's recorder and player, keeps the game's own sound out of their way, and carries recordings to
// the file server and back. It outlives the logout, as what it has started does.
class AudioFacade : public Keeper<AudioFacade> {
  public:
    static constexpr bool kOutlivesLogin = true;

    static constexpr const char* kRecordStart = "noti_audio_record_start";
    // Carries the seconds as a text.
    static constexpr const char* kRecordOver = "noti_audio_record_over";
    // What has been playing has ended by itself. Carries the path.
    static constexpr const char* kPlayOver = "noti_audio_play_over";
    // These carry the file's name.
    static constexpr const char* kDownloadOver = "noti_audio_download_over";
    static constexpr const char* kDownloadFailed = "noti_audio_download_server_error";

    AudioFacade();
    ~AudioFacade() override { resumeVolume(); }

    // Ends with "/", and exists afterwards. From any thread.
    static std::string getAudioFolderPath();
    // To which the Java part writes every recording.
    static std::string getTmpFilePath();
    // What a download is called in the voice folder: each address has a name of its own, so that nobody is heard under
    // another's.
    static std::string getFileNameFromURL(std::string_view url);

    // False when the Java part has no audio helper.
    bool play(const std::string& fileName);
    // Does nothing unless something plays.
    void stopPlaying();
    void startRecording();
    void stopRecording();

    // Answers with the file's address, or with none after any failure.
    void uploadAudioFile(const UploadPermit& permit, std::string recording, int length,
                         Callback<std::optional<std::string>> done);
    void downloadAudioFile(const std::string& url);

    // What the Java part reports.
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
    std::string mPlaying;  // the file's name
    bool mTimedOut = false;
};

}  // namespace game
