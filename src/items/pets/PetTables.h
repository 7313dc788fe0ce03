#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/Attributes.h"
#include "core/Keeper.h"
#include "engine/base/Geometry.h"

namespace game {

// A kind of pet at one stage and level.
struct PetData : Attributes {
    int stage = 0, level = 0;
    int exps = 0;  // the experience that fills the level
    int beDevourAddExp = 0, beDevourNeedGold = 0;
    int stagepropID = 0, stagepropNum = 0;  // what the next stage costs
    std::string uiSpriteFileIndex;
    std::vector<float> uiActionRate;  // how often the pet plays each of its idle animations
};

struct PetSkillConfig {
    int sid = 0;
    std::string name, icon, description, getPointWayDesc;
    bool isRelease = false;
};

// Each level of a skill has a sid of its own.
struct PetSkillPassive : PetSkillConfig {
    int needPetLevel = 0, needSkillPointNum = 0, needSkillPointSid = -1, nextSkillSid = -1, level = 0;
    // These three are set only in a pet's own copy.
    int skillPoints = 0;
    bool firstFlag = false, isLearnt = false;

    bool isHighestLevel() const { return nextSkillSid < 0; }
    bool canUpgrade() const { return skillPoints >= needSkillPointNum && nextSkillSid > 0; }
    int getUpgradeNeedPropCount() const;
    const std::string& getSkillQuality() const;
    Color getSkillQualityColor() const;
};

enum class PetIniSkillUseLimitType { sameType = 1, sameSkill = 2 };

// A skill that the player uses in a fight.
struct PetSkillInitiative : PetSkillConfig {
    int costSP = 0;
    int skillType = 1;  // 1 attacks, all others help
    int refreshProp = -1, refreshNum = 0, getSkillCostProp = -1, getSkillCostNum = 0;
    int skillLimitType = 0, fightIconIndex = 0;
    std::vector<int> skillLimitCounts;

    // How often the skill may be used in one fight; -1 without a limit.
    int getUseLimitCountByType(PetIniSkillUseLimitType type) const;
};

// What a pet gains from eating an egg.
struct PetEggData {
    int sid = 0, exp = 0, cion = 0;
    int rank = 0;  // 1: copper, 2: silver, 3: gold
};

// How pets grow and what they can learn. Functions return null when there is no such row.
class PetTables : public Keeper<PetTables> {
  public:
    PetTables();
    ~PetTables() override;

    const PetData* findPetData(std::string_view table, int stage, int level) const;
    const PetSkillPassive* findPetPassiveSkillWithSkillSID(int sid) const;
    const PetSkillInitiative* findPetInitiativeSkillWithSkillSid(int sid) const;
    const std::vector<PetEggData>& eggs() const;

  private:
    struct Tables;

    std::unique_ptr<const Tables> mTables;
};

}  // namespace game
