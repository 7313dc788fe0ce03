/*
 * Loads the item tables when the keeper is constructed and answers lookups from them. The column
 * lists tie each table column to a member, with a converter where the cell needs one. Lookups hand
 * out pointers into the loaded tables, whereas create() copies a template, so that a caller can
 * change the item or read a packet into it without touching what others share.
 */
#include "items/model/PropManage.h"

#include <iterator>

#include "core/Texts.h"
#include "engine/base/Lookup.h"
#include "items/tables/ItemColumns.h"
#include "items/tables/PropTables.h"

namespace game {

namespace {

bool isTrueInCapitals(std::string_view cell) {
    return cell == "TRUE";
}

// The table holds ten-thousandths; the skill holds per cent.
float skillPercentOf(std::string_view cell) {
    // A cell of 2500 gives 25. Dividing by a double keeps the fraction, so 1250 gives 12.5.
    return static_cast<float>(toInt(cell) / 10000.0 * 100);
}

// The result is the position of the name in kAttributeTypes, so reordering that list changes the
// stored types. ADD_LIFE is tried after the list and has a number of its own; a name found in
// neither place gives 0.
int attributeTypeOf(std::string_view cell) {
    const std::string name = _my_strupr(std::string(cell));
    for (int type = 0; type < std::ssize(kAttributeTypes); ++type) {
        if (name == kAttributeTypes[type].name) return type;
    }
    return name == "ADD_LIFE" ? kAddLifeType : 0;
}

const Column<SuitAttribute> kSuitColumns[] = {{"sid", &SuitAttribute::sid},
                                              {"suitAttributeType", &SuitAttribute::suitAttributeType},
                                              {"level", &SuitAttribute::level},
                                              {"luap", &SuitAttribute::luap},
                                              {"reforgeP", &SuitAttribute::reforgeP},
                                              {"level2ReforgeP", &SuitAttribute::level2ReforgeP},
                                              {"changeSuitP", &SuitAttribute::changeSuitP}};

// Passing text as the converter turns the cell from a text key into the text itself. Columns
// without a converter take the cell by the type of their member.
const Column<EquipSkill> kEquipSkillColumns[] = {
    {"sid", &EquipSkill::sid},
    {"name", &EquipSkill::name, text},
    {"description", &EquipSkill::description, text},
    {"levelUpExp", &EquipSkill::levelUpExp},
    {"quality", &EquipSkill::quality},
    {"imageName", &EquipSkill::imageName},
    {"swallowAsk", &EquipSkill::swallowAsk, isOne},
    {"qualityImageName", &EquipSkill::qualityImageName},
    {"percent", &EquipSkill::percent, skillPercentOf},
    {"addMaxPercent", &EquipSkill::addMaxPercent,
     [](std::string_view cell) { return static_cast<float>(toInt(cell)); }},
    {"canUse", &EquipSkill::canUse, isTrueInCapitals},
    {"type", &EquipSkill::type},
    {"canConcise", &EquipSkill::canConcise, isTrueInCapitals}};

const Column<Buff> kBuffColumns[] = {{"sid", &Buff::sid},
                                     {"name", &Buff::name, text},
                                     {"description", &Buff::description, text},
                                     {"icon", &Buff::icon},
                                     {"isShapeshift", &Buff::isShapeshift, isYes},
                                     {"shapeshiftResSid", &Buff::shapeshiftResSid},
                                     {"isHide", &Buff::isHide, isYes}};

// These rows have no sid. The attribute's name becomes its type number, by which
// findRandomAttribute looks them up.
const Column<SoulStoneAttribute> kRandomAttributeColumns[] = {
    {"attributeName", &SoulStoneAttribute::type, attributeTypeOf}, {"maxValue", &SoulStoneAttribute::value}};

const Column<EquipmentKitData> kKitColumns[] = {{"sid", &EquipmentKitData::sid},
                                                {"setid", &EquipmentKitData::setid},
                                                {"suitAttributeType", &EquipmentKitData::suitAttributeType},
                                                {"name", &EquipmentKitData::name}};

}  // namespace

struct PropManage::Tables {
    PropTables props;
    // The attribute columns are written into the nested member base here, whereas a Buff takes
    // them directly.
    Table<SuitAttribute> suitAttributes =
        loadTable("SuitAttribute.bin", kSuitColumns, attributeColumns<SuitAttribute>(&SuitAttribute::base));
    Table<EquipSkill> equipSkills = loadTable("EquipSkill.bin", kEquipSkillColumns);
    Table<Buff> buffs = loadTable("Buff.bin", kBuffColumns, attributeColumns());
    // Plain lists without an index by sid: these rows are searched by type, and the kits are
    // handed out as a whole.
    std::vector<SoulStoneAttribute> randomAttributes = loadRows("RandomAttribute.bin", kRandomAttributeColumns);
    std::vector<EquipmentKitData> kits = loadRows("EquipmentKitData.bin", kKitColumns);
};

PropManage::PropManage() : mTables(std::make_unique<Tables>()) {}

// Defaulted here and not in the header, because the unique_ptr can delete Tables only where that
// struct is complete.
PropManage::~PropManage() = default;

const Prop* PropManage::find(int sid) const {
    return mTables->props.find(sid);
}

Ref<Prop> PropManage::create(int sid, int count) const {
    const Prop* found = find(sid);
    if (!found) return nullptr;
    // The virtual copy keeps the item's real kind, so that the right readPropFromUnit runs on it
    // later. That read replaces the count set below by the one in the packet.
    Ref<Prop> item = found->copy();
    item->count = count;
    return item;
}

std::shared_ptr<const WeaponRow> PropManage::findShapedWeapon(int sid, int shape) const {
    return mTables->props.findShapedWeapon(sid, shape);
}

const Buff* PropManage::findBuff(int sid) const {
    return mTables->buffs.find(sid);
}

const SuitAttribute* PropManage::findSuitAttribute(int sid) const {
    return mTables->suitAttributes.find(sid);
}

const EquipSkill* PropManage::equipmentSkillWithSkillID(int sid) const {
    return mTables->equipSkills.find(sid);
}

const SoulStoneAttribute* PropManage::findRandomAttribute(int type) const {
    const auto& all = mTables->randomAttributes;
    return findLastBy(all, &SoulStoneAttribute::type, type);
}

const std::vector<EquipmentKitData>& PropManage::kits() const {
    return mTables->kits;
}

}  // namespace game
