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

// How much the player has of a currency, and what the latest change has added.
struct Purse {
    int amount = 0, change = 0;
};

// All that is known of the own player, or of another one. To show him, use a PlayerFigure or a Portrait.
class Player : public Object {
  public:
    // Bits of hideFlags.
    static constexpr int kHideSuit = 1, kHideWing = 2, kHideGlasses = 4, kHideHat = 8;
    // Values of teamFlag.
    static constexpr int kRedTeam = 1, kBlueTeam = 2;

    // A copy for a preview: its worn items can be changed without changing this player.
    Ref<Player> copyPlayer(int uidOffset = 0) const;

    // Null when the player wears nothing there.
    const WearableProp* getEquipment(WearType type) const;
    template <class Kind>
    const Kind* getEquipment(WearType type) const {
        return dynamic_cast<const Kind*>(getEquipment(type));
    }
    // The sid of the equipment that is worn there; 0 when there is none or it has expired.
    int getWearSid(WearType type) const;

    // Null when the player doesn't own the title.
    const TitleConfig* getTitleByID(int sid) const;
    TitleConfig* getTitleByID(int sid);
    // The name of the title that the player wears; empty when he wears none.
    std::string getCurrentTitle() const;
    // Null unless the player wears a practice title.
    const PracticeTitle* getPracticeTitle() const;
    // The picture of the medal that the player wears for combined favors; empty when he wears none.
    std::string getFavorIcon() const;

    bool getIsVip() const { return vipLevel > 0 && (vipRemainSeconds != 0 || vipFlag); }
    // A picture in "UI/Icon", a grey one when the player's VIP time has run out. Empty when the VIP level has no
    // picture.
    std::string getVipIcon() const;
    std::string getVipSmallIcon() const;
    bool isReadyFight() const { return readyState == 1; }

    int uid = 0;
    std::string name, signature;
    int level = -1;
    int lastLevel = -1;  // the level at the latest check by PropertyManage
    int sex = -1;        // 1: male
    int experience = 0, experienceCap = 1;
    int stamina = 0, staminaCap = 1, extraStamina = 0, extraStaminaCap = 1;
    Purse gold{-1}, diamonds{-1}, gifts, medals;
    int merit = 0;

    HeroInfo totals;  // the values with all worn items
    Attributes training;
    int might = 0, ranking = 0;
    int secondStatistic = 0, wins = 0, losses = 0;  // the first statistic is `merit`
    std::array<int, 8> battleRecord{};

    Slots wears;  // the positions are wear types
    int hideFlags = 0;
    int itemPackSize = 0, equipmentPackSize = 0, petPackSize = 0;
    int gameSettings = 0;

    int guildId = -1, guildPost = 0, contribution = 0;
    std::string guildName, teamName;
    int fianceId = 0, spouseId = 0;

    int wornTitle = 0;  // from 1000 on a practice title
    std::vector<TitleConfig> titles;
    int wornFrame = -1;
    std::map<int, int> frames;  // by sid: the seconds that the frame has left
    int favor = 0;

    int vipLevel = 0, vipExp = 0, vipSpeed = 0, vipRemainSeconds = 0, vipBoxTimes = 0;
    bool vipFlag = false, vipAwardAvailable = false;
    int chargeTotal = 0, consumeTotal = 0;

    int seat = -1;  // in a room: 0 to 3 blue, 4 to 7 red
    int teamFlag = 0, readyState = 0;
    bool isOnRewardScreen = false;
};

}  // namespace game
