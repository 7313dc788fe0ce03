#pragma once

#include <concepts>
#include <utility>
#include <vector>

#include "core/network/SendablePack.h"
#include "engine/base/Callback.h"
#include "engine/base/Object.h"

namespace game {

// A request that must not go out twice because it spends, orders or claims something. Until it is answered, neither a
// second tap nor a window that was closed and opened again sends it once more. It belongs to the keeper where the
// answer is read, and names the replies that end it:
//   const Ref<PendingRequest> mQuenching = make<PendingRequest>(8561);
//   void QuenchingManager::quench(int slot) { mQuenching->send(SendablePack(3000, 8560).writeInt(slot)); }
// It always ends: with its answer, a moment after the server's error or tip, when the bag is locked, with the link, or
// after the longest wait.
class PendingRequest : public Object {
  public:
    // Posted, with the request, when its answer has come or none is going to: a button works again.
    static constexpr const char* kEnded = "pendingRequestEnded";

    // With the numbers of the replies that answer it.
    template <std::same_as<int>... Answers>
    explicit PendingRequest(Answers... answers) : PendingRequest(std::vector<int>{answers...}) {}
    explicit PendingRequest(std::vector<int> answers);
    ~PendingRequest() override;

    // In seconds; 15 unless the request takes longer by its nature.
    void setLongestWait(float seconds) { mLongestWait = seconds; }
    // Called when no answer has come though there is a link: asks the server for what it would have changed.
    void onSilence(Callback<> ask) { mOnSilence = std::move(ask); }

    // False, and nothing is sent, while it is pending or without a link.
    bool send(const SendablePack& request);
    // The same for a request that somebody else sends: only if this is true.
    bool begin();

    // Also for a moment after a quick answer, so that a double tap doesn't get through. While it is, nobody is asked to
    // agree to a price either, since the answer may change it.
    bool isPending() const;
    // Whether the answer is still to come: as long a wheel turns or a button is disabled.
    bool isAwaited() const { return isScheduled<&PendingRequest::giveUp>(); }
    // The latest one was never answered: what it would have changed, such as a price or a count, is unknown.
    bool wasSilent() const { return mWasSilent; }
    // Else it was refused or silent: whoever disabled something for the answer has to undo it himself.
    bool wasAnswered() const { return mWasAnswered; }

    // For who tells by more than the reply's number that it has been answered, or that nobody will.
    void answer();

    // Told by the network client of each packet that is about to be handled.
    static void hear(int command);

  private:
    void end();
    void giveUp();
    void loseLink();
    void endPause() {}

    std::vector<int> mAnswers;
    Callback<> mOnSilence;
    float mLongestWait = 15;
    bool mWasSilent = false, mWasAnswered = false;
};

}  // namespace game
