#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// The names of the hall's icons in the table "buttonConfig.bin", for the code that opens, shows or hides one.
namespace IconName {

inline constexpr const char *kVip = "VIP", *kFirstRecharge = "chargeAward", *kRecharge = "consume",
                            *kFreeDiamonds = "tapjoy", *kLevelGifts = "levelPackage", *kOnlineGift = "online",
                            *kSale = "newMallEntrance", *kDailySupply = "signIn", *kMedalSignIn = "signIn_medal",
                            *kDailyCheck = "dailycheck", *kDailyMissions = "daily_mission", *kLottery = "lottery",
                            *kExperience = "experience", *kNews = "notice", *kPractice = "practiceEntrance",
                            *kPets = "pet", *kSkillRefining = "weaponUp", *kTreasury = "crown",
                            *kWorldBoss = "worldboss", *kHeavenChest = "heavenchest", *kWinner = "winner",
                            *kGuildWar = "rankFight", *kSoloCup = "pvprank", *kCups = "rank_battle_entrance";

}  // namespace IconName

// The bar of the hall in which an icon stands. An icon whose row has another number is not shown.
enum class IconBar { left = 1, topRight = 2 };

// An icon of the hall, and the player's levels at which the icon and its feature are open.
struct ButtonConfig {
    std::string name, imageName;
    bool isAnimated = false;
    std::string animateImageName;
    int animateMaxIndex = 0;
    IconBar bar{};
    int order = 0;
    bool startsVisible = false;

    bool mayOpen = false;
    int minLevel = 0, maxLevel = 0;  // both exclusive; a maxLevel of 0 sets no limit
    bool onlyAtSpecialLevels = false;
    std::vector<int> specialLevels;

    // Whether the icon is open for the own player now.
    bool isCanOpen() const;
};

// The table of the hall's icons.
class ButtonConfigManager : public Keeper<ButtonConfigManager> {
  public:
    ButtonConfigManager();

    // Null when the table has no icon of this name.
    const ButtonConfig* buttonConfigWithButtonName(std::string_view name) const;
    // The icons that are open for the own player now, in the table's order.
    std::vector<const ButtonConfig*> allValidButtons() const;

    // The icon kExperience is offered once per login: a tap on it clears this flag.
    bool canShowExpBtn = true;

  private:
    Table<ButtonConfig, std::string> mButtons;
};

}  // namespace game
