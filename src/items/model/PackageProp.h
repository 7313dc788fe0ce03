#pragma once

#include <vector>

#include "items/model/Prop.h"

namespace game {

// An item at its place in a container. It always has an item. Lists are replaced by every reply: who holds a slot keeps
// what the player saw, and asks the container whether it is still there.
class PackageProp : public Object {
  public:
    PackageProp(PackType container, int place, Ref<Prop> item)
        : pack(container), position(place), prop(std::move(item)) {}

    // With a copy of the item.
    Ref<PackageProp> copy() const;

    PackType pack;
    int position;
    Ref<Prop> prop;
};

using Slots = std::vector<Ref<PackageProp>>;

// Null when nothing is there.
PackageProp* findSlot(const Slots& slots, int position);

// A copy of the sid's template, which has read what follows in the packet. Null, with a line in the log, when the sid
// is unknown or the record cut: nobody knows then where the next field begins.
Ref<Prop> readHeldProp(PackageUnit& in, int sid);

// Replaces the slots by so many of the packet: position, sid and item each. False when it had to stop, as above; what
// was read until then stays.
bool readSlots(PackageUnit& in, int count, PackType pack, Slots& slots);

}  // namespace game
