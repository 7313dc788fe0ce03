#pragma once

#include "battle/roles/MonsterManage.h"
#include "battle/roles/PlayerFighter.h"

namespace game {

// All who fight on the map, found by uid. A fighter who isn't there is null.
class Fighters {
  public:
    explicit Fighters(Battlefield& field) : mField(field), mMonsters(field) {}

    Battlefield& field() const { return mField; }
    MonsterManage& monsters() { return mMonsters; }
    const MonsterManage& monsters() const { return mMonsters; }
    // In this order: the own player, his teammates, the opponents, the others.
    const std::vector<Ref<PlayerFighter>>& players() const { return mPlayers; }

    // Adds a player whom the PlayerManage knows. One who is in the fight already begins anew.
    PlayerFighter* addPlayer(int uid);
    // Removes the player with his marker, states and speech bubble. The PlayerManage keeps his record.
    void removePlayer(int uid);

    Role* getRole(int uid) const;
    PlayerFighter* getPlayer(int uid) const { return findRole(mPlayers, uid); }
    Monster* getMonster(int uid) const { return mMonsters.getMonster(uid); }
    PlayerFighter* self() const;
    // The teammate with the shortest way to the own player's left or right; of two equal ones the later.
    PlayerFighter* getNearestPlayer() const;
    // Whether this is a hidden player of the other side. Always false for a monster.
    bool isOpponentHide(int uid) const;
    // Whether the server waits for an action of any fighter.
    bool hasActionHoldingPlayback() const;

    // Shows all players. The map has to be loaded, since they lean with its ground.
    void loadAllPlayerFightToLayer();

    // The players' part of a tick. It comes before that of the bullets; the monsters' part comes after.
    void update();
    void paint();
    // Places all markers on the mini-map. The own player's is lit while he may attack.
    void paintMiniMap(bool ownCanAttack) const;

  private:
    MarkerLook markerOf(const PlayerFighter& player, bool ownCanAttack) const;

    Battlefield& mField;
    std::vector<Ref<PlayerFighter>> mPlayers;
    MonsterManage mMonsters;
};

}  // namespace game
