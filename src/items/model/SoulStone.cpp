/*
 * Reads a soul stone from a packet and works out what it adds, as attributes, combat power and
 * text. readPropFromUnit fills the suit, its active flag and the drawn values; the other methods
 * compute from these and the table row at each call, so no stored result has to be refreshed after
 * a change. getCombat builds on getAttributes and adds the one kind of value that getAttributes
 * passes over.
 */
#include "items/model/SoulStone.h"

#include <iterator>
#include <utility>

#include "core/Strings.h"
#include "core/Texts.h"
#include "items/model/Amounts.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

// Replaces the order that the packet gives for the extra attribute, so that it stands behind drawn
// values with a smaller order.
constexpr int kExtraAttributeOrder = 7;

SoulStoneAttribute readDrawnAttribute(PackageUnit& in) {
    SoulStoneAttribute attribute;
    attribute.order = in.readByte();
    attribute.type = in.readByte();
    attribute.value = in.readInt();
    return attribute;
}

// Not std::sort: attributes with the same `order` have to stand as these exchanges leave them.
void sortAtttrbutes(std::vector<SoulStoneAttribute>& attributes) {
    // With the orders 2, 2, 1 the first and last change places, so the two equal ones end up in
    // reverse; a stable sort would keep them as they were.
    for (auto first = attributes.begin(); first != attributes.end(); ++first) {
        for (auto later = first + 1; later != attributes.end(); ++later) {
            if (later->order < first->order) std::iter_swap(first, later);
        }
    }
}

// The sum of the chances of all suits that the stone can get, except for one suit.
float chanceOfSuits(const SoulStoneRow& stone, float SuitAttribute::*chance, int exceptSid) {
    float sum = 0;
    // Candidates that the suit table lacks add nothing, and a sid listed twice counts twice.
    for (const int sid : stone.suitCandidates) {
        const SuitAttribute* candidate = PropManage::shared().findSuitAttribute(sid);
        if (candidate && sid != exceptSid) sum += candidate->*chance;
    }
    return sum;
}

const char* activatingWearKey(WearType type) {
    static constexpr std::pair<WearType, const char*> kKeys[] = {
        {WearType::hat, "TXT_MALL_HAT"},
        {WearType::clothe, "TXT_MALL_CLOTHE"},
        {WearType::weapon, "TXT_MALL_ARMS"},
        {WearType::deputyWeapon, "TXT_MALL_PROMPT_ASSISTANT"},
        {WearType::wing, "TXT_MALL_WING"},
        {WearType::ring, "TXT_MALL_TIPS_RING"},
        {WearType::necklace, "TXT_MALL_PROMPT_GOODS_TYPE_TORQUE"}};
    for (const auto& [wear, key] : kKeys) {
        if (wear == type) return key;
    }
    return "";
}

}  // namespace

// Level 1 adds no gain. With a base of 100 and a luap of 0.5, level 2 gives 150 and level 3 gives
// 200. Level 0 or less returns the base untouched.
Attributes SuitAttribute::values() const {
    if (level <= 0) return base;
    Attributes values;
    for (const auto& type : kAttributeTypes) {
        const auto value = static_cast<float>(base.*type.value);
        // In a statement of its own, so that no processor rounds product and sum in one step.
        const float gain = value * luap * static_cast<float>(level - 1);
        values.*type.value = toAmount(value + gain);
    }
    return values;
}

// The reads follow the order of the packet and must not be rearranged. The result is false when
// the packet was cut short.
bool SoulStone::readPropFromUnit(PackageUnit& in) {
    Prop::readPropFromUnit(in);
    growth = in.readSignedShort();
    // Copies the table's suit into the stone. This has to come before the level is read, since the
    // copy overwrites the level as well.
    if (const SuitAttribute* named = PropManage::shared().findSuitAttribute(in.readShort())) suit = *named;
    suit.level = in.readByte();
    isSuitActive = in.readByte() != 0;
    attributes = readList(in, in.readSignedByte(), readDrawnAttribute);
    hasExtraAttribute = in.readByte() != 0;
    if (hasExtraAttribute) attributes.emplace_back(readDrawnAttribute(in)).order = kExtraAttributeOrder;
    sortAtttrbutes(attributes);
    return !in.isCut();
}

Attributes SoulStone::getAttributes() const {
    Attributes sum = isSuitActive ? suit.values() : Attributes{};
    for (const SoulStoneAttribute& drawn : attributes) {
        // Skips kAddLifeType, which has no field in Attributes, and protects the array from other
        // types outside it.
        if (drawn.type < 0 || drawn.type >= std::ssize(kAttributeTypes)) continue;
        int& value = sum.*kAttributeTypes[drawn.type].value;
        // Added as double, because the sum of two ints could overflow before toAmount sees it.
        value = toAmount(static_cast<double>(value) + drawn.value);
    }
    return sum;
}

int SoulStone::getCombat() const {
    auto sum = static_cast<double>(weigh(getAttributes()));
    // Only the values that getAttributes has skipped are added here, so no value is weighed twice.
    for (const SoulStoneAttribute& drawn : attributes) {
        if (drawn.type == kAddLifeType) sum += drawn.value * combatWeight("ADD_LIFE");
    }
    return toAmount(sum);
}

std::string SoulStone::SuitAtttributeTypeToString() const {
    // Indexed by the number of the enumerator, so the keys must stay in the order of
    // SuitAttributeType.
    static constexpr const char* kKeys[] = {"TXT_PACKAGE_PROPERTY_GOODS_SUN",  "TXT_PACKAGE_PROPERTY_GOODS_MOON",
                                            "TXT_PACKAGE_PROPERTY_GOODS_STAR", "TXT_PACKAGE_PROPERTY_GOODS_WATER",
                                            "TXT_PACKAGE_PROPERTY_GOODS_FIRE", "TXT_PACKAGE_PROPERTY_GOODS_ELECTRICITY",
                                            "TXT_PACKAGE_PROPERTY_GOODS_DARK"};
    return text(kKeys[static_cast<int>(suit.suitAttributeType)]);
}

std::string SoulStone::SuitAtttributeToString() const {
    const std::string& sentence = text("TXT_PACKAGE_SUITACT");
    // The text needs two "/s" marks, for the suit's type and the wearing place. Empty pieces are
    // kept so that a mark at either end still yields three parts.
    const auto parts = splitString(sentence, "/s", EmptyPieces::keep);
    if (parts.size() < 3) return sentence;
    return parts[0] + SuitAtttributeTypeToString() + parts[1] + text(activatingWearKey(row().activationWearType)) +
           parts[2];
}

float SoulStone::getSuitProbability() const {
    return chanceOfSuits(row(), &SuitAttribute::reforgeP, 0);
}

// Leaves out the present suit, since changing to the same one is no change.
float SoulStone::getSuitChangeProbability() const {
    return chanceOfSuits(row(), &SuitAttribute::changeSuitP, suit.sid);
}

float SoulStone::getSuitUpProbability() const {
    return suit.level2ReforgeP;
}

}  // namespace game
