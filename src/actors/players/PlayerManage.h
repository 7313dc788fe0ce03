#pragma once

#include <span>
#include <vector>

#include "actors/players/Player.h"
#include "core/Keeper.h"

namespace game {

// What a player is to the own player. An `other` takes part in the fight without having been in the room.
enum class PlayerType { other = -1, self, teammate, opponent };

// The own player for as long as he is logged in, and the other players in his room and fight.
class PlayerManage : public Keeper<PlayerManage> {
  public:
    // Posted when the server has sent what the own player wears.
    static constexpr const char* kWearsChanged = "UpdatePlayerUINotify";
    // The seats of a room. The first half belongs to the blue team, the second half to the red team.
    static constexpr int kSeats = 8, kFirstRedSeat = 4;

    using Players = std::vector<Ref<Player>>;

    Player& self() { return *mSelf; }
    // 0 until the own player's record has arrived.
    int getSelfUid() const { return mSelf->uid; }
    // Null when this player isn't known.
    Player* getPlayer(int uid) const;
    // A player who isn't known counts as `other`.
    PlayerType getPlayerType(int uid) const;
    // In the order in which they came.
    Players getPlayers(PlayerType type) const;
    // Whether the own player's shots still get hints for beginners.
    bool isBasicSkillLeader() const { return mSelf->level < 3; }

    // ---- records from packets; false when a record can't be read to its end

    bool readSelfPlayerInfo(PackageUnit& in);
    // `type` is for a player who isn't known yet: a known player keeps his type.
    bool readOtherPlayerBasicInfo(PlayerType type, int uid, PackageUnit& in);
    // Reads a player's uid and what he wears.
    bool getWears(PackageUnit& in);
    // Adds up the own player's totals anew.
    void updateSelfPlayerInfo();

    // ---- the room

    // The type of a player on this seat.
    PlayerType getPlayerTypeInRoom(int seat) const;
    // Null when the seat is empty.
    Player* getPlayerInRoom(int seat) const;
    // In the order of their seats.
    Players getBlueTeamPlayers() const { return seatedFrom(0); }
    Players getRedTeamPlayers() const { return seatedFrom(kFirstRedSeat); }
    // True for a player who isn't known, so that nobody waits for him.
    bool isReadyFight(int uid) const;
    // Whether all players in the room are ready, not counting the own player.
    bool isAllReady() const;

    void setPlayerUIRoomPos(int uid, int seat);
    void setPlayerUIRoomReady(int uid, int state);
    // Moves the player to a seat of the other team.
    void changePlayerTeam(int uid, int seat);

    void removePlayerInRoom(int uid);
    // Removes the teammates who are not in the list; an empty list removes nobody.
    void removeTeamPlayerEccept(std::span<const int> uids);
    void removeAllTeamRoomPlayers() { removeAll(PlayerType::teammate); }
    void removeOtherRoomPlayers() { removeAll(PlayerType::other); }
    // For when the own player leaves the room. Players of the type `other` stay known.
    void clearAllPlayersInroom();

    // The guide's task through which a new player is being led, and the step in it.
    struct GuideInstance {
        int id = -1, step = -1;
    } guideInstance;

  private:
    struct Known {
        Ref<Player> player;
        PlayerType type;
    };

    // Reads a record that has worn items. When they are the own player's, his totals and figures are brought up to
    // date.
    bool readDressed(Player& wearer, PackageUnit& in, bool (*read)(Player&, PackageUnit&));
    const Known* findKnown(int uid) const;
    Player* findSeated(int seat) const;
    Players seatedFrom(int firstSeat) const;
    void removeAll(PlayerType type);

    const Ref<Player> mSelf = make<Player>();
    std::vector<Known> mKnown{{mSelf, PlayerType::self}};
};

inline Player& ownPlayer() {
    return PlayerManage::shared().self();
}

}  // namespace game
