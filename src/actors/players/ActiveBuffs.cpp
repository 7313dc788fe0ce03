#include "actors/players/ActiveBuffs.h"

#include <algorithm>

#include "engine/base/Lookup.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

// One that the table doesn't have is read all the same, for the sake of those after it; its sid is 0.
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
