#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"

namespace game {

class PackageUnit;

// A card on the announcement board.
struct Announce {
    static constexpr int kFromServer = -1;

    int sid = kFromServer;
    std::string activityTitle, activityContent, activityTimeTxt, activityIcon;
    int announceState = 0;  // 1: on, 2: over
};

// The cards that the board always has, in the states that the server has named last.
class AnnounceControl : public Keeper<AnnounceControl> {
  public:
    AnnounceControl();

    void requestAnnounceState();
    // Takes the states from the answer, and returns all cards: these, then the server's own.
    std::vector<Announce> readCards(PackageUnit& in);

    const std::vector<Announce>& fixedCards() const { return mCards; }

  private:
    std::vector<Announce> mCards;
};

}  // namespace game
