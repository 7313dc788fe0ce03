#pragma once

#include "hall/rankings/RankingParts.h"
#include "hall/rankings/RankingReplies.h"

namespace game {

class MenuItem;
class Player;

// Shows the player of a ranking's chosen row: at once what the row tells, and his figure when his profile has come.
class RolePreview : public Node {
  public:
    RolePreview();

    // Keeps a pointer to the row, and writes into it the might and the guild that the profile tells.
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
    Node* mOfRow;  // holds everything that is built anew for each row
};

}  // namespace game
