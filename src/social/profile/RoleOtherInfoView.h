#pragma once

#include "social/profile/RoleInfoView.h"

namespace game {

class BaseContainer;

// The profile of any player, with everything that the player wears.
//   make<RoleOtherInfoView>(playerId)->show();
class RoleOtherInfoView : public RoleInfoView {
  public:
    enum class Buttons { statistics, withAddFriend };

    // Asks the server for the player.
    explicit RoleOtherInfoView(int playerId);
    // For a player whose record has arrived already. With the id 0 the card stays empty.
    RoleOtherInfoView(Ref<Player> player, Buttons buttons);

  private:
    explicit RoleOtherInfoView(Buttons buttons);

    void updateInfos(const Player& player) override;
    void showWear(int type);
    void addFriend();

    BaseContainer* mWears;
};

}  // namespace game
