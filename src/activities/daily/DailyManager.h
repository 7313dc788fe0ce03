#pragma once

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"

namespace game {

// The pending requests of the monthly sign-in (DailyCheckView) and of the offline experience (ExperienceView). The
// windows read the answers themselves. An answer that comes while its window is closed waits for the next window.
class DailyManager : public Keeper<DailyManager> {
  public:
    // The replies that tell what came of each request.
    static constexpr int kSigned = 5095, kMadeUp = 5102, kExchanged = 9014, kCollected = 9016;

    const Ref<PendingRequest> signIn = make<PendingRequest>(kSigned), makeUp = make<PendingRequest>(kMadeUp);
    const Ref<PendingRequest> exchange = make<PendingRequest>(kExchanged),
                              collection = make<PendingRequest>(kCollected);
};

}  // namespace game
