#pragma once

#include <array>
#include <atomic>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <utility>
#include <vector>

#include "actors/players/Player.h"
#include "core/Keeper.h"
#include "core/network/QueueKeeper.h"
#include "engine/base/Clock.h"
#include "session/GameRoom.h"

namespace game {

struct Award {
    int kind = 0, flags = 0;
    Slots items;
};

// A player has drawn something.
struct LuckyStarResult {
    bool flag = true;
    std::string heroName, propName;
};

struct ServerTime {
    std::string text;
    std::int64_t seconds = 0;  // as it arrived
    std::int64_t arrival = 0;  // by the engine's clock, in milliseconds

    std::int64_t now() const { return seconds + (Clock::milliseconds() - arrival) / 1000; }
};

// How often the player may still do something today.
struct DailyLimit {
    bool isLimited = false;
    int remaining = 0, total = 0;

    bool isUsedUp() const { return isLimited && remaining < 1; }
    std::string toText() const;
};

// Takes the replies that belong to no single feature. Views hear of each by kQueue and read here what it said; what
// it said of the own player is in his record.
class CommonManage : public Keeper<CommonManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "commonRecvBuffer";
    // Carries a line for the chat's system channel, as a boxed std::string.
    static constexpr const char* kSystemChatLine = "systemChatLine";
    // The replies that others look for in lastCommand().
    static constexpr int kRoomLeft = 129, kHeroInfo = 5009, kSignature = 5013, kPurses = 5014, kLevelUp = 5016,
                         kAward = 5017, kBuffs = 5021, kLotteries = 5030, kAwardRecords = 5032, kFavorInfo = 5216,
                         kFavors = 5220;
    static constexpr int kAccountWanted = 5034, kServerTime = 5049;

    CommonManage();
    ~CommonManage() override { serverIdForJava = -1; }

    // For a new login, and after a download: the server switches are read anew, too.
    void reset();

    // ---- requests

    // The answer fills viewedHero; an id of -1 means the player himself.
    void sendGetHeroInfo(int playerId, int extra = 0);
    void sendAlterSignature(std::string_view signature);
    void sendEnterActivity(int activity);
    void sendGetBuff();
    void sendGetAwardRecords(int list);
    void sendSetTitle(int title);
    void requestServerTime();

    // ---- what the replies said

    // Each request and each answer makes a new one: a window may keep the one that it shows.
    Ref<Player> viewedHero = make<Player>();
    int signatureResult = 0;
    Departure departure;
    Award award;
    std::array<std::vector<LuckyStarResult>, 2> lotteries;
    std::optional<ServerTime> serverTime;
    std::string announcement;       // an address, or empty
    std::map<int, int> favors;      // of other players
    std::map<int, int> suitPieces;  // worn, by equipment set
    DailyLimit strengthening, refining, skillRefining;

    // ---- kept here for others, as long as the login lasts

    int serverId = -1;
    void setServerId(int id) { serverIdForJava = serverId = id; }
    // The same, for threads of the Java part.
    static inline std::atomic<int> serverIdForJava = -1;
    std::string account;
    // Whether awards, proposals and other news may open by themselves. Scenes say so: the hall and rooms do, while the
    // player is not about to fight.
    bool popupsAllowed = false;
    bool isAnnouncementShown = false;
    bool isFirstHall = true;
    // A payment has covered the game with a popup, which goes when the player comes back.
    bool isEnterBackground = false;

  private:
    void noteDeparture(const Departure& news) { departure = news; }
    void getHeroInfo(PackageUnit& in);
    void readSignature(PackageUnit& in);
    void getHeroEconomy(PackageUnit& in);
    void getHeroExp(PackageUnit& in);
    void parseUpLevel(PackageUnit& in);
    void getAward(PackageUnit& in);
    bool readAwardItems(PackageUnit& in);
    void getError(PackageUnit& in);
    void getTips(PackageUnit& in);
    void getBuff(PackageUnit& in);
    void showNotice(const std::string& notice);
    void getLotteries(PackageUnit& in);
    void getAwardRecords(PackageUnit& in);
    void getHeroSinew(PackageUnit& in);
    void readMerit(PackageUnit& in);
    void setServerTime(const ServerTime& time) { serverTime = time; }
    void setAnnouncement(const std::string& address) { announcement = address; }
    void readFavorInfo(PackageUnit& in);
    void addFavor(const std::pair<int, int>& favor);
    void readFavors(PackageUnit& in);
    void readSuitPieces(PackageUnit& in);
    void setDailyLimits(const std::tuple<DailyLimit, DailyLimit, DailyLimit>& limits);
};

}  // namespace game
