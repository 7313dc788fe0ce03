#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"

namespace game {

struct HttpAnswer {
    bool success = false;  // the whole answer came, with a status from 200 to 299
    int status = 0;        // 0 when no answer came
    std::string body;
    std::string error;  // why it failed
    std::string url;    // as it was asked for
};

// What a post sends: one file, then the fields in their order.
struct HttpForm {
    std::string fileField, fileName, fileType, fileBytes;
    std::vector<std::pair<std::string, std::string>> fields;
};

// A request fails when its answer is longer, or when it takes longer as a whole.
struct HttpLimits {
    std::size_t bytes = 256 << 20;
    int seconds = 0;  // 0: no limit as long as data comes
};

// Requests to web servers; only http and https addresses are fetched, also after a redirect. Each request is answered
// exactly once, on the main thread and never from inside the call that sends it; its receiver is kept alive until then.
class Http {
  public:
    static Http& shared();
    Http();

    template <class Call>
    void get(std::string url, const detail::Slot<Call>& answer, HttpLimits limits = {}) {
        send(std::move(url), std::nullopt, limits, {answer, answer.receiver});
    }
    template <class Call>
    void post(std::string url, HttpForm form, const detail::Slot<Call>& answer, HttpLimits limits = {}) {
        send(std::move(url), std::move(form), limits, {answer, answer.receiver});
    }
    // How long a server may stay silent before a request sent from now on fails.
    void setTimeoutForRead(int seconds) { mReadTimeout = seconds; }

    // For the end of the engine: ends all requests without an answer.
    void stop();

  private:
    class Worker;
    struct Receiver {
        Callback<const HttpAnswer&> answer;
        Ref<Object> kept;
    };

    void send(std::string url, std::optional<HttpForm> form, HttpLimits limits, Receiver receiver);
    void answer(int request, const HttpAnswer& answer);

    std::unique_ptr<Worker> mWorker;
    std::map<int, Receiver> mReceivers;  // by request
    int mLastRequest = 0;
    int mReadTimeout = 30;
};

}  // namespace game
