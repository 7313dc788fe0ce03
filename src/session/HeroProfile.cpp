/*
 * Reads a player's profile from a packet field by field. The order and the width of the reads are
 * the format itself: one read too many or too few shifts everything after it. When the list of
 * worn items or of titles can't be read, readHeroProfile() returns early with what it has so far.
 */
#include "session/HeroProfile.h"

#include <iterator>

namespace game {

namespace {

constexpr int kPetSlot = 14;

// The order here is the order of the values in the packet, so a new attribute can't simply be put
// anywhere.
constexpr int Attributes::*kProfileAttributes[] = {
    &Attributes::phyAttack, &Attributes::magicAttack, &Attributes::phyDef, &Attributes::magicDef,
    &Attributes::luck,      &Attributes::tenacity,    &Attributes::talent, &Attributes::critical,
    &Attributes::damage,    &Attributes::decrDamage};

void readFigures(PackageUnit& in, HeroProfile& hero) {
    hero.id = in.readInt();
    hero.level = in.readSignedShort();
    hero.name = in.readString();
    hero.sex = in.readSignedByte();
    hero.guild = in.readInt();
    hero.guildName = in.readString();
    hero.ranking = in.readInt();
    hero.signature = in.readString();
    hero.experience = in.readInt();
    hero.experienceCap = in.readInt();
    hero.vipLevel = in.readSignedByte();
    hero.vipSecondsLeft = in.readInt();
    hero.might = in.readInt();
    for (int* value : {&hero.stamina, &hero.staminaCap, &hero.extraStamina, &hero.extraStaminaCap}) {
        *value = in.readSignedShort();
    }
    hero.combat = in.readInt();
    hero.life = in.readInt();
    hero.sp = in.readInt();
    for (const auto value : kProfileAttributes) hero.*value = in.readInt();
    hero.hideFlags = in.readSignedByte();
}

HeldItem readWornPlace(PackageUnit& in) {
    const int slot = in.readSignedShort();
    // The number of the pet slot is sent as a short, that of any other slot as an int.
    return {.position = slot, .sid = slot == kPetSlot ? in.readSignedShort() : in.readInt()};
}

HeldTitle readTitleNumber(PackageUnit& in) {
    return {.sid = in.readSignedShort()};
}

}  // namespace

HeroProfile readHeroProfile(PackageUnit& in) {
    HeroProfile hero;
    readFigures(in, hero);
    if (!readOwnedList(in, in.readSignedByte(), hero.wears, readWornPlace, owners().readWornItem)) return hero;
    for (int& figure : hero.statistics) figure = in.readInt();
    hero.marriageState = in.readInt();
    hero.partner = in.readInt();
    hero.wornTitle = in.readSignedShort();
    if (!readOwnedList(in, in.readSignedShort(), hero.titles, readTitleNumber, owners().readTitle)) return hero;
    hero.wornFrame = in.readSignedShort();
    hero.frames = readNumbers(in, in.readSignedShort(), &PackageUnit::readSignedShort);
    for (const auto& [type, value] : readNumbers(in, in.readSignedByte(), &PackageUnit::readSignedByte)) {
        // A type outside the table is skipped, but its value has already been read, so favor is
        // still read from the right place. The type comes from a signed byte and can be negative.
        if (type >= 0 && type < std::ssize(kAttributeTypes)) hero.training.*kAttributeTypes[type].value = value;
    }
    hero.favor = in.readInt();
    return hero;
}

}  // namespace game
