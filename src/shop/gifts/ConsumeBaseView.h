#pragma once

#include <vector>

#include "shop/gifts/GiftsItems.h"

namespace game {

class PageScrollLayer;

// A tab of the gifts window: its gifts side by side, turned by a finger or by two arrows.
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
