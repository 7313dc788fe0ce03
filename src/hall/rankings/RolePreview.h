#pragma once

#include "hall/rankings/RankingParts.h"
#include "hall/rankings/RankingReplies.h"

namespace game {

class MenuItem;
class Player;

// The player of a ranking's chosen row: at once what the row tells, and his looks when his profile has come.
class RolePreview : public Node {
  public:
    RolePreview();

    // The row has to stay where it is: it gets the might and the guild of the profile.
    void showRoleInfo(HeroRank2& row);

  private:
    ColumnLabel& addPlate(const char* caption, const char* picture, float left);
    bool hasProfile() const;
    void commonResponds();
    void showProfile();
    void examine();

    HeroRank2* mRow = nullptr;
    bool mIsAwaited = false, mExaminesNext = false;
    ColumnLabel *mName, *mMight, *mGuild;
    MenuItem* mExamine;
    Node* mOfRow;  // all that is built anew for each row
};

}  // namespace game
