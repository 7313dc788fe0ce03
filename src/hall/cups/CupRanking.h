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

// A row of a cup's ranking: a corps, or a player, who is then his own leader.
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
    bool isStealthy = false;

    bool hasOwnPlayer() const;
    bool isMasked() const { return isStealthy && !hasOwnPlayer(); }
};

// The ground of a cup's scene, with its title and, on the left, the ranking, which asks for its pages one at a time.
class CupRanking : public Node {
  public:
    // The replies that bring a page of the ranking.
    static constexpr int kSoloPage = 11005, kCorpsPage = 11026;

    CupRanking(Cup cup, Callback<> onChoose);

    void requestRankList();
    void readPage(PackageUnit& in);

    // Null when there is none.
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
    Ref<PendingRequest> mPage;  // a new one for each
    ListView* mTable;
    Label* mUpdateTime;
};

}  // namespace game
