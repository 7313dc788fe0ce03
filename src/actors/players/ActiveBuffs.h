#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"
#include "core/network/PackageUnit.h"
#include "items/model/PropRecords.h"

namespace game {

struct ActiveBuff : Buff {
    std::string time;  // that is left, to be shown
    int value = 0;     // what is left as a number; some effects hold only while it is above 0
};

// The effects that are on the own player now. CommonManage asks for them and hands the answer here.
class ActiveBuffs : public Keeper<ActiveBuffs> {
  public:
    // Of these only one holds at a time.
    static bool isRune(int sid) { return sid >= 4 && sid <= 9; }

    void getBuff(PackageUnit& in);

    const std::vector<ActiveBuff>& all() const { return mBuffs; }
    // Null when it is not active.
    const ActiveBuff* findBuff(int sid) const;
    // Another active rune, which the rune of this sid would replace, or null.
    const ActiveBuff* canUseBuff(int sid) const;

  private:
    std::vector<ActiveBuff> mBuffs;
};

}  // namespace game
