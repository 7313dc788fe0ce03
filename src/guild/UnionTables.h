#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Table.h"
#include "items/model/PropTypes.h"

namespace game {

class Prop;
struct Buff;

// What a guild has at one of its levels.
struct UnionLevel {
    static constexpr int kNoNextLevel = -1;

    int level = 0;
    std::string icon, disIcon;
    int maxNumber = 0, unionMaintain = 0, wareHouseSize = 0, upLevelNeedWealth = 0, nextLevel = 0;
    float discount = 1;  // a factor for the price of all buffs together
    std::string discountDes;
    std::vector<int> shareLimits;  // highest wealth shares, by position; as many as the table has columns for

    static Table<UnionLevel> loadFromFile(const TableText& table);
};

// An item or a buff of the guild's shop. For a purchase it is copied, and the copy gets the player's count and
// chosenPrice.
struct UnionGoods {
    static constexpr int kItem = 0, kBuff = 1;

    int sid = 0, goodsId = 0, goodsType = kItem;
    BuyType buyType = BuyType::gold;
    int openLevel = 0, buffTimeMax = 999, timeUnit = 1, increaseNumber = 1;
    bool onekeyExchange = true;
    std::vector<Price> priceList;

    int count = 1;
    std::size_t chosenPrice = 0;

    // What is sold: one of these two is null, or both are when the tables lack it.
    const Prop* getProp() const;
    const Buff* getBuff() const;
    // Name and icon of what is sold, or empty texts.
    std::string getName() const;
    std::string getIcon() const;

    bool isPermanent() const;
    // These four use the chosen price; they are 0 or empty when there is none.
    int getUnitPrice() const;
    int getUnitTime() const;
    std::int64_t getTotalPrice() const { return std::int64_t{count} * getUnitPrice(); }
    std::string timeToString() const;
    // The unit of time that a buff is sold by.
    const std::string& exchangeUnitStr() const;

    static std::vector<UnionGoods> loadFromFile(const TableText& table);
};

}  // namespace game
