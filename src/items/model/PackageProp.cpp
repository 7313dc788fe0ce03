/*
 * Builds the slots of a container from a packet: each sid yields a fresh copy of its template,
 * which then reads its own record. Reading stops at the first item that fails, because records
 * carry no length by which to skip them.
 */
#include "items/model/PackageProp.h"

#include <algorithm>

#include "core/Log.h"
#include "items/model/PropManage.h"

namespace game {

Ref<PackageProp> PackageProp::copy() const {
    return make<PackageProp>(pack, position, prop->copy());
}

PackageProp* findSlot(const Slots& slots, int position) {
    const auto found = std::ranges::find(slots, position, [](const auto& slot) { return slot->position; });
    return found == slots.end() ? nullptr : found->get();
}

Ref<Prop> readHeldProp(PackageUnit& in, int sid) {
    // The sid itself may come from beyond the end of a cut packet, so it is not looked up then.
    if (!in.isCut()) {
        Ref<Prop> item = PropManage::shared().create(sid);
        if (!item) {
            gameLog.error("Can't get prop by sid: {}", sid);
            return nullptr;
        }
        if (item->readPropFromUnit(in)) return item;
    }
    gameLog.error("an item of reply {} cannot be read to its end", in.command);
    return nullptr;
}

bool readSlots(PackageUnit& in, int count, PackType pack, Slots& slots) {
    slots.clear();
    for (int i = 0; i < count; ++i) {
        const int position = in.readSignedShort();
        const int sid = in.readInt();
        Ref<Prop> item = readHeldProp(in, sid);
        if (!item) return false;
        slots.push_back(make<PackageProp>(pack, position, std::move(item)));
    }
    // With a count of 0 the loop reads nothing, and this check still reports a packet that was cut
    // earlier.
    return !in.isCut();
}

}  // namespace game
