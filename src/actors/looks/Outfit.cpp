/*
 * Keeps one item for each part of a figure and works out from them what is drawn. The constructor
 * puts on the items that have not expired, fills an empty head, hair or clothes with basic ones
 * and then applies the player's hide flags. Items and hidden places are stored apart, and only
 * shownParts() brings them together.
 */
#include "actors/looks/Outfit.h"

#include <algorithm>
#include <optional>

#include "core/Log.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

struct BasicPart {
    Part part;
    int male, female;
};
constexpr BasicPart kBasicParts[] = {
    {Part::expression, 14501, 15001}, {Part::hair, 11501, 12001}, {Part::cloth, 3001, 3501}};

// What is worn as each part, in the order of Part.
constexpr WearType kWornAs[kPartCount] = {WearType::weapon,    WearType::wing,    WearType::expression,
                                          WearType::hairStyle, WearType::clothe,  WearType::face,
                                          WearType::hat,       WearType::glasses, WearType::suit};

// The part of the figure that shows an item of this type; nothing when the figure does not show it.
std::optional<Part> getWearSpriteType(WearType type) {
    // The index found is the value of Part: a hat stands at place 6, which is Part::headDress.
    for (std::size_t place = 0; place < kPartCount; ++place) {
        if (kWornAs[place] == type) return static_cast<Part>(place);
    }
    return {};
}

WornPart partOfTemplate(int sid) {
    if (const auto* item = PropManage::shared().find<Equipment>(sid)) return {sid, item->look()};
    // The sid is kept with an empty look, so the place still counts as filled.
    gameLog.debug("the split Part:{} has no relevant config", sid);
    return {sid, {}};
}

}  // namespace

Outfit::Outfit(const Player& player) : mIsMale(player.sex == 1) {
    for (const auto& slot : player.wears) {
        if (!slot->prop->isExpired()) updatePlayerWear(*slot->prop);
    }
    setBasicShowPart();
    setWearInitShow(player.hideFlags);
}

void Outfit::updatePlayerWear(const Prop& item) {
    const auto* equipment = item.as<Equipment>();
    if (!equipment) return;
    if (const auto part = getWearSpriteType(equipment->wearType())) mParts[*part] = {item.sid(), equipment->look()};
}

void Outfit::removePlayerWear(WearType type) {
    if (const auto part = getWearSpriteType(type)) mParts[*part] = {};
    // Sid 0 marks the place as empty, and this call refills it if it is the head, the hair or the
    // clothes.
    setBasicShowPart();
}

void Outfit::setShowPart(WearType type, bool shown) {
    // The flag belongs to the place, not to the item, so it outlasts a change of items.
    if (const auto part = getWearSpriteType(type)) mHidden[static_cast<std::size_t>(*part)] = !shown;
}

void Outfit::setBasicShowPart() {
    for (const auto& [part, male, female] : kBasicParts) {
        if (mParts[part].sid == 0) mParts[part] = partOfTemplate(mIsMale ? male : female);
    }
}

void Outfit::setWearInitShow(int hideFlags) {
    setShowPart(WearType::hat, !(hideFlags & Player::kHideHat));
    setShowPart(WearType::glasses, !(hideFlags & Player::kHideGlasses));
    setShowPart(WearType::wing, !(hideFlags & Player::kHideWing));
    setShowPart(WearType::suit, !(hideFlags & Player::kHideSuit));
}

WornParts Outfit::shownParts(const Buff* shapeshift) const {
    WornParts parts;
    for (std::size_t place = 0; place < kPartCount; ++place) {
        const auto part = static_cast<Part>(place);
        // A hidden part stays at sid 0 here. A hidden suit therefore uncovers the clothes beneath
        // it.
        if (!mHidden[place]) parts[part] = mParts[part];
    }
    // The buff's figure takes the place of the suit, even of a hidden one.
    if (shapeshift) parts[Part::suit] = partOfTemplate(shapeshift->shapeshiftResSid);
    if (!shapeshift && parts[Part::suit].sid == 0) return parts;

    WornParts inSuit;
    inSuit[Part::suit] = parts[Part::suit];
    if (shapeshift && shapeshift->isHide) return inSuit;
    // Only these two remain beside a suit. They come from the filtered parts, so a hidden wing
    // stays hidden.
    for (const Part part : {Part::weapon, Part::decoration}) inSuit[part] = parts[part];
    return inSuit;
}

bool isBasicPart(int sid) {
    return std::ranges::any_of(kBasicParts,
                               [sid](const BasicPart& part) { return sid == part.male || sid == part.female; });
}

const Buff* getShapeshiftBuff(std::span<const int> buffSids) {
    for (const int sid : buffSids) {
        const Buff* buff = PropManage::shared().findBuff(sid);
        // Sids without a buff are skipped, and the order of the list decides between several.
        if (buff && buff->isShapeshift) return buff;
    }
    return nullptr;
}

}  // namespace game
