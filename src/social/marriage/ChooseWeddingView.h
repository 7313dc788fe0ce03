#pragma once

#include <string>
#include <vector>

#include "social/marriage/MarriageWindow.h"

namespace game {

class TableCell;

struct WeddingStyle {
    std::string description, picture, cost;
};

// An engaged player orders his wedding. Whether he can pay for it is the server's to say.
class ChooseWeddingView : public MarriageWindow {
  public:
    ChooseWeddingView();

  private:
    void fillRow(TableCell& cell);
    void order(MenuItem& button);

    std::vector<WeddingStyle> mStyles;
};

}  // namespace game
