#pragma once

#include <string>
#include <vector>

#include "core/Keeper.h"

namespace game {

class PackageUnit;

// A card on the announcement board.
struct Announce {
    static constexpr int kFromServer = -1;  // the sid of a card that is in no table

    int sid = kFromServer;
    std::string activityTitle, activityContent, activityTimeTxt, activityIcon;
    int announceState = 0;  // 0: coming soon, 1: on, 2: over
};

// The cards that the board always shows, in the states that the server has told last.
class AnnounceControl : public Keeper<AnnounceControl> {
  public:
    AnnounceControl();

    void requestAnnounceState();
    // Reads the answer: the states of the fixed cards, then whole cards. Returns all cards in this order.
    std::vector<Announce> readCards(PackageUnit& in);

    const std::vector<Announce>& fixedCards() const { return mCards; }

  private:
    std::vector<Announce> mCards;
};

}  // namespace game
