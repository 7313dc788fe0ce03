#pragma once

#include <vector>

#include "items/model/Prop.h"

namespace game {

// An item at its place in a container; `prop` is never null. Every reply replaces the whole list of slots. Whoever
// keeps a slot therefore keeps what the player saw, and has to ask the container whether the item is still there.
class PackageProp : public Object {
  public:
    PackageProp(PackType container, int place, Ref<Prop> item)
        : pack(container), position(place), prop(std::move(item)) {}

    // Another slot object with a copy of the item.
    Ref<PackageProp> copy() const;

    PackType pack;
    int position;
    Ref<Prop> prop;
};

using Slots = std::vector<Ref<PackageProp>>;

// Null when the position is empty.
PackageProp* findSlot(const Slots& slots, int position);

// Makes the item with this sid and reads its record, which comes next in the packet. Null, with a line in the log, when
// the sid is unknown or the record is cut: then nobody knows where the next field begins.
Ref<Prop> readHeldProp(PackageUnit& in, int sid);

// Replaces the slots by `count` slots from the packet: position, sid and item each. Returns false when an item could
// not be read; the slots before that item stay.
bool readSlots(PackageUnit& in, int count, PackType pack, Slots& slots);

}  // namespace game
