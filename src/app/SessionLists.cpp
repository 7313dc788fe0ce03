#include "app/SessionLists.h"

#include "actors/tables/BulletBombConfig.h"
#include "actors/tables/MagicSkillConfig.h"
#include "actors/tables/MonsterConfig.h"
#include "actors/tables/PVEConfigManage.h"
#include "actors/tables/PVPConfigManage.h"
#include "actors/tables/PlayerBasicInfoConfig.h"
#include "actors/tables/StateEffectConfig.h"
#include "core/Texts.h"
#include "items/awards/AwardTable.h"
#include "items/model/PropManage.h"
#include "items/pets/PetTables.h"
#include "session/CommonManage.h"
#include "session/PropertyManage.h"

namespace game {

namespace {

template <class T>
void create() {
    T::shared();
}

// For tables: the login may have brought a newer configuration than the one that they were read from.
template <class T>
void load() {
    T::release();
    T::shared();
}

void resetCommon() {
    CommonManage::shared().reset();
}

}  // namespace

SessionSteps sessionSteps() {
    return {
        .load =
            {
                Utils::clearTextResource,
                Utils::initTextResource,
                load<AwardTable>,
                resetCommon,
                load<PlayerBasicInfoConfig>,
                create<PropertyManage>,
                load<MonsterConfig>,
                load<BulletBombConfig>,
                load<MagicSkillConfig>,
                load<StateEffectConfig>,
                load<PVEConfigManage>,
                load<PVPConfigManage>,
            },
        .reset =
            {
                resetCommon,
            },
        .release =
            {
                AwardTable::release,
                BulletBombConfig::release,
                MagicSkillConfig::release,
                StateEffectConfig::release,
                PropertyManage::release,
                PlayerBasicInfoConfig::release,
                CommonManage::release,
                PetTables::release,
                PropManage::release,
            },
    };
}

}  // namespace game
