/*
 * Turns the item tables into Prop templates on demand. The constructor opens the files of
 * kPropFiles, builds a maker for each one that has rows and files the accepted lines under their
 * sids, without making an item yet. find() runs the maker at the first request for a sid and keeps
 * the result in the entry. A maker holds a RowReader put together from the column lists below,
 * where the row type decides which lists of its bases take part. Weapon lines are first joined
 * with their shape; findShapedWeapon() does this with another shape and keeps its rows by sid and
 * shape.
 */
#include "items/tables/PropTables.h"

#include <cmath>
#include <concepts>
#include <span>

#include "core/Texts.h"
#include "items/model/PropKinds.h"
#include "items/pets/Pet.h"
#include "items/tables/ItemColumns.h"

namespace game {

namespace {

// The cell is copied and put in upper case before it is compared, so "true", "True" and "TRUE" all
// count, while "1" or an empty cell is false.
bool isTrueInAnyCase(std::string_view cell) {
    return _my_strupr(std::string(cell)) == "TRUE";
}

// A stack holds at least one item: "0" and "-3" both give 1, while "99" stays 99.
int stackLimitOf(std::string_view cell) {
    return std::max(toInt(cell), 1);
}

// The cell has sids with counts: "1001:2;1002:1".
std::vector<DecomposeItem> decomposeItemsOf(std::string_view cell) {
    std::vector<DecomposeItem> items;
    for (const std::string& part : splitString(cell, ";")) {
        const auto numbers = splitString(part, ":");
        // A part without exactly two numbers is skipped and the rest still count: "1001:2;1002"
        // gives one item, sid 1001 with count 2.
        if (numbers.size() == 2) items.push_back({toInt(numbers[0]), toInt(numbers[1])});
    }
    return items;
}

// One cell fills two fields, so this takes the whole row instead of returning a value. "2;15" sets
// stage 2 and level 15. With any other count of numbers both fields keep their initial values;
// they are never set by halves.
void readStageAndLevel(PetEggPropRow& egg, std::string_view cell) {
    const auto numbers = splitString(cell, ";");
    if (numbers.size() != 2) return;
    egg.petStage = toInt(numbers[0]);
    egg.petLevel = toInt(numbers[1]);
}

// Keeps two cases apart: an empty cell gives no group at all, while a cell with some other count
// than five numbers gives a group that is present but has its default values. Code that tests only
// for presence will take the second for a real group.
std::optional<PetAniResGroup> animationsOf(std::string_view cell) {
    if (cell.empty()) return std::nullopt;
    const auto numbers = splitString(cell, ":");
    if (numbers.size() != 5) return PetAniResGroup{};
    return PetAniResGroup{toInt(numbers[0]), toInt(numbers[1]), toInt(numbers[2]), toInt(numbers[3]),
                          toInt(numbers[4])};
}

// The member is a template argument, so each instance is a plain function that can stand in a
// column list. Three columns thus fill the single nested look of the row.
template <int WearLook::*number>
void readLook(EquipmentRow& row, std::string_view cell) {
    row.look.*number = toInt(cell);
}

// Captions count the sets from 1, the array from 0: "uiAnimID3" is read with set 3 and lands in
// higherLooks[2].
template <std::size_t set, int WearLook::*number>
void readHigherLook(WeaponRow& row, std::string_view cell) {
    row.higherLooks[set - 1].*number = toInt(cell);
}

// The columns of row types from which others are derived.

const Column<PropRow> kPropColumns[] = {{"sid", &PropRow::sid},
                                        {"name", &PropRow::name, text},
                                        {"typeName", &PropRow::typeName, text},
                                        {"description", &PropRow::description, text},
                                        {"icon", &PropRow::icon},
                                        {"propType", &PropRow::propType},
                                        {"level", &PropRow::level},
                                        {"needLevel", &PropRow::needLevel},
                                        {"color", &PropRow::color},
                                        {"bindType", &PropRow::bindType},
                                        {"optType", &PropRow::optType},
                                        {"superCount", &PropRow::superCount, stackLimitOf},
                                        {"salePrice", &PropRow::salePrice},
                                        {"deposit", &PropRow::deposit},
                                        {"shelfType", &PropRow::shelfType},
                                        {"decomposeItems", &PropRow::decomposeItems, decomposeItemsOf},
                                        {"giftsPrice", &PropRow::giftsPrice},
                                        {"pointPrice", &PropRow::pointPrice}};

// An empty wearType cell must leave the field alone, because readItemRow() may already have put
// the wear type of the kind there.
const Column<WearableRow> kWearableColumns[] = {{"wearType", unlessEmpty(&WearableRow::wearType)},
                                                {"canRenewal", &WearableRow::canRenewal, isTrueInAnyCase}};

const Column<GroupableRow> kGroupableColumns[] = {{"groupTargetSid", &GroupableRow::groupTargetSid},
                                                  {"gpNeedMoney", &GroupableRow::gpNeedMoney},
                                                  {"gp", &GroupableRow::gp}};

const Column<QuenchingValues> kQuenchingColumns[] = {{"quenchAddExp", &QuenchingValues::quenchAddExp},
                                                     {"quenchUpExp", &QuenchingValues::quenchUpExp},
                                                     {"quenchMoneyRatio", &QuenchingValues::quenchMoneyRatio}};

const Column<EquipmentRow> kEquipmentColumns[] = {{"icon2", &EquipmentRow::icon2},
                                                  {"icon3", &EquipmentRow::icon3},
                                                  {"icon4", &EquipmentRow::icon4},
                                                  {"icon5", &EquipmentRow::icon5},
                                                  {"levelUpSid", &EquipmentRow::levelUpSid},
                                                  {"levelUpExp", &EquipmentRow::levelUpExp},
                                                  {"needSex", unlessEmpty(&EquipmentRow::needSex)},
                                                  {"moveReduceSp", &EquipmentRow::moveReduceSp},
                                                  {"setID", &EquipmentRow::setID},
                                                  {"bore", &EquipmentRow::bore},
                                                  {"ShapeSID", &EquipmentRow::shapeSid},
                                                  {"needStage", &EquipmentRow::needStage},
                                                  {"uiResourceID", readLook<&WearLook::uiResourceID>},
                                                  {"uiAnimID", readLook<&WearLook::uiAnimID>},
                                                  {"fightResourceID", readLook<&WearLook::fightResourceID>}};

// The columns that only one kind of item has.

const Column<WeaponRow> kWeaponColumns[] = {{"weaponType", &WeaponRow::weaponType},
                                            {"weaponTendency", &WeaponRow::weaponTendency},
                                            {"addPowerPercent", &WeaponRow::addPowerPercent},
                                            {"startAngle", &WeaponRow::startAngle},
                                            {"endAngle", &WeaponRow::endAngle},
                                            {"skills", &WeaponRow::skills},
                                            {"holeSid", &WeaponRow::holeSid},
                                            {"phyAttackFactor", &WeaponRow::phyAttackFactor},
                                            {"magicAttackFactor", &WeaponRow::magicAttackFactor},
                                            {"angerAttackFactor", &WeaponRow::angerAttackFactor},
                                            {"angereffectSid", &WeaponRow::angereffectSid},
                                            {"canConcise", &WeaponRow::canConcise},
                                            {"Shapename", &WeaponRow::shapeName},
                                            {"uiResourceID1", readHigherLook<1, &WearLook::uiResourceID>},
                                            {"uiAnimID1", readHigherLook<1, &WearLook::uiAnimID>},
                                            {"fightResourceID1", readHigherLook<1, &WearLook::fightResourceID>},
                                            {"uiResourceID2", readHigherLook<2, &WearLook::uiResourceID>},
                                            {"uiAnimID2", readHigherLook<2, &WearLook::uiAnimID>},
                                            {"fightResourceID2", readHigherLook<2, &WearLook::fightResourceID>},
                                            {"uiResourceID3", readHigherLook<3, &WearLook::uiResourceID>},
                                            {"uiAnimID3", readHigherLook<3, &WearLook::uiAnimID>},
                                            {"fightResourceID3", readHigherLook<3, &WearLook::fightResourceID>},
                                            {"uiResourceID4", readHigherLook<4, &WearLook::uiResourceID>},
                                            {"uiAnimID4", readHigherLook<4, &WearLook::uiAnimID>},
                                            {"fightResourceID4", readHigherLook<4, &WearLook::fightResourceID>}};

// GoodsView draws a glow for an effecstSoulStone of 0 and above, so 0 is a real number there. An
// empty cell therefore keeps the initial value of the field instead of being read as a number.
const Column<SoulStoneRow> kSoulStoneColumns[] = {{"quality", &SoulStoneRow::quality},
                                                  {"RefiningStoneID", &SoulStoneRow::refiningStoneId},
                                                  {"canEquipWearType", &SoulStoneRow::canEquipWearType},
                                                  {"activationWearType", &SoulStoneRow::activationWearType},
                                                  {"qacp", &SoulStoneRow::qacp},
                                                  {"lacp", &SoulStoneRow::lacp},
                                                  {"growthValue", &SoulStoneRow::growthValue},
                                                  {"groupTargetSid", &SoulStoneRow::groupTargetSid},
                                                  {"gp", &SoulStoneRow::gp},
                                                  {"gpNeedMoney", &SoulStoneRow::gpNeedMoney},
                                                  {"shTargetSid", &SoulStoneRow::shTargetSid},
                                                  {"demoteSid", &SoulStoneRow::demoteSid},
                                                  {"shNeedMoney", &SoulStoneRow::shNeedMoney},
                                                  {"suitAttribute", &SoulStoneRow::suitCandidates},
                                                  {"EffecstSoulStone", unlessEmpty(&SoulStoneRow::effecstSoulStone)},
                                                  {"EffectsWeponStone", unlessEmpty(&SoulStoneRow::effectsWeponStone)}};

const Column<PetRow> kPetColumns[] = {{"kind", &PetRow::kind, text},
                                      {"sex", &PetRow::sex},
                                      {"buffSid", &PetRow::buffSid},
                                      {"buffActiveSkillSid", &PetRow::buffActiveSkillSid},
                                      {"hpOffs", &PetRow::hpOffs},
                                      {"physicalattackOffs", &PetRow::physicalattackOffs},
                                      {"magicattackOffs", &PetRow::magicattackOffs},
                                      {"physicaldefenseOffs", &PetRow::physicaldefenseOffs},
                                      {"magicdefenseOffs", &PetRow::magicdefenseOffs},
                                      {"tenacityOffs", &PetRow::tenacityOffs},
                                      {"petDataInfo", &PetRow::petDataInfo},
                                      {"UISpriteFile", &PetRow::uiSpriteFile},
                                      {"AniGroupStage1", &PetRow::aniGroupStage1, animationsOf},
                                      {"AniGroupStage2", &PetRow::aniGroupStage2, animationsOf}};

const Column<AddBuffPropRow> kAddBuffColumns[] = {{"buffSid", &AddBuffPropRow::buffSid}};
const Column<AidPropRow> kAidColumns[] = {{"addLife", &AidPropRow::addLife}};
// Lucky stars, VIP boxes and gift bags share this list, so a column added here is read for all
// three files.
const Column<AwardBoxRow> kAwardBoxColumns[] = {{"awardId", &AwardBoxRow::awardIds}};
// The field belongs to EquipmentRow, but only the two deputy weapon files pass this list; other
// equipment keeps the initial addLife.
const Column<EquipmentRow> kDeputyWeaponColumns[] = {{"addLife", &EquipmentRow::addLife}};
const Column<EnergyStoneRow> kEnergyStoneColumns[] = {{"levelUpExp", &EnergyStoneRow::levelUpExp}};
const Column<GemPunchingRow> kGemPunchingColumns[] = {{"placeName", &GemPunchingRow::placeName}};
const Column<IllusionpropRow> kIllusionColumns[] = {{"needsForms", &IllusionpropRow::needsForms},
                                                    {"ShapeSID", &IllusionpropRow::shapeSid},
                                                    {"Previewid", &IllusionpropRow::previewId}};
const Column<LuckyRuneRow> kLuckyRuneColumns[] = {{"utps", &LuckyRuneRow::utps}};
const Column<MonthCardPropRow> kMonthCardColumns[] = {{"awardPropID", &MonthCardPropRow::rewards},
                                                      {"useDay", &MonthCardPropRow::useDay},
                                                      {"openLevel", &MonthCardPropRow::openLevel},
                                                      {"referencePrice", &MonthCardPropRow::referencePrice}};
const Column<PetEggPropRow> kPetEggColumns[] = {{"petSids", &PetEggPropRow::petSids},
                                                {"stageLevel", readStageAndLevel}};
const Column<RefiningStoneRow> kRefiningStoneColumns[] = {{"rfQuality", &RefiningStoneRow::rfQuality},
                                                          {"pfQuality", &RefiningStoneRow::pfQuality},
                                                          {"pfPro", &RefiningStoneRow::pfPro},
                                                          {"pfNeedMoney", &RefiningStoneRow::pfNeedMoney}};
const Column<ReforgeSuitStoneRow> kReforgeSuitStoneColumns[] = {
    {"reforgeNeedMoney", &ReforgeSuitStoneRow::reforgeNeedMoney},
    {"reforgeMinQuality", &ReforgeSuitStoneRow::reforgeMinQuality}};
const Column<RenameCardRow> kRenameCardColumns[] = {{"renameType", &RenameCardRow::renameType}};
const Column<SocialPropRow> kSocialColumns[] = {{"buyType", unlessEmpty(&SocialPropRow::buyType)}};
const Column<StrengtheningRow> kStrengtheningColumns[] = {{"stp_#", &StrengtheningRow::successValues}};

// The columns of a base, if the row type is derived from it; else none.
template <class Row, class Base>
auto inherited(std::span<const Column<Base>> columns) {
    // The test also holds when Row is Base itself, so a plain EquipmentRow gets the equipment
    // columns. The other branch returns an empty span, which lets itemReader() name every base for
    // every row type without a case for each kind.
    if constexpr (std::derived_from<Row, Base>) {
        return columns;
    } else {
        return std::span<const Column<Row>>();
    }
}

template <class Row>
RowReader<Row> itemReader(const TableText& table, const auto&... ownColumns) {
    // Static, because inherited() returns a span that points into this vector; a local one would
    // be gone when the function returns. It is built once for each instance of the template.
    static const auto kAttributeColumns = attributeColumns();
    return RowReader<Row>(table, kPropColumns, inherited<Row, WearableRow>(kWearableColumns),
                          inherited<Row, GroupableRow>(kGroupableColumns),
                          inherited<Row, Attributes>(kAttributeColumns),
                          inherited<Row, QuenchingValues>(kQuenchingColumns),
                          inherited<Row, EquipmentRow>(kEquipmentColumns), ownColumns...);
}

template <class Kind>
auto readItemRow(const RowReader<typename Kind::Row>& reader, std::string_view line) {
    auto row = std::make_shared<typename Kind::Row>();
    // This must come before the read, so that the table has the last word: if the kind says 3 and
    // the cell says 7, the row ends with 7, and with an empty cell it stays 3. Kinds without
    // kWearType skip the step.
    if constexpr (requires { Kind::kWearType; }) row->wearType = Kind::kWearType;
    reader.read(line, *row);
    return row;
}

// The reader is built once, when the file is opened, and moves into the returned function, so a
// later call only has to read its line. The column lists are template arguments, which makes each
// instance a plain function that fits PropFile::open. The shapes are not needed here; the
// parameter is there to give the same signature as weaponsOf().
template <class Kind, const auto&... ownColumns>
PropTables::Maker itemsOf(const TableText& table, const WeaponShapes&) {
    return [reader = itemReader<typename Kind::Row>(table, ownColumns...)](std::string_view line) -> Ref<Prop> {
        return make<Kind>(readItemRow<Kind>(reader, line));
    };
}

template <class Kind>
PropTables::Maker weaponsOf(const TableText& table, const WeaponShapes& shapes) {
    // The maker keeps references to the table and the shapes, so both must outlive it and stay at
    // their addresses; PropTables holds them for that long. ShapeSID is read from the weapon's own
    // line, before the join. The inner maker is built on joinedCaptions() and is given lines from
    // join(), so these two must agree on the order of columns.
    return [&table, &shapes, shapeOf = NumberColumn(table, "ShapeSID"),
            makeWeapon = itemsOf<Kind, kWeaponColumns>(shapes.joinedCaptions(table), shapes)](std::string_view line) {
        return makeWeapon(shapes.join(table, line, shapeOf(line)));
    };
}

// With `positive`, lines whose sid is 0 or less are left out; `all` files them too, as the two
// weapon tables ask for.
enum class SidsFiled { positive, all };

struct PropFile {
    const char* name;
    PropTables::Maker (*open)(const TableText&, const WeaponShapes&);
    SidsFiled sids = SidsFiled::positive;
};

// When several lines have the same sid, the last one counts.
constexpr PropFile kPropFiles[] = {
    {"Prop.bin", itemsOf<Prop>},
    {"DivorceNormalProp.bin", itemsOf<Prop>},
    {"ResexCardNormalProp.bin", itemsOf<Prop>},
    {"FragmentNormalProp.bin", itemsOf<Prop>},
    {"OpenGridNormalProp.bin", itemsOf<Prop>},
    {"EggNormalProp.bin", itemsOf<PetEggProp, kPetEggColumns>},
    {"RecordClearCard.bin", itemsOf<Prop>},
    {"MoneyBox.bin", itemsOf<Prop>},
    {"AddPvProp.bin", itemsOf<Prop>},
    {"AddExpProp.bin", itemsOf<Prop>},
    {"AddPetSkillPointNumProp.bin", itemsOf<Prop>},
    {"DynamicMoneyBox.bin", itemsOf<DynamicMoneyBox>},
    {"AidProp.bin", itemsOf<AidProp, kAidColumns>},
    {"ActivityProp.bin", itemsOf<ActivityProp>},
    {"SoulStone.bin", itemsOf<SoulStone, kSoulStoneColumns>},
    {"Equipment.bin", itemsOf<Equipment>},
    {"Bubble.bin", itemsOf<Bubble>},
    {"DeputyWeapon.bin", itemsOf<DeputyWeapon, kDeputyWeaponColumns>},
    {"StrongStone.bin", itemsOf<StrongStone, kStrengtheningColumns>},
    {"RefiningStone.bin", itemsOf<RefiningStone, kRefiningStoneColumns>},
    {"ReforgeSuitStone.bin", itemsOf<ReforgeSuitStone, kReforgeSuitStoneColumns>},
    {"AddBuffProp.bin", itemsOf<AddBuffProp, kAddBuffColumns>},
    {"GodRune.bin", itemsOf<GodRune, kStrengtheningColumns>},
    {"LuckyRune.bin", itemsOf<LuckyRune, kLuckyRuneColumns>},
    {"Speaker.bin", itemsOf<Speaker>},
    {"LuckyStar.bin", itemsOf<LuckyStar, kAwardBoxColumns>},
    {"DirectGetGiftProp.bin", itemsOf<Prop>},
    {"VipCard.bin", itemsOf<Prop>},
    {"VipBox.bin", itemsOf<VipBox, kAwardBoxColumns>},
    {"OpenGetGiftProp.bin", itemsOf<GiftsBag, kAwardBoxColumns>},
    {"EnergyStone.bin", itemsOf<EnergyStone, kEnergyStoneColumns>},
    {"MarkProp.bin", itemsOf<MarkProp>},
    {"RenameCard.bin", itemsOf<RenameCard, kRenameCardColumns>},
    {"Pet.bin", itemsOf<Pet, kPetColumns>},
    {"QuenchingProp.bin", itemsOf<QuenchingProp>},
    {"MoonCard.bin", itemsOf<MonthCardProp, kMonthCardColumns>},
    {"Illusionprop.bin", itemsOf<Illusionprop, kIllusionColumns>},
    {"IllusionEraserProp.bin", itemsOf<IllusionEraserProp>},
    {"Socialprop.bin", itemsOf<SocialProp, kSocialColumns>},
    {"Gem.bin", itemsOf<Gem>},
    {"PvPCupRankStealthCard.bin", itemsOf<Prop>},
    {"PvPCupScoreResetCard.bin", itemsOf<Prop>},
    {"PvPCupRankStealthCancelCard.bin", itemsOf<Prop>},
    {"PvPCupCorpsRankStealthCancelCard.bin", itemsOf<Prop>},
    {"PvPCupCorpsRankStealthCard.bin", itemsOf<Prop>},
    {"PvPCupCorpsRemoveCard.bin", itemsOf<Prop>},
    {"PvPCupCorpsScoreResetCard.bin", itemsOf<Prop>},
    {"CardSkillBox.bin", itemsOf<Prop>},
    {"GemPunch.bin", itemsOf<GemPunching, kGemPunchingColumns>},
    {"FavorProp.bin", itemsOf<Prop>},
    {"Weapon.bin", weaponsOf<Weapon>, SidsFiled::all},
    {"PetProp.bin", itemsOf<Prop>},
    {"PetWeapon.bin", weaponsOf<PetWeapon>, SidsFiled::all},
    {"PetEquipment.bin", itemsOf<PetEquipment>},
    {"PetDeputyWeapon.bin", itemsOf<PetDeputyWeapon, kDeputyWeaponColumns>},
};

}  // namespace

PropTables::PropTables() {
    for (const PropFile& listed : kPropFiles) {
        // Each file has its own place on the heap, because entries point to it and weapon makers
        // refer to its text. When the vector grows, only the owning pointers move.
        File& file = *mFiles.emplace_back(std::make_unique<File>(File{listed.name}));
        // A file without rows stays in the list without a maker. No entry can point to it, so
        // find() never calls the empty function.
        if (file.text.rows().empty()) continue;
        file.make = listed.open(file.text, mShapes);
        const NumberColumn sidOf(file.text, "sid");
        for (const std::string_view line : file.text.rows()) {
            const int sid = sidOf(line);
            // Assigning, not just inserting, lets a later line replace an earlier one, across
            // files as well: a sid in both Prop.bin and PetWeapon.bin ends as a pet weapon. The
            // order of kPropFiles is therefore part of the data. The entry holds only a view of
            // the line, which lives as long as the text of its file.
            if (sid > 0 || listed.sids == SidsFiled::all) mEntries.insert_or_assign(sid, Entry{&file, line});
        }
    }
}

// Returns null for an unknown sid. The first call for a known one makes the template and later
// calls return the same object. The entry owns it, so the pointer must not be used after the
// tables are gone.
const Prop* PropTables::find(int sid) {
    const auto found = mEntries.find(sid);
    if (found == mEntries.end()) return nullptr;
    Entry& entry = found->second;
    if (!entry.made) entry.made = entry.file->make(entry.line);
    return entry.made.get();
}

std::shared_ptr<const WeaponRow> PropTables::findShapedWeapon(int sid, int shape) {
    const auto* weapon = dynamic_cast<const Weapon*>(find(sid));
    // If find() returned null, the cast gives null too, so an unknown sid, an item that is no
    // weapon and an unknown shape all end here, before the next line could add an empty slot to
    // the map.
    if (!weapon || !mShapes.has(shape)) return nullptr;
    // A reference to the slot for this pair, empty at the first request. Map nodes do not move, so
    // it can still be filled at the end of the function.
    auto& shaped = mShapedWeapons[{sid, shape}];
    if (shaped) return shaped;

    // The lookup cannot fail, since find() has just found this sid.
    const Entry& entry = mEntries.at(sid);
    const TableText& weapons = entry.file->text;
    // The weapon's line is joined with the requested shape instead of the one it names itself.
    // That line needs a reader with the merged captions, so the file's own maker will not do. The
    // reader is built anew for each pair, which happens once because the row is then kept.
    const auto reader = itemReader<WeaponRow>(mShapes.mergedCaptions(weapons), kWeaponColumns);
    auto row = readItemRow<Weapon>(reader, mShapes.join(weapons, entry.line, shape));
    row->shapeSid = shape;  // mergedCaptions() leaves this column out, since both tables have it
    // The set stays that of the weapon as find() made it, whatever the merged line gave.
    row->setID = weapon->row().setID;
    // Drops the fraction towards zero: 12.8 becomes 12. The row from find() does not go through
    // this step.
    row->moveReduceSp = std::trunc(row->moveReduceSp);
    return shaped = std::move(row);
}

}  // namespace game
