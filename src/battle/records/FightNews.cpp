/*
 * Takes fight packets apart, field by field. The order of the reads is the layout of the packet,
 * and braces keep it because their initializers run from left to right. Lists go through
 * readWholeList(), so one that ends too early leaves the packet marked as cut. Whether a cut
 * record may be used is left to the caller, except that readFightEnding() judges its own result
 * byte.
 */
#include "battle/records/FightNews.h"

#include "core/scenes/SceneNumbers.h"
#include "core/scenes/SceneSwitchSetManage.h"

namespace game {

namespace {

PlayerBuffs readPlayerBuffs(PackageUnit& in) {
    return {in.readInt(), readWholeList(in, in.readByte(), &PackageUnit::readSignedShort)};
}

Accessory readAccessory(PackageUnit& in) {
    return {in.readByte(), in.readByte(), readMapPoint(in)};
}

}  // namespace

// The count is an argument, so it is read before the entries behind it.
std::vector<int> readUids(PackageUnit& in) {
    return readWholeList(in, in.readByte(), &PackageUnit::readInt);
}

std::vector<int> readThingIds(PackageUnit& in) {
    return readWholeList(in, in.readByte(), &PackageUnit::readByte);
}

PlayerStep readPlayerStep(PackageUnit& in) {
    return {in.readInt(), readMapPoint(in), readFace(in)};
}

OwnPosition readOwnPosition(PackageUnit& in) {
    return {readMapPoint(in), in.readSignedShort()};
}

TurnStart readTurnStart(PackageUnit& in) {
    return {in.readInt(), in.readSignedShort(), in.readByte(), in.readSignedByte()};
}

StateChange readStateChange(PackageUnit& in) {
    return {in.readInt(), in.readSignedShort()};
}

std::vector<PlayerBuffs> readPlayersBuffs(PackageUnit& in) {
    return readWholeList(in, in.readByte(), readPlayerBuffs);
}

std::vector<Accessory> readAccessories(PackageUnit& in) {
    return readWholeList(in, in.readByte(), readAccessory);
}

MonsterHealth readMonsterHealth(PackageUnit& in) {
    return {in.readInt(), in.readInt(), in.readInt()};
}

// The record is built first because a byte and a list of shorts lie behind its fields. Both are
// read past and dropped.
Revival readRevival(PackageUnit& in) {
    const Revival revival{in.readInt(), readMapPoint(in), readFace(in), in.readInt(), in.readSignedShort()};
    in.readByte();
    readList(in, in.readByte(), &PackageUnit::readShort);
    return revival;
}

std::optional<FightEnding> readFightEnding(PackageUnit& in) {
    // The byte has to be read before isCut() is asked, or a packet that ends just here would still
    // look whole. Then a missing byte gives a lost fight.
    const auto readWin = [&in] { return in.readByte() != 0 && !in.isCut(); };
    switch (in.command) {
        case 57:
            return FightEnding{readWin()};
        case 152:
            // With 1 the number of the next scene follows; with another value nothing more is
            // read.
            if (in.readByte() != 1) return std::nullopt;
            return FightEnding{.scene = in.readSignedShort(), .leavesRoom = true, .isAtOnce = true};
        case 216:
        case 11033:  // a team cup
            return FightEnding{readWin(), kRoomScene};
        case 217: {
            FightEnding ending{readWin(), in.readSignedShort()};
            // The room is kept for a return to it and for the reward screen. A packet that names
            // kHallScene gives true here, one that names kRoomScene gives false.
            ending.leavesRoom = ending.scene != kRoomScene && ending.scene != kRewardScene;
            return ending;
        }
        case 8740:
            return FightEnding{.isWon = readWin(), .scene = in.readSignedShort(), .leavesRoom = true, .isAtOnce = true};
        case 9906:  // the world boss
            return FightEnding{.isWon = readWin(), .scene = kHallScene, .leavesRoom = true};
        case 11010:
            return FightEnding{.isWon = readWin(), .scene = kSoloCupScene, .leavesRoom = true};
        default:
            return std::nullopt;
    }
}

}  // namespace game
