#pragma once

#include <optional>

#include "activities/tasks/LevelUpOffer.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

class UpgradeAwards;

// Opens windows that the player has not asked for: the awards for a new level, his record of a guild war, and the
// dialog in which a guest gets a lasting account. As a rule they wait for CommonManage::popupsAllowed.
class UpgradeAwardManager : public Keeper<UpgradeAwardManager, QueueKeeper<>> {
  public:
    UpgradeAwardManager();

  private:
    bool isReady() const override;
    void readOffer(PackageUnit& in);
    void showAwardsView();
    void endOffer();

    void parseNotification();
    void netWorkCommunication();

    // Kept until the awards are claimed: when a change of scenes closes their window, it opens again.
    std::optional<LevelUpOffer> mOffer;
    Weak<UpgradeAwards> mView;
    bool mAccountDialogPending = false;
};

}  // namespace game
