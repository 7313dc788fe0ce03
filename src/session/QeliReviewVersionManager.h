#pragma once

#include "core/Keeper.h"

namespace game {

class PackageUnit;

// The limit on playing without a break: tells the minutes that the server reports, and logs the player out when they
// reach the operators' limit.
class QeliReviewVersionManager : public Keeper<QeliReviewVersionManager> {
  public:
    QeliReviewVersionManager();
    ~QeliReviewVersionManager() override { shutdownNotice(); }

    // Puts the button that explains the rule on the running scene, once.
    void showButton();
    // Closes that explanation.
    static void shutdownNotice();
    // Asks for the minutes; later, while another hint would hide the answer.
    void fetchTime();

  private:
    void onBtnClick();
    void readPlayTime(PackageUnit& in);
    void showNotice(int minutes);
    void forceOffline();
};

}  // namespace game
