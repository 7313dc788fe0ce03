/*
 * Keeps the weapons that can be shown for refining, sends the refining requests and stores what
 * the server answers. filterEquipments() has to fill the weapon list first, because
 * parseRefiningInfo() finds its weapon there by place. Requests that change a weapon share one
 * pending request, so a second is refused while the first waits, and a question about a weapon is
 * put off until then. Replies of the bag and the purse are turned into this class's own notices
 * for the views.
 */
#include "smithy/skills/SkillRefiningManager.h"

#include <fmt/core.h>

#include <algorithm>

#include "bag/PackManage.h"
#include "bag/SameItem.h"
#include "core/ServerSwitches.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "core/network/SendablePack.h"
#include "engine/base/Lookup.h"
#include "items/model/Equipment.h"
#include "items/model/PropManage.h"
#include "session/CommonManage.h"

namespace game {

namespace {

constexpr std::size_t kRefiningLogLength = 100;

// A third entry in a column converts the cell while it is loaded: totalExp goes through the server
// switches, and the rule texts below go through text().
const Column<RefiningGradeConfig> kRefiningGradeColumns[] = {
    {"sid", &RefiningGradeConfig::sid},
    {"imageName", &RefiningGradeConfig::imageName},
    {"canConcise", &RefiningGradeConfig::canConcise},
    {"totalExp", &RefiningGradeConfig::totalExp, ServerSwitches::getValueByKey}};
const Column<RefiningOperateConfig> kRefiningOperateColumns[] = {
    {"sid", &RefiningOperateConfig::sid},
    {"consumeNumber", &RefiningOperateConfig::consumeNumber},
    {"propSID", &RefiningOperateConfig::propSid}};
const Column<RefiningRuleConfig> kRefiningRuleColumns[] = {
    {"sid", &RefiningRuleConfig::sid},
    {"desc", &RefiningRuleConfig::desc, text},
    {"batchDesc", &RefiningRuleConfig::batchDesc, text},
    {"extraGetSkillCount", &RefiningRuleConfig::extraGetSkillCount}};

template <class Row>
const Row* firstRowWithSid(const std::vector<Row>& rows, int sid) {
    return findBy(rows, &Row::sid, sid);
}

// Begins a request with the weapon's pack and position; the callers append their own fields in the
// order the server reads them.
SendablePack refiningRequest(int number, const RefiningProp& weapon) {
    SendablePack request(8500, number);
    request.writeByte(static_cast<int>(weapon.held->pack)).writeShort(weapon.held->position);
    return request;
}

SkillRefiningData readRefiningData(PackageUnit& in, RefiningSkillType type) {
    // Braces evaluate their parts from left to right, so the reads follow the packet: two shorts,
    // an int and a byte. After them come a count byte and that many shorts for the candidates.
    SkillRefiningData data{type, in.readShort(), in.readShort(), in.readInt(), in.readByte()};
    data.candidates = readList(in, in.readByte(), &PackageUnit::readShort);
    return data;
}

}  // namespace

int RefiningProp::getUniqKey() const {
    return SkillRefiningManager::createUniqKeyByIndexAndType(held->position, held->pack);
}

bool RefiningProp::canRefine(RefiningSkillType type) const {
    // The item must be a weapon, or this would dereference null; filterEquipments() lets in
    // nothing else.
    const Weapon& weapon = *held->prop->as<Weapon>();
    return type == RefiningSkillType::active ? weapon.canConciseD() : weapon.canConciseP();
}

const Weapon* RefiningProp::findInBag() const {
    const auto& bag = PackManage::shared();
    const PackageProp* place = bag.getPackageProp(held->position, held->pack);
    const Weapon* now = place ? place->prop->as<Weapon>() : nullptr;
    // While the pack is being sorted a position says nothing about which item lies there, so the
    // weapon counts as not found.
    if (!now || bag.isBeingSorted(held->pack)) return nullptr;
    // Refining itself changes the skills, and may bind the weapon.
    const Ref<Weapon> seen = copyOf(*held->prop->as<Weapon>());
    seen->refinedSkills = now->refinedSkills;
    seen->bound = now->bound;
    return isSameItem(*seen, *now) ? now : nullptr;
}

// Null until addRefiningData() has stored an answer for this type.
const SkillRefiningData* RefiningProp::getRefiningDataByType(RefiningSkillType type) const {
    const auto& data = mData[static_cast<std::size_t>(type)];
    return data ? &*data : nullptr;
}

void RefiningProp::addRefiningData(SkillRefiningData data) {
    auto& kept = mData[static_cast<std::size_t>(data.type)];
    kept = std::move(data);
}

std::string RefiningOperateConfig::getConsumeIconPath() const {
    // A negative propSid stands for no item, so it isn't looked up. The diamond picture is also
    // used if the item is unknown.
    const Prop* item = propSid < 0 ? nullptr : PropManage::shared().find(propSid);
    return item ? item->getIcon() : "diamond_small.png";
}

SkillRefiningManager::SkillRefiningManager()
    : mGrades(loadRows("weaponUpSprite.bin", kRefiningGradeColumns)),
      mOperations(loadRows("weaponUpOperate.bin", kRefiningOperateColumns)),
      mRules(loadRows("RefineRule.bin", kRefiningRuleColumns)) {
    observe<&SkillRefiningManager::onBagReply>(PackManage::kQueue);
    observe<&SkillRefiningManager::onCommonReply>(CommonManage::kQueue);
    observe<&SkillRefiningManager::hearEnd>(PendingRequest::kEnded);
    mChange->onSilence(slot<&SkillRefiningManager::askAnew>(this));
}

void SkillRefiningManager::onBagReply() {
    const int command = PackManage::shared().lastCommand();
    // The queue notice doesn't tell which reply came, so the last command decides which notice to
    // pass on.
    if (command == kSlots) post(kSkillInfo);
    if (command == kLog) post(kLogsChanged);
    // The item pack and, below, the purses both count as means, so either of them can change what
    // the player can afford.
    if (command == PackManage::kItemPack) post(kMeansChanged);
}

void SkillRefiningManager::onCommonReply() {
    const int command = CommonManage::shared().lastCommand();
    if (command == CommonManage::kPurses) post(kMeansChanged);
    if (command == CommonManage::kError || command == CommonManage::kTip) post(kWarned);
}

void SkillRefiningManager::filterEquipments() {
    // The list is made of new objects, so refining data stored in the old ones doesn't carry over
    // and has to be requested again.
    mEquipments.clear();
    for (const PackType pack : {PackType::equipment, PackType::worn}) {
        for (const auto& held : PackManage::shared().slots(pack)) {
            if (held->prop->as<Weapon>() && !held->prop->isExpired()) mEquipments.push_back(make<RefiningProp>(held));
        }
    }
}

RefiningProp* SkillRefiningManager::getEquipByUniqKey(int key) const {
    const auto found = std::ranges::find(mEquipments, key, [](const auto& weapon) { return weapon->getUniqKey(); });
    return found == mEquipments.end() ? nullptr : found->get();
}

int SkillRefiningManager::createUniqKeyByIndexAndType(int position, PackType pack) {
    // Pack 2 and position 15 give 3015. Keys stay distinct as long as positions lie between 0 and
    // 999.
    return position + static_cast<int>(pack) * 1000 + 1000;
}

void SkillRefiningManager::requestForRefiningInfo(RefiningProp& weapon) {
    // An answer given now might still show the weapon as it was before the change. Only the latest
    // weapon is remembered; asking for a second one replaces the first.
    if (mChange->isAwaited()) {
        mToAskFor = &weapon;
        return;
    }
    // Otherwise hearEnd() would ask for it once more after the next change.
    mToAskFor = nullptr;
    mQuestion = make<PendingRequest>(kSlots);
    mQuestion->send(refiningRequest(8540, weapon));
}

bool SkillRefiningManager::sendChange(RefiningProp& weapon, const SendablePack& request) {
    if (!mChange->send(request)) return false;
    // Set only after the request was accepted, so askAnew() asks about the weapon whose change is
    // really under way.
    mChanged = &weapon;
    return true;
}

void SkillRefiningManager::hearEnd(Object* ended) {
    // Held by its own reference, because requestForRefiningInfo() clears mToAskFor while it still
    // uses the weapon.
    const Ref<RefiningProp> weapon = mToAskFor;
    if (ended == mChange.get() && weapon) requestForRefiningInfo(*weapon);
}

// Runs when a change got no answer. The server may have carried it out or not, so both the
// weapon's slots and the bag are requested again.
void SkillRefiningManager::askAnew() {
    refiningRequest(8540, *mChanged).send();
    PackManage::shared().askAnew();  // the stones may have been used up
}

bool SkillRefiningManager::requestRefining(RefiningProp& weapon, RefiningKind kind, RefiningSkillType type) {
    return sendChange(
        weapon, refiningRequest(8542, weapon).writeByte(static_cast<int>(kind)).writeByte(static_cast<int>(type)));
}

// The candidate must be a valid index into data.candidates. Both the skill and its index are sent,
// since the same skill may occur twice.
bool SkillRefiningManager::requestReplaceSkill(RefiningProp& weapon, const SkillRefiningData& data, int candidate) {
    const int sid = data.candidates[static_cast<std::size_t>(candidate)];
    return sendChange(
        weapon,
        refiningRequest(8543, weapon).writeByte(static_cast<int>(data.type)).writeShort(sid).writeByte(candidate));
}

bool SkillRefiningManager::requestSwallow(RefiningProp& weapon, RefiningSkillType type) {
    return sendChange(weapon, refiningRequest(8544, weapon).writeByte(static_cast<int>(type)));
}

bool SkillRefiningManager::requestSpecialSwallow(RefiningProp& weapon, const SkillRefiningData& data,
                                                 const std::vector<int>& candidates) {
    if (candidates.empty()) return false;
    SendablePack request = refiningRequest(8556, weapon);
    // With candidates {31, 45, 52} and the indices {0, 2} this writes the count 2, then 0 and 31,
    // 2 and 52, and last the type.
    request.writeShort(static_cast<int>(candidates.size()));
    for (const int index : candidates) {
        request.writeShort(index).writeShort(data.candidates[static_cast<std::size_t>(index)]);
    }
    return sendChange(weapon, request.writeByte(static_cast<int>(data.type)));
}

void SkillRefiningManager::parseRefiningInfo(PackageUnit& in) {
    // Read in its own statement, because the order in which function arguments are evaluated isn't
    // fixed and the pack comes before the position.
    const auto pack = static_cast<PackType>(in.readByte());
    RefiningProp* weapon = getEquipByUniqKey(createUniqKeyByIndexAndType(in.readSignedShort(), pack));
    if (!weapon) return;
    // Both slots are read before either is stored, so a cut packet leaves the weapon's earlier
    // data untouched.
    auto active = readRefiningData(in, RefiningSkillType::active);
    auto passive = readRefiningData(in, RefiningSkillType::passive);
    // A slot from a cut packet would look empty, and the player would swallow its candidates without being asked.
    if (in.isCut()) return;
    weapon->addRefiningData(std::move(active));
    weapon->addRefiningData(std::move(passive));
}

void SkillRefiningManager::parseRefiningEventLog(PackageUnit& in) {
    // Reads the value even for kinds that are skipped below, as the next event starts right after
    // it.
    const auto readEvent = [](PackageUnit& from) { return std::array{from.readByte(), from.readInt()}; };
    for (const auto& [kind, value] : readList(in, in.readByte(), readEvent)) {
        // Kind 2 is a number, a lower kind a skill; events with a higher kind are ignored.
        if (kind <= 2) mLogs.push_back({kind == 2 ? RefiningLogType::number : RefiningLogType::skill, value});
    }
    if (mLogs.size() > kRefiningLogLength) mLogs.pop_front();
}

const RefiningGradeConfig* SkillRefiningManager::getGradConfigBySid(int sid) const {
    return firstRowWithSid(mGrades, sid);
}

const RefiningOperateConfig* SkillRefiningManager::getOperateConfigBySid(int sid) const {
    return firstRowWithSid(mOperations, sid);
}

const RefiningRuleConfig* SkillRefiningManager::getRuleBySkillQuality(int grade) const {
    return firstRowWithSid(mRules, grade);
}

int SkillRefiningManager::getRefiningPropId() const {
    const auto* operation = getOperateConfigBySid(RefiningOperateConfig::kWithItem);
    return operation ? operation->propSid : 0;
}

std::vector<const EquipSkill*> SkillRefiningManager::getSortedSkillListByType(RefiningSkillType type) {
    // Only the sids are taken from the table; the skills themselves come from PropManage, whose
    // records the returned pointers refer to.
    const Column<EquipSkill> sids[] = {{"sid", &EquipSkill::sid}};
    std::vector<const EquipSkill*> skills;
    for (const auto& row : loadTable("EquipSkill.bin", sids)) {
        const EquipSkill* skill = PropManage::shared().equipmentSkillWithSkillID(row.sid);
        if (skill && skill->canConcise && skill->type == static_cast<int>(type)) skills.push_back(skill);
    }
    // Sorts by rising quality. Being stable, it keeps the table's order among skills of equal
    // quality.
    std::ranges::stable_sort(skills, {}, &EquipSkill::quality);
    return skills;
}

std::array<std::string, 2> SkillRefiningManager::getSkillProbabilityDisc(const EquipSkill& skill,
                                                                         const SkillRefiningData& data) {
    const auto added = static_cast<float>(data.addedRate);
    // The added rate counts hundredths of a percent, while skill.percent is printed as it is. With
    // addMaxPercent at 250, a rate of 120 gives "1.20%" and 250 gives "2.50%(MAX)"; the limit is
    // compared before the division.
    return {fmt::format("{:.2f}%", skill.percent),
            fmt::format("{:.2f}%{}", added / 100, added >= skill.addMaxPercent ? "(MAX)" : "")};
}

std::string SkillRefiningManager::getSkillExpDisc(const SkillRefiningData& data) const {
    const auto* grade = getGradConfigBySid(data.grade);
    // A grade without a row has no goal to show, so the text is empty.
    return grade ? fmt::format(" {} / {}", data.experience, grade->totalExp) : "";
}

}  // namespace game
