#pragma once

#include <array>
#include <span>

#include "core/Colors.h"
#include "engine/scene/Node.h"

namespace game {

class ColumnLabel;
class PackageUnit;

// The statistics on a cup's card, in two blocks. Their captions are in the card's picture.
struct CupScore {
    struct Fights {
        int wins = 0, losses = 0;
    };
    int stealth = 0;
    std::array<int, 2> first{};
    Fights firstFights;
    std::array<int, 3> second{};  // of a corps, the middle one is its rank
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

class CupScoreLabels : public Node {
  public:
    // For each block its own numbers, then wins, losses, rate and fights.
    explicit CupScoreLabels(std::span<const CardLine, 13> lines);

    void show(const CupScore& score);
    void showEverywhere(std::string_view text);
    // In the place of the number.
    void showRankName(std::string_view name);

  private:
    std::vector<ColumnLabel*> mLabels;
};

}  // namespace game
