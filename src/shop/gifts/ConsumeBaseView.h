#pragma once

#include <vector>

#include "shop/gifts/GiftsItems.h"

namespace game {

class PageScrollLayer;

// A tab of the gifts window: its gifts side by side, one to a page. A swipe or an arrow turns the page.
class ConsumeBaseView : public Node {
  public:
    explicit ConsumeBaseView(std::vector<Ref<GiftsItem>> items);

    const std::vector<Ref<GiftsItem>>& items() const { return mItems; }
    void scrollToNextPage();
    // A hidden tab takes no swipes.
    void onSetVisible(bool visible);

  private:
    void onPageChanged();

    std::vector<Ref<GiftsItem>> mItems;
    PageScrollLayer& mPages;
    MenuItem *mLeft, *mRight;
};

}  // namespace game
