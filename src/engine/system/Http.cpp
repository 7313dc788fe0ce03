/*
 * Runs web requests with libcurl on one background thread and hands the answers back on the main
 * thread. Http::send keeps the receiver under a new number and queues the request with the worker,
 * which makes a transfer of it, drives it and passes the outcome to runOnMainThread. Http::answer
 * finds the receiver again by that number, so the worker never touches receivers. The two threads
 * share the queue under its lock, the ending flag, and the multi handle, on which the main thread
 * calls only curl_multi_wakeup while the worker runs.
 */
#include "engine/system/Http.h"

#include <curl/curl.h>

#include <atomic>
#include <mutex>
#include <thread>

#include "engine/base/MainThread.h"
#include "engine/base/NeverDestroyed.h"

namespace game {

namespace {

constexpr long kConnectTimeout = 30, kMostRedirects = 10;

// Names of files have spaces, which no address may hold.
std::string withEncodedSpaces(std::string url) {
    // The search goes on from the replaced place, which now holds "%". "a b c" becomes
    // "a%20b%20c"; a "%" that is already there stays as it is, so encoded addresses are not
    // encoded twice.
    for (auto place = url.find(' '); place != std::string::npos; place = url.find(' ', place))
        url.replace(place, 1, "%20");
    return url;
}

}  // namespace

struct CurlCleanup {
    void operator()(CURL* easy) const { curl_easy_cleanup(easy); }
    void operator()(curl_mime* form) const { curl_mime_free(form); }
};

struct HttpRequest {
    int number;
    std::string url;
    std::optional<HttpForm> form;
    HttpLimits limits;
    int readTimeout;
};

// One request on its way. It must not be moved in memory, since libcurl writes into it.
class HttpTransfer {
  public:
    explicit HttpTransfer(HttpRequest request)
        : mNumber(request.number), mLongestBody(request.limits.bytes), mEasy(curl_easy_init()) {
        mAnswer.url = std::move(request.url);
        curl_easy_setopt(easy(), CURLOPT_URL, withEncodedSpaces(mAnswer.url).c_str());
        curl_easy_setopt(easy(), CURLOPT_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy(), CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(easy(), CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(easy(), CURLOPT_MAXREDIRS, kMostRedirects);
        curl_easy_setopt(easy(), CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(easy(), CURLOPT_QUICK_EXIT, 1L);  // the game can end while a server's name is still looked up
        curl_easy_setopt(easy(), CURLOPT_CONNECTTIMEOUT, kConnectTimeout);
        // Less than one byte per second over the whole read timeout counts as silence and fails
        // the request, however long it has been running. CURLOPT_TIMEOUT below limits the whole
        // time instead, where 0 means no limit.
        curl_easy_setopt(easy(), CURLOPT_LOW_SPEED_LIMIT, 1L);
        curl_easy_setopt(easy(), CURLOPT_LOW_SPEED_TIME, static_cast<long>(request.readTimeout));
        curl_easy_setopt(easy(), CURLOPT_TIMEOUT, static_cast<long>(request.limits.seconds));
        curl_easy_setopt(easy(), CURLOPT_ERRORBUFFER, mError);
        curl_easy_setopt(easy(), CURLOPT_WRITEFUNCTION, appendToBody);
        curl_easy_setopt(easy(), CURLOPT_WRITEDATA, this);
        curl_easy_setopt(easy(), CURLOPT_PRIVATE, this);
        if (request.form) attach(*request.form);
    }

    CURL* easy() const { return mEasy.get(); }
    int number() const { return mNumber; }

    // To be called once, as it moves the answer out. A status such as 404 is no error for libcurl,
    // so it gets its own text here.
    HttpAnswer finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(easy(), CURLINFO_RESPONSE_CODE, &status);
        mAnswer.status = static_cast<int>(status);
        mAnswer.success = result == CURLE_OK && status >= 200 && status < 300;
        if (result != CURLE_OK) {
            // libcurl does not fill the buffer for each error; the general text for the code
            // stands in.
            mAnswer.error = mError[0] ? mError : curl_easy_strerror(result);
        } else if (!mAnswer.success) {
            mAnswer.error = "HTTP status " + std::to_string(status);
        }
        return std::move(mAnswer);
    }

  private:
    // libcurl's item size is always 1, so the second number is the count of bytes. With a limit of
    // 10 and 8 bytes held, 2 more are taken, while 3 more return 0, which libcurl treats as a
    // failed write.
    static std::size_t appendToBody(const char* data, std::size_t, std::size_t size, void* target) {
        auto& transfer = *static_cast<HttpTransfer*>(target);
        if (transfer.mAnswer.body.size() + size > transfer.mLongestBody) return 0;  // ends the transfer as failed
        transfer.mAnswer.body.append(data, size);
        return size;
    }

    // libcurl copies the names and bytes given here, so the request may go once the transfer is
    // made. The mime structure itself is not copied and must live as long as the transfer runs,
    // hence mForm.
    void attach(const HttpForm& form) {
        mForm.reset(curl_mime_init(easy()));
        curl_mimepart* part = curl_mime_addpart(mForm.get());
        curl_mime_name(part, form.fileField.c_str());
        curl_mime_filename(part, form.fileName.c_str());
        curl_mime_data(part, form.fileBytes.data(), form.fileBytes.size());
        curl_mime_type(part, form.fileType.c_str());
        for (const auto& [name, text] : form.fields) {
            part = curl_mime_addpart(mForm.get());
            curl_mime_name(part, name.c_str());
            curl_mime_data(part, text.data(), text.size());
        }
        curl_easy_setopt(easy(), CURLOPT_MIMEPOST, mForm.get());
    }

    int mNumber;
    std::size_t mLongestBody;
    HttpAnswer mAnswer;
    char mError[CURL_ERROR_SIZE] = "";
    std::unique_ptr<CURL, CurlCleanup> mEasy;
    std::unique_ptr<curl_mime, CurlCleanup> mForm;
};

// The thread that serves all requests. It sleeps until data comes for one of them, or a new request.
class Http::Worker {
  public:
    Worker() : mThread([this] { work(); }) {}
    ~Worker() {
        // The flag must be set before the wakeup, else the thread could wake, see no end and sleep
        // again.
        mEnding = true;
        curl_multi_wakeup(mMulti.get());
        mThread.join();
    }

    void add(HttpRequest request) {
        {
            const std::lock_guard lock(mLock);
            mNew.push_back(std::move(request));
        }
        // A wakeup that comes while the thread is not in curl_multi_poll makes its next poll
        // return at once, so no new request is left waiting.
        curl_multi_wakeup(mMulti.get());
    }

  private:
    struct Cleanup {
        void operator()(CURLM* multi) const { curl_multi_cleanup(multi); }
    };

    void work() {
        while (!mEnding) {
            startNew();
            int running = 0;
            curl_multi_perform(mMulti.get(), &running);
            int waiting = 0;
            while (const CURLMsg* message = curl_multi_info_read(mMulti.get(), &waiting)) {
                // Removing the handle invalidates the message, so both of its values are passed on
                // before finish() does that.
                if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
            }
            constexpr int kMinute = 60'000;
            // The minute is only an upper bound: libcurl wakes earlier for data, for its own
            // timeouts and for curl_multi_wakeup.
            curl_multi_poll(mMulti.get(), nullptr, 0, kMinute, nullptr);
        }
        for (const auto& [easy, transfer] : mTransfers) curl_multi_remove_handle(mMulti.get(), easy);
        mTransfers.clear();
    }

    void startNew() {
        std::vector<HttpRequest> requests;
        {
            const std::lock_guard lock(mLock);
            // The swap keeps the lock short; the main thread does not wait while transfers are set
            // up.
            requests.swap(mNew);
        }
        for (auto& request : requests) {
            auto transfer = std::make_unique<HttpTransfer>(std::move(request));
            CURL* const easy = transfer->easy();
            mTransfers[easy] = std::move(transfer);
            curl_multi_add_handle(mMulti.get(), easy);
        }
    }

    void finish(CURL* easy, CURLcode result) {
        curl_multi_remove_handle(mMulti.get(), easy);
        // The extracted node owns the transfer until the end of this statement, so its handle is
        // freed only after it has left the multi handle.
        answer(*mTransfers.extract(easy).mapped(), result);
    }

    static void answer(HttpTransfer& transfer, CURLcode result) {
        // The answer is taken out here, on the worker's thread, because the transfer is gone when
        // the main thread runs the call.
        runOnMainThread(
            [number = transfer.number(), answer = transfer.finish(result)] { Http::shared().answer(number, answer); });
    }

    std::unique_ptr<CURLM, Cleanup> mMulti{curl_multi_init()};
    std::map<CURL*, std::unique_ptr<HttpTransfer>> mTransfers;  // used by the thread alone
    std::mutex mLock;
    std::vector<HttpRequest> mNew;
    std::atomic<bool> mEnding = false;
    // Declared last, so that the thread starts when the other members are ready.
    std::thread mThread;
};

Http& Http::shared() {
    static NeverDestroyed<Http> http;
    return *http;
}

Http::Http() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
}

void Http::send(std::string url, std::optional<HttpForm> form, HttpLimits limits, Receiver receiver) {
    if (!mWorker) mWorker = std::make_unique<Worker>();
    const int number = ++mLastRequest;
    mReceivers[number] = std::move(receiver);
    mWorker->add({number, std::move(url), std::move(form), limits, mReadTimeout});
}

void Http::answer(int request, const HttpAnswer& answer) {
    // The receiver leaves the map before it is called, so it may send new requests or call stop()
    // itself. A number without a receiver, as after stop(), is ignored.
    if (const auto receiver = mReceivers.extract(request)) receiver.mapped().answer(answer);
}

void Http::stop() {
    // This waits for the thread to end. Answers it has already passed on find no receiver later,
    // and since numbers go on counting they cannot reach a newer request.
    mWorker = nullptr;
    mReceivers.clear();
}

}  // namespace game
