#pragma once

#include <vector>

#include "core/network/PendingRequest.h"
#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Label;
class ListView;
class PackageUnit;
class TableCell;

enum class Cup { solo, corps };

// A row of a cup's ranking: a corps, or in the solo cup a player, who then counts as his own leader.
struct CupRank {
    int rank = 0;
    int serverId = 0;
    std::string serverName;
    int id = 0;
    std::string name;
    int leaderId = 0;
    std::string leaderName;
    int memberId = 0;
    std::string memberName;
    int score = 0;
    bool isStealthy = false;  // hides its names from other players

    bool hasOwnPlayer() const;
    bool isMasked() const { return isStealthy && !hasOwnPlayer(); }
};

// The background and the title of a cup's scene, and on the left its ranking, which asks for its pages one at a time.
class CupRanking : public Node {
  public:
    // The replies that bring a page of the ranking.
    static constexpr int kSoloPage = 11005, kCorpsPage = 11026;

    CupRanking(Cup cup, Callback<> onChoose);

    void requestRankList();
    void readPage(PackageUnit& in);

    // The row that the player has chosen; null when there is none.
    const CupRank* chosen() const;
    void cancelSelectedState();

  private:
    CupRank readRank(PackageUnit& in) const;
    void store(CupRank rank);
    void requestMore();
    void onPageEnded(Object* request);
    void fillRow(TableCell& cell);

    const Cup mCup;
    std::vector<CupRank> mRanks;
    int mTotal = 0;
    Ref<PendingRequest> mPage;  // a new object for each page
    ListView* mTable;
    Label* mUpdateTime;
};

}  // namespace game
