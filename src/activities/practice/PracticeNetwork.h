#pragma once

#include <vector>

#include "activities/practice/AttributeAward.h"
#include "actors/tables/PracticeTitleManage.h"
#include "core/network/PackageUnit.h"

namespace game {

// The bonuses and titles that the player has earned by practice. PracticeView takes the replies from their queue while
// it is open, and hands them to this keeper.
class PracticeNetwork : public Keeper<PracticeNetwork> {
  public:
    static constexpr int kBonuses = 7521, kTitles = 7523;

    // Answered by kBonuses.
    void sendGetAttributesAwards();
    void parseAttributesAwards(PackageUnit& in);
    // Answered by kTitles.
    void sendGetTitleAwards();
    void parseTitleAwards(PackageUnit& in);
    // 0 takes the title off. The player's record changes at once, since the answer (7525) says nothing of use.
    void sendSetTitle(int sid);

    const std::vector<AttributeAward>& receivedAwards() const { return mAwards; }
    bool isPossessTitle(int sid) const;
    // The titles of a category; those that the player doesn't own come first.
    std::vector<PracticeTitle> filterPracticeTitleByCategory(int category) const;

  private:
    std::vector<AttributeAward> mAwards;
    std::vector<int> mTitles;
};

}  // namespace game
