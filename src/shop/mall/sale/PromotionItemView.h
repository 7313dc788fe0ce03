#pragma once

#include "bag/Goods.h"
#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Label;
class Menu;
struct PromotionGoods;

// The tile of one offer in the sale window, placed by its lower left corner. Its buttons open the windows in which the
// offer is bought or given. The item has to be known, and kSaleFolders searched while the tile is built.
class PromotionItemView : public Node {
  public:
    // Called when the icon is tapped, with the icon's centre in the window.
    using IconCall = Callback<const Prop&, Point>;

    PromotionItemView(const PromotionGoods& offer, IconCall onIcon);
    // For a hot offer, or for a counted sale: that one has its time left and its numbers to the right of the tile.
    PromotionItemView(Goods goods, IconCall onIcon);

    // Updates the time left of a counted sale. `now` is the server's time.
    void updateTimeRemainLabel(std::int64_t now);

  private:
    void addItem(IconCall onIcon);
    void addPrices(int struck, Color struckColor, Color lineColor, std::int64_t asked);
    void addBuyButton(float x);
    void addBadge(std::string_view picture);
    void addCountedSale();
    void showSold();

    Goods mGoods;
    Menu* mMenu = nullptr;
    Label* mTimeLeft = nullptr;
};

}  // namespace game
