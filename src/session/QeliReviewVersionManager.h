#pragma once

#include "core/Keeper.h"

namespace game {

class PackageUnit;

// The limit on playing without a break. It tells the player how many minutes he has played, as the server reports them,
// and logs him out when they reach the operators' limit.
class QeliReviewVersionManager : public Keeper<QeliReviewVersionManager> {
  public:
    QeliReviewVersionManager();
    ~QeliReviewVersionManager() override { shutdownNotice(); }

    // Puts the button that explains the rule on the running scene, once.
    void showButton();
    // Closes the explanation that a tap on this button has opened.
    static void shutdownNotice();
    // Asks the server for the minutes. While another hint is on the screen, which would hide the answer, it waits.
    void fetchTime();

  private:
    void onBtnClick();
    void readPlayTime(PackageUnit& in);
    void showNotice(int minutes);
    void forceOffline();
};

}  // namespace game
