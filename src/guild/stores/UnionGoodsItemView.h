#pragma once

#include <string>

#include "engine/input/Menu.h"
#include "guild/UnionTables.h"

namespace game {

class Label;
class TextDropList;

// An item or buff of the guild's shop with its price. The player chooses how many, or for how long.
class UnionGoodsItemView : public Node {
  public:
    explicit UnionGoodsItemView(UnionGoods goods);

    // The goods with the count and the price that the player has chosen.
    const UnionGoods& goods() const { return mGoods; }

    Callback<bool> onDropListShow;

  private:
    void addPeriods(Menu& menu);
    void addCounter(Menu& menu);
    void showDropList(bool isShown);
    void choosePeriod(int row);
    void setCurrentNum(int count);
    void showChoice(const std::string& value, std::int64_t price);
    // Whether the goods are something to wear that does not stack.
    bool isSinglePiece() const;

    UnionGoods mGoods;
    Label *mValue, *mPrice;
    Node* mPriceBox;
    TextDropList* mPeriods = nullptr;
};

}  // namespace game
