#pragma once

#include "ui/popups/FramedPopup.h"

namespace game {

struct OnlineGifts;

// The next gift for staying in the game. It can be claimed when its countdown has run out.
class OnlineAwardsView : public FramedPopup {
  public:
    OnlineAwardsView();

  private:
    void vipResponds();
    void refresh();

    MenuItem* mClaim;
    Node* mAwards;
    const OnlineGifts* mShownGift = nullptr;
};

}  // namespace game
