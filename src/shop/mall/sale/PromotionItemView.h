#pragma once

#include "bag/Goods.h"
#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class Label;
class Menu;
struct PromotionGoods;

// The tile of one offer in the sale window, whose lists find its pictures. It is placed by its lower left corner. Its
// buttons open the windows in which the offer is bought or given. The item has to be known.
class PromotionItemView : public Node {
  public:
    // With the icon's centre in the window.
    using IconCall = Callback<const Prop&, Point>;

    PromotionItemView(const PromotionGoods& offer, IconCall onIcon);
    // A hot offer, or a counted sale, whose figures stand to its right.
    PromotionItemView(Goods goods, IconCall onIcon);

    // Of a counted sale; by the server's time.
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
