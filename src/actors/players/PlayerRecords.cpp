/*
 * Reads player records from packets as a chain of blocks that fill one Player. The order of the
 * blocks, and of the reads within them, is the layout of the packet: a read that is left out or
 * has the wrong width shifts everything after it. readBlocks stops at the first block that fails
 * or runs past the end of the packet. What has been read up to then stays in the player, so a
 * caller who gets false holds a partly updated record.
 */
#include "actors/players/PlayerRecords.h"

#include <initializer_list>
#include <iterator>

#include "actors/players/TitleManager.h"
#include "core/Log.h"

namespace game {

namespace {

// Reads a part of a record. False when it has met something whose length nobody knows.
using RecordBlock = bool (*)(Player&, PackageUnit&);

bool readBlocks(Player& player, PackageUnit& in, std::initializer_list<RecordBlock> blocks) {
    for (const RecordBlock read : blocks) {
        // Most blocks return true whatever happens and rely on this check for a packet that ends
        // too early. It comes after the block, so a block itself reads on past the end.
        if (read(player, in) && !in.isCut()) continue;
        gameLog.error("reply {}: the record of player {} can't be read to its end", in.command, player.uid);
        return false;
    }
    return true;
}

// ---- parts that several records have

bool readIdentity(Player& player, PackageUnit& in) {
    player.level = in.readSignedShort();
    player.name = in.readString();
    player.sex = in.readSignedByte();
    return true;
}

bool initPlayerMarriageStatusFromServerData(Player& player, PackageUnit& in) {
    player.fianceId = in.readInt();
    player.spouseId = in.readInt();
    return true;
}

bool readAllTitles(Player& player, PackageUnit& in) {
    TitleManager::shared().readAllTitleInfoWithPlayer(player, in);
    return true;
}

bool readAllRim(Player& player, PackageUnit& in) {
    player.wornFrame = in.readSignedShort();
    // Replaces the whole map, so frames that the packet doesn't name are gone.
    player.frames = readNumbers(in, in.readSignedShort(), &PackageUnit::readSignedShort);
    return true;
}

// ---- the own record

bool readAccount(Player& player, PackageUnit& in) {
    player.guildId = in.readInt();
    // Sets the amounts and leaves the change of each purse as it was.
    for (Purse* purse : {&player.gold, &player.diamonds, &player.gifts, &player.medals}) purse->amount = in.readInt();
    player.experience = in.readInt();
    player.vipLevel = in.readSignedByte();
    // This record has a single number for both, so stamina counts as full until readProgress reads
    // the two separately.
    player.stamina = player.staminaCap = in.readSignedShort();
    in.readShort();  // reserved
    player.hideFlags = in.readSignedByte();
    for (int* size : {&player.equipmentPackSize, &player.itemPackSize, &player.petPackSize}) {
        *size = in.readSignedShort();
    }
    player.gameSettings = in.readShort();
    return true;
}

bool readGuildPost(Player& player, PackageUnit& in) {
    // Uses the guildId that readAccount has read, so this block must come after it. Name and post
    // are in the packet for members only; for others nothing may be read, and old values are
    // cleared.
    const bool isMember = player.guildId > 0;
    player.guildName = isMember ? in.readString() : "";
    player.guildPost = isMember ? in.readSignedByte() : 0;
    return true;
}

// ---- the record of another player

bool readStanding(Player& player, PackageUnit& in) {
    player.hideFlags = in.readSignedByte();
    player.vipLevel = in.readSignedByte();
    player.vipFlag = in.readByte() != 0;
    player.might = in.readInt();
    player.guildName = in.readString();
    in.readInt();  // the uid of whoever wears the items that follow: the same player
    return true;
}

bool readWornTitleAndRim(Player& player, PackageUnit& in) {
    TitleManager::shared().readTitleInfoWithPlayer(player, in);
    player.wornFrame = in.readSignedShort();
    // Writes one entry and keeps the others, unlike readAllRim. The frame's number is the key, so
    // it has to be read first.
    player.frames[player.wornFrame] = in.readInt();
    return true;
}

// ---- the profile

bool readProgress(Player& player, PackageUnit& in) {
    player.guildId = in.readInt();
    player.guildName = in.readString();
    player.ranking = in.readInt();
    player.signature = in.readString();
    player.experience = in.readInt();
    player.experienceCap = in.readInt();
    player.vipLevel = in.readSignedByte();
    player.vipRemainSeconds = in.readInt();
    player.might = in.readInt();
    for (int* value : {&player.stamina, &player.staminaCap, &player.extraStamina, &player.extraStaminaCap}) {
        *value = in.readSignedShort();
    }
    // The totals are taken as the packet gives them, not added up from the worn items.
    HeroInfo& all = player.totals;
    for (int* value : {&all.combat, &all.life, &all.sp, &all.phyAttack, &all.magicAttack, &all.phyDef, &all.magicDef,
                       &all.luck, &all.tenacity, &all.talent, &all.critical, &all.damage, &all.decrDamage}) {
        *value = in.readInt();
    }
    player.hideFlags = in.readSignedByte();
    return true;
}

bool readStatistics(Player& player, PackageUnit& in) {
    for (int* value : {&player.merit, &player.secondStatistic, &player.wins, &player.losses}) *value = in.readInt();
    for (int& figure : player.battleRecord) figure = in.readInt();
    return true;
}

bool readTrainingAndFavor(Player& player, PackageUnit& in) {
    // The packet lists pairs of type and value, so a type that it leaves out must fall back to 0
    // rather than keep its old value.
    player.training = {};
    for (const auto& [type, value] : readNumbers(in, in.readSignedByte(), &PackageUnit::readSignedByte)) {
        // The type is an index into kAttributeTypes. A pair with an unknown type is dropped, but
        // it has been read already, so the favor after it is still found in its place.
        if (type >= 0 && type < std::ssize(kAttributeTypes)) player.training.*kAttributeTypes[type].value = value;
    }
    player.favor = in.readInt();
    return true;
}

}  // namespace

bool readOwnRecord(Player& player, PackageUnit& in) {
    // Read ahead of the blocks, so that an error logged by readBlocks names the right player.
    player.uid = in.readInt();
    return readBlocks(
        player, in,
        {readIdentity, readAccount, initPlayerMarriageStatusFromServerData, readAllTitles, readAllRim, readGuildPost});
}

// Reads no uid into the player: the caller must have set it.
bool readOtherRecord(Player& player, PackageUnit& in) {
    return readBlocks(
        player, in,
        {readIdentity, readStanding, readWornItems, initPlayerMarriageStatusFromServerData, readWornTitleAndRim});
}

bool readHeroProfile(Player& player, PackageUnit& in) {
    player.uid = in.readInt();
    return readBlocks(player, in,
                      {readIdentity, readProgress, readWornItems, readStatistics,
                       initPlayerMarriageStatusFromServerData, readAllTitles, readAllRim, readTrainingAndFavor});
}

// Serves as a block of two records and is also called alone through getWears. The old items are
// dropped first; a count of 0 or less leaves the player with none.
bool readWornItems(Player& player, PackageUnit& in) {
    player.wears.clear();
    for (int left = in.readSignedByte(); left > 0; --left) {
        const int position = in.readSignedShort();
        // A pet's sid takes a short and any other sid an int, so the position must be known before
        // the sid can be read.
        const int sid = position == static_cast<int>(WearType::pet) ? in.readShort() : in.readInt();
        const Ref<Prop> item = readHeldProp(in, sid);
        // Without the item nobody knows how many bytes belong to it, so the rest can't be read.
        // The items before it stay in the list.
        if (!item) return false;
        player.wears.push_back(make<PackageProp>(PackType::worn, position, item));
    }
    // Checked here too, since getWears doesn't go through readBlocks.
    return !in.isCut();
}

}  // namespace game
