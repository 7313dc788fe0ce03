#pragma once

#include "social/sharing/ShareViews.h"
#include "social/sharing/SocialShareStrategy.h"

namespace game {

// How other publishers' editions share.

class BrolkShareStrategy : public SocialShareStrategy {
  public:
    void share() override;
};

// Asks for the platform each time, and posts the prepared text on the only one that takes it.
class PelodinShareStrategy : public GeneralShareStrategy {
  public:
    PelodinShareStrategy() : GeneralShareStrategy("SocialList_pelodin.bin") {}

    // This publisher's states: 0 failed, 2 given up, all others posted.
    void onShareResult(ShareState state) override;

  private:
    void onSocialListResult(int id) override;
    void onSocialContentResult(bool isConfirmed, const std::string& edited) override;
    void giveUp();
};

// The editor with that publisher's button. It answers nobody.
class PelodinShareView : public SocialContentView {
  public:
    explicit PelodinShareView(std::string_view suggestion);
};

}  // namespace game
