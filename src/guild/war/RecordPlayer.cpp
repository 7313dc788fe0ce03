/*
 * Decodes two packet layouts into one record type: the own player's gains and result, or a single
 * entry of a ranking. The reads must keep the packet's order and widths, since each one takes the
 * next bytes.
 */
#include "guild/war/RecordPlayer.h"

#include "actors/players/PlayerManage.h"
#include "core/network/PackageUnit.h"

namespace game {

RecordPlayer RecordPlayer::readOwn(PackageUnit& in) {
    RecordPlayer record;
    record.initWithPlayer(ownPlayer());
    // The detour over uint32 keeps a gain above 2147483647 positive: -1 as read becomes
    // 4294967295.
    record.firstGain = static_cast<std::uint32_t>(in.readInt());
    for (int* gain : {&record.secondGain, &record.thirdGain, &record.fourthGain, &record.fifthGain})
        *gain = in.readInt();
    record.rank = in.readSignedShort();
    record.score = in.readInt();
    record.kills = in.readSignedShort();
    record.result = in.readByte();
    return record;
}

RecordPlayer RecordPlayer::readRanked(PackageUnit& in) {
    RecordPlayer record;
    record.rank = in.readSignedShort();
    record.playerId = in.readInt();
    record.name = in.readString();
    record.score = in.readInt();
    record.kills = in.readSignedShort();
    return record;
}

}  // namespace game
