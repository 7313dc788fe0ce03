#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "items/model/PropTypes.h"

namespace game {

template <class Row>
class Column;
class PackageUnit;
class Prop;
class TableText;

// The mall's tabs and their sub-tabs, as packets number them.
enum class GoodsShowLabel {
    recomment,
    equipment,
    beauty,
    prop,
    exchange,
    hat,
    clothe,
    weapon,
    wing,
    drt,
    hairStyle,
    glasses,
    expression,
    face,
    suit,
    aid,
    forge,
    function,
    newGoods,
    hot,
    gifts,
    medal,
    limitedSale,
    marry,
    guild,
    countedSale,
    countedSaleTab
};
void readCell(std::string_view cell, GoodsShowLabel& label);

// Reads all columns with this caption, each as a price option. In a row with fewer options the other cells are empty.
template <class Row>
Column<Row> priceOptionColumns(const char* caption, std::vector<Price> Row::*prices) {
    Column<Row> column(caption, [prices](Row& row, std::string_view cell) {
        if (!cell.empty()) readCell(cell, (row.*prices).emplace_back());
    });
    column.takesAll = true;
    return column;
}

// An offer of the shop: an item for one currency, with the count and the price option that the player has chosen.
struct Goods {
    // The offers of a table. Those without a price are left out.
    static std::vector<Goods> loadFromFile(const TableText& table);
    // An offer of a sale; it may have no price.
    static Goods readFromUnit(PackageUnit& in);

    // The item's template; null when there is none.
    const Prop* getProp() const;
    bool permanentOnly() const;
    bool isSaleGoods() const { return isUnder(GoodsShowLabel::recomment, GoodsShowLabel::limitedSale); }
    bool getIsNewCountedSale() const { return isUnder(GoodsShowLabel::countedSaleTab, GoodsShowLabel::countedSale); }
    bool isUnder(GoodsShowLabel tab, GoodsShowLabel subTab) const { return superLabel == tab && subLabel == subTab; }
    // Whether the item shows on the player's figure when it is tried on.
    bool isCanTry() const;

    // The price and the days of the option that the player has chosen.
    int getUintPrice() const { return chosenPrice().value; }
    int getUintTime() const { return chosenPrice().days; }
    std::string timeToString() const { return chosenPrice().timeToString(); }
    std::int64_t getTotalPrice() const { return std::int64_t{count} * getUintPrice(); }
    std::int64_t getUintDiscountPrice() const { return std::int64_t{getUintPrice()} * discount / 100; }
    std::int64_t getTotalDiscountPrice() const { return getTotalPrice() * discount / 100; }
    // The price that the offer's row shows, and that the player pays.
    std::int64_t getShownPrice() const;

    int sid = -1, propId = -1;
    BuyType buyType{};
    GoodsShowLabel superLabel{}, subLabel{};
    bool canPresent = true, isHotgoods = false;
    bool isPromotion = false;  // `count` pieces for the price of one, by a request of its own
    std::vector<Price> prices;

    // ---- of a sale
    int startTime = 0, endTime = 0;  // in the server's seconds
    int discount = 100;              // the percentage that is paid
    int remainCount = 0;             // how many the player may still buy; -1 without a limit
    int countedBought = 0, countedTotal = 0;
    bool serverFlag = false;  // this and the next three are read, but used nowhere
    int saleKey = -1, saleShort = 0, saleValue = 0;

    // ---- the player's choice
    int priceIndex = 0, count = 1;
    bool isTriedOn = false;

  private:
    Price chosenPrice() const;
};

}  // namespace game
