#pragma once

#include <memory>
#include <vector>

#include "core/Keeper.h"
#include "items/model/PropRecords.h"
#include "items/model/SoulStone.h"

namespace game {

struct WeaponRow;

// The templates of all items by their sids, and the other tables about items. Functions that find something return null
// when it doesn't exist; else the pointer is valid until this keeper ends.
class PropManage : public Keeper<PropManage> {
  public:
    PropManage();
    ~PropManage() override;

    const Prop* find(int sid) const;
    template <class Kind>
    const Kind* find(int sid) const {
        return dynamic_cast<const Kind*>(find(sid));
    }
    // A new item of `count` pieces, to be shown as an award or an offer, for example. Null when the sid is unknown.
    Ref<Prop> create(int sid, int count = 1) const;
    // The row of a weapon in another shape. All weapons with this sid and shape share it.
    std::shared_ptr<const WeaponRow> findShapedWeapon(int sid, int shape) const;

    const Buff* findBuff(int sid) const;
    const SuitAttribute* findSuitAttribute(int sid) const;
    const EquipSkill* equipmentSkillWithSkillID(int sid) const;
    // The highest value that a soul stone can draw of this attribute.
    const SoulStoneAttribute* findRandomAttribute(int type) const;
    const std::vector<EquipmentKitData>& kits() const;

  private:
    struct Tables;

    std::unique_ptr<Tables> mTables;
};

}  // namespace game
