#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "actors/players/HeroInfo.h"
#include "actors/players/Titles.h"
#include "items/model/Equipment.h"
#include "items/model/PackageProp.h"

namespace game {

struct PracticeTitle;

// An amount that the server keeps, and what its latest change added.
struct Purse {
    int amount = 0, change = 0;
};

// All that is known of a player, the own one or another. How he looks is shown by a PlayerFigure or a Portrait.
class Player : public Object {
  public:
    // Bits of hideFlags.
    static constexpr int kHideSuit = 1, kHideWing = 2, kHideGlasses = 4, kHideHat = 8;
    // What teamFlag may be.
    static constexpr int kRedTeam = 1, kBlueTeam = 2;

    // For a preview, whose wears can be changed.
    Ref<Player> copyPlayer(int uidOffset = 0) const;

    // Null when he wears nothing there.
    const WearableProp* getEquipment(WearType type) const;
    template <class Kind>
    const Kind* getEquipment(WearType type) const {
        return dynamic_cast<const Kind*>(getEquipment(type));
    }
    // 0 also when it has expired.
    int getWearSid(WearType type) const;

    // Null when he doesn't own it.
    const TitleConfig* getTitleByID(int sid) const;
    TitleConfig* getTitleByID(int sid);
    // The name of the one that he wears, or nothing.
    std::string getCurrentTitle() const;
    // Null unless he wears one.
    const PracticeTitle* getPracticeTitle() const;
    // The medal of the favors that he has combined; empty when he shows none.
    std::string getFavorIcon() const;

    bool getIsVip() const { return vipLevel > 0 && (vipRemainSeconds != 0 || vipFlag); }
    // In "UI/Icon", greyed when his time has run out; empty when his level has none.
    std::string getVipIcon() const;
    std::string getVipSmallIcon() const;
    bool isReadyFight() const { return readyState == 1; }

    int uid = 0;
    std::string name, signature;
    int level = -1;
    int lastLevel = -1;  // as PropertyManage has noted it
    int sex = -1;        // 1: male
    int experience = 0, experienceCap = 1;
    int stamina = 0, staminaCap = 1, extraStamina = 0, extraStaminaCap = 1;
    Purse gold{-1}, diamonds{-1}, gifts, medals;
    int merit = 0;

    HeroInfo totals;  // with all that he wears
    Attributes training;
    int might = 0, ranking = 0;
    int secondStatistic = 0, wins = 0, losses = 0;  // the first is his merit
    std::array<int, 8> battleRecord{};

    Slots wears;  // their positions are wear types
    int hideFlags = 0;
    int itemPackSize = 0, equipmentPackSize = 0, petPackSize = 0;
    int gameSettings = 0;

    int guildId = -1, guildPost = 0, contribution = 0;
    std::string guildName, teamName;
    int fianceId = 0, spouseId = 0;

    int wornTitle = 0;  // from 1000 on a practice title
    std::vector<TitleConfig> titles;
    int wornFrame = -1;
    std::map<int, int> frames;  // the seconds that each has left
    int favor = 0;

    int vipLevel = 0, vipExp = 0, vipSpeed = 0, vipRemainSeconds = 0, vipBoxTimes = 0;
    bool vipFlag = false, vipAwardAvailable = false;
    int chargeTotal = 0, consumeTotal = 0;

    int seat = -1;  // in a room: 0 to 3 blue, 4 to 7 red
    int teamFlag = 0, readyState = 0;
    bool isOnRewardScreen = false;
};

}  // namespace game
