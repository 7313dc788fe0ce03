/*
 * Answers the requests about the player's bag: using, moving, wearing, sorting, selling, renewing,
 * splitting and decomposing items, along with lists and profiles. Handlers read a pack and a
 * position from the request, change the player's containers directly, and answer with a result
 * code, fresh lists or both. Using an item goes through useItem, which checks, takes the item and
 * then runs its effect; an effect registered in the server's itemEffects comes before the built-in
 * switch. The registration at the end ties request numbers to handlers.
 */
#include <algorithm>
#include <span>
#include <utility>

#include "sandbox/server/GameServers.h"
#include "sandbox/server/SampleItems.h"

namespace game {
namespace {

constexpr int kBagFull = 26, kBagAtLimit = 42, kBagRefused = 0;
// The limit is checked before drinking, not after: at 200 a potion is refused, at 199 it still
// adds its full 20.
constexpr int kMostStamina = 200;

struct BagPlace {
    PackType pack;
    int position;
};

// The braces fix the order of reading: first the byte for the pack, then the position. With a
// normal function call the two reads could swap.
BagPlace readBagPlace(Request& in) {
    return {static_cast<PackType>(in.readByte()), in.readSignedShort()};
}

// Either place may be empty.
void exchangeItems(ServerPlayer& player, BagPlace one, BagPlace other) {
    // An empty node is skipped, so an empty place gets no entry in the container. Otherwise find
    // would meet an item there that doesn't exist.
    const auto put = [&player](BagPlace place, ServerItems::node_type item) {
        if (item) player.container(place.pack)[place.position] = std::move(item.mapped());
    };
    // Both items are taken out before either is put back, so neither overwrites the other. If both
    // places are the same, the second extract finds nothing and the item returns to where it was.
    auto first = player.container(one.pack).extract(one.position);
    auto second = player.container(other.pack).extract(other.position);
    put(other, std::move(first));
    put(one, std::move(second));
}

// The number of boxes that are left decides which prize a box gives. Everybody is told who has won what.
Replies drawFromBox(ServerPlayer& player, const ServerItem& box) {
    constexpr struct {
        int sid, count;
        const char* name;
    } kPrizes[] = {{sample::kRuby, 1, "Ruby"}, {sample::kSapphire, 1, "Sapphire"}, {sample::kJuicyBone, 8, "Bone"}};
    // The count comes from the copy that useItem made before taking the box. A stack of 4 gives 4
    // % 3 = 1, the sapphire; a stack of 3 gives the ruby, and 5 gives the bones.
    const auto& prize = kPrizes[box.count % sizeOf(std::span(kPrizes))];
    const bool isVipBox = box.sid == sample::kRoyalBox;
    const Replies drawn =
        player.award({.items = {{prize.sid, prize.count}}}) + Reply{5030, i8(isVipBox), i8(1), player.name, prize.name};
    // Only the royal box uses up one of the limited openings. useItem has already refused it when
    // none was left, so the number doesn't fall below zero here.
    if (!isVipBox) return drawn;
    --player.vipBoxTimes;
    return drawn + player.vipState();
}

// What happens when an item is used. Most items are only used up.
Replies effectOfUse(ServerPlayer& player, const ServerItem& item, const std::string& text) {
    using namespace sample;
    switch (item.sid) {
        case kGoldPouch:
            return player.earn(BuyType::gold, 1000);
        case kPrizePurse:
            return player.earn(BuyType::gold, item.amount);
        case kWisdomPotion:
            return player.award({.experience = 500});
        case kStaminaPotion:
            return Reply{5039, 20, player.stamina += 20};
        case kSparePocket:
            player.itemCells += 5;
            player.equipmentCells += 5;
            return player.bagSizes();
        case kLuckyBox:
        case kRoyalBox:
            return drawFromBox(player, item);
        case kAdventurerPack:
            return player.award(
                {.items = {{kRoughStrongStone, 5}, {kFineStrongStone, 3}, {kPerfectStrongStone}, {kStaminaPotion, 2}}});
        case kWelcomeGift:
            return player.award({.gold = 2000, .items = {{kStaminaPotion, 3}}});
        case kCopperEgg:
            return player.addPet({.sid = kFoxCub, .name = "Fox Cub"});
        case kSilverEgg:
            return player.addPet({.sid = kOwl, .name = "Owl"});
        case kGoldenEgg:
            return player.addPet({.sid = kLittleDragon, .name = "Little Dragon"});
        case kSkillBiscuit:
            if (const ServerPet* pet = player.fightingPet()) {
                // fightingPet returns a pointer to a const pet, so the change goes through findPet
                // with the same uid.
                for (auto& skill : player.findPet(pet->uid)->passiveSkills) skill.points += 5;
                return Reply{10010, pet->uid, pet->passiveSkillFields()};
            }
            return {};
        case kRoleNameCard:
            player.name = text;
            return player.profile();
        case kGuildNameCard:
            player.guildName = text;
            return player.profile();
        case kTeamNameCard:
            player.teamName = text;
            return {};
        case kPetNameCard:
            if (const ServerPet* pet = player.fightingPet()) player.findPet(pet->uid)->name = text;
            return player.petList();
        case kFrostIllusion:
        case kStarIllusion:
        case kIllusionEraser:
            // The worn pack uses the number of the wear type as the position. The eraser shares
            // this branch and writes 0, which removes the illusion.
            if (ServerItem* weapon = player.find(PackType::worn, static_cast<int>(WearType::weapon))) {
                weapon->illusion = item.sid == kFrostIllusion  ? kFrostCrossbow
                                   : item.sid == kStarIllusion ? kStarStaff
                                                               : 0;
            }
            return player.wears();
        default:
            return {};
    }
}

// All refusals come before the item is taken, so a refused use costs nothing. After that the item
// is gone, whatever its effect does.
Replies useItem(GameServer& server, Request& in) {
    ServerPlayer& player = server.player;
    const auto [pack, position] = readBagPlace(in);
    // The text is optional: it's read only if the request goes on and its next byte is above 0.
    // The name cards need it.
    const std::string text = in.hasMore() && in.readByte() > 0 ? in.readString() : "";
    const ServerItem* held = player.find(pack, position);
    if (!held) return Reply{8506, i8(kBagRefused)};
    // A copy, because the effect still needs the sid, the amount and the old count after take has
    // changed the stack.
    const ServerItem item = *held;
    // This is a range of sids, so a new item numbered between these two also needs a free position
    // before it can be opened.
    const bool holdsItems = item.sid >= sample::kLuckyBox && item.sid <= sample::kAdventurerPack;
    const std::pair<bool, int> refusals[] = {
        {holdsItems && !player.freePosition(PackType::items), kBagFull},
        {item.sid == sample::kStaminaPotion && player.stamina >= kMostStamina, kBagAtLimit},
        {item.sid == sample::kRoyalBox && player.vipBoxTimes < 1, kBagRefused},
        {item.sid == sample::kGuildNameCard && player.guild <= 0, kBagRefused},
        {item.sid == sample::kPetNameCard && !player.fightingPet(), kBagRefused}};
    // The first refusal that applies decides the result, so the order of the table is the order of
    // precedence.
    for (const auto& [applies, result] : refusals) {
        if (applies) return Reply{8506, i8(result)};
    }
    // The item is taken in a statement of its own, before the effect runs, so its place may
    // already be free when the prizes are stored.
    const Replies used = Reply{8506, i8(kSuccess)} + player.take(pack, position);
    const auto effect = server.itemEffects.find(item.sid);
    return used + (effect == server.itemEffects.end() ? effectOfUse(player, item, text) : effect->second());
}

Replies moveItem(ServerPlayer& player, Request& in) {
    const BagPlace from = readBagPlace(in), to = readBagPlace(in);
    const ServerItem* moved = player.find(from.pack, from.position);
    ServerItem* met = player.find(to.pack, to.position);
    if (!moved) return Reply{8508, i8(kBagRefused)};
    // Stacks merge only if everything fits: with a limit of 10, moving 3 onto 5 makes 8, but
    // moving 7 onto 5 swaps the two. Without the test for met != moved, an item dropped on its own
    // place would be doubled and then erased.
    if (met && met != moved && met->sid == moved->sid && met->count + moved->count <= met->kind().stack) {
        met->count += moved->count;
        player.container(from.pack).erase(from.position);
    } else {
        exchangeItems(player, from, to);
    }
    const Replies replies = Reply{8508, i8(kSuccess)} + player.list(from.pack);
    return to.pack == from.pack ? replies : replies + player.list(to.pack);
}

// Serves both putting on and taking off, since each is an exchange between the bag and the worn
// pack. An empty bag position counts as fitting, and then the worn item simply moves there. Both
// lists are sent even when the item doesn't fit, so the client can show the real state again.
Replies changeWear(ServerPlayer& player, int bagPosition, int wearType) {
    const ServerItem* next = player.find(PackType::equipment, bagPosition);
    const bool fits = !next || static_cast<int>(next->kind().wearType) == wearType;
    if (fits) exchangeItems(player, {PackType::equipment, bagPosition}, {PackType::worn, wearType});
    return Reply{8513, i8(fits)} + player.list(PackType::equipment) + player.wears();
}

Replies putOnItem(ServerPlayer& player, Request& in) {
    const int bagPosition = in.readSignedShort();
    return changeWear(player, bagPosition, in.readSignedShort());
}

// This request names the wear type first and the bag position second, the reverse of putOnItem.
Replies takeOffItem(ServerPlayer& player, Request& in) {
    const int wearType = in.readSignedShort();
    return changeWear(player, in.readSignedShort(), wearType);
}

Replies collateItems(ServerPlayer& player, Request& in) {
    const auto pack = static_cast<PackType>(in.readByte());
    std::multimap<int, ServerItem> bySid;
    // The exchange empties the pack and the loop runs over the old contents. The multimap sorts by
    // sid and keeps items of the same sid in their former order. Stacks aren't merged, only moved
    // together and numbered from 0 without gaps.
    for (const auto& [position, item] : std::exchange(player.container(pack), {})) bySid.emplace(item.sid, item);
    int position = 0;
    for (const auto& [sid, item] : bySid) player.container(pack)[position++] = item;
    return player.list(pack);
}

Replies sellItem(ServerPlayer& player, Request& in) {
    const auto [pack, position] = readBagPlace(in);
    const ServerItem* item = player.find(pack, position);
    if (!item) return Reply{8517, i8(kBagRefused)};
    // The gold is worked out and earned before take, since the item may no longer exist
    // afterwards. The reply still puts the sale first and the money last.
    const Replies paid = player.earn(BuyType::gold, item->kind().salePrice * item->count);
    return Reply{8517, i8(kSuccess)} + player.take(pack, position, item->count) + paid;
}

Replies renewItem(ServerPlayer& player, Request& in) {
    constexpr int kPrice = 50, kDay = 86400;
    const auto [pack, position] = readBagPlace(in);
    const BuyType currency = in.readByte() == 1 ? BuyType::gifts : BuyType::point;
    const int days = in.readSignedShort();
    ServerItem* item = player.find(pack, position);
    if (!item || player.money(currency) < kPrice) return Reply{8519, i8(kBagRefused)};
    // A negative number of days makes the item last without limit, stored as -1. Otherwise the
    // days are added to what is left, at most 365 at once: 3600 seconds and 7 days make 3600 +
    // 604800 = 608400. An expired or unlimited item counts from 0. The price is the same for any
    // number of days.
    item->secondsLeft = days < 0 ? -1 : std::max(item->secondsLeft, 0) + std::min(days, 365) * kDay;
    return Reply{8519, i8(kSuccess)} + player.list(pack) + player.pay(currency, kPrice);
}

Replies splitItem(ServerPlayer& player, Request& in) {
    const auto [pack, position] = readBagPlace(in);
    const int count = in.readSignedShort();
    ServerItem* item = player.find(pack, position);
    // At least one piece has to stay behind and one has to move. If anything is wrong, the
    // unchanged list is the whole answer.
    if (const auto free = player.freePosition(pack); free && item && count > 0 && count < item->count) {
        // The stack is reduced first and then copied whole, so that the new one keeps its other
        // properties; only its count is replaced. Splitting 3 from 10 leaves 7 and 3.
        item->count -= count;
        (player.container(pack)[*free] = *item).count = count;
    }
    return player.list(pack);
}

Replies decomposeItem(ServerPlayer& player, Request& in) {
    const auto [pack, position] = readBagPlace(in);
    if (!player.find(pack, position)) return player.list(pack);
    // The whole stack is decomposed, so its count is read before take removes it. 3 pieces give 6
    // rough stones and 3 pieces of scrap iron.
    const int count = player.find(pack, position)->count;
    const Reply rest = player.take(pack, position, count);
    return rest + player.award({.items = {{sample::kRoughStrongStone, 2 * count}, {sample::kScrapIron, count}}});
}

Replies hideParts(ServerPlayer& player, Request& in) {
    player.hideFlags = in.readByte();
    return {};
}

Replies showProfile(ServerPlayer& player, Request& in) {
    const int uid = in.readInt();
    in.ignoreRest();
    // The client may ask for its own profile with -1 as well as with its own uid.
    return uid == -1 || uid == player.uid ? player.profile() : ServerPlayer::other(uid).profile();
}

Replies bagGreeting(const ServerPlayer& player) {
    const Fields noLimit{i8(0), 0, 0};  // the same for strengthening, refining and refining skills
    return {player.bagSizes(),
            player.list(PackType::items),
            player.list(PackType::equipment),
            player.list(PackType::pet),
            player.wears(),
            Reply{8747, noLimit, noLimit, noLimit},
            Reply{8552, i16(player.lock)},
            player.petList()};
}

const GameAnswers bag([](GameServer& server) {
    ServerPlayer& player = server.player;
    server.greetWith([&player] { return bagGreeting(player); });
    server.answer(10003, [&player](Request&) { return player.petList(); });

    constexpr std::pair<int, PackType> kLists[] = {
        {8501, PackType::items}, {8503, PackType::equipment}, {8509, PackType::worn}, {8529, PackType::depositBox}};
    for (const auto& list : kLists) {
        // The pack is copied into the handler, because the loop variable is gone by the time a
        // request arrives.
        server.answer(list.first, [&player, pack = list.second](Request&) { return player.list(pack); });
    }

    for (const int use : {8505, 8515}) server.answer(use, [&server](Request& in) { return useItem(server, in); });

    // Each action here needs just the player and the request. useItem is registered apart because
    // it also needs the server, for the registered effects.
    constexpr std::pair<int, Replies (*)(ServerPlayer&, Request&)> kActions[] = {
        {5008, showProfile}, {8507, moveItem},  {8511, putOnItem}, {8512, takeOffItem}, {8514, collateItems},
        {8516, sellItem},    {8518, renewItem}, {8523, hideParts}, {8532, splitItem},   {8535, decomposeItem}};
    for (const auto& action : kActions) {
        server.answer(action.first, [&player, act = action.second](Request& in) { return act(player, in); });
    }
});

}  // namespace
}  // namespace game
