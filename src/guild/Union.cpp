/*
 * Turns the fields of a packet into guilds, members, applicants and records, and looks up what a
 * guild's level brings in UnionManage's table. The fields are told apart by nothing but their
 * order and width, so each reader has to take them exactly as they were written, even those it
 * drops. Checking isCut() is left to the caller.
 */
#include "guild/Union.h"

#include "guild/UnionManage.h"

namespace game {

namespace {

const UnionLevel& levelRowOf(const Union& guild) {
    // The level itself is the index, so level 3 takes the row at 3. Each getter looks it up anew,
    // and a changed level counts at once.
    return UnionManage::shared().unionLevelArray()[guild.level];
}

// Reads the last fields of a member or an applicant, which are the same for both.
void readStrength(PackageUnit& in, UnionHero& hero) {
    hero.combat = in.readInt();
    hero.vipLevel = in.readByte();
    hero.vipFlag = in.readByte() != 0;
    hero.might = in.readInt();
}

}  // namespace

int Union::getUnionMaintain() const {
    return levelRowOf(*this).unionMaintain;
}

int Union::getUnionPackCount() const {
    return levelRowOf(*this).wareHouseSize;
}

int Union::getMaxNumber() const {
    return levelRowOf(*this).maxNumber;
}

int Union::getUpLevelNeedWealth() const {
    return levelRowOf(*this).upLevelNeedWealth;
}

Union readUnionHeader(PackageUnit& in) {
    Union guild;
    guild.id = in.readInt();
    guild.unionName = in.readString();
    guild.heroName = in.readString();
    guild.level = in.readSignedByte();
    guild.memberCount = in.readSignedShort();
    guild.wealth = in.readInt();
    guild.rank = in.readSignedShort();
    guild.unionIntroduction = in.readString();
    // Three fields that no screen shows.
    in.readByte();
    in.readByte();
    in.readInt();
    return guild;
}

UnionHero readUnionMember(PackageUnit& in) {
    UnionHero member;
    member.playerId = in.readInt();
    member.name = in.readString();
    member.sex = in.readByte();
    member.offlineSeconds = in.readInt();
    member.position = in.readByte();
    member.contribution = in.readInt();
    member.level = in.readByte();
    readStrength(in, member);
    return member;
}

UnionApplyRecord readUnionApplicant(PackageUnit& in) {
    UnionApplyRecord record;
    record.applyId = in.readInt();
    record.hero.playerId = in.readInt();
    record.hero.name = in.readString();
    record.hero.sex = in.readByte();
    // An applicant's level is a short, while a member's is a byte, so the two readers cannot share
    // this part.
    record.hero.level = in.readSignedShort();
    readStrength(in, record.hero);
    return record;
}

UnionRecord readUnionRecord(PackageUnit& in) {
    UnionRecord record;
    record.isInvitation = in.readByte() != 0;
    record.id = in.readInt();
    // Dropped, but it has to be read to reach the names behind it.
    in.readInt();
    record.unionName = in.readString();
    record.chairmanName = in.readString();
    return record;
}

}  // namespace game
