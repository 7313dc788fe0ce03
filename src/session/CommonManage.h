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

// The latest award of the server. `items` is what it has put into the player's bag.
struct Award {
    int kind = 0, flags = 0;
    Slots items;
};

// An entry in a lottery's list of winners: who has drawn what.
struct LuckyStarResult {
    bool flag = true;
    std::string heroName, propName;
};

struct ServerTime {
    std::string text;
    std::int64_t seconds = 0;  // the server's time when it arrived, since 1970
    std::int64_t arrival = 0;  // when it arrived, by the engine's clock in milliseconds

    std::int64_t now() const { return seconds + (Clock::milliseconds() - arrival) / 1000; }
};

// How often the player may still do something today.
struct DailyLimit {
    bool isLimited = false;
    int remaining = 0, total = 0;

    bool isUsedUp() const { return isLimited && remaining < 1; }
    std::string toText() const;
};

// Takes the replies that belong to no single feature. After each reply kQueue is posted, and the views read here what
// the reply has said. What it has said about the own player is in his record (ownPlayer()).
class CommonManage : public Keeper<CommonManage, QueueKeeper<>> {
  public:
    static constexpr const char* kQueue = "commonRecvBuffer";
    // Replies by which the server refuses a request or warns, with a text for the player.
    static constexpr int kError = 5018, kTip = 5019;
    // Carries a line for the chat's system channel, as a boxed std::string.
    static constexpr const char* kSystemChatLine = "systemChatLine";
    // The replies that other classes look for in lastCommand().
    static constexpr int kRoomLeft = 129, kActivityNews = 224, kHeroInfo = 5009, kSignature = 5013, kPurses = 5014,
                         kLevelUp = 5016, kAward = 5017, kBuffs = 5021, kLotteries = 5030, kAwardRecords = 5032,
                         kAccountWanted = 5034, kAccountChanged = 5035, kPasswordChanged = 5037, kMeritChanged = 5046,
                         kServerTime = 5049, kAnnouncement = 5050, kMailAddressWanted = 5065, kFavorInfo = 5216,
                         kFavors = 5220;

    CommonManage();
    ~CommonManage() override { serverIdForJava = -1; }

    // Called at each login and logout, and after a download: drops the old state and reads the server switches anew.
    void reset();

    // ---- requests

    // The answer fills viewedHero. An id of -1 means the own player; `extra` is the server of a cup's player, else 0.
    void sendGetHeroInfo(int playerId, int extra = 0);
    void sendAlterSignature(std::string_view signature);
    void sendEnterActivity(int activity);
    void sendGetBuff();
    void sendGetAwardRecords(int list);
    void sendSetTitle(int title);
    void requestServerTime();

    // ---- what the replies said

    // The player whose profile was asked for last. Each request and each answer makes a new object, so a window may
    // keep the one that it shows.
    Ref<Player> viewedHero = make<Player>();
    int signatureResult = 0;
    Departure departure;
    Award award;
    std::array<std::vector<LuckyStarResult>, 2> lotteries;
    std::optional<ServerTime> serverTime;
    std::string announcement;       // the address of a web page; empty when there is none
    std::map<int, int> favors;      // of the players whose favor the server has told, by uid
    std::map<int, int> suitPieces;  // how many pieces of each equipment set the player wears
    DailyLimit strengthening, refining, skillRefining;

    // ---- what other classes keep here until the logout

    int serverId = -1;
    void setServerId(int id) { serverIdForJava = serverId = id; }
    // The same number, for the threads of the Java part.
    static inline std::atomic<int> serverIdForJava = -1;
    std::string account;
    // Whether windows with awards, proposals and other news may open by themselves. Scenes set this: true in the hall
    // and in rooms, false when the player is about to fight.
    bool popupsAllowed = false;
    bool isAnnouncementShown = false;
    bool isFirstHall = true;  // until the player leaves the hall for the first time
    // A payment has covered the game with an empty popup, which closes when the player comes back to the app.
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
