/*
 * Fills worn items from packets and derives their price, look, attributes and combat power. The
 * getters combine the shared table row with the optional soul stone whenever they are called. A
 * weapon reads the equipment part first, then its refined skills, and last swaps its row for that
 * of its shape, so that later getters see the shaped values.
 */
#include "items/model/Equipment.h"

#include <iterator>

#include "core/Log.h"
#include "items/model/Amounts.h"
#include "items/model/PropKinds.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

// The number, from 0 to 4, of the icon and look that an equipment has at this level.
std::size_t splendourAt(int level) {
    static constexpr int kFirstLevels[] = {8, 12, 14, 16};
    // The index of the first threshold above the level counts the thresholds already reached:
    // level 7 gives 0, level 8 gives 1, level 13 gives 2 and level 16 gives 4. The list must stay
    // sorted.
    return static_cast<std::size_t>(std::ranges::upper_bound(kFirstLevels, level) - std::begin(kFirstLevels));
}

double wearFactor(WearType type) {
    // The number of the WearType is the index, so the order must follow that enum. Types without a
    // key keep the factor 1.
    static constexpr const char* kKeys[] = {"HAT",        "CLOTHE", "WEAPON", "DEPUTY_WEAPON", "HAIR_STYLE", "GLASSES",
                                            "EXPRESSION", "FACE",   "SUIT",   "WING",          nullptr,      "RING",
                                            "NECKLACE",   nullptr,  nullptr,  "PETWEAR",       "PETWEAR",    "PETWEAR"};
    const char* key = type == WearType::common ? nullptr : kKeys[static_cast<int>(type)];
    return key ? combatWeight(key) : 1;
}

}  // namespace

WearableProp::WearableProp(std::shared_ptr<const Row> row) : PropKind(std::move(row)) {
    canRenewal = this->row().canRenewal;
}

Equipment::Equipment(std::shared_ptr<const Row> row)
    : PropKind(std::move(row)), shapeSid(this->row().shapeSid), openHoles(this->row().bore) {}

bool Equipment::readPropFromUnit(PackageUnit& in) {
    Prop::readPropFromUnit(in);
    quenchExp = in.readInt();
    soulStone.reset();
    if (in.readByte() != 0) readSoulStone(in);
    shapeSid = in.readInt();
    isIllusion = in.readByte() == 1;
    readHoles(in);
    // Assigning the whole struct also clears the text and combat of an earlier read, as the packet
    // carries them only for a grade above 0.
    gemBonus = {.grade = in.readByte()};
    if (gemBonus.grade > 0) {
        gemBonus.text = in.readString();
        gemBonus.combat = in.readInt();
    }
    return !in.isCut();
}

void Equipment::readSoulStone(PackageUnit& in) {
    const int stoneSid = in.readInt();
    if (const auto* stone = PropManage::shared().find<SoulStone>(stoneSid)) {
        soulStone.emplace(*stone).readPropFromUnit(in);
    } else {
        // All soul stones have the same fields in a packet, so what follows this one can still be read.
        gameLog.error("the equipment {} has the unknown soul stone {}", sid(), stoneSid);
        SoulStone(std::make_shared<SoulStoneRow>()).readPropFromUnit(in);
    }
}

void Equipment::readHoles(PackageUnit& in) {
    const int holeCount = in.readByte();
    holes.assign(static_cast<std::size_t>(holeCount), 0);
    openHoles = lockedHoles = 0;
    // Filled holes count as open too. Three holes sent as empty and open, empty and locked, and
    // filled with gem 5001 for place 0 give openHoles 2, lockedHoles 1 and holes {5001, 0, 0}.
    for (int i = 0; i < holeCount && !in.isCut(); ++i) {
        if (in.readByte() == 0) {
            ++(in.readByte() != 0 ? openHoles : lockedHoles);
            continue;
        }
        ++openHoles;
        const int gem = in.readInt();
        const int place = in.readInt();
        if (place >= 0 && place < holeCount) holes[static_cast<std::size_t>(place)] = gem;
    }
}

int Equipment::getColor() const {
    return soulStone ? soulStone->getColor() : row().color;
}

int Equipment::getLevel() const {
    return soulStone ? soulStone->getLevel() : 0;
}

const std::string& Equipment::getIcon() const {
    const std::array icons{&row().icon, &row().icon2, &row().icon3, &row().icon4, &row().icon5};
    return *icons[splendourAt(getLevel())];
}

int Equipment::getPrice() const {
    const auto priceOf = [](const Prop& item) { return static_cast<double>(item.row().salePrice) * item.count; };
    return toAmount(priceOf(*this) + (soulStone ? priceOf(*soulStone) : 0));
}

Attributes Equipment::getAttributes() const {
    // Copies the attributes out of the row, which other items share and which must not be scaled
    // in place.
    Attributes values = row();
    if (!soulStone) return values;
    for (const auto& type : kAttributeTypes) values.*type.value = scaled(values.*type.value, soulStone->getFactor());
    return values;
}

int Equipment::getAddLife() const {
    return soulStone ? scaled(row().addLife, soulStone->getFactor()) : row().addLife;
}

Attributes Equipment::getTotalAttributes() const {
    Attributes values = getAttributes();
    if (soulStone) values += soulStone->getAttributes();
    return values;
}

// Sums in hundredths of a point. A row worth 1001 with a stone of factor 1.5 and combat 299 gives
// 1501 + 299 = 1800; with a wear factor of 1, gems of 400 and a bonus of 100 this becomes 2300, so
// 23 is returned. Gems and bonus are added after the wear factor and are not scaled by it.
int Equipment::getCombat() const {
    double sum = static_cast<double>(weigh(row())) + row().addLife * combatWeight("ADD_LIFE");
    if (soulStone) {
        sum = std::trunc(static_cast<float>(sum) * soulStone->getFactor());
        sum += soulStone->getCombat();
    }
    sum *= wearFactor(wearType());
    for (const int gemSid : holes) {
        if (const Gem* gem = PropManage::shared().find<Gem>(gemSid)) sum += gem->capacity();
    }
    return toAmount((sum + gemBonus.combat) / 100);
}

bool Weapon::readPropFromUnit(PackageUnit& in) {
    Equipment::readPropFromUnit(in);
    for (int& skill : refinedSkills) skill = in.readShort();
    // Has to follow the base read, which supplies shapeSid. The call is virtual, so a PetWeapon
    // keeps its row here.
    fantasizeByShapeSID(shapeSid);
    return !in.isCut();
}

void Weapon::fantasizeByShapeSID(int shape) {
    if (auto shaped = PropManage::shared().findShapedWeapon(sid(), shape)) {
        mRow = std::move(shaped);
        shapeSid = shape;
    }
}

WearLook Weapon::look() const {
    const std::size_t splendour = splendourAt(getLevel());
    return splendour == 0 ? row().look : row().higherLooks[splendour - 1];
}

const EquipSkill* Weapon::getSkill() const {
    return PropManage::shared().equipmentSkillWithSkillID(row().skills);
}

}  // namespace game
