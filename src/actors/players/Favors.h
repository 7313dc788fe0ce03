#pragma once

#include <string>
#include <vector>

#include "core/Attributes.h"
#include "core/Keeper.h"
#include "core/Table.h"
#include "core/network/PackageUnit.h"
#include "core/network/PendingRequest.h"

namespace game {

enum class FavorType { first = 1, second = 2 };

// An honour that gives its owner a bonus. The favors of one kind follow each other in stages.
struct Favor : Attributes {
    int sid = 0;
    FavorType kind{};
    std::string name;
    int stage = 0;
    int pointsUp = 0;    // the points that the next stage takes
    int combineSid = 0;  // two favors with the same number can be combined; 0: with none
    int nextSid = 0;     // 0: it is the last stage
    int displayNumber = 0;

    // The bonus as a text for the player.
    std::string getAddAttr() const;
};

// The tables of all favors and of their combinations.
class FavorCfgManager : public Keeper<FavorCfgManager> {
  public:
    struct Combination {
        int sid = 0, price = 0;
        std::string medal;
    };

    FavorCfgManager();

    // Null when there is no such favor.
    const Favor* getFavorBySid(int sid) const { return mFavors.find(sid); }
    // The favors of this kind that the player owns, in the order of the table: the last one is his highest.
    std::vector<Favor> getAllFavors(FavorType kind) const;

    // The combination of these two favors; -1 when they cannot be combined.
    int getCombineSid(int first, int second) const;
    // The picture of this combination's medal; empty when there is none.
    const std::string& getFavorIcon(int combineSid) const { return mCombinations[combineSid].medal; }
    int getPriceByCombineId(int combineSid) const { return mCombinations[combineSid].price; }

  private:
    const Table<Favor> mFavors;
    const Table<Combination> mCombinations;
};

// The player's favors, as the server has sent them last.
class FavorCtrl : public Keeper<FavorCtrl> {
  public:
    // Posted when the favors have arrived.
    static constexpr const char* kChanged = "CMD_RES_FAVOR_INFO";

    // Sends nothing while an earlier combination is pending: its answer may show that the next one costs nothing.
    void sendCombine(int first, int second);
    bool isCombining() const { return mCombining->isPending(); }
    void sendUse(int favor);
    void readFavorInfo(PackageUnit& in);

    bool owns(int favor) const;
    // Whether the player has combined these two before. To do so again costs nothing.
    bool doesCombineHappedBefore(int first, int second) const;

    int kindOnePoints = 0, kindTwoPoints = 0;
    int usedFavorSid = -1, usedCombineSid = -1;

  private:
    const Ref<PendingRequest> mCombining = make<PendingRequest>(5216);
    std::vector<int> mOwned, mCombined;
};

}  // namespace game
