/*
 * Builds the roster in one pass, with the uid deciding how the rest of an entry is read: 500 has a
 * monster's fields, 501 a player's. A roster is returned whole or not at all.
 */
#include "battle/records/Roster.h"

namespace game {

namespace {

void readStand(PackageUnit& in, Roster::Entry& fighter) {
    fighter.place = readMapPoint(in);
    fighter.face = readFace(in);
    fighter.hp = in.readInt();
}

void readPlayerEntry(PackageUnit& in, Roster::Entry& player) {
    readStand(in, player);
    player.sp = in.readSignedShort();
    player.team = in.readByte();
    player.buffs = readList(in, in.readByte(), &PackageUnit::readSignedShort);
}

void readMonsterEntry(PackageUnit& in, Roster::Entry& monster) {
    monster.sid = in.readSignedShort();
    readStand(in, monster);
    monster.maxHp = in.readInt();
    monster.monsterClass = in.readSignedByte();
}

}  // namespace

std::optional<Roster> readRoster(PackageUnit& in, const std::function<bool(int uid)>& readRecordOfStranger) {
    Roster roster;
    // If the third of five entries is cut, the loop ends before the fourth, and the check at the
    // end refuses the roster.
    for (int left = in.readByte(); left > 0 && !in.isCut(); --left) {
        Roster::Entry& fighter = roster.fighters.emplace_back();
        fighter.uid = in.readInt();
        // The function has to stop right behind the stranger's record, where the place begins.
        if (isPlayerUid(fighter.uid) && !readRecordOfStranger(fighter.uid)) return std::nullopt;
        isPlayerUid(fighter.uid) ? readPlayerEntry(in, fighter) : readMonsterEntry(in, fighter);
    }
    roster.mapSid = in.readSignedShort();
    return in.isCut() ? std::nullopt : std::optional(std::move(roster));
}

}  // namespace game
