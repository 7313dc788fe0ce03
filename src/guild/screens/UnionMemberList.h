#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "social/friends/UnionHero.h"

namespace game {

class TableCell;
class UnionList;

// The text that tells how long a member has been offline, or that the member is online.
std::string textFromOnline(int offlineSeconds);

// The members of the own guild, in columns with captions. A tap on another member opens the menu for that member.
class UnionMemberList : public Node {
  public:
    UnionMemberList();

    void update();

  private:
    void fillRow(TableCell& cell);
    void openMenu(TableCell& cell);

    std::vector<UnionHero> mMembers;  // a copy for the rows, since UnionMembers is sorted anew without a notification
    UnionList* mList;
};

}  // namespace game
