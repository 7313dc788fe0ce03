#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

// The player's training, of which the server does all the sums; the trained values stand in the own record. Views hear
// of each reply by the notification kQueue.
class WarriorTrainingMgr : public Keeper<WarriorTrainingMgr, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "TrainingRecvBuffer";
    enum class Kind { normal, senior, diamonds };
    // What is used up by a normal training, a senior one and a change of the master.
    enum class Item { normal, senior, change };

    WarriorTrainingMgr();

    static int sidOf(Item item);
    static int heldCount(Item item);
    static bool holdsTrainingItem() { return heldCount(Item::normal) > 0 || heldCount(Item::senior) > 0; }

    void requestTrainingInfoFromServer();
    void requestChangeAttributeFromServer();
    void requestTrainingByType(Kind kind);
    // Neither is sent again meanwhile, and what the next one costs is still open.
    bool isTraining() const { return mTraining->isPending(); }

    int masterType = 0;  // the attribute that the next training raises
    int trainingExp = 0;
    int seniorAllowance = 0, diamondAllowance = 0;
    // The master's first; none before the first reply.
    std::vector<int> attributeTypes;

  private:
    void getTrainingInfo(PackageUnit& in);
    void askAfterSilence();

    // Both are answered by the state.
    const Ref<PendingRequest> mInfo = make<PendingRequest>(), mTraining = make<PendingRequest>(6102, 6103);
};

}  // namespace game
