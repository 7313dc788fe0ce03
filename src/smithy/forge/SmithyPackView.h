#pragma once

#include "smithy/forge/SmithyPageData.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

class Label;

// One of the smithy's lists, as a grid that scrolls.
class SmithyPackView : public Node {
  public:
    SmithyPackView(Size size, bool scrolls);

    // With the index of an entry, and only of one of which something is shown.
    Callback<int, Gesture> onGesture;

    // From its top, with nothing chosen.
    void updatePack(const SmithyPack& pack);
    // Without what lies in the cells or is being moved, which may be null.
    void showCounts(const SmithyPageData& data, const SmithyEntry* moving);
    // -1 for none.
    void highlight(int index);

    TiledContainer& tiles() const { return mGrid->tiles(); }
    // -1 when it is not in this list.
    int indexOf(const SmithyEntry& entry) const;

  private:
    bool mScrolls;
    SmithyPack mPack;
    TiledScrollView* mGrid = nullptr;
    Node* mHighlight = nullptr;
};

// The player's diamonds and gold.
class SmithyPackInfoView : public Node {
  public:
    SmithyPackInfoView();

  private:
    void updateNumber();

    Label *mDiamonds, *mGold;
};

}  // namespace game
