#pragma once

#include "engine/input/ScrollView.h"
#include "ui/lists/TouchMasks.h"

namespace game {

// Pages side by side, one of which fills the view whenever no finger drags them.
//   auto& pages = add(make<PageScrollLayer>(Size{910, 580}), {.at = Point{15, 5}});
//   pages.addContent(gifts, kGifts.size());
//   pages.onPageChanged(slot<&GiftPages::showArrows>(this));
class PageScrollLayer : public Layer {
  public:
    explicit PageScrollLayer(Size pageSize);

    // Replaces all pages and shows the first new one. `content` holds the pages side by side.
    void addContent(Ref<Node> content, int pageCount);
    int pageCount() const { return mPageCount; }
    int currentPage() const { return mCurrentPage; }

    void setPage(int page);
    void scrollToPage(int page);
    void scroll2PrePage();
    void scroll2NextPage();
    void onPageChanged(Callback<> call) { mOnPageChanged = std::move(call); }

    // Sets the touch numbers of the pages and of the mask. The mask keeps touches beside the pages from what lies
    // behind.
    void setEatPriority(int number) { setEatPriority(number, number); }
    void setEatPriority(int mask, int number);
    void setScrollEnabled(bool enabled);

    bool touchBegan(const Touch& touch) override { return isSeenAt(touch.now); }
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override { touchEnded(touch); }

  private:
    PriorityMaskLayer& mMask;
    ScrollView& mScroll;
    int mPageCount = 0, mCurrentPage = 0;
    Callback<> mOnPageChanged;
};

}  // namespace game
