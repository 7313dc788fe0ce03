#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "core/Attributes.h"
#include "sandbox/server/ServerItem.h"

namespace game {

struct ServerTitle {
    int sid = 0;
    std::optional<std::string> text;  // only titles of marriage and apprenticeship have one
};

// What a player gets in one award. The kind tells the client what the award is for.
struct ServerAward {
    int kind = 0;
    int experience = 0, gold = 0, coupons = 0, medals = 0, merit = 0;
    std::vector<ServerItem> items;
};

// The player as the game server knows him: the one state that the answers of all features read and change. Functions
// that change it return the replies that tell the client so.
//   return player.pay(BuyType::gold, 100) + player.give({sample::kRuby, 2}) + Reply{8522, i8(kSuccess)};
struct ServerPlayer {
    // The usual player: well dressed, with a well-filled bag and three pets, of which one fights.
    ServerPlayer();
    // Another player, always the same for a uid: a boy for an odd one, a girl for an even one.
    static ServerPlayer other(int uid);
    // A player in the rankings has the uid kRanked plus his place. His might fits the place.
    static constexpr int kRanked = 7000;
    // A player who has just been made: at the first level, with a weapon and a little money.
    static ServerPlayer newcomer(std::string name, int sex);

    int uid = 1001, level = 20, sex = 1, guild = 0, guildPost = 1;
    std::string name = "Lan", guildName = "Skylarks", teamName = "Twin Cannons", signature = "Mind the wind!";
    int gold = 50000, diamonds = 2000, coupons = 300, medals = 40, merit = 120, experience = 1500;
    int vipLevel = 2, vipSecondsLeft = 12 * 86400, stamina = 100, might = 860, favor = 0;
    int vipPoints = 120, vipBoxTimes = 2;
    int extraStamina = 20, extraStaminaCap = 50;
    bool hasVipAward = true;
    int wins = 132, losses = 87;
    int diamondsRecharged = 600, diamondsSpent = 450;  // in all
    // These fit the sample level and wears. The stand-in does not compute them anew when those change.
    int combat = 3363;
    Attributes attributes{3456, 69, 594, 85, 281, 221, 188, 136, 102, 25, 57}, training;
    int hideFlags = 0, settings = 0;
    int marriageState = 0, partner = 0;
    int teamMate = 2002;  // in his corps; 0: he has none
    bool isBeforeFirstFight = false;
    int openStage = 0;  // the stage whose rooms he looks at in the lobby of the monster stages

    std::vector<ServerTitle> titles{{1}, {2}, {3}};
    int wornTitle = 1, wornFrame = 0;
    std::map<int, int> frames{{2, 6 * 86400}, {3, 20 * 86400}};  // the seconds that each has left, by its id

    ServerItems items, equipment, depositBox, petPack;
    ServerItems worn;  // by wear type; the pet that fights is not in here
    int itemCells = 48, equipmentCells = 48, depositCells = 20, petCells = 20;
    std::vector<ServerPet> pets;
    int lock = 0;  // of the bag. 0: no password, 1: open, 2: locked

    // ---- what stands in replies
    // The fields of the own player, as in the replies that let a role into the game.
    Fields record() const;
    // What others get to see of the player. These fields follow the uid.
    Fields otherRecord() const;
    Reply profile() const;
    // The items of a pack. For the worn items this is wears().
    Reply list(PackType pack) const;
    Reply wears() const;
    Reply petList() const;
    Reply bagSizes() const;
    Reply vipState() const;

    // ---- items
    ServerItems& container(PackType pack) { return this->*containerOf(pack); }
    const ServerItems& container(PackType pack) const { return this->*containerOf(pack); }
    int cells(PackType pack) const;
    // Null, or none, when there is no such item or no free position.
    ServerItem* find(PackType pack, int position);
    std::optional<int> positionOf(int sid) const;
    std::optional<int> freePosition(PackType pack) const;
    // Puts an item into the container of its kind: onto a stack that has room for all of it, or else into the first
    // free cell. Returns the position; none, and nothing changes, when the container is full.
    std::optional<int> store(const ServerItem& item);
    Replies give(const ServerItem& item);
    // Takes away so many pieces, or all that are there.
    Reply take(PackType pack, int position, int count = 1);
    // Puts an item on, in place of what the player wore there.
    Reply wear(const ServerItem& item);
    // Puts the sample wears of the player's sex on him.
    void dress();

    // ---- pets; null when there is none
    ServerPet* findPet(int petUid);
    const ServerPet* fightingPet() const;
    // The pet gets a uid of its own.
    Reply addPet(ServerPet pet);

    // ---- money: gold, coupons (`gifts`), medals or diamonds (`point`). Who has too little gets into debt.
    int& money(BuyType currency);
    Replies earn(BuyType currency, int amount);
    Replies pay(BuyType currency, int amount) { return earn(currency, -amount); }
    // Returns the changed lists, then the award. Items that find no room are left out.
    Replies award(const ServerAward& award);

  private:
    static ServerItems ServerPlayer::*containerOf(PackType pack);
};

}  // namespace game
