#pragma once

#include <vector>

#include "core/Keeper.h"
#include "items/model/PropRecords.h"
#include "items/model/SoulStone.h"

namespace game {

// The templates of all items by their sids, and the tables beside them. What it doesn't have is null.
class PropManage : public Keeper<PropManage> {
  public:
    PropManage();

    const Prop* find(int sid) const;
    template <class Kind>
    const Kind* find(int sid) const {
        return dynamic_cast<const Kind*>(find(sid));
    }
    // So many pieces, to be shown: of an award, of an offer.
    Ref<Prop> create(int sid, int count = 1) const;

    const Buff* findBuff(int sid) const;
    const SuitAttribute* findSuitAttribute(int sid) const;
    const EquipSkill* equipmentSkillWithSkillID(int sid) const;
    // The most that a soul stone can draw of an attribute.
    const SoulStoneAttribute* findRandomAttribute(int type) const;
    const std::vector<EquipmentKitData>& kits() const;
};

}  // namespace game
