#pragma once

#include <vector>

#include "activities/practice/AttributeAward.h"
#include "actors/tables/PracticeTitleManage.h"
#include "core/network/PackageUnit.h"

namespace game {

// What the player has earned by practice. The replies wait in "PRACTICE_RECV_BUFFER_IDENTIFY" for the practice window,
// which hands them here.
class PracticeNetwork : public Keeper<PracticeNetwork> {
  public:
    static constexpr int kBonuses = 7521, kTitles = 7523;

    // Answered by kBonuses.
    void sendGetAttributesAwards();
    void parseAttributesAwards(PackageUnit& in);
    // Answered by kTitles.
    void sendGetTitleAwards();
    void parseTitleAwards(PackageUnit& in);
    // 0 takes the title off. The own record changes at once: the answer, 7525, says nothing of use.
    void sendSetTitle(int sid);

    const std::vector<AttributeAward>& receivedAwards() const { return mAwards; }
    bool isPossessTitle(int sid) const;
    // Those that the player doesn't own come first.
    std::vector<PracticeTitle> filterPracticeTitleByCategory(int category) const;

  private:
    std::vector<AttributeAward> mAwards;
    std::vector<int> mTitles;
};

}  // namespace game
