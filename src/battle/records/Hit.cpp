/*
 * Reads the two layouts of a hit from shared pieces: the place lies behind the harm for bullets
 * and before it otherwise.
 */
#include "battle/records/Hit.h"

namespace game {

namespace {

void readHarm(PackageUnit& in, Hit& hit) {
    hit.hurtState = in.readByte();
    hit.critical = in.readByte();
    hit.value = in.readInt();
    hit.activeState = in.readSignedShort();
    hit.passiveState = in.readSignedShort();
}

void readAftermath(PackageUnit& in, Hit& hit) {
    hit.power = in.readByte();
    // A player's hit has no text in the packet. Reading one would take the bytes of the list
    // behind it, so hit.uid must be set before this is called.
    if (!isPlayerUid(hit.uid)) hit.speech = in.readString();
    hit.removedStates = readList(in, in.readByte(), &PackageUnit::readSignedShort);
}

}  // namespace

Point readMapPoint(PackageUnit& in) {
    return {static_cast<float>(in.readSignedShort()), static_cast<float>(in.readSignedShort())};
}

Hit readBulletHit(PackageUnit& in) {
    Hit hit{.uid = in.readInt()};
    readHarm(in, hit);
    hit.place = readMapPoint(in);
    readAftermath(in, hit);
    return hit;
}

Hit readHit(PackageUnit& in) {
    Hit hit{.uid = in.readInt(), .place = readMapPoint(in)};
    readHarm(in, hit);
    readAftermath(in, hit);
    return hit;
}

}  // namespace game
