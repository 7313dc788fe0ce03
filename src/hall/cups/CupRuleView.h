#pragma once

#include "hall/cups/CupRanking.h"
#include "ui/popups/FramedPopup.h"

namespace game {

// A cup's rules, and what the ranks earn at the end of the season.
class CupRuleView : public FramedPopup {
  public:
    explicit CupRuleView(Cup cup);

  private:
    // The places from `best` to `worst`, which earn the same prize and awards.
    struct Bracket {
        int sid = 0, best = 0, worst = 0;
        int prize = 0;  // the sid of a title in the solo cup, of an avatar frame in the corps cup
        std::vector<std::string> awards;

        std::string caption() const;
    };

    void loadAward();
    std::string prizeName(int sid) const;
    void fillRow(TableCell& cell);

    const Cup mCup;
    std::vector<Bracket> mBrackets;
};

}  // namespace game
