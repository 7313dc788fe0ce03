/*
 * Maps the columns of one table onto MagicSkill and loads all rows when the config is created;
 * readers then use the const member skills directly.
 */
#include "actors/tables/MagicSkillConfig.h"

namespace game {

namespace {

// The flags for effects and sounds are converted by isOne. isSkillAppEft has no such converter
// because it is an int with three states, and a bool would lose the -1 that marks an unknown
// skill.
const Column<MagicSkill> kMagicSkillColumns[] = {
    {"skillID", &MagicSkill::skillID},
    {"isPreEft", &MagicSkill::isPreEft, isOne},
    {"preEftResName", &MagicSkill::preEftResName},
    {"preEftAnimID", &MagicSkill::preEftAnimID},
    {"isPreSound", &MagicSkill::isPreSound, isOne},
    {"preSoundRes", &MagicSkill::preSoundRes},
    {"isProEft", &MagicSkill::isProEft, isOne},
    {"proEftResName", &MagicSkill::proEftResName},
    {"proEftAnimID", &MagicSkill::proEftAnimID},
    {"isProSound", &MagicSkill::isProSound, isOne},
    {"proSoundRes", &MagicSkill::proSoundRes},
    {"isEndEft", &MagicSkill::isEndEft, isOne},
    {"endEftResName", &MagicSkill::endEftResName},
    {"endEftAnimID", &MagicSkill::endEftAnimID},
    {"isEndSound", &MagicSkill::isEndSound, isOne},
    {"endSoundRes", &MagicSkill::endSoundRes},
    {"proEftPos", &MagicSkill::proEftPos},
    {"isSkillAppEft", &MagicSkill::isSkillAppEft},
    {"skillAppEftName", &MagicSkill::skillAppEftName},
    {"skillAppAnimID", &MagicSkill::skillAppAnimID},
    {"selfAnimID", &MagicSkill::selfAnimID},
    {"isSelfDisappear", &MagicSkill::isSelfDisappear},
};

}  // namespace

MagicSkillConfig::MagicSkillConfig() : skills(loadTable("MagicSkillCfg.bin", kMagicSkillColumns)) {}

}  // namespace game
