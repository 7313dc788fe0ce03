/*
 * Follows a request from its sending to its end, and the loading wheel that is shown meanwhile.
 * PendingRequest refuses a second send while it is pending, and an answer, a refusal, a long
 * silence or the loss of the link ends that state. The tests push the server's answers by hand and
 * let the clock run, so the times in them are the limits being checked. LoadingPopView is tied to
 * such requests and must turn no longer than they wait.
 */
#include "core/network/PendingRequest.h"

#include "tests/support/ServerTest.h"
#include "ui/popups/LoadingPopView.h"

namespace game {
namespace {

class PendingRequestTest : public ServerTest {
  protected:
    // The tests push the answers themselves, at moments of their own choice.
    PendingRequestTest() { server().ignore(8560); }

    bool quench() { return mQuenching->send(SendablePack(3000, 8560)); }
    std::size_t sent() { return received(8560).size(); }
    void answer(const Reply& reply) {
        server().push(reply);
        settle();
        // As the owners of the queues do, whoever they are.
        for (const char* queue : {"packRecvBuffer", "commonRecvBuffer"}) NetWork::shared().deleteUnitForBuf(queue);
    }

    // Made with the command of the answer, 8561, while the request that it sends carries 8560.
    const Ref<PendingRequest> mQuenching = make<PendingRequest>(8561);
};

TEST_F(PendingRequestTest, ItGoesOutOnceUntilItIsAnsweredAndAQuickAnswerLetsNoDoubleTapThrough) {
    EXPECT_TRUE(quench());
    EXPECT_FALSE(quench());
    answer({8506, i8(125)});  // the answer to another request
    EXPECT_TRUE(mQuenching->isAwaited());
    answer({8561});
    // The answer ends the wait, but sending stays locked a little longer: still at 0.2 seconds, no
    // more at 0.35. A second tap that comes just after a quick answer is swallowed that way.
    EXPECT_FALSE(mQuenching->isAwaited());
    run(0.2f);
    EXPECT_FALSE(quench());
    run(0.15f);
    EXPECT_TRUE(quench());
    run(2);
    EXPECT_FALSE(quench());
    EXPECT_EQ(sent(), 2u);
}

TEST_F(PendingRequestTest, ItAlwaysEnds) {
    // lasts is the time in seconds for which the request stays pending after the event. The link's
    // end has to be the last row, as the rows before it need a connection to send.
    const struct {
        const char* how;
        std::function<void()> happens;
        float lasts;
        bool isSilent;
    } rows[] = {{"an error",
                 [&] {
                     answer({5018, "No."});
                 },
                 1, false},
                {"a tip",
                 [&] {
                     answer({5019, "No."});
                 },
                 1, false},
                {"a locked bag", [&] { answer({8555}); }, 0.3f, false},
                {"silence", [] {}, 15, true},
                {"the link's end",
                 [&] {
                     server().dropLinks();
                     EXPECT_TRUE(runUntil([] { return !NetWork::shared().isConnected(); }));
                 },
                 0.3f, true}};
    int asked = 0;
    mQuenching->onSilence(slot(&scene(), [&] { ++asked; }));
    for (const auto& row : rows) {
        SCOPED_TRACE(row.how);
        ASSERT_TRUE(quench());
        row.happens();
        // A request that lasts 1 second is still pending at 0.9 and over at 1.3. Rows of 0.3
        // seconds skip the first check and must be over at 0.4.
        if (row.lasts > 0.3f) {
            run(row.lasts - 0.1f);
            EXPECT_TRUE(mQuenching->isPending());
        }
        run(0.4f);
        EXPECT_FALSE(mQuenching->isPending());
        EXPECT_EQ(mQuenching->wasSilent(), row.isSilent);
    }
    EXPECT_EQ(asked, 1) << "there is nobody to ask without a link";
    // Without a link the send fails and leaves nothing pending, so a later try is not blocked.
    EXPECT_FALSE(quench());
    EXPECT_FALSE(mQuenching->isPending());
}

TEST_F(PendingRequestTest, AWheelTurnsAsLongAsWhatItWasShownFor) {
    const auto other = make<PendingRequest>(8506);
    quench();
    // Starts the wait without sending a packet through this request.
    other->begin();
    LoadingPopView::showWhile(mQuenching);
    LoadingPopView::showWhile(other);
    // Three reasons keep the wheel turning: two requests and one showLoading. Each ends by itself,
    // and the wheel stops with the last of them.
    answer({8561});
    EXPECT_TRUE(LoadingPopView::isLoading());
    LoadingPopView::showLoading("Somebody else waits");
    answer({8506});
    EXPECT_TRUE(LoadingPopView::isLoading());
    LoadingPopView::hideLoading();
    EXPECT_FALSE(LoadingPopView::isLoading());
}

TEST_F(PendingRequestTest, AWheelIsNotLeftBehindByARequestThatHasGone) {
    auto gone = make<PendingRequest>(8506);
    gone->begin();
    LoadingPopView::showWhile(gone);
    gone = nullptr;  // as when its window closes
    // Just past the 15 seconds after which a silent request ends.
    run(15.5f);
    EXPECT_FALSE(LoadingPopView::isLoading());
}

TEST_F(PendingRequestTest, AWaitThatHasEndedTellsNothingLater) {
    bool isTimeUp = false;
    quench();
    LoadingPopView::showWhile(mQuenching);
    // The limit of 2 seconds belongs to this showLoading, and hideLoading must cancel it: the 3
    // seconds below would otherwise set isTimeUp. The wheel itself turns on for the request, which
    // is still unanswered.
    LoadingPopView::showLoading({}, 2, slot(mQuenching.get(), [&] { isTimeUp = true; }));
    LoadingPopView::hideLoading();
    run(3);
    EXPECT_TRUE(LoadingPopView::isLoading());
    EXPECT_FALSE(isTimeUp);
}

}  // namespace
}  // namespace game
