#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "items/model/Equipment.h"
#include "items/model/PackageProp.h"
#include "items/pets/PetTables.h"

namespace game {

struct Buff;

// The animations of an advanced pet, by their numbers in its sheet.
struct PetAniResGroup {
    int standby = 0, move = 0, preAttack = 0, addBuff = 0, missAttack = 0;
};

struct PetRow : WearableRow {
    int sex = 0;
    std::string kind, petDataInfo, uiSpriteFile;
    int buffSid = 0, buffActiveSkillSid = 0;
    float hpOffs = 0, physicalattackOffs = 0, magicattackOffs = 0, physicaldefenseOffs = 0, magicdefenseOffs = 0,
          tenacityOffs = 0;
    std::optional<PetAniResGroup> aniGroupStage1, aniGroupStage2;
};

// A pet is an item; the pet that fights is one of the items that the player wears.
class Pet : public PropKind<Pet, PetRow, WearableProp> {
  public:
    using PropKind::PropKind;

    Ref<Prop> copy() const override;
    bool readPropFromUnit(PackageUnit& in) override;
    // Parts of this record, which some replies also send alone.
    void readPassiveSkills(PackageUnit& in);
    void readActiveSkills(PackageUnit& in);

    const std::string& name() const override;
    const std::string& getSexText() const;

    // The table row for the pet's stage and level. When it is null, the pet has no attributes and no picture.
    const PetData* getPetData() const;
    // The experience that fills the present level.
    int getExp() const;
    // A copy of the pet at the level that it would reach with `more` experience.
    Ref<Pet> addExp(int more) const;
    Attributes getAttributes() const;

    // These are null when the pet has no such skill or animations.
    const Buff* getDefaultSkill() const;
    const Buff* getAdvancedSkillBuf() const;
    const PetSkillPassive* findPetPassiveSkillWithSKillSID(int sid) const;
    const PetSkillInitiative* findPetInitiativeSkillWithSkillSid(int sid) const;
    const PetAniResGroup* getAdvancedPetAniRes() const;

    bool isPetAdvanced() const { return stage > 0; }
    int freeNaturePoints() const { return natures[6]; }
    int secondNaturePoints() const { return natures[7]; }
    std::string getUISpriteFile() const;

    int uid = 0, level = 0, exp = 0, stage = 0;
    bool isFighting = false;
    std::optional<std::string> givenName;
    int combat = -1;  // the combat power, as the server has sent it
    std::vector<PetSkillPassive> passiveSkills;
    std::vector<PetSkillInitiative> activeSkills;
    // The bonuses on life, magic attack, magic defence, attack, defence and tenacity, then two kinds of points.
    std::array<int, 8> natures{};
    Slots wears;
};

}  // namespace game
