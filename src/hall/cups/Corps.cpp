/*
 * Takes a corps out of a packet, relying on braces to evaluate the reads left to right.
 */
#include "hall/cups/Corps.h"

#include "core/network/PackageUnit.h"

namespace game {

Corps Corps::read(PackageUnit& in) {
    const auto readFellow = [&in] { return Fellow{in.readInt(), in.readString(), in.readInt(), in.readInt()}; };
    return {in.readString(), {readFellow(), readFellow()}};
}

}  // namespace game
