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

// Where an icon of the hall stands. Rows with another number stand nowhere.
enum class IconBar { left = 1, topRight = 2 };

// An icon of the hall, and the levels at which it and its feature are open.
struct ButtonConfig {
    std::string name, imageName;
    bool isAnimated = false;
    std::string animateImageName;
    int animateMaxIndex = 0;
    IconBar bar{};
    int order = 0;
    bool startsVisible = false;

    bool mayOpen = false;
    int minLevel = 0, maxLevel = 0;  // both exclusive; a maximum of 0 is none
    bool onlyAtSpecialLevels = false;
    std::vector<int> specialLevels;

    // For the own player, now.
    bool isCanOpen() const;
};

class ButtonConfigManager : public Keeper<ButtonConfigManager> {
  public:
    ButtonConfigManager();

    // Null when there is no such row.
    const ButtonConfig* buttonConfigWithButtonName(std::string_view name) const;
    // The rows that are open now, in the table's order.
    std::vector<const ButtonConfig*> allValidButtons() const;

    // The icon "experience" is offered once per login: the hall clears this when it opens the window.
    bool canShowExpBtn = true;

  private:
    Table<ButtonConfig, std::string> mButtons;
};

}  // namespace game
