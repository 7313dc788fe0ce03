#pragma once

#include "social/sharing/ShareViews.h"
#include "social/sharing/SocialShareStrategy.h"

namespace game {

// The ways of sharing in the editions of other publishers.

class BrolkShareStrategy : public SocialShareStrategy {
  public:
    void share() override;
};

// Asks for the platform at every share. Only one platform takes posts; it gets the prepared text, without the player's
// changes.
class PelodinShareStrategy : public GeneralShareStrategy {
  public:
    PelodinShareStrategy() : GeneralShareStrategy("SocialList_pelodin.bin") {}

    // This publisher's Java part reports other numbers: 0 failed, 2 given up, all others posted.
    void onShareResult(ShareState state) override;

  private:
    void onSocialListResult(int id) override;
    void onSocialContentResult(bool isConfirmed, const std::string& edited) override;
    void giveUp();
};

// The text editor with this publisher's button. Nobody is told what the player has typed.
class PelodinShareView : public SocialContentView {
  public:
    explicit PelodinShareView(std::string_view suggestion);
};

}  // namespace game
