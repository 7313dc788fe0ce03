#pragma once

#include <string>
#include <vector>

namespace game {

// A battle skill to collect. Each of its levels is a card of its own.
struct CardSkill {
    int sid = -1;
    std::string name, description, skillTypeName;
    std::string icon, battleIcon, usedIcon;
    int skillType = -1;  // the same for all levels; a battle group takes one card of each type
    int costSP = 0;
    int skillCharacter = 0;  // the rarity, 1 to 5
    int color = 0;
    int skillLevel = 0;
    int upgradeCostPropSid = 0;
    int upgradeCostPropNum = 0;  // how many copies of this card the next level costs
    int upgradeCostMoneyType = 0, upgradeCostMoneyNum = 0;
    int nextSkillSid = 0;
    std::vector<int> skillRejectType;  // the skill types that its use blocks in a fight
    int skillIndexType = 0;            // the sid of its CardSkillType
    int skillEffectType = -1, skillEffectTarget = -1;
    std::string skillEffectFile;
    int skillEffectFileIndex = -1;

    bool isHighestLevel() const { return nextSkillSid == 0; }
};

// A heading of the card collection.
struct CardSkillType {
    int sid = -1;
    std::string skillTypeIcon;
    int indexNum = -1;
};

// A suggested battle group.
struct CardSkillGroup {
    int sid = -1;
    std::string name, description;
    int sequence = 0;
    std::vector<int> cards;
};

// A card that the player owns.
struct CardSkillData {
    int sid = -1, count = -1;
    int skillType = -1;  // -1 for a card that the tables lack
};

struct CardSkillBoxData {
    int sid = -1;  // of the box, which is an item
    int count = 0;
};

// How far the player is on the way to the next box.
struct CardBoxProgress {
    int goal = 0, addedGoal = 0, value = 0;
};

// One of the cards that came out of a box.
struct OpenCardSkillBoxData {
    int sid = -1, count = 0;
    bool isNew = false;
};

}  // namespace game
