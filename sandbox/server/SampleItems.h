#pragma once

// The sids of those sample items that the code names. By its range the stand-in knows an item's kind (ServerItem.cpp).
namespace game::sample {

// Weapons. A weapon's sid is also the number of its own shape.
inline constexpr int kHandCannon = 1, kRocketTube = 2, kFrostCrossbow = 3, kStarStaff = 4, kOakBuckler = 1001;
inline constexpr int kHealingTome = 1002;

// Equipment. Of four of a kind the first two are for boys, the others for girls. Glasses, faces and wings are for all.
inline constexpr int kGunnerCap = 2001, kKnightHelmet = 2002, kStrawHat = 2501, kWitchHat = 2502, kBlueTunic = 3001;
inline constexpr int kKnightArmour = 3002, kRedDress = 3501, kWitchRobe = 3502, kRoundGlasses = 4001;
inline constexpr int kPilotGoggles = 4002, kHeartGlasses = 4003, kSunglasses = 4004, kPlaster = 5001;
inline constexpr int kMoustache = 5002, kRosyCheeks = 5003, kCarnivalMask = 5004, kAngelWings = 6001, kBatWings = 6002;
inline constexpr int kButterflyWings = 6003, kPhoenixWings = 6004, kCopperRing = 7001, kKnightRing = 7002;
inline constexpr int kCoralNecklace = 8001, kWitchAmulet = 8002, kGroomSuit = 11256, kBearCostume = 11258;
inline constexpr int kBridalGown = 11257, kBunnyCostume = 11259, kTousledHair = 11501, kSpikyHair = 11502;
inline constexpr int kTwinTails = 12002, kBrightSmile = 14501, kFierceLook = 14502;
inline constexpr int kCheekyWink = 15002;

// What pets wear.
inline constexpr int kIronClaws = 18001, kJingleBell = 18101, kStuddedCollar = 18201, kRoyalCollar = 18202;
inline constexpr int kSteelClaws = 18002;

// Items that are worn but are no equipment.
inline constexpr int kFirstAidKit = 16001, kCloudBubble = 16501;

// Pets.
inline constexpr int kFoxCub = 17001, kLittleDragon = 17002, kOwl = 17003;

// Items for the smithy.
inline constexpr int kRoughStrongStone = 21001, kFineStrongStone = 21002, kPerfectStrongStone = 21003;
inline constexpr int kGuardianRune = 21101, kDivineRune = 21102, kLuckyClover = 21201, kRefiningStone = 21301;
inline constexpr int kPureRefiningStone = 21302, kRoughRefiningStone = 21303, kEnergyStone = 21401,
                     kGreatEnergyStone = 21402, kSuitStar = 21501;
inline constexpr int kSuitChanger = 21502, kGemDrill = 21601, kRuby = 22001, kFlawlessRuby = 22002, kSapphire = 22011;
inline constexpr int kEmerald = 22021, kTopaz = 22031, kQuenchingEmber = 23001;

// Items whose record has a field of its own: the amount of gold, the inscription.
inline constexpr int kPrizePurse = 24001, kKeepsakeMedal = 24101;

// Everything else in the item pack.
inline constexpr int kGuildCharter = 25001, kScrapIron = 25002, kGoldenKey = 25003, kPartingLetter = 25011;
inline constexpr int kMapFragment = 25031, kSparePocket = 25041;
inline constexpr int kGoldPouch = 25061, kStaminaPotion = 25071, kWisdomPotion = 25081;
inline constexpr int kDoubleExperienceCard = 25101, kElixirOfMight = 25102, kElixirOfWarding = 25103;
inline constexpr int kSmallHorn = 25111, kLuckyBox = 25121, kRoyalBox = 25131;
inline constexpr int kWelcomeGift = 25141, kAdventurerPack = 25151, kMonthCard = 25171;
inline constexpr int kRoleNameCard = 25181, kGuildNameCard = 25182, kPetNameCard = 25183, kTeamNameCard = 25184;
inline constexpr int kFrostIllusion = 25191, kStarIllusion = 25192, kIllusionEraser = 25201;
inline constexpr int kSkillCardBox = 25231;
inline constexpr int kDiamondRing = 25251, kBouquet = 25252;  // the first two of the five presents of a proposal

inline constexpr int kTrainingManual = 25007, kSeniorManual = 25008, kMasterBell = 25009;
// Items for pets. Only bone and fruit lie in the pet pack.
inline constexpr int kCopperEgg = 26001, kSilverEgg = 26002, kGoldenEgg = 26003, kJuicyBone = 26101;
inline constexpr int kGrowthFruit = 26102, kScrollOfTricks = 26103, kSkillBiscuit = 26201;

// Soul stones have the qualities 3 to 6 and the levels 1 to 16. From level 8 on they glow, from 12 on in another way.
constexpr int soulStone(int quality, int level) {
    return 20000 + 100 * quality + level;
}

// An item that no table has.
inline constexpr int kUnknownItem = 29999;

// Sids of other tables than the items'.
inline constexpr int kSunSuit = 1, kMoonSuit = 2, kStarSuit = 3, kFireSuit = 5;
inline constexpr int kHeavyShell = 1, kTailwind = 3, kStormCall = 5;    // skills of weapons
inline constexpr int kThickFur = 11, kSharpTeeth = 21, kKeenEyes = 31;  // of pets; the next 5 sids are higher levels
inline constexpr int kFireBreath = 201, kHealingLick = 202, kThunderClap = 203;  // skills that pets use in a fight

}  // namespace game::sample
