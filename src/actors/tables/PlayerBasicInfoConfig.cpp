/*
 * Loads what each player level is worth from Hero.bin into one const table, which other code reads
 * directly through the public member levels. The work is done by the column list: the constructor
 * hands it to loadTable, and nothing changes the rows afterwards. Values and their training limits
 * sit side by side in the same row, so one row answers both questions for a level.
 */
#include "actors/tables/PlayerBasicInfoConfig.h"

namespace game {

namespace {

// The column sid ends up in the field level: a row with sid 12 describes level 12. The plain
// values from life to critical are inherited from Attributes, whereas their Max partners belong to
// PlayerBasicInfo itself. A new attribute therefore needs two entries here, one for the value and
// one for its limit, since nothing else in this class would fill them.
const Column<PlayerBasicInfo> kHeroColumns[] = {{"sid", &PlayerBasicInfo::level},
                                                {"ulnExp", &PlayerBasicInfo::ulnExp},
                                                {"life", &PlayerBasicInfo::life},
                                                {"damage", &PlayerBasicInfo::damage},
                                                {"decrDamage", &PlayerBasicInfo::decrDamage},
                                                {"phyAttack", &PlayerBasicInfo::phyAttack},
                                                {"magicAttack", &PlayerBasicInfo::magicAttack},
                                                {"phyDef", &PlayerBasicInfo::phyDef},
                                                {"magicDef", &PlayerBasicInfo::magicDef},
                                                {"talent", &PlayerBasicInfo::talent},
                                                {"luck", &PlayerBasicInfo::luck},
                                                {"tenacity", &PlayerBasicInfo::tenacity},
                                                {"critical", &PlayerBasicInfo::critical},
                                                {"sp", &PlayerBasicInfo::sp},
                                                {"lpv", &PlayerBasicInfo::lpv},
                                                {"povotm", &PlayerBasicInfo::povotm},
                                                {"ldv", &PlayerBasicInfo::ldv},
                                                {"nextSid", &PlayerBasicInfo::nextSid},
                                                {"trainingExp", &PlayerBasicInfo::trainingExp},
                                                {"lifeMax", &PlayerBasicInfo::lifeMax},
                                                {"damageMax", &PlayerBasicInfo::damageMax},
                                                {"decrDamageMax", &PlayerBasicInfo::decrDamageMax},
                                                {"phyAttackMax", &PlayerBasicInfo::phyAttackMax},
                                                {"magicAttackMax", &PlayerBasicInfo::magicAttackMax},
                                                {"phyDefMax", &PlayerBasicInfo::phyDefMax},
                                                {"magicDefMax", &PlayerBasicInfo::magicDefMax},
                                                {"talentMax", &PlayerBasicInfo::talentMax},
                                                {"luckMax", &PlayerBasicInfo::luckMax},
                                                {"tenacityMax", &PlayerBasicInfo::tenacityMax},
                                                {"criticalMax", &PlayerBasicInfo::criticalMax}};

}  // namespace

// Unlike the tables of maps and fight categories, this one names no SameKey rule, so repeated keys
// are left to loadTable's default.
PlayerBasicInfoConfig::PlayerBasicInfoConfig() : levels(loadTable("Hero.bin", kHeroColumns)) {}

}  // namespace game
