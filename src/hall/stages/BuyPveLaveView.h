#pragma once

#include <string_view>

#include "hall/stages/PVEMapLaveView.h"
#include "ui/popups/BuyWindow.h"

namespace game {

class ChangeBuyNumber;
class Label;

// Sells further entries to a stage, for the mode that this difficulty belongs to.
class BuyPveLaveView : public BuyWindow {
  public:
    BuyPveLaveView(std::string_view modeName, const StageEntries& offer, int stage, int difficulty);

  private:
    // Gives where it stands.
    Rect addPriceBox(Point below);
    void onNumberChanged(int count);
    void submit();
    void buyTimesByServer(int count);

    const int mUnitPrice, mStage, mDifficulty;
    Label* mTotal = nullptr;
    ChangeBuyNumber* mChooser = nullptr;
};

}  // namespace game
