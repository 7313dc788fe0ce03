#pragma once

#include <string>
#include <vector>

#include "core/Attributes.h"
#include "items/model/Prop.h"

namespace game {

// A value that a soul stone has drawn by chance.
struct SoulStoneAttribute {
    int type = 0;  // its place in kAttributeTypes, or kAddLifeType
    int value = 0, order = 0;
};
inline constexpr int kAddLifeType = 11;

// What a soul stone adds while its suit is active.
struct SuitAttribute {
    int sid = 0;
    SuitAttributeType suitAttributeType = SuitAttributeType::sun;
    int level = 0;
    Attributes base;
    float luap = 0;  // what each further level adds, as a share of the base
    float reforgeP = 0, level2ReforgeP = 0, changeSuitP = 0;

    // The attributes at the suit's level.
    Attributes values() const;
};

struct SoulStoneRow : PropRow {
    int quality = 0, refiningStoneId = 0;
    WearType canEquipWearType = WearType::hat, activationWearType = WearType::hat;
    float qacp = 0, lacp = 0;  // together the factor on the attributes of its equipment
    int growthValue = 0;
    int groupTargetSid = 0, gpNeedMoney = 0;  // of fusing
    float gp = 0;
    int shTargetSid = 0, demoteSid = 0, shNeedMoney = 0;  // of strengthening
    std::vector<int> suitCandidates;
    int effecstSoulStone = -1, effectsWeponStone = -1;  // the glow on the icon and on the figure; below 0: none
};

// Can be set in an equipment, and then decides the quality, level and icon of that equipment.
class SoulStone : public PropKind<SoulStone, SoulStoneRow> {
  public:
    using PropKind::PropKind;

    bool readPropFromUnit(PackageUnit& in) override;

    // The factor on the attributes of the equipment.
    float getFactor() const { return row().qacp + row().lacp; }
    // What the stone adds to those attributes: the values that it has drawn, and its suit while that is active.
    Attributes getAttributes() const;
    // A hundred times what the stone adds to the combat power.
    int getCombat() const;
    std::string SuitAtttributeTypeToString() const;
    // A sentence that tells what activates the suit.
    std::string SuitAtttributeToString() const;
    float getSuitProbability() const;
    float getSuitChangeProbability() const;
    float getSuitUpProbability() const;

    int growth = 0;
    std::vector<SoulStoneAttribute> attributes;  // sorted by `order`
    bool hasExtraAttribute = false;
    SuitAttribute suit;  // its sid is 0 when the stone has no suit
    bool isSuitActive = false;
};

}  // namespace game
