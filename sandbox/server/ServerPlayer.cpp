/*
 * Builds the replies that describe the player and changes his belongings, pets and money. Changes
 * go straight into the fields of ServerPlayer, and the reply is then read from those fields, so
 * the change has to come first. Packs are reached through containerOf(), and store() is the common
 * way in for give() and award(). Worn items are keyed by wear type; the pet that fights joins them
 * only when they are written.
 */
#include "sandbox/server/ServerPlayer.h"

#include <set>

namespace game {

namespace {

Fields wornFields(const ServerPlayer& player) {
    const ServerPet* pet = player.fightingPet();
    // The fighting pet lives in `pets`, not in `worn`, so the count has to include it: five worn
    // items and a pet give 6.
    Fields all{i8(sizeOf(player.worn) + (pet ? 1 : 0)), slotFields(player.worn)};
    if (pet) all += {i16(static_cast<int>(WearType::pet)), i16(pet->sid), pet->record()};
    return all;
}

Fields titleFields(const ServerTitle& title) {
    return title.text ? Fields{i16(title.sid), *title.text} : i16(title.sid);
}

// Marriage, titles and frames.
Fields honourFields(const ServerPlayer& player) {
    Fields all{player.marriageState, player.partner, i16(player.wornTitle), i16(sizeOf(player.titles))};
    for (const auto& title : player.titles) all += titleFields(title);
    all += {i16(player.wornFrame), i16(sizeOf(player.frames))};
    for (const auto& [id, value] : player.frames) all += {i16(id), value};
    return all;
}

std::string shownGuildName(const ServerPlayer& player) {
    return player.guild > 0 ? player.guildName : "";
}

}  // namespace

Fields ServerPlayer::record() const {
    Fields all{uid, i16(level), name, i8(sex), guild, gold, diamonds, coupons, medals, experience, i8(vipLevel)};
    all += {i16(stamina), i16(0), i8(hideFlags), i16(equipmentCells), i16(itemCells), i16(petCells), i16(settings)};
    all += honourFields(*this);
    // Without a guild these fields are absent rather than empty. At the end of the record they
    // shift no other field.
    if (guild > 0) all += {guildName, i8(guildPost)};
    return all;
}

Fields ServerPlayer::otherRecord() const {
    const auto title = std::ranges::find(titles, wornTitle, &ServerTitle::sid);
    Fields all{i16(level), name, i8(sex), i8(hideFlags), i8(vipLevel), i8(vipLevel > 0), might, shownGuildName(*this)};
    all += {uid, wornFields(*this), marriageState, partner};
    // A worn title that is not among `titles` goes out as its bare sid. This can happen, as the
    // answer to 7524 sets whatever number it reads.
    all += title == titles.end() ? i16(wornTitle) : titleFields(*title);
    return {all, i16(wornFrame), frames.contains(wornFrame) ? frames.at(wornFrame) : 0};
}

Reply ServerPlayer::profile() const {
    constexpr int kRanking = 42, kStaminaCap = 100, kSp = 240;
    const int experienceCap = 100 * level * level;  // as in the table of levels
    Reply reply{5009, uid, i16(level), name, i8(sex), guild, shownGuildName(*this), kRanking, signature};
    reply.add(experience, experienceCap, i8(vipLevel), vipSecondsLeft, might);
    reply.add(i16(stamina), i16(std::max(stamina, kStaminaCap)), i16(extraStamina), i16(extraStaminaCap));
    const Attributes& has = attributes;
    reply.add(combat, has.life, kSp, has.phyAttack, has.magicAttack, has.phyDef, has.magicDef, has.luck, has.tenacity);
    reply.add(has.talent, has.critical, has.damage, has.decrDamage, i8(hideFlags), wornFields(*this));
    reply.add(merit, 0, wins, losses);
    // Whole divisions: 132 wins give 66, 44, 33, 22, 16, 11, 6 and 3.
    for (const int share : {2, 3, 4, 6, 8, 12, 20, 40}) reply.add(wins / share);  // the record of his fights
    reply.add(honourFields(*this), i8(std::size(kAttributeTypes)));
    int number = 0;
    for (const auto& type : kAttributeTypes) reply.add(i8(number++), training.*type.value);
    return reply.add(favor);
}

Reply ServerPlayer::vipState() const {
    return {8604, i8(vipLevel), vipPoints, 10, vipSecondsLeft, i8(hasVipAward), i16(vipBoxTimes)};
}

Reply ServerPlayer::list(PackType pack) const {
    // Worn items have another layout, with the uid and the pet, so they leave before a command is
    // chosen. Packs not named below share 8502, just as containerOf() sends them to `items`.
    if (pack == PackType::worn) return wears();
    const int command = pack == PackType::equipment    ? 8504
                        : pack == PackType::depositBox ? 8530
                        : pack == PackType::pet        ? 8562
                                                       : 8502;
    return {command, i16(sizeOf(container(pack))), slotFields(container(pack))};
}

Reply ServerPlayer::wears() const {
    return {8510, uid, wornFields(*this)};
}

Reply ServerPlayer::petList() const {
    Reply reply{10003, i16(sizeOf(pets))};
    for (const auto& pet : pets) reply.add(i16(pet.sid), pet.record());
    return reply;
}

Reply ServerPlayer::bagSizes() const {
    return {8539, i16(equipmentCells), i16(itemCells)};
}

ServerItems ServerPlayer::*ServerPlayer::containerOf(PackType pack) {
    return pack == PackType::equipment    ? &ServerPlayer::equipment
           : pack == PackType::depositBox ? &ServerPlayer::depositBox
           : pack == PackType::worn       ? &ServerPlayer::worn
           : pack == PackType::pet        ? &ServerPlayer::petPack
                                          : &ServerPlayer::items;
}

int ServerPlayer::cells(PackType pack) const {
    return pack == PackType::equipment    ? equipmentCells
           : pack == PackType::depositBox ? depositCells
           : pack == PackType::pet        ? petCells
                                          : itemCells;
}

// The pointer leads into the map: it survives insertions, but not the erasing of this item, which
// take() does when the count runs out.
ServerItem* ServerPlayer::find(PackType pack, int position) {
    const auto found = container(pack).find(position);
    return found == container(pack).end() ? nullptr : &found->second;
}

std::optional<int> ServerPlayer::positionOf(int sid) const {
    // Only the pack where the kind belongs is searched, so an item that is worn or in the deposit
    // box is not found.
    for (const auto& [position, item] : container(ServerItem{sid}.kind().pack)) {
        if (item.sid == sid) return position;
    }
    return std::nullopt;
}

std::optional<int> ServerPlayer::freePosition(PackType pack) const {
    for (int position = 0; position < cells(pack); ++position) {
        if (!container(pack).contains(position)) return position;
    }
    return std::nullopt;
}

std::optional<int> ServerPlayer::store(const ServerItem& item) {
    const ServerItemKind& kind = item.kind();
    for (auto& [position, held] : container(kind.pack)) {
        // An added item is never split: with 98 held and a limit of 99, two more pieces go to a
        // free cell. Bound and unbound pieces stay apart. Other fields are not compared, and a
        // merged stack keeps those of the held item.
        if (held.sid != item.sid || held.bound != item.bound || held.count + item.count > kind.stack) continue;
        held.count += item.count;
        return position;
    }
    const auto position = freePosition(kind.pack);
    if (position) container(kind.pack)[*position] = item;
    return position;
}

Replies ServerPlayer::give(const ServerItem& item) {
    if (!store(item)) return {};
    return list(item.kind().pack);
}

Reply ServerPlayer::take(PackType pack, int position, int count) {
    // The subtraction happens inside the condition, after the null check. Taking 5 of 3 leaves -2
    // and erases the item; an empty position changes nothing and still returns the list.
    if (ServerItem* item = find(pack, position); item && (item->count -= count) <= 0) container(pack).erase(position);
    return list(pack);
}

Reply ServerPlayer::wear(const ServerItem& item) {
    // Overwrites whatever was worn there. Neither the old item nor the new one is moved to or from
    // a pack here; that is left to the caller.
    worn[static_cast<int>(item.kind().wearType)] = item;
    return wears();
}

ServerPet* ServerPlayer::findPet(int petUid) {
    const auto found = std::ranges::find(pets, petUid, &ServerPet::uid);
    return found == pets.end() ? nullptr : &*found;
}

const ServerPet* ServerPlayer::fightingPet() const {
    const auto found = std::ranges::find(pets, true, &ServerPet::fights);
    return found == pets.end() ? nullptr : &*found;
}

Reply ServerPlayer::addPet(ServerPet pet) {
    pet.uid = 501;
    // Ends one above the highest uid held, but at least at 501: 501 and 503 lead to 504. The
    // push_back() below may move the pets, so pointers from findPet() or fightingPet() must not be
    // kept across this call.
    for (const auto& held : pets) pet.uid = std::max(pet.uid, held.uid + 1);
    pets.push_back(std::move(pet));
    return petList();
}

int& ServerPlayer::money(BuyType currency) {
    return currency == BuyType::gold    ? gold
           : currency == BuyType::gifts ? coupons
           : currency == BuyType::medal ? medals
                                        : diamonds;
}

Replies ServerPlayer::earn(BuyType currency, int amount) {
    int& changed = money(currency);
    changed += amount;
    // Compares addresses, because money() also gives diamonds for a currency it does not name. The
    // amount is negative here, so paying 100 raises diamondsSpent by 100.
    if (&changed == &diamonds && amount < 0) diamondsSpent -= amount;
    Reply reply{5014};
    for (const int* held : {&gold, &coupons, &medals, &diamonds}) reply.add(held == &changed ? amount : 0, *held);
    return reply;
}

Replies ServerPlayer::award(const ServerAward& award) {
    int flags = 0;
    Fields blocks{};
    const auto add = [&](int flag, int change, int& held) {
        if (change == 0) return;
        flags |= flag;
        blocks += {change, held += change};
    };
    // Each change other than 0 sets its bit and adds the change and the new total. 200 experience
    // and 500 gold on top of 1500 and 50000 give flags 6 and the blocks 200, 1700, 500, 50500. The
    // blocks follow the order of these calls, not that of the bits.
    add(4, award.experience, experience);
    add(2, award.gold, gold);
    add(8, award.coupons, coupons);
    add(16, award.medals, medals);
    add(32, award.merit, merit);

    std::set<PackType> changed;
    int stored = 0;
    Fields slots{};
    for (const auto& item : award.items) {
        const auto position = store(item);
        if (!position) continue;
        const ServerItemKind& kind = item.kind();
        changed.insert(kind.pack);
        ++stored;
        slots += {i8(static_cast<int>(kind.pack)), i16(*position), item.sid};
        if (kind.record != ServerItemKind::Record::pet) slots += item.record();
    }
    if (stored > 0) {
        flags |= 1;
        blocks += {i16(stored), slots};
    }

    Replies replies;
    // The lists are read after all items are stored, and the set names a pack once, however many
    // items it got.
    for (const PackType pack : changed) replies.push_back(list(pack));
    return replies + Reply{5017, i8(award.kind), i8(flags), blocks};
}

}  // namespace game
