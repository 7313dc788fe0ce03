#include "sandbox/server/social/VoiceAnswers.h"

#include <fmt/core.h>

#include <atomic>
#include <random>

#include "sandbox/device/Recorder.h"
#include "sandbox/server/GameServers.h"
#include "sandbox/server/WebServer.h"

namespace game {

namespace {

// The content of the first part of a posted form, which is the uploaded file.
std::string uploadedFile(const std::string& form) {
    constexpr std::string_view kEndOfHead = "\r\n\r\n";
    const std::string boundary = "\r\n" + form.substr(0, form.find('\r'));
    const std::size_t begin = std::min(form.find(kEndOfHead) + kEndOfHead.size(), form.size());
    return form.substr(begin, form.find(boundary, begin) - begin);
}

// Keeps the recordings of all game servers. May be used from any thread.
class VoiceFileServer {
  public:
    static VoiceFileServer& shared() {
        static VoiceFileServer server;
        return server;
    }

    std::string uploadUrl() const { return mWeb.url("/upload"); }
    std::string store(std::string recording) {
        const std::string path = fmt::format("/voice/{}.spx", ++mLastFile);
        mWeb.serve(path, {std::move(recording)});
        return mWeb.url(path);
    }

  private:
    VoiceFileServer() {
        mWeb.serveBy("/upload", [this](const WebRequest& request) {
            return WebReply{fmt::format(R"({{"type": 0, "url": "{}"}})", store(uploadedFile(request.body)))};
        });
    }

    // Begins at a random number, because the game may still have files of an earlier run.
    std::atomic<unsigned> mLastFile = std::random_device()();
    WebServer mWeb;
};

const GameAnswers voice([](GameServer& server) {
    server.answer(6019, {6020, i8(1), VoiceFileServer::shared().uploadUrl(), "sample-token"});
});

}  // namespace

Fields spokenBy(int uid, int seconds) {
    return {i8(1), uid, ServerPlayer::other(uid).name, VoiceFileServer::shared().store(sampleRecording(seconds)),
            seconds};
}

}  // namespace game
