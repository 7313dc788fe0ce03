#pragma once

#include <string_view>

#include "hall/stages/PVEMapLaveView.h"
#include "ui/popups/BuyWindow.h"
#include "ui/widgets/ChangeBuyNumber.h"

namespace game {

class Label;

// Sells further entries to a stage, for the mode that this difficulty belongs to.
class BuyPveLaveView : public BuyWindow {
  public:
    BuyPveLaveView(std::string_view modeName, const StageEntries& offer, int stage, int difficulty);

    int difficulty() const { return mDifficulty; }
    // The server may name another one while the window is open.
    void setUnitPrice(int diamonds);

  private:
    // Gives where it stands.
    Rect addPriceBox(Point below);
    void onNumberChanged(int count);
    void submit() { ask(mChooser->count()); }
    void ask(int count);
    void buyTimesByServer(int count, int total);

    int mUnitPrice;
    const int mStage, mDifficulty;
    Label* mTotal = nullptr;
    ChangeBuyNumber* mChooser = nullptr;
};

}  // namespace game
