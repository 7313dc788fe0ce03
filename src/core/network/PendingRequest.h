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

    // Takes the numbers of the replies that answer the request.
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
    // For a request that the caller sends by other means. He sends it only if this returns true.
    bool begin();

    // True until the answer has come, and for a moment after a quick one, so that a double tap doesn't get through.
    // Meanwhile no window asks the player to agree to a price either, since the answer may change the price.
    bool isPending() const;
    // Whether the answer is still to come. Until then a wheel turns or a button is disabled.
    bool isAwaited() const { return isScheduled<&PendingRequest::giveUp>(); }
    // The latest request was never answered: what it may have changed, such as a price or a count, is unknown.
    bool wasSilent() const { return mWasSilent; }
    // False after a refusal or silence. Who disabled something until the answer has to enable it again himself.
    bool wasAnswered() const { return mWasAnswered; }

    // Ends the request. For keepers that know by more than a reply's number that it was answered, or never will be.
    void answer();

    // The network client calls this for each packet that is about to be handled.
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
