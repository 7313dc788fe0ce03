/*
 * Runs a request's life on timers: begin() starts a short pause and the longest wait, and the
 * request is awaited exactly as long as giveUp is scheduled. Replies reach hear(), which ends what
 * they answer; each way of ending passes through end(), which stops the wait and posts kEnded.
 */
#include "core/network/PendingRequest.h"

#include <algorithm>

#include "core/network/NetWork.h"
#include "engine/base/Notifications.h"

namespace game {

namespace {

constexpr float kShortestWait = 0.3f, kWaitAfterTip = 1;
constexpr int kError = 5018, kTip = 5019, kBagLocked = 8555;

std::vector<PendingRequest*>& allRequests() {
    static std::vector<PendingRequest*> all;
    return all;
}

}  // namespace

PendingRequest::PendingRequest(std::vector<int> answers) : mAnswers(std::move(answers)) {
    allRequests().push_back(this);
    observe<&PendingRequest::loseLink>(NetWork::kLinkEnded);
}

PendingRequest::~PendingRequest() {
    // hear() walks this list of raw pointers, so a destroyed request must leave it.
    std::erase(allRequests(), this);
}

bool PendingRequest::send(const SendablePack& request) {
    if (!begin()) return false;
    request.send();
    return true;
}

bool PendingRequest::begin() {
    if (isPending() || !NetWork::shared().isConnected()) return false;
    mWasSilent = mWasAnswered = false;
    scheduleOnce<&PendingRequest::endPause>(kShortestWait);
    scheduleOnce<&PendingRequest::giveUp>(mLongestWait);
    return true;
}

bool PendingRequest::isPending() const {
    return isAwaited() || isScheduled<&PendingRequest::endPause>();
}

void PendingRequest::hear(int command) {
    // Ended only after the loop: listeners of kEnded may create or destroy requests, which would
    // change the list being walked.
    std::vector<Ref<PendingRequest>> awaited;
    for (PendingRequest* request : allRequests()) {
        const bool isAnswered = std::ranges::count(request->mAnswers, command) > 0;
        if (isAnswered) request->mWasSilent = false;  // also by one that comes too late
        if (isAnswered && request->isAwaited()) request->mWasAnswered = true;
        if (request->isAwaited() && (isAnswered || command == kBagLocked)) awaited.push_back(request);
        // The server refuses by an error or a tip. One that is about something else may be just ahead of the answer.
        const bool mayBeRefused = request->isAwaited() && (command == kError || command == kTip);
        // A refusal at 0 s and an answer at 0.4 s count as answered; without the answer, this ends
        // it at 1 s. Further tips don't extend the wait.
        if (mayBeRefused && !request->isScheduled<&PendingRequest::end>())
            request->scheduleOnce<&PendingRequest::end>(kWaitAfterTip);
    }
    for (const auto& request : awaited) request->end();
}

void PendingRequest::answer() {
    mWasSilent = false;
    if (!isAwaited()) return;
    mWasAnswered = true;
    end();
}

void PendingRequest::end() {
    unschedule<&PendingRequest::giveUp>();
    unschedule<&PendingRequest::end>();
    post(kEnded, this);
}

void PendingRequest::giveUp() {
    // Set before end(), so that whoever hears kEnded finds it set.
    mWasSilent = true;
    end();
    if (NetWork::shared().isConnected()) mOnSilence();
}

void PendingRequest::loseLink() {
    if (isAwaited()) giveUp();
}

}  // namespace game
