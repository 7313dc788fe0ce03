#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "social/friends/UnionHero.h"

namespace game {

class TableCell;
class UnionList;

// Since when somebody is away, or that he is there.
std::string textFromOnline(int offlineSeconds);

// The members of the own guild under the captions of their columns. A tap on another one opens his menu.
class UnionMemberList : public Node {
  public:
    UnionMemberList();

    void update();

  private:
    void fillRow(TableCell& cell);
    void openMenu(TableCell& cell);

    std::vector<UnionHero> mMembers;  // as the rows show them: the contacts sort the keeper's list without telling
    UnionList* mList;
};

}  // namespace game
