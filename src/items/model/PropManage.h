#pragma once

#include <memory>
#include <vector>

#include "core/Keeper.h"
#include "items/model/PropRecords.h"
#include "items/model/SoulStone.h"

namespace game {

struct WeaponRow;

// The templates of all items by their sids, and the tables beside them. What it doesn't have is null; what it has stays
// where it is until the keeper ends.
class PropManage : public Keeper<PropManage> {
  public:
    PropManage();
    ~PropManage() override;

    const Prop* find(int sid) const;
    template <class Kind>
    const Kind* find(int sid) const {
        return dynamic_cast<const Kind*>(find(sid));
    }
    // So many pieces, to be shown: of an award, of an offer.
    Ref<Prop> create(int sid, int count = 1) const;
    // The row of a weapon in a shape, shared by all that have it.
    std::shared_ptr<const WeaponRow> findShapedWeapon(int sid, int shape) const;

    const Buff* findBuff(int sid) const;
    const SuitAttribute* findSuitAttribute(int sid) const;
    const EquipSkill* equipmentSkillWithSkillID(int sid) const;
    // The most that a soul stone can draw of an attribute.
    const SoulStoneAttribute* findRandomAttribute(int type) const;
    const std::vector<EquipmentKitData>& kits() const;

  private:
    struct Tables;

    std::unique_ptr<Tables> mTables;
};

}  // namespace game
