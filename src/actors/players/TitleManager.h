#pragma once

#include <map>

#include "actors/players/Titles.h"
#include "core/Keeper.h"

namespace game {

class Player;

// The titles of all kinds by their sids. A player owns copies of them.
class TitleManager : public Keeper<TitleManager> {
  public:
    TitleManager();

    // Null when no table has the title.
    const TitleConfig* titleConfigWithSID(int sid) const;

    // Reads the title that another player wears. It is then the only title that he is known to own.
    void readTitleInfoWithPlayer(Player& player, PackageUnit& in) const;
    // Reads the worn title and all titles that the player owns.
    void readAllTitleInfoWithPlayer(Player& player, PackageUnit& in) const;

  private:
    void readOwnedTitle(int sid, Player& player, PackageUnit& in) const;

    std::map<int, TitleConfig> mTitles;
};

}  // namespace game
