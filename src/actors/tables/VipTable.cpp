/*
 * Loads the VIP levels from Vip.bin into a private const table that is reached through
 * getVipByLevel.
 */
#include "actors/tables/VipTable.h"

#include "core/Texts.h"

namespace game {

namespace {

// The sid read here is what getVipByLevel compares with a level, so the file must number its rows
// by level. Only description goes through text; name is stored without it. The last entry is built
// by awardColumns because its target, awards, is a vector and not a single value.
const Column<Vip> kVipColumns[] = {{"sid", &Vip::sid},
                                   {"name", &Vip::name},
                                   {"description", &Vip::description, text},
                                   {"icon", &Vip::icon},
                                   {"disIcon", &Vip::disIcon},
                                   {"smallIcon", &Vip::smallIcon},
                                   {"smallDisIcon", &Vip::smallDisIcon},
                                   {"lvUpPoint", &Vip::lvUpPoint},
                                   {"upLevelExp", &Vip::upLevelExp},
                                   {"money", &Vip::money},
                                   {"gifts", &Vip::gifts},
                                   {"medal", &Vip::medal},
                                   {"fightExpUpPercent", &Vip::fightExpUpPercent},
                                   {"strengthenUpPercent", &Vip::strengthenUpPercent},
                                   {"recudeFeatsPercent", &Vip::recudeFeatsPercent},
                                   {"drawPercent", &Vip::drawPercent},
                                   {"openVipBoxTimes", &Vip::openVipBoxTimes},
                                   {"addPv", &Vip::addPv},
                                   {"addVipExp", &Vip::addVipExp},
                                   {"freeTime", &Vip::freeTime},
                                   {"nextSid", &Vip::nextSid},
                                   awardColumns("awardSid", &Vip::awards)};

}  // namespace

// The table is complete once the constructor ends and const from then on, so a row's address can
// be handed out by getVipByLevel.
VipTable::VipTable() : mLevels(loadTable("Vip.bin", kVipColumns)) {}

}  // namespace game
