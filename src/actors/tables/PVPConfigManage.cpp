/*
 * Fills the table of fight maps from PVPMap.bin when the keeper is constructed, by a list that
 * pairs the file's columns with the fields that receive them.
 */
#include "actors/tables/PVPConfigManage.h"

#include "core/Texts.h"

namespace game {

namespace {

// An entry with a third element runs the cell through that function first, so description and name
// hold the result of text, while pvpMapName and music are filled without it.
const Column<PVPConfig> kBattleMapColumns[] = {{"sId", &PVPConfig::sId},
                                               {"pvpDec", &PVPConfig::description, text},
                                               {"pvpIndex", &PVPConfig::name, text},
                                               {"pvpMapName", &PVPConfig::pvpMapName},
                                               {"fightMapfront", &PVPConfig::fightMapfront},
                                               {"fightMapmid", &PVPConfig::fightMapmid},
                                               {"fightMapbg", &PVPConfig::fightMapbg},
                                               {"canBomb", &PVPConfig::canBomb, isYes},
                                               {"Music", &PVPConfig::music},
                                               {"CanSelect", &PVPConfig::canSelect, isYes},
                                               {"isMapDisable", &PVPConfig::isMapDisable, isYes}};

}  // namespace

// earlierWins settles repeated keys in favour of the row that comes first.
PVPConfigManage::PVPConfigManage() : maps(loadTable("PVPMap.bin", SameKey::earlierWins, kBattleMapColumns)) {}

}  // namespace game
