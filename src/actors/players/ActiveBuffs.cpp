#include "actors/players/ActiveBuffs.h"

#include <algorithm>

#include "engine/base/Lookup.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

// A buff that the table lacks is read as well, so that the next one can be read; it gets the sid 0.
ActiveBuff readActiveBuff(PackageUnit& in) {
    const Buff* known = PropManage::shared().findBuff(in.readShort());
    return {known ? *known : Buff{}, in.readString(), in.readInt()};
}

}  // namespace

void ActiveBuffs::getBuff(PackageUnit& in) {
    mBuffs = readList(in, in.readSignedByte(), readActiveBuff);
    std::erase_if(mBuffs, [](const ActiveBuff& buff) { return buff.sid == 0; });
}

const ActiveBuff* ActiveBuffs::findBuff(int sid) const {
    return findBy(mBuffs, &ActiveBuff::sid, sid);
}

const ActiveBuff* ActiveBuffs::canUseBuff(int sid) const {
    const auto found =
        std::ranges::find_if(mBuffs, [sid](const ActiveBuff& buff) { return isRune(buff.sid) && buff.sid != sid; });
    return found == mBuffs.end() ? nullptr : &*found;
}

}  // namespace game
