#pragma once

#include <optional>

#include "activities/tasks/LevelUpOffer.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"

namespace game {

class UpgradeAwards;

// Opens what comes unasked, when the player can attend to it: the awards for a new level, his record of a guild war
// and the dialog for a lasting account. Scenes say when by CommonManage::popupsAllowed.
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

    // Until it is claimed: a popup that a change of scenes has closed comes again.
    std::optional<LevelUpOffer> mOffer;
    Weak<UpgradeAwards> mView;
    bool mAccountDialogPending = false;
};

}  // namespace game
