#pragma once

#include <optional>
#include <string>
#include <vector>

#include "items/model/Equipment.h"

// The kinds of items that differ from the plain one in a few columns. Their tables are listed in PropTables.cpp.
namespace game {

// Cards and other things that are used up

struct ActivityProp : PropKind<ActivityProp> {
    using PropKind::PropKind;
};

struct Speaker : PropKind<Speaker> {
    using PropKind::PropKind;
};

struct AddBuffPropRow : PropRow {
    int buffSid = 0;
};
struct AddBuffProp : PropKind<AddBuffProp, AddBuffPropRow> {
    using PropKind::PropKind;
};

struct RenameCardRow : PropRow {
    int renameType = 0;  // which name it changes
};
struct RenameCard : PropKind<RenameCard, RenameCardRow> {
    using PropKind::PropKind;
};

struct SocialPropRow : PropRow {
    int buyType = -1;
};
struct SocialProp : PropKind<SocialProp, SocialPropRow> {
    using PropKind::PropKind;
};

struct PetEggPropRow : PropRow {
    int petSids = 0;
    int petStage = 0, petLevel = 1;  // of the pet that hatches
};
struct PetEggProp : PropKind<PetEggProp, PetEggPropRow> {
    using PropKind::PropKind;
};

struct MonthCardPropRow : PropRow {
    std::vector<int> rewards;  // the awards that every day brings
    int useDay = 0, openLevel = 0;
    int referencePrice = 0;  // what it is worth, in diamonds
};
struct MonthCardProp : PropKind<MonthCardProp, MonthCardPropRow> {
    using PropKind::PropKind;

    const std::vector<int>& getRewards() const { return row().rewards; }
};

// An item on which something is written, in place of its description.
struct MarkProp : PropKind<MarkProp> {
    using PropKind::PropKind;

    bool readPropFromUnit(PackageUnit& in) override;
    std::string description() const override { return mark.empty() ? row().description : mark; }

    std::string mark;
};

// Boxes

struct AwardBoxRow : PropRow {
    std::vector<int> awardIds;
};
struct GiftsBag : PropKind<GiftsBag, AwardBoxRow> {
    using PropKind::PropKind;
};
struct LuckyStar : PropKind<LuckyStar, AwardBoxRow> {
    using PropKind::PropKind;
};
struct VipBox : PropKind<VipBox, AwardBoxRow> {
    using PropKind::PropKind;
};

// A box of money. Each box holds an amount of its own, which the description names.
struct DynamicMoneyBox : PropKind<DynamicMoneyBox> {
    using PropKind::PropKind;

    bool readPropFromUnit(PackageUnit& in) override;
    std::string description() const override;

    std::optional<int> amount;
};

// Worn without being equipment

struct AidPropRow : WearableRow {
    int addLife = 0;
};
struct AidProp : PropKind<AidProp, AidPropRow, WearableProp> {
    static constexpr WearType kWearType = WearType::aid;

    using PropKind::PropKind;
};

struct Bubble : PropKind<Bubble, WearableRow, WearableProp> {
    static constexpr WearType kWearType = WearType::bubble;

    using PropKind::PropKind;
};

// What can be fused into a better one

struct GroupableRow : PropRow {
    int groupTargetSid = 0, gpNeedMoney = 0;
    float gp = 0;  // the chance of success
};
struct GroupableProp : PropKind<GroupableProp, GroupableRow> {
    using PropKind::PropKind;
};

struct EnergyStoneRow : GroupableRow {
    int levelUpExp = 0;  // the experience that an equipment gains from the stone
};
struct EnergyStone : PropKind<EnergyStone, EnergyStoneRow, GroupableProp> {
    using PropKind::PropKind;
};

struct StrengtheningRow : GroupableRow {
    std::vector<float> successValues;  // by the level of what is strengthened
};
struct GodRune : PropKind<GodRune, StrengtheningRow, GroupableProp> {
    using PropKind::PropKind;
};
struct StrongStone : PropKind<StrongStone, StrengtheningRow, GroupableProp> {
    using PropKind::PropKind;
};

struct RefiningStoneRow : GroupableRow {
    int rfQuality = 0, pfQuality = 0, pfNeedMoney = 0;
    float pfPro = 0;
};
struct RefiningStone : PropKind<RefiningStone, RefiningStoneRow, GroupableProp> {
    using PropKind::PropKind;
};

struct GemRow : GroupableRow, Attributes {};
struct Gem : PropKind<Gem, GemRow, GroupableProp> {
    using PropKind::PropKind;

    struct Shown {
        std::string text;
        int value = 0;
    };
    // A gem shows only one attribute: the last one that is above 0.
    Shown getShownAttribute() const;
    // A hundred times what the gem adds to the combat power.
    int capacity() const;
};

// The smithy's other materials

struct GemPunchingRow : PropRow {
    std::string placeName;
};
struct GemPunching : PropKind<GemPunching, GemPunchingRow> {
    using PropKind::PropKind;
};

struct LuckyRuneRow : PropRow {
    float utps = 0;  // what the rune adds to the chance of strengthening
};
struct LuckyRune : PropKind<LuckyRune, LuckyRuneRow> {
    using PropKind::PropKind;
};

struct ReforgeSuitStoneRow : PropRow {
    int reforgeNeedMoney = 0, reforgeMinQuality = 0;
};
struct ReforgeSuitStone : PropKind<ReforgeSuitStone, ReforgeSuitStoneRow> {
    using PropKind::PropKind;
};

struct QuenchingPropRow : PropRow, QuenchingValues {};
struct QuenchingProp : PropKind<QuenchingProp, QuenchingPropRow>, QuenchingProtocol {
    using PropKind::PropKind;

    bool readPropFromUnit(PackageUnit& in) override;

    int baseExp() const override { return row().quenchAddExp; }
    int currentExp() const override { return quenchExp; }
    int upgradeExp() const override { return row().quenchUpExp; }
    int costRatio() const override { return row().quenchMoneyRatio; }

    int quenchExp = 0;
};

// Items that give a weapon another shape, or its own shape back

struct IllusionpropRow : PropRow {
    int needsForms = 0, shapeSid = 0;
    std::string previewId;  // a bullet and one of its animations: "12;3"
};
struct Illusionprop : PropKind<Illusionprop, IllusionpropRow> {
    using PropKind::PropKind;
};

struct IllusionEraserProp : PropKind<IllusionEraserProp> {
    using PropKind::PropKind;
};

}  // namespace game
