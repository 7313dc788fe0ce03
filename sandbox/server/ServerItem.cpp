/*
 * Turns items, soul stones and pets into the fields that packets carry after a sid. An item does
 * not store its kind: kind() looks the sid up in a table of ranges, and record() picks the layout
 * by that kind. Equipment nests the record of the soul stone set in it, and a pet nests the
 * records of what it wears through slotFields(), so a change to one layout reaches the others that
 * embed it. The order and width of the fields are the format itself.
 */
#include "sandbox/server/ServerItem.h"

#include <iterator>

namespace game {

namespace {

using ItemRecord = ServerItemKind::Record;

// The kinds of items in the sample package's tables, in the order of the sids.
constexpr ServerItemKind kItemKinds[] = {
    {1, ItemRecord::weapon, PackType::equipment, 1, 200, WearType::weapon},
    {1001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::deputyWeapon},
    {2001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::hat},
    {3001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::clothe},
    {4001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::glasses},
    {5001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::face},
    {6001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::wing},
    {7001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::ring},
    {8001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::necklace},
    {11001, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::suit},
    {11501, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::hairStyle},
    {14501, ItemRecord::equipment, PackType::equipment, 1, 200, WearType::expression},
    {16001, ItemRecord::plain, PackType::equipment, 1, 100, WearType::aid},
    {16501, ItemRecord::plain, PackType::equipment, 1, 100, WearType::bubble},
    {17001, ItemRecord::pet, PackType::pet, 1, 100, WearType::pet},
    {18001, ItemRecord::weapon, PackType::pet, 1, 200, WearType::petWeapon},
    {18101, ItemRecord::equipment, PackType::pet, 1, 200, WearType::petDeputyWeapon},
    {18201, ItemRecord::equipment, PackType::pet, 1, 200, WearType::petAid},
    {20001, ItemRecord::soulStone, PackType::equipment, 1, 300},
    {21001, ItemRecord::plain, PackType::items, 99, 50},  // stones, runes and gems
    {23001, ItemRecord::quenching, PackType::items, 99, 50},
    {24001, ItemRecord::purse, PackType::items, 1, 20},
    {24101, ItemRecord::inscribed, PackType::items, 1, 20},
    {25001, ItemRecord::plain, PackType::items, 99, 20},
    {26101, ItemRecord::plain, PackType::pet, 99, 20},
    {26103, ItemRecord::plain, PackType::items, 99, 20},  // the pet window counts these and the eggs in the item pack
};

// The values are numbered from 1 and preceded by their count. `extra` is a 1 followed by its
// fields, or a lone 0 when the stone has none.
Fields soulFields(const ServerSoul& soul) {
    Fields all{i16(soul.growth), i16(soul.suit), i8(soul.suitLevel), i8(soul.isSuitActive), i8(sizeOf(soul.values))};
    int order = 0;
    for (const auto& [type, value] : soul.values) all += {i8(++order), i8(type), value};
    return {all, soul.extra ? Fields{i8(1), i8(0), i8(soul.extra->type), soul.extra->value} : i8(0)};
}

Fields holeFields(const std::vector<int>& holes) {
    Fields all = i8(sizeOf(holes));
    int position = 0;
    for (const int gem : holes) {
        // A filled hole gives 1, the gem and its place; the others give 0 and whether the hole is
        // open. Holes {gem, 0, -1} become 3, then 1 gem 0, then 0 1, then 0 0.
        all += gem > 0 ? Fields{i8(1), gem, position} : Fields{i8(0), i8(gem == ServerItem::kEmptyHole)};
        ++position;
    }
    return all;
}

Fields equipmentFields(const ServerItem& item) {
    // The equipment keeps just the sid and soul of its stone, so a temporary item is made to get
    // the record. It takes over the bound flag and has no soulStone itself, which ends the nesting
    // here.
    const ServerItem stone{.sid = item.soulStone, .bound = item.bound, .soul = item.soul};
    // Only a player's weapon names its own sid as its shape; other equipment, pet weapons
    // included, sends 0 unless an illusion is set.
    const int ownShape = item.kind().wearType == WearType::weapon ? item.sid : 0;
    const auto& [grade, text, combat] = item.gemBonus;
    return {item.quenchExp,
            stone.sid > 0 ? Fields{i8(1), stone.sid, stone.record()} : i8(0),
            item.illusion > 0 ? item.illusion : ownShape,
            i8(item.illusion > 0),
            holeFields(item.holes),
            grade > 0 ? Fields{i8(grade), text, combat} : i8(0)};
}

}  // namespace

const ServerItemKind& ServerItem::kind() const {
    // Finds the first kind that starts above the sid and steps back one: 26102 stops at 26103 and
    // yields the kind from 26101. The table must stay sorted for this. Raising sids below 1 to 1
    // keeps the search from ending at the first row, which has nothing before it.
    return *std::prev(std::ranges::upper_bound(kItemKinds, std::max(sid, 1), {}, &ServerItemKind::firstSid));
}

Fields ServerItem::record() const {
    const Fields base{i8(bound), i16(count), secondsLeft, i8(renewal)};
    switch (kind().record) {
        case ItemRecord::plain:
            break;
        case ItemRecord::equipment:
            return {base, equipmentFields(*this)};
        case ItemRecord::weapon:
            return {base, equipmentFields(*this), i16(refinedSkills[0]), i16(refinedSkills[1])};
        case ItemRecord::soulStone:
            return {base, soulFields(soul)};
        case ItemRecord::purse:
            return {base, amount};
        case ItemRecord::inscribed:
            return {base, inscription};
        case ItemRecord::quenching:
            return {base, quenchExp};
        case ItemRecord::pet:
            // An item holds no pet data beyond sid and bound, so the rest comes from the defaults
            // of ServerPet. This record replaces `base` instead of following it.
            return ServerPet{.sid = sid, .name = "Stray", .bound = bound}.record();
    }
    return base;
}

Fields slotFields(const ServerItems& items) {
    Fields all{};
    for (const auto& [position, item] : items) all += {i16(position), item.sid, item.record()};
    return all;
}

Fields ServerPet::record() const {
    Fields all{uid, i16(level), experience, i8(fights), i8(bound), name, combat};
    all += {passiveSkillFields(), activeSkillFields()};
    // Unlike the skills, these go without a count, as the array has a fixed size of eight.
    for (const int value : nature) all += value;
    return {all, stage, wearFields()};
}

Fields ServerPet::passiveSkillFields() const {
    Fields all = sizeOf(passiveSkills);
    for (const auto& skill : passiveSkills) {
        all += {i16(skill.sid), skill.points, i8(skill.isFirst), i8(skill.isLearnt)};
    }
    return all;
}

Fields ServerPet::activeSkillFields() const {
    Fields all = sizeOf(activeSkills);
    for (const int skill : activeSkills) all += skill;
    return all;
}

Fields ServerPet::wearFields() const {
    return {i8(sizeOf(wears)), slotFields(wears)};
}

}  // namespace game
