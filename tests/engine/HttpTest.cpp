/*
 * Sends real requests to a small web server run by the test and checks what comes back. A request
 * goes through the shared Http object with a slot on an Asker, which copies the answer into the
 * fixture's `answers`. Answers arrive only while frames run, so each test sends, waits with
 * `runUntil` and then reads the list, whose order is the order of arrival.
 */
#include "engine/system/Http.h"

#include "engine/system/Files.h"
#include "tests/support/WebTest.h"

namespace game {
namespace {

// Sends a request and keeps the answer.
class Asker : public Object {
  public:
    explicit Asker(std::vector<HttpAnswer>& target) : answers(target) {}
    void hear(const HttpAnswer& answer) { answers.push_back(answer); }

    // Belongs to the test, which must outlive the delivery of any answer, since the asker itself
    // is let go right after sending.
    std::vector<HttpAnswer>& answers;
};

class HttpTest : public WebTest {
  protected:
    // After the call only the request still holds the asker.
    void get(const std::string& url, HttpLimits limits = {}) {
        // A slot forgets a receiver that has gone, so without the request's hold on the asker no
        // answer would be heard.
        const auto asker = make<Asker>(answers);
        Http::shared().get(url, slot<&Asker::hear>(asker.get()), limits);
    }
    void post(const std::string& url, const HttpForm& form) {
        const auto asker = make<Asker>(answers);
        Http::shared().post(url, form, slot<&Asker::hear>(asker.get()));
    }

    std::vector<HttpAnswer> answers;
};

TEST_F(HttpTest, OnlyAWholeAnswerWithAGoodStatusFromTheWebIsASuccess) {
    const std::string file = "file://" + folder() + "secret.txt";
    Files::write(folder() + "secret.txt", "secret");
    web().serve("/good", {"text"});
    web().serve("/a%20good%20one", {"text"});
    web().serve("/empty", {"", 204});
    web().serve("/broken", {"error page", 500});
    web().serve("/cut", {.body = "long text", .cutAfter = 4});
    web().serve("/moved", {"", 302, "Location: /good\r\n"});
    web().serve("/trap", {"", 302, "Location: " + file + "\r\n"});
    web().serve("/circle", {"", 302, "Location: /circle\r\n"});
    // A success needs a good status, a whole body and a source on the web. The cut answer keeps
    // its 200 and the four bytes that came, but fails. Redirects are followed, though not to a
    // file and not in an endless circle, and both of those end with the status 302. Where no
    // server answered at all, the status is 0.
    struct {
        std::string url;
        bool success;
        int status;
        std::string body;
    } cases[] = {{web().url("/good"), true, 200, "text"},
                 {web().url("/a good%20one"), true, 200, "text"},
                 {web().url("/moved"), true, 200, "text"},
                 {web().url("/empty"), true, 204, ""},
                 {web().url("/broken"), false, 500, "error page"},
                 {web().url("/missing"), false, 404, "<html>nothing here</html>"},
                 {web().url("/cut"), false, 200, "long"},
                 {web().url("/trap"), false, 302, ""},
                 {web().url("/circle"), false, 302, ""},
                 {file, false, 0, ""},
                 {"http://127.0.0.1:1/", false, 0, ""},
                 {"", false, 0, ""}};
    for (const auto& row : cases) {
        SCOPED_TRACE(row.url);
        answers.clear();
        get(row.url);
        // Even a request that cannot succeed, such as one with an empty address, is answered after
        // the call has returned and not within it.
        ASSERT_TRUE(answers.empty());
        ASSERT_TRUE(runUntil([&] { return !answers.empty(); }));
        const HttpAnswer& answer = answers.front();
        EXPECT_EQ(answer.success, row.success);
        // An error text is there exactly when the request failed.
        EXPECT_EQ(answer.error.empty(), row.success) << answer.error;
        EXPECT_EQ(answer.status, row.status);
        EXPECT_EQ(answer.body, row.body);
        // The answer names the address as it was asked for, before escaping and redirects.
        EXPECT_EQ(answer.url, row.url);
    }
}

TEST_F(HttpTest, APostCarriesItsFileAndThenItsFieldsInTheirOrder) {
    web().serve("/upload", {"{}"});
    // The form holds the file's field name, file name, content type and data, and then the plain
    // fields.
    const HttpForm form{"file", "voice.spx", "spx", "recorded", {{"key", "k"}, {"area", "7"}}};
    post(web().url("/upload"), form);
    ASSERT_TRUE(runUntil([&] { return !answers.empty(); }));
    EXPECT_TRUE(answers[0].success) << answers[0].error;
    const std::string body = web().received().at(0).body;
    std::size_t place = 0;
    for (const char* part : {"name=\"file\"; filename=\"voice.spx\"", "Content-Type: spx", "\r\n\r\nrecorded\r\n",
                             "name=\"key\"\r\n\r\nk\r\n", "name=\"area\"\r\n\r\n7\r\n"}) {
        // Each search starts where the last part was found, so a part that comes too early in the
        // body is not found.
        place = body.find(part, place);
        ASSERT_NE(place, std::string::npos) << part << " is not in its place in " << body;
    }
}

TEST_F(HttpTest, AnAnswerBeyondTheLimitsFails) {
    // Five bytes against a limit of four.
    web().serve("/long", {"12345"});
    // The server holds this answer back, so the limit of one second ends the request.
    web().serve("/slow", {.held = true});
    get(web().url("/long"), {.bytes = 4});
    get(web().url("/slow"), {.seconds = 1});
    ASSERT_TRUE(runUntil([&] { return answers.size() == 2; }));
    for (const auto& answer : answers) EXPECT_FALSE(answer.success) << answer.url;
}

TEST_F(HttpTest, ASilentServerHoldsUpNobodyElseAndFailsAfterTheTimeout) {
    web().serve("/silent", {.body = "late", .held = true});
    web().serve("/good", {"text"});
    get(web().url("/silent"));
    // The timeout is taken when a request is sent: it applies to the second silent request, while
    // the first keeps the longer one it began with.
    Http::shared().setTimeoutForRead(1);
    get(web().url("/silent"));
    Http::shared().setTimeoutForRead(30);
    get(web().url("/good"));
    ASSERT_TRUE(runUntil([&] { return answers.size() == 2; }));
    // The good request was sent last but is answered first, so the waiting ones do not block it.
    EXPECT_EQ(answers[0].body, "text");
    EXPECT_FALSE(answers[1].success);
    // The first silent request is still open after the second has failed, and now gets its body.
    web().answerHeld();
    ASSERT_TRUE(runUntil([&] { return answers.size() == 3; }));
    EXPECT_EQ(answers[2].body, "late");

    // Requests that are still open when the engine ends are dropped.
    get(web().url("/silent"));
}

}  // namespace
}  // namespace game
