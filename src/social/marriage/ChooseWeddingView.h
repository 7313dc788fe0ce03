#pragma once

#include <string>
#include <vector>

#include "social/marriage/MarriageWindow.h"

namespace game {

class TableCell;

struct WeddingStyle {
    std::string description, picture, cost;
};

// Here an engaged player orders the wedding. The server checks whether the player can pay for it.
class ChooseWeddingView : public MarriageWindow {
  public:
    ChooseWeddingView();

  private:
    void fillRow(TableCell& cell);
    void order(MenuItem& button);

    std::vector<WeddingStyle> mStyles;
};

}  // namespace game
