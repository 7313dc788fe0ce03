#include "actors/tables/PlayerBasicInfoConfig.h"

namespace game {

namespace {

using Info = PlayerBasicInfo;

const Column<Info> kHeroColumns[] = {{"sid", &Info::level},
                                     {"life", &Info::life},
                                     {"damage", &Info::damage},
                                     {"decrDamage", &Info::decrDamage},
                                     {"phyAttack", &Info::phyAttack},
                                     {"magicAttack", &Info::magicAttack},
                                     {"phyDef", &Info::phyDef},
                                     {"magicDef", &Info::magicDef},
                                     {"talent", &Info::talent},
                                     {"luck", &Info::luck},
                                     {"tenacity", &Info::tenacity},
                                     {"critical", &Info::critical},
                                     {"sp", &Info::sp},
                                     {"trainingExp", &Info::trainingExp},
                                     {"lifeMax", &Info::lifeMax},
                                     {"damageMax", &Info::damageMax},
                                     {"decrDamageMax", &Info::decrDamageMax},
                                     {"phyAttackMax", &Info::phyAttackMax},
                                     {"magicAttackMax", &Info::magicAttackMax},
                                     {"phyDefMax", &Info::phyDefMax},
                                     {"magicDefMax", &Info::magicDefMax},
                                     {"talentMax", &Info::talentMax},
                                     {"luckMax", &Info::luckMax},
                                     {"tenacityMax", &Info::tenacityMax},
                                     {"criticalMax", &Info::criticalMax}};

}  // namespace

PlayerBasicInfoConfig::PlayerBasicInfoConfig() : levels(loadTable("Hero.bin", kHeroColumns)) {}

}  // namespace game
