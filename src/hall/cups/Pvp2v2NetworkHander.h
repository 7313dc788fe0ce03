#pragma once

#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

// Takes the replies about corps, from the first visit to the hall on and in every scene, since an invitation may come
// at any time.
class Pvp2v2NetworkHander : public Keeper<Pvp2v2NetworkHander, QueueKeeper<>> {
  public:
    // The queue, and the notification that is posted for each packet in it. It carries the packet, of which nothing
    // has been read, as a boxed PackageUnit.
    static constexpr const char* kQueue = kTeamCupQueue;
    // The replies, besides the ranking's CupRanking::kCorpsPage. The first two open a window by themselves.
    static constexpr int kInvitation = 11021, kInvitationAnswered = 11023, kScore = 11030, kCupHours = 11032,
                         kOwnCorps = 11039, kOtherCorps = 11041;

    Pvp2v2NetworkHander();

    // The answer is kOwnCorps.
    static void requestOwnCorps();

  private:
    void parseBuffer(PackageUnit& in);
};

}  // namespace game
