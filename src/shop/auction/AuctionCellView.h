#pragma once

#include "engine/input/Menu.h"
#include "shop/auction/AuctionBuyView.h"

namespace game {

enum class AuctionPage { browse, bids, sales };

// A row of the list of lots. It keeps a copy of its lot, so that its buttons act on what the player sees.
class AuctionCellView : public Menu {
  public:
    static constexpr Size kSize{883, 89};

    AuctionCellView(const AuctionProp& lot, AuctionPage page, Callback<const Prop&> onIconPressed);

  private:
    void addPerson(AuctionPage page);
    Node& addText(std::string_view words, float x, float room);
    void offer(AuctionBuyView::Kind kind);
    void withdraw();

    AuctionProp mLot;
};

}  // namespace game
