#pragma once

#include <array>
#include <span>

#include "core/Colors.h"
#include "engine/scene/Node.h"

namespace game {

class ColumnLabel;
class PackageUnit;

// The statistics on a cup's card, in two blocks. The captions of the numbers are in the card's picture.
struct CupScore {
    struct Fights {
        int wins = 0, losses = 0;
    };
    int stealth = 0;  // not 0: the names are hidden from other players
    std::array<int, 2> first{};
    Fights firstFights;
    std::array<int, 3> second{};  // for a corps the middle number is its rank
    Fights secondFights;

    static CupScore read(PackageUnit& in);
};

// Where a text of a card stands, and how wide it may be.
struct CardLine {
    Point at;
    float width = 85;
    Color color = kPopupTextColor;
};
ColumnLabel& addCardLine(Node& card, const CardLine& line, Point anchor = {0, 0.5f});

// Shows a CupScore on the card.
class CupScoreLabels : public Node {
  public:
    // The places of the texts: for each block its own numbers, then wins, losses, rate of wins and number of fights.
    explicit CupScoreLabels(std::span<const CardLine, 13> lines);

    void show(const CupScore& score);
    void showEverywhere(std::string_view text);
    // Shows the rank's name in place of its number.
    void showRankName(std::string_view name);

  private:
    std::vector<ColumnLabel*> mLabels;
};

}  // namespace game
