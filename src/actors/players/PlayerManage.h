#pragma once

#include "actors/players/Player.h"
#include "core/Keeper.h"

namespace game {

// The own player for as long as he is logged in, and the others of his room and fight.
class PlayerManage : public Keeper<PlayerManage> {
  public:
    // Posted when what the own player wears has arrived.
    static constexpr const char* kWearsChanged = "UpdatePlayerUINotify";

    Player& self() { return *mSelf; }
    int getSelfUid() const { return mSelf->uid; }
    // Null when he isn't known.
    Player* getPlayer(int uid) const;

    void readSelfPlayerInfo(PackageUnit& in);
    // What a player wears, after his uid. False when nobody knows where the next field begins.
    bool getWears(PackageUnit& in);
    // Adds up his totals anew.
    void updateSelfPlayerInfo();

  private:
    const Ref<Player> mSelf = make<Player>();
};

inline Player& ownPlayer() {
    return PlayerManage::shared().self();
}

}  // namespace game
