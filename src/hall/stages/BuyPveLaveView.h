#pragma once

#include <string_view>

#include "hall/stages/PVEMapLaveView.h"
#include "ui/popups/BuyWindow.h"
#include "ui/widgets/ChangeBuyNumber.h"

namespace game {

class Label;

// The window that sells further entries to a stage, for the mode to which this difficulty belongs.
class BuyPveLaveView : public BuyWindow {
  public:
    BuyPveLaveView(std::string_view modeName, const StageEntries& offer, int stage, int difficulty);

    int difficulty() const { return mDifficulty; }
    // The server may change the price while the window is open.
    void setUnitPrice(int diamonds);

  private:
    // Returns where the box stands.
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
