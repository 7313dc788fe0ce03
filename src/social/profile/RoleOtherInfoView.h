#pragma once

#include "social/profile/RoleInfoView.h"

namespace game {

class BaseContainer;

// Anybody's profile, with all that he wears.
//   make<RoleOtherInfoView>(playerId)->show();
class RoleOtherInfoView : public RoleInfoView {
  public:
    enum class Buttons { statistics, withAddFriend };

    // Asks the server for him.
    explicit RoleOtherInfoView(int playerId);
    // Of one whose profile has come already. The card stays empty for an id of 0.
    RoleOtherInfoView(Ref<Player> player, Buttons buttons);

  private:
    explicit RoleOtherInfoView(Buttons buttons);

    void updateInfos(const Player& player) override;
    void showWear(int type);
    void addFriend();

    BaseContainer* mWears;
};

}  // namespace game
