#pragma once

#include <map>

#include "actors/players/Titles.h"
#include "core/Keeper.h"

namespace game {

class Player;

// The titles of all kinds by their sids. What a player owns are copies of them.
class TitleManager : public Keeper<TitleManager> {
  public:
    TitleManager();

    // Null when no table has it.
    const TitleConfig* titleConfigWithSID(int sid) const;

    // The title that another player wears, which is then the only one that he is known to own.
    void readTitleInfoWithPlayer(Player& player, PackageUnit& in) const;
    // The worn title and all that he owns.
    void readAllTitleInfoWithPlayer(Player& player, PackageUnit& in) const;

  private:
    void readOwnedTitle(int sid, Player& player, PackageUnit& in) const;

    std::map<int, TitleConfig> mTitles;
};

}  // namespace game
