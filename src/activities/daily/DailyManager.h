#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"

namespace game {

// What the monthly sign-in and the offline experience have asked for. Their windows read the answers themselves, and
// what comes while they are closed waits for the next one.
class DailyManager : public Keeper<DailyManager> {
  public:
    // The replies that say what came of each request.
    static constexpr int kSigned = 5095, kMadeUp = 5102, kExchanged = 9014, kCollected = 9016;

    const Ref<PendingRequest> signIn = make<PendingRequest>(kSigned), makeUp = make<PendingRequest>(kMadeUp);
    const Ref<PendingRequest> exchange = make<PendingRequest>(kExchanged),
                              collection = make<PendingRequest>(kCollected);
};

}  // namespace game
