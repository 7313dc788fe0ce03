#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "core/Attributes.h"
#include "items/model/SoulStone.h"

namespace game {

struct WearableRow : PropRow {
    WearType wearType = WearType::hat;
    int needSex = kAnySex;
    bool canRenewal = false;
};

class WearableProp : public PropKind<WearableProp, WearableRow> {
  public:
    explicit WearableProp(std::shared_ptr<const Row> row);

    WearType wearType() const { return row().wearType; }
};

struct QuenchingValues {
    int quenchAddExp = 0, quenchUpExp = 0, quenchMoneyRatio = 0;
};

// An item that takes part in quenching: the one that is quenched, or one that is used up for it.
class QuenchingProtocol {
  public:
    virtual ~QuenchingProtocol() = default;

    // The experience that one piece gives when it is used up.
    virtual int baseExp() const = 0;
    virtual int currentExp() const = 0;
    // The experience that completes the present stage.
    virtual int upgradeExp() const = 0;
    // The gold to be paid for each point of experience that the item gives.
    virtual int costRatio() const = 0;
};

// How an item looks when it is worn: sheet and animation for the large figure, and the sheet for a fighter. 0: no
// sheet.
struct WearLook {
    int uiResourceID = 0, uiAnimID = -1, fightResourceID = 0;
};

struct EquipmentRow : WearableRow, Attributes, QuenchingValues {
    std::string icon2, icon3, icon4, icon5;
    int levelUpSid = 0, levelUpExp = 0;
    int addLife = 0;  // what a deputy weapon heals
    float moveReduceSp = 0;
    int bore = 0, shapeSid = 0, setID = 0;
    int needStage = 0;  // the stage that a pet needs to wear this
    WearLook look;
};

// An item that is worn for its fighting values.
class Equipment : public PropKind<Equipment, EquipmentRow, WearableProp>, public QuenchingProtocol {
  public:
    explicit Equipment(std::shared_ptr<const Row> row);

    bool readPropFromUnit(PackageUnit& in) override;

    // A soul stone that is set in the equipment changes these.
    int getColor() const override;
    int getLevel() const override;
    const std::string& getIcon() const override;
    int getPrice() const override;

    // The equipment's own attributes, scaled by the soul stone.
    Attributes getAttributes() const;
    int getAddLife() const;
    // The same, and what the soul stone and its suit add.
    Attributes getTotalAttributes() const;
    int getCombat() const;

    // How the equipment looks on a figure. That of a weapon depends on its shape and level.
    virtual WearLook look() const { return row().look; }

    int baseExp() const override { return row().quenchAddExp; }
    int currentExp() const override { return quenchExp; }
    int upgradeExp() const override { return row().quenchUpExp; }
    int costRatio() const override { return row().quenchMoneyRatio; }

    int quenchExp = 0;
    std::optional<SoulStone> soulStone;
    int shapeSid = 0;
    bool isIllusion = false;
    std::vector<int> holes;  // the sid of the gem in each hole, 0 for none
    int openHoles = 0, lockedHoles = 0;
    struct GemBonus {
        int grade = 0, combat = 0;
        std::string text;
    } gemBonus;

  private:
    void readSoulStone(PackageUnit& in);
    void readHoles(PackageUnit& in);
};

struct EquipSkill;

struct WeaponRow : EquipmentRow {
    int weaponType = 0, weaponTendency = 0, addPowerPercent = 0;
    int startAngle = 0, endAngle = 0;
    int skills = 0, holeSid = 0;
    int phyAttackFactor = 0, magicAttackFactor = 0, angerAttackFactor = 0, angereffectSid = 0;
    int canConcise = 0;
    std::string shapeName;
    std::array<WearLook, 4> higherLooks;  // from the levels 8, 12, 14 and 16 on
};

// A weapon that gets another shape also gets another row.
class Weapon : public PropKind<Weapon, WeaponRow, Equipment> {
  public:
    static constexpr WearType kWearType = WearType::weapon;

    using PropKind::PropKind;

    bool readPropFromUnit(PackageUnit& in) override;
    WearLook look() const override;
    // A shape that the tables don't have changes nothing.
    virtual void fantasizeByShapeSID(int shape);

    // Null when the weapon has no skill.
    const EquipSkill* getSkill() const;
    // Whether the weapon's skills can be refined: any of them, the passive one, the active one.
    bool canConcise() const { return row().canConcise > 0; }
    bool canConciseP() const { return row().canConcise == 1 || row().canConcise == 3; }
    bool canConciseD() const { return row().canConcise == 2 || row().canConcise == 3; }

    std::array<int, 2> refinedSkills{};
};

struct DeputyWeapon : PropKind<DeputyWeapon, EquipmentRow, Equipment> {
    static constexpr WearType kWearType = WearType::deputyWeapon;

    using PropKind::PropKind;
};

// Marks the kinds of equipment that pets wear.
class PetWearPropProtocl {
  public:
    virtual ~PetWearPropProtocl() = default;
};

struct PetWeapon : PropKind<PetWeapon, WeaponRow, Weapon>, PetWearPropProtocl {
    using PropKind::PropKind;

    // A pet's weapon keeps its shape.
    void fantasizeByShapeSID(int) override {}
};
struct PetDeputyWeapon : PropKind<PetDeputyWeapon, EquipmentRow, DeputyWeapon>, PetWearPropProtocl {
    using PropKind::PropKind;
};
struct PetEquipment : PropKind<PetEquipment, EquipmentRow, Equipment>, PetWearPropProtocl {
    using PropKind::PropKind;
};

}  // namespace game
