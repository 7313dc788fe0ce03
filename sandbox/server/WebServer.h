#pragma once

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <utility>
#include <vector>

#include "core/network/Descriptor.h"

namespace game {

struct WebReply {
    std::string body;
    int status = 200;
    std::string headers = {};  // further lines, each with its line end
    // The link breaks after so many bytes of the body.
    std::size_t cutAfter = std::string::npos;
    // Nothing is sent before answerHeld().
    bool held = false;
};

struct WebRequest {
    std::string head, body;
};

// A web server on loopback, on a thread of its own. It can also cut replies short, hold them back and send wrong ones.
//   server.serve("/config.zip", {zip});
//   Http::shared().get(server.url("/config.zip"), ...);
class WebServer {
  public:
    using Maker = std::function<WebReply(const WebRequest&)>;

    WebServer();
    ~WebServer();

    std::string url(std::string_view path) const;
    // All other paths are answered with 404.
    void serve(std::string path, WebReply reply);
    // The function runs on the server's thread, and may call all functions of this class.
    void serveBy(std::string path, Maker maker);
    void answerHeld();
    // All requests so far, the oldest first.
    std::vector<WebRequest> received() const;

  private:
    void run();
    void answer(Descriptor link);

    Descriptor mListener;
    int mPort = 0;
    mutable std::recursive_mutex mLock;  // of all that follows
    std::map<std::string, Maker, std::less<>> mReplies;
    std::vector<WebRequest> mReceived;
    std::vector<std::pair<Descriptor, WebReply>> mHeld;
    std::thread mThread;
};

}  // namespace game
