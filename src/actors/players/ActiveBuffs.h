#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PackageUnit.h"
#include "items/model/PropRecords.h"

namespace game {

struct ActiveBuff : Buff {
    std::string time;  // the time that is left, as a text to be shown
    int value = 0;     // what is left, as a number; some buffs have an effect only while it is above 0
};

// The buffs that the own player has now. CommonManage asks the server for them and hands the answer to this keeper.
class ActiveBuffs : public Keeper<ActiveBuffs> {
  public:
    // Whether the buff is that of a rune. A player has only one of these at a time.
    static bool isRune(int sid) { return sid >= 4 && sid <= 9; }

    void getBuff(PackageUnit& in);

    const std::vector<ActiveBuff>& all() const { return mBuffs; }
    // Null when the player does not have this buff.
    const ActiveBuff* findBuff(int sid) const;
    // The active buff that the rune with this sid would replace, or null.
    const ActiveBuff* canUseBuff(int sid) const;

  private:
    std::vector<ActiveBuff> mBuffs;
};

}  // namespace game
