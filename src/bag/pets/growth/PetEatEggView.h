#pragma once

#include <array>

#include "bag/pets/PetPopup.h"

namespace game {

class ChangeBuyNumber;

struct PetEggRank {
    int rank;  // in the table
    const char* picture;
};
// Golden, silver and copper eggs, in the order in which all pages show and count them.
inline constexpr std::array<PetEggRank, 3> kPetEggRanks{{{3, "eggjin.png"}, {2, "eggyin.png"}, {1, "eggtong.png"}}};
using PetEggCounts = std::array<int, kPetEggRanks.size()>;

struct PetEggInfo {
    PetEggCounts counts{};
    int gold = 0, exp = 0;  // of all these eggs
};

// Lets the player choose how many of his eggs a pet is to eat.
class PetEatEggView : public PetPopup {
  public:
    PetEatEggView(const Pet& pet, const PetEggCounts& counts, Callback<const PetEggInfo&> onConfirm);

  private:
    struct Row {
        PetEggData egg;
        ChangeBuyNumber* chooser = nullptr;
    };

    PetEggInfo chosen() const;
    void showTotals();
    void confirm();

    Callback<const PetEggInfo&> mOnConfirm;
    std::array<Row, kPetEggRanks.size()> mRows;
    Label *mExp, *mGold;
};

}  // namespace game
