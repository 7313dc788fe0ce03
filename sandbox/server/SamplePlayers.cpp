// What the stand-in's players begin with.
#include <iterator>

#include "sandbox/server/SampleItems.h"
#include "sandbox/server/ServerPlayer.h"

namespace game {

namespace {

constexpr int kSecondsOfDay = 86400, kRenewable = static_cast<int>(BuyType::giftsOrPoint);

// Growth and values are the same for each soul made here; only the suit differs. Suit 0, as in the
// rocket tube, is none of the suits in SampleItems.h.
ServerSoul sampleSoul(int suit, int suitLevel) {
    return {.growth = 15, .suit = suit, .suitLevel = suitLevel, .values = {{2, 24}, {0, 180}, {8, 12}}};
}

ServerItems inOrder(std::initializer_list<ServerItem> list) {
    ServerItems items;
    // The size before the insertion is the key, so the places run 0, 1, 2 without gaps: in the
    // deposit box the map fragment gets 0 and the round glasses 1.
    for (const auto& item : list) items.emplace(sizeOf(items), item);
    return items;
}

ServerItems sampleItemPack() {
    using namespace sample;
    // An item's place is its position in this list. A new row in the middle moves all items behind
    // it, while one at the end leaves the others where they are.
    return inOrder({{kRoughStrongStone, 36},
                    {kFineStrongStone, 8},
                    {kGuardianRune, 3},
                    {kLuckyClover, 5},
                    {kRefiningStone, 12},
                    {kPureRefiningStone, 2},
                    {kDivineRune, 2},
                    {kSuitChanger},
                    {kEnergyStone, 20},
                    {kSuitStar, 2},
                    {kRuby, 9},
                    {kSapphire, 4},
                    {kEmerald, 2},
                    {kGemDrill},
                    {.sid = kQuenchingEmber, .count = 12, .quenchExp = 40},
                    {kStaminaPotion, 6},
                    {.sid = kWisdomPotion, .count = 3, .bound = true},
                    {kElixirOfMight, 2},
                    {kGoldPouch, 4},
                    {.sid = kPrizePurse, .amount = 2500},
                    {kLuckyBox, 10},
                    {kRoyalBox, 2},
                    {kAdventurerPack},
                    {kSkillCardBox, 3},
                    {kSmallHorn, 15},
                    {kRoleNameCard},
                    {kSparePocket, 2},
                    {kStarIllusion},
                    {.sid = kKeepsakeMedal, .inscription = "Third in the Harbour Cup."},
                    {kScrapIron, 99},
                    {kCopperEgg, 12},
                    {kSilverEgg, 5},
                    {kGoldenEgg, 2},
                    {kScrollOfTricks, 9},
                    {kSkillBiscuit, 60},
                    {kRoughRefiningStone, 3}});
}

ServerItems sampleEquipmentPack() {
    using namespace sample;
    // The rows differ in their state on purpose of variety: an empty hole, a soul stone under an
    // illusion, a cap with no seconds left. A soul stone that lies in the pack has the same number
    // for its sid as a weapon that carries it: soulStone(4, 5) is 20000 + 400 + 5 = 20405.
    return inOrder(
        {{.sid = kHandCannon, .bound = true, .holes = {ServerItem::kEmptyHole}},
         {.sid = kRocketTube, .soulStone = soulStone(4, 4), .soul = sampleSoul(0, 0), .illusion = kStarStaff},
         {kStarStaff},
         {kHealingTome},
         {.sid = kGunnerCap, .secondsLeft = 0, .renewal = kRenewable},
         {kStrawHat},
         {kBlueTunic},
         {kWitchRobe},
         {.sid = kPilotGoggles, .secondsLeft = 6 * kSecondsOfDay, .renewal = kRenewable},
         {kMoustache},
         {kBatWings},
         {kCopperRing},
         {kWitchAmulet},
         {kBearCostume},
         {kSpikyHair},
         {kFierceLook},
         {kCloudBubble},
         {.sid = soulStone(3, 1)},
         {.sid = soulStone(4, 5), .soul = sampleSoul(kMoonSuit, 1)},
         {.sid = soulStone(6, 9), .soul = sampleSoul(kStarSuit, 2)}});
}

std::vector<ServerPet> samplePets() {
    using namespace sample;
    // A skill's level is part of its sid: kThickFur + 1 is 12, and kSharpTeeth + 3 is 24. The
    // offset may go up to 5, the last of the higher levels.
    return {{.sid = kFoxCub,
             .uid = 501,
             .name = "Ember",
             .level = 12,
             .experience = 240,
             .combat = 185,
             .fights = true,
             .bound = true,
             .passiveSkills = {{kThickFur + 1, 25, true}, {kSharpTeeth, 4, true}, {kKeenEyes, 10, false, false}},
             .activeSkills = {kFireBreath, kHealingLick},
             .nature = {12, 8, 15, 6, 10, 9, 14, 7},
             .wears = {{0, {kIronClaws}}, {2, {kStuddedCollar}}}},
            {.sid = kLittleDragon,
             .uid = 502,
             .name = "Puff",
             .level = 21,
             .experience = 900,
             .stage = 1,
             .combat = 470,
             .passiveSkills = {{kSharpTeeth + 3, 10, true}},
             .activeSkills = {kFireBreath, kThunderClap}},
            {.sid = kOwl, .uid = 503, .name = "Hoot", .level = 3, .passiveSkills = {{kThickFur, 0, true}}}};
}

}  // namespace

// Each player begins with the whole sample state, also those of newcomer() and other(), which then
// remove or overwrite what doesn't suit them.
ServerPlayer::ServerPlayer() : items(sampleItemPack()), equipment(sampleEquipmentPack()), pets(samplePets()) {
    using namespace sample;
    depositBox = inOrder({{kMapFragment, 7}, {kRoundGlasses}});
    petPack =
        inOrder({{kJuicyBone, 14}, {kGrowthFruit, 4}, {kJingleBell}, {kRoyalCollar}, {kIronClaws}, {kEnergyStone, 12}});
    dress();
}

// Empties worn first, so that a second call after a change of sex leaves nothing of the former
// clothes. Whatever a caller adds with wear() has to come after this call, or it is lost. Any sex
// but 1 gets the girls' clothes.
void ServerPlayer::dress() {
    using namespace sample;
    const bool isBoy = sex == 1;
    worn.clear();
    // This weapon shows much at once: soulStone(5, 12) is 20512, whose level 12 has the second
    // kind of glow, and its three holes are filled, empty and locked.
    wear({.sid = kFrostCrossbow,
          .bound = true,
          .quenchExp = 320,
          .soulStone = soulStone(5, 12),
          .soul = sampleSoul(kFireSuit, 2),
          .holes = {kFlawlessRuby, ServerItem::kEmptyHole, ServerItem::kLockedHole},
          .gemBonus = {1, "Damage +2%", 1500},
          .refinedSkills = {kHeavyShell, kTailwind}});
    wear({.sid = isBoy ? kKnightArmour : kWitchRobe, .soulStone = soulStone(4, 6), .soul = sampleSoul(kSunSuit, 1)});
    wear({isBoy ? kKnightHelmet : kWitchHat});
    wear({isBoy ? kTousledHair : kTwinTails});
    wear({isBoy ? kBrightSmile : kCheekyWink});
    wear({.sid = isBoy ? kAngelWings : kButterflyWings, .secondsLeft = 25 * kSecondsOfDay, .renewal = kRenewable});
    for (const int sid : {kOakBuckler, kKnightRing, kCoralNecklace, kFirstAidKit}) wear({sid});
}

// Starts from a full sample player and takes things away. A new field of ServerPlayer with a
// sample value therefore stays with newcomers too, unless it is reset here.
ServerPlayer ServerPlayer::newcomer(std::string name, int sex) {
    ServerPlayer player;
    player.name = std::move(name);
    player.sex = sex;
    player.level = 1;
    player.isBeforeFirstFight = true;
    player.teamName = player.signature = "";
    player.gold = 5000;
    player.diamonds = player.coupons = 100;
    player.medals = player.merit = player.experience = player.wins = player.losses = player.extraStamina = 0;
    player.vipLevel = player.vipSecondsLeft = player.vipPoints = player.vipBoxTimes = 0;
    player.diamondsRecharged = player.diamondsSpent = player.wornTitle = 0;
    player.hasVipAward = false;
    player.might = player.combat = 120;
    player.titles.clear();
    player.frames.clear();
    player.pets.clear();
    player.items = player.equipment = player.depositBox = player.petPack = player.worn = {};
    // This has to follow the line that empties worn. Since dress() isn't called again, the cannon
    // is all that a newcomer wears, whatever the sex.
    player.wear({.sid = sample::kHandCannon, .bound = true});
    return player;
}

// Works everything out from the uid, with nothing stored or drawn by chance, so that a player
// looks the same whenever he is asked for. Uid 507 is Nam, a boy with level 12 + 3 * (253 % 9) =
// 15 and combat 150 * 15 + 253 % 97 = 2309.
ServerPlayer ServerPlayer::other(int uid) {
    using namespace sample;
    // The number of names has to stay even, with girls' and boys' names in turn: the last bit of
    // the uid then decides both the name's place and the sex, and the two agree.
    static constexpr const char* kNames[] = {"Mai", "Bao", "Linh", "Minh", "Hoa", "Khoa", "Thuy", "Nam", "An", "Tuan"};
    // Without a sign the remainders can't be negative, so the index into the names is in range for
    // any uid. Halving drops the bit that has already decided the sex, and makes the number fit an
    // int.
    const auto number = static_cast<unsigned>(uid);
    const auto oneOf = [number](int count) { return static_cast<int>(number / 2) % count; };
    ServerPlayer player;
    player.uid = uid;
    player.name = kNames[number % std::size(kNames)];
    player.sex = static_cast<int>(number % 2);
    player.level = 12 + 3 * oneOf(9);
    player.vipLevel = oneOf(4);
    player.combat = 150 * player.level + oneOf(97);
    // Might falls by four for every five places: 894 for the first uid after kRanked, 814 for the
    // hundredth, and 1 from the 1117th on. The limit of 2000 keeps the product small for huge
    // uids.
    if (uid > kRanked) player.might = std::max(1, 894 - std::min(uid - kRanked, 2000) * 4 / 5);
    player.wornTitle = 1 + oneOf(3);
    // The constructor has dressed him before his sex was set, so it is done again here, before the
    // changes below.
    player.dress();
    player.wear({kHandCannon + oneOf(4)});
    if (oneOf(2) == 0) {
        player.wear({player.sex == 1 ? kGunnerCap : kStrawHat});
        player.wear({player.sex == 1 ? kBlueTunic : kRedDress});
        player.worn.erase(static_cast<int>(WearType::wing));
    }
    // The sums run from 17001 to 17004. The first three are the fox, the dragon and the owl; no
    // sample pet has the last, so with it none of them fights. The assignment also takes the fight
    // from the fox when another is chosen.
    for (auto& pet : player.pets) pet.fights = pet.sid == kFoxCub + oneOf(4);
    return player;
}

}  // namespace game
