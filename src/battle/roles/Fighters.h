#pragma once

#include "battle/roles/MonsterManage.h"
#include "battle/roles/PlayerFighter.h"

namespace game {

// All who fight on the map, by uid. What is asked for and isn't there is null.
class Fighters {
  public:
    explicit Fighters(Battlefield& field) : mField(field), mMonsters(field) {}

    Battlefield& field() const { return mField; }
    MonsterManage& monsters() { return mMonsters; }
    const MonsterManage& monsters() const { return mMonsters; }
    // The own player, his teammates, the opponents, the others.
    const std::vector<Ref<PlayerFighter>>& players() const { return mPlayers; }

    // A player whom the PlayerManage knows enters the fight afresh.
    PlayerFighter* addPlayer(int uid);
    // With his marker, states and bubble. His record stays.
    void removePlayer(int uid);

    Role* getRole(int uid) const;
    PlayerFighter* getPlayer(int uid) const { return findRole(mPlayers, uid); }
    Monster* getMonster(int uid) const { return mMonsters.getMonster(uid); }
    PlayerFighter* self() const;
    // The teammate who stands least far to the own player's left or right; of two, the later one.
    PlayerFighter* getNearestPlayer() const;
    // Only ever of a player.
    bool isOpponentHide(int uid) const;
    // Whether the server waits for an action of any of them.
    bool hasActionHoldingPlayback() const;

    // Once the map is loaded: they stand on it and lean with it.
    void loadAllPlayerFightToLayer();

    // The players' share of a tick, before that of the bullets. That of the monsters comes after it.
    void update();
    void paint();
    // The own marker is lit while he may attack.
    void paintMiniMap(bool ownCanAttack) const;

  private:
    MarkerLook markerOf(const PlayerFighter& player, bool ownCanAttack) const;

    Battlefield& mField;
    std::vector<Ref<PlayerFighter>> mPlayers;
    MonsterManage mMonsters;
};

}  // namespace game
