#pragma once

#include "smithy/forge/SmithyPageData.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

class Label;

// One of the smithy's lists of items, as a grid that scrolls.
class SmithyPackView : public Node {
  public:
    SmithyPackView(Size size, bool scrolls);

    // Called with the index of an entry. Not called for an entry whose pieces all lie in the page's cells.
    Callback<int, Gesture> onGesture;

    // Shows this list from its top, with nothing chosen.
    void updatePack(const SmithyPack& pack);
    // Shows how many pieces are left of each entry, without those in the cells and those of the moving entry (or null).
    void showCounts(const SmithyPageData& data, const SmithyEntry* moving);
    // Marks this entry; -1 marks none.
    void highlight(int index);

    TiledContainer& tiles() const { return mGrid->tiles(); }
    // -1 when the entry is not in this list.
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
