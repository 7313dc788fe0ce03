#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Node.h"

namespace game {

class BuyPveLaveView;

// How often a stage may still be fought in one of the modes that are limited.
struct StageEntries {
    int remaining = 0;
    int buyable = 0;
    int unitPrice = 0;  // in diamonds
};

// The entries to one stage, by mode.
struct PVEMapLaveInfo {
    StageEntries single, couple, guild;
};

// The entries that are left in a stage, a row for each mode with a button to buy more.
class PVEMapLaveView : public Node {
  public:
    PVEMapLaveView(int stage, Size size);

    // Shows these numbers. Before the first call the buttons do nothing.
    void refreshWithTime(const PVEMapLaveInfo& entries);

  private:
    void onPurchaseEnded(Object* request);
    void showLines();
    void clickRecharge(std::size_t row);

    const int mStage;
    std::optional<PVEMapLaveInfo> mEntries;
    std::vector<Node*> mRows;
    Weak<BuyPveLaveView> mBuying;
};

}  // namespace game
