/*
 * Reads the guild's levels and shop goods from tables by pairing column names with fields, and
 * tells what an entry of the shop is and costs. What is sold is looked up anew at each call, by
 * goodsType and goodsId, and name and icon come from whatever is found. The price methods all read
 * the entry of priceList at chosenPrice.
 */
#include "guild/UnionTables.h"

#include "core/Texts.h"
#include "items/model/PropManage.h"

namespace game {

Table<UnionLevel> UnionLevel::loadFromFile(const TableText& table) {
    // The column sid holds the level itself. discountDes goes through text() while it is read, so
    // the field holds the text to show and not its key.
    const Column<UnionLevel> columns[] = {{"sid", &UnionLevel::level},
                                          {"icon", &UnionLevel::icon},
                                          {"disIcon", &UnionLevel::disIcon},
                                          {"maxNumber", &UnionLevel::maxNumber},
                                          {"unionMaintain", &UnionLevel::unionMaintain},
                                          {"wareHouseSize", &UnionLevel::wareHouseSize},
                                          {"upLevelNeedWealth", &UnionLevel::upLevelNeedWealth},
                                          {"nextLevel", &UnionLevel::nextLevel},
                                          {"discount", &UnionLevel::discount},
                                          {"discountDes", &UnionLevel::discountDes, text},
                                          {"post#UpvpMaxNum", &UnionLevel::shareLimits}};
    return loadTable(table, columns);
}

std::vector<UnionGoods> UnionGoods::loadFromFile(const TableText& table) {
    const Column<UnionGoods> columns[] = {{"sid", &UnionGoods::sid},
                                          {"goodsId", &UnionGoods::goodsId},
                                          {"goodsType", &UnionGoods::goodsType},
                                          {"buyType", &UnionGoods::buyType},
                                          {"openLevel", &UnionGoods::openLevel},
                                          {"buffTimeMax", &UnionGoods::buffTimeMax},
                                          {"onekeyExchange", &UnionGoods::onekeyExchange},
                                          {"timeUnit", &UnionGoods::timeUnit},
                                          {"increaseNumber", &UnionGoods::increaseNumber},
                                          {"price", &UnionGoods::priceList}};
    return loadRows(table, columns);
}

// goodsId is a key for either the items or the buffs, so the type has to be checked before the
// lookup; the number alone does not tell which of them is meant.
const Prop* UnionGoods::getProp() const {
    return goodsType == kItem ? PropManage::shared().find(goodsId) : nullptr;
}

const Buff* UnionGoods::getBuff() const {
    return goodsType == kBuff ? PropManage::shared().findBuff(goodsId) : nullptr;
}

std::string UnionGoods::getName() const {
    if (const Prop* prop = getProp()) return prop->name();
    const Buff* buff = getBuff();
    return buff ? buff->name : "";
}

std::string UnionGoods::getIcon() const {
    if (const Prop* prop = getProp()) return prop->getIcon();
    const Buff* buff = getBuff();
    return buff ? buff->icon : "";
}

// One price for a limited time is enough to make this false. With an empty priceList it is true,
// since all_of holds for no elements.
bool UnionGoods::isPermanent() const {
    return std::ranges::all_of(priceList, [](const Price& price) { return price.days == Price::kForEver; });
}

// The index is unsigned, so only its upper end needs a check. With two prices, index 1 gives the
// second one and index 2 gives 0, which makes getTotalPrice() 0 as well.
int UnionGoods::getUnitPrice() const {
    return chosenPrice < priceList.size() ? priceList[chosenPrice].value : 0;
}

// May be Price::kForEver, which is a mark and not a number of days to calculate with.
int UnionGoods::getUnitTime() const {
    return chosenPrice < priceList.size() ? priceList[chosenPrice].days : 0;
}

std::string UnionGoods::timeToString() const {
    return chosenPrice < priceList.size() ? priceList[chosenPrice].timeToString() : "";
}

// Days stand for 1, the default of timeUnit, and for every number without a case of its own.
const std::string& UnionGoods::exchangeUnitStr() const {
    switch (timeUnit) {
        case 2:
            return text("TXT_UNION_GUILD_HOUR");
        case 3:
            return text("TXT_UNION_GUILD_MIN");
        case 4:
            return text("TXT_UNION_GUILD_SECOND");
        default:
            return text("TXT_UNION_GUILD_DAY");
    }
}

}  // namespace game
