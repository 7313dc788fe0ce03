#pragma once

#include <span>
#include <vector>

#include "actors/players/Player.h"
#include "core/Keeper.h"

namespace game {

// What a player is to the own one. Others are in a fight without having been in the room.
enum class PlayerType { other = -1, self, teammate, opponent };

// The own player for as long as he is logged in, and the others of his room and fight.
class PlayerManage : public Keeper<PlayerManage> {
  public:
    // Posted when what the own player wears has arrived.
    static constexpr const char* kWearsChanged = "UpdatePlayerUINotify";
    // Of a room: the first half is the blue team's, the second the red one's.
    static constexpr int kSeats = 8, kFirstRedSeat = 4;

    using Players = std::vector<Ref<Player>>;

    Player& self() { return *mSelf; }
    // 0 until his record has arrived.
    int getSelfUid() const { return mSelf->uid; }
    // Null when he isn't known.
    Player* getPlayer(int uid) const;
    // Who isn't known is an other, too.
    PlayerType getPlayerType(int uid) const;
    // In the order in which they came.
    Players getPlayers(PlayerType type) const;
    // Whether his shots still get the beginners' hints.
    bool isBasicSkillLeader() const { return mSelf->level < 3; }

    // ---- records; false when nobody knows where the next field begins

    bool readSelfPlayerInfo(PackageUnit& in);
    // The type is that of a new player: one who is known stays what he is.
    bool readOtherPlayerBasicInfo(PlayerType type, int uid, PackageUnit& in);
    // A player's uid and what he wears.
    bool getWears(PackageUnit& in);
    // Adds up his totals anew.
    void updateSelfPlayerInfo();

    // ---- the room

    // Of whoever takes this seat.
    PlayerType getPlayerTypeInRoom(int seat) const;
    // Null when the seat is empty.
    Player* getPlayerInRoom(int seat) const;
    // In the order of their seats.
    Players getBlueTeamPlayers() const { return seatedFrom(0); }
    Players getRedTeamPlayers() const { return seatedFrom(kFirstRedSeat); }
    // Nobody waits for a player who isn't known.
    bool isReadyFight(int uid) const;
    // The own player isn't asked.
    bool isAllReady() const;

    void setPlayerUIRoomPos(int uid, int seat);
    void setPlayerUIRoomReady(int uid, int state);
    // To a seat in the other half.
    void changePlayerTeam(int uid, int seat);

    void removePlayerInRoom(int uid);
    // The teammates who are not named; an empty list drops nobody.
    void removeTeamPlayerEccept(std::span<const int> uids);
    void removeAllTeamRoomPlayers() { removeAll(PlayerType::teammate); }
    void removeOtherRoomPlayers() { removeAll(PlayerType::other); }
    // The own player leaves the room; the others of a fight stay known.
    void clearAllPlayersInroom();

    // The task that a new player is being led through.
    struct GuideInstance {
        int id = -1, step = -1;
    } guideInstance;

  private:
    struct Known {
        Ref<Player> player;
        PlayerType type;
    };

    // For all that brings wears: the own player's totals and figures follow them.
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
