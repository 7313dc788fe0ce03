/*
 * Reads events of varying length: a known kind is followed by a value, harm by one more byte,
 * another kind by nothing.
 */
#include "battle/records/PreEvent.h"

namespace game {

namespace {

PreEvent readRolePreEvent(PackageUnit& in) {
    PreEvent event{in.readInt(), in.readByte()};
    if (event.isKnown()) event.value = in.readSignedShort();
    if (event.kind == PreEvent::kHarm) event.hurtState = in.readByte();
    return event;
}

}  // namespace

std::vector<PreEvent> readPreEvents(PackageUnit& in) {
    return readList(in, in.readByte(), readRolePreEvent);
}

}  // namespace game
