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

// An honour that gives its owner a bonus. Those of a kind follow each other in stages.
struct Favor : Attributes {
    int sid = 0;
    FavorType kind{};
    std::string name;
    int stage = 0;
    int pointsUp = 0;    // that the next stage takes
    int combineSid = 0;  // shared with the favor of the other kind that it can be combined with; 0: none
    int nextSid = 0;     // 0: it is the last stage
    int displayNumber = 0;

    // Its bonus, as the player reads it.
    std::string getAddAttr() const;
};

// The favors and their combinations.
class FavorCfgManager : public Keeper<FavorCfgManager> {
  public:
    struct Combination {
        int sid = 0, price = 0;
        std::string medal;
    };

    FavorCfgManager();

    // Null when there is none.
    const Favor* getFavorBySid(int sid) const { return mFavors.find(sid); }
    // Those that the player owns, in the order of the table: the last one is his highest.
    std::vector<Favor> getAllFavors(FavorType kind) const;

    // -1 unless the two belong together.
    int getCombineSid(int first, int second) const;
    // The medal that a player who wears the combination shows; empty when there is none.
    const std::string& getFavorIcon(int combineSid) const { return mCombinations[combineSid].medal; }
    int getPriceByCombineId(int combineSid) const { return mCombinations[combineSid].price; }

  private:
    const Table<Favor> mFavors;
    const Table<Combination> mCombinations;
};

// The player's favors, as the server has told them last.
class FavorCtrl : public Keeper<FavorCtrl> {
  public:
    // Posted when they have arrived.
    static constexpr const char* kChanged = "CMD_RES_FAVOR_INFO";

    // Nothing is sent while an earlier one is pending: after it the next may cost nothing.
    void sendCombine(int first, int second);
    bool isCombining() const { return mCombining->isPending(); }
    void sendUse(int favor);
    void readFavorInfo(PackageUnit& in);

    bool owns(int favor) const;
    // Then it costs nothing.
    bool doesCombineHappedBefore(int first, int second) const;

    int kindOnePoints = 0, kindTwoPoints = 0;
    int usedFavorSid = -1, usedCombineSid = -1;

  private:
    const Ref<PendingRequest> mCombining = make<PendingRequest>(5216);
    std::vector<int> mOwned, mCombined;
};

}  // namespace game
