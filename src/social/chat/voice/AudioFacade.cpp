/*
 * Hands record and play commands to the Java part, silences music and effects meanwhile, and moves
 * recordings to and from a web server. play and startRecording mute first and give the volume back
 * at once if the command fails; otherwise it returns with onRecordEnd, onPlayEnd or stopPlaying. A
 * download is saved under a name made from its address, in the same folder where play looks for
 * files. Recordings, playbacks and downloads report by notification, an upload by its callback.
 */
#include "social/chat/voice/AudioFacade.h"

#include <fmt/format.h>
#include <json/json.h>
#include <sodium.h>

#include <algorithm>
#include <array>
#include <filesystem>

#include "actors/players/PlayerManage.h"
#include "core/Log.h"
#include "core/platform/JavaCalls.h"
#include "engine/base/Characters.h"
#include "engine/base/Notifications.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Sound.h"
#include "session/CommonManage.h"

namespace game {

namespace {

constexpr std::string_view kAudioClass = "zarpe/audio/AudioJNIHelper";
constexpr const char* kRecordingName = "ogg_speex_test.spx";
// Enough for many minutes of speech, and for a bad link.
constexpr HttpLimits kVoiceLimits{.bytes = 4 << 20, .seconds = 90};

// The command travels as the number of its enum value, so a new AudioCommand belongs at the end:
// inserted earlier, it would shift the numbers that the Java part receives.
bool doCommand(AudioCommand command, std::string_view argument = "") {
    return tryNativeMethod(kAudioClass, "excuteAudioCommand", static_cast<int>(command), argument);
}

bool isWebAddress(std::string_view url) {
    const std::string start = capitalized(url.substr(0, 8));
    return start.starts_with("HTTP://") || start.starts_with("HTTPS://");
}

// Whether the file may be the recording: a memory card ignores capitals and a dot at the end of a name.
bool isLikeTheRecording(std::string_view name) {
    return capitalized(name).starts_with(capitalized(kRecordingName));
}

std::string getSecretKey(int server, int uid, std::string_view token) {
    const std::string key =
        doNativeMethodGetString(kAudioClass, "parseStrToMd5L32", fmt::format("{}{}{}", server, uid, token));
    return key == "0" ? "" : key;  // "0": the Java part lacks the method
}

std::nullopt_t failedUpload(std::string_view why) {
    gameLog.error("Audio UpError:{}", why);
    return std::nullopt;
}

// The JSON parser throws an exception when a text is nested too deeply.
std::optional<std::string> uploadedAddress(const HttpAnswer& answer) try {
    if (!answer.success) return failedUpload(answer.error);
    Json::Value root;
    if (!Json::Reader().parse(answer.body, root) || !root.isObject()) return failedUpload("no JSON object");
    const auto textOf = [&root](const char* name) { return root[name].isString() ? root[name].asString() : ""; };
    // Only the integer 0 means success. A missing "type" reads as null, fails isInt and is logged
    // with the server's "Error" text, or with an empty one.
    if (!root["type"].isInt() || root["type"].asInt() != 0) return failedUpload(textOf("Error"));
    if (!isWebAddress(textOf("url"))) return failedUpload("no address");
    return textOf("url");
} catch (const Json::Exception& error) {
    return failedUpload(error.what());
}

}  // namespace

AudioFacade::AudioFacade() {
    doNativeMethod(kAudioClass, "initAudioOperator");
}

// ---- files

std::string AudioFacade::getAudioFolderPath() {
    std::string folder = Files::shared().writableRoot() + "Audio/";
    if (!Files::makeFolders(folder)) gameLog.error("Fail to create directory: {}", folder);
    return folder;
}

std::string AudioFacade::getTmpFilePath() {
    return getAudioFolderPath() + kRecordingName;
}

std::string AudioFacade::getFileNameFromURL(std::string_view url) {
    std::array<unsigned char, crypto_generichash_BYTES_MIN> hash{};
    if (sodium_init() >= 0) {
        crypto_generichash(hash.data(), hash.size(), reinterpret_cast<const unsigned char*>(url.data()), url.size(),
                           nullptr, 0);
    }
    // Sixteen bytes become 32 hexadecimal digits, since a byte such as 7 is written as "07". No
    // slash of the address can reach the file name.
    return fmt::format("{:02x}.spx", fmt::join(hash, ""));
}

// ---- recording and playing

bool AudioFacade::play(const std::string& fileName) {
    silence();
    if (!doCommand(AudioCommand::play, getAudioFolderPath() + fileName)) {
        resumeVolume();
        return false;
    }
    mPlaying = fileName;
    return true;
}

void AudioFacade::stopPlaying() {
    // The name is emptied before the command goes out, so that a late end report for this file no
    // longer matches in onPlayEnd and posts nothing.
    if (std::exchange(mPlaying, {}).empty()) return;
    resumeVolume();
    doCommand(AudioCommand::stopPlaying);
}

void AudioFacade::startRecording() {
    silence();
    // A timeout left from an earlier recording would make stopRecording skip its command, and this
    // recording would go on.
    mTimedOut = false;
    if (!doCommand(AudioCommand::startRecording)) resumeVolume();
}

void AudioFacade::stopRecording() {
    // When a recording reaches its time limit, the Java part stops by itself.
    if (!std::exchange(mTimedOut, false)) doCommand(AudioCommand::stopRecording);
}

void AudioFacade::onRecordEnd(int seconds) {
    resumeVolume();
    post(kRecordOver, box(std::to_string(seconds)));
}

void AudioFacade::onPlayEnd(const std::string& path) {
    // The end of an earlier recording, which was stopped, may be reported when the next one plays already.
    if (path.substr(path.rfind('/') + 1) != mPlaying) return;
    // Volume and name are settled before the post: a listener that starts the next file at once
    // would otherwise have it unmuted and its name erased.
    resumeVolume();
    mPlaying.clear();
    post(kPlayOver, box(path));
}

void AudioFacade::silence() {
    auto& sound = Sound::shared();
    // Only the first of several calls saves the volumes. If play follows while the sound is still
    // muted, saving again would store 0 in place of, say, 0.8, and the sound would stay off.
    if (!mBeforeSilence) mBeforeSilence = Volumes{sound.musicVolume(), sound.effectsVolume()};
    sound.setMusicVolume(0);
    sound.setEffectsVolume(0);
}

void AudioFacade::resumeVolume() {
    if (!mBeforeSilence) return;
    Sound::shared().setMusicVolume(mBeforeSilence->music);
    Sound::shared().setEffectsVolume(mBeforeSilence->effects);
    mBeforeSilence.reset();
}

// ---- the file server

void AudioFacade::uploadAudioFile(const UploadPermit& permit, std::string recording, int length,
                                  Callback<std::optional<std::string>> done) {
    const int server = CommonManage::shared().serverId, uid = ownPlayer().uid;
    HttpForm form{.fileField = "file",
                  .fileName = kRecordingName,
                  .fileType = "spx",
                  .fileBytes = std::move(recording),
                  .fields = {{"key", getSecretKey(server, uid, permit.token)},
                             {"roleUid", std::to_string(uid)},
                             {"serverArea", std::to_string(server)},
                             {"fileName", kRecordingName},
                             {"ms", std::to_string(length)}}};
    Http::shared().post(permit.url, std::move(form),
                        slot(this, [done](const HttpAnswer& answer) { done(uploadedAddress(answer)); }), kVoiceLimits);
}

void AudioFacade::downloadAudioFile(const std::string& url) {
    // The refusal carries the same hashed name as a finished download, so a listener can match
    // both in one way.
    if (!isWebAddress(url)) return post(kDownloadFailed, box(getFileNameFromURL(url)));
    Http::shared().get(url, slot<&AudioFacade::downloadCallBack>(this), kVoiceLimits);
}

void AudioFacade::downloadCallBack(const HttpAnswer& answer) {
    const std::string name = getFileNameFromURL(answer.url);
    if (!answer.success || answer.status != 200) return post(kDownloadFailed, box(name));
    // Old files go before the new one is written, because removeDownloads would delete the new
    // file too unless it is being played.
    removeDownloads();
    const bool isSaved = Files::write(getAudioFolderPath() + name, answer.body);
    if (!isSaved) gameLog.error("Audio DownError:Save file failed");
    post(isSaved ? kDownloadOver : kDownloadFailed, box(name));
}

// The Java part's "clearFolder" is not used, because it would also remove the files that the Java part is using.
void AudioFacade::removeDownloads() const {
    std::error_code error;
    std::filesystem::directory_iterator file(getAudioFolderPath(), error), end;
    for (; !error && file != end; file.increment(error)) {
        const std::string name = file->path().filename();
        if (!isLikeTheRecording(name) && name != mPlaying) Files::remove(file->path());
    }
}

}  // namespace game
