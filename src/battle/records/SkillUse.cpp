/*
 * Reads the use of a skill or a card, where the skill or the type decides which fields follow the
 * common ones. A wrong branch would shift everything read after it. For a card this concerns the
 * hits, whose count lies behind the details.
 */
#include "battle/records/SkillUse.h"

#include "battle/records/FightNews.h"

namespace game {

namespace {

// A card's hit has a layout of its own and no states or rage. Its byte says 0 for killed, and any
// other value counts as hurt.
Hit readCardHit(PackageUnit& in) {
    return {.uid = in.readInt(),
            .place = readMapPoint(in),
            .hurtState = in.readByte() != 0 ? Hit::kHurt : Hit::kKilled,
            .critical = in.readByte(),
            .value = in.readInt()};
}

void readCardDetails(PackageUnit& in, CardUse& use) {
    switch (use.type) {
        case CardUse::kTeleport:
            use.place = {static_cast<float>(in.readInt()), static_cast<float>(in.readInt())};
            break;
        case CardUse::kCheaperCards:
        case CardUse::kFreeSteps:
            use.value = in.readInt();
            break;
        case CardUse::kHide:
            use.value = in.readByte();
            break;
        // Nothing more is in the packet for this type: the one shown is the user himself.
        case CardUse::kShowUser:
            use.shown = {use.uid};
            break;
        case CardUse::kFly:
            use.value = in.readSignedShort();
            break;
        case CardUse::kShowSome:
        case CardUse::kShowOthers:
            use.shown = readUids(in);
            break;
    }
}

}  // namespace

SkillUse readSkillUse(PackageUnit& in) {
    SkillUse use{in.readInt(), in.readInt(), in.readSignedByte()};
    switch (use.skill) {
        case SkillUse::kCure:
            use.targets = {in.readInt()};
            use.amount = in.readSignedShort();
            break;
        // Here the amount comes before the targets, while for kCure it comes behind the single
        // target.
        case SkillUse::kCureTeam:
            use.amount = in.readSignedShort();
            use.targets = readUids(in);
            break;
        case SkillUse::kAnger:
            use.targets = {in.readInt()};
            use.amount = in.readByte();
            break;
        case SkillUse::kHide:
            use.targets = {in.readInt()};
            break;
        case SkillUse::kHideTeam:
            use.targets = readUids(in);
            break;
    }
    return use;
}

CardUse readCardUse(PackageUnit& in) {
    // After a refusal nothing else is read, and the default record has isAccepted false and type
    // -1.
    if (in.readByte() == 0) return {};
    CardUse use{true, in.readInt(), in.readInt(), in.readSignedShort(), in.readByte(), in.readSignedShort()};
    readCardDetails(in, use);
    use.hits = readWholeList(in, in.readInt(), readCardHit);
    return use;
}

}  // namespace game
