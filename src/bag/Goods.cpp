/*
 * Turns table rows and server packets into offers of the shop, and answers what an offer costs and
 * whether it can be tried on. Both ways of reading fill the same struct, whose price index and
 * count then decide the price that is shown. The item itself is looked up by its id on each call.
 */
#include "bag/Goods.h"

#include "core/Table.h"
#include "items/model/Equipment.h"
#include "items/model/PropManage.h"

namespace game {

namespace {

Price readPriceOption(PackageUnit& in) {
    // The packet has the days before the price, but Price takes the price first. With both reads
    // inside the braces, the price would be read first and both values would be wrong.
    const int days = in.readSignedShort();
    return {in.readInt(), days};
}

}  // namespace

void readCell(std::string_view cell, GoodsShowLabel& label) {
    // The tables' words, in the order of the labels. Labels of sales only come from the server, and have no word.
    static constexpr std::string_view kWords[] = {
        "RECOMMENT", "EQUIPMENT",  "BEAUTY",  "PROP",       "EXCHANGE", "HAT",   "CLOTHE", "WEAPON", "WING",
        "DRT",       "HAIR_STYLE", "GLASSES", "EXPRESSION", "FACE",     "SUIT",  "AID",    "FORGE",  "FUNCTION",
        "NEW",       "HOT",        "GIFTS",   "MEDAL",      "",         "MARRY", "UNION"};
    const auto found = std::ranges::find(kWords, _my_strupr(std::string(cell)));
    // The position in the list is the label's number: "HAT" is at 5, which is GoodsShowLabel::hat.
    // An empty cell and an unknown word both give 0, the label recomment.
    label = static_cast<GoodsShowLabel>(cell.empty() || found == std::end(kWords) ? 0 : found - kWords);
}

std::vector<Goods> Goods::loadFromFile(const TableText& table) {
    const Column<Goods> columns[] = {{"sid", &Goods::sid},
                                     {"propId", &Goods::propId},
                                     {"buyType", &Goods::buyType},
                                     {"superLabel", &Goods::superLabel},
                                     {"subLabel", &Goods::subLabel},
                                     {"canPresent", &Goods::canPresent},
                                     {"isHotgoods", &Goods::isHotgoods},
                                     priceOptionColumns("price", &Goods::prices)};
    auto offers = loadRows(table, columns);
    // A price option is added only for a cell with text, so a row whose price cells are all empty
    // arrives here without prices.
    std::erase_if(offers, [](const Goods& goods) { return goods.prices.empty(); });
    return offers;
}

Goods Goods::readFromUnit(PackageUnit& in) {
    Goods goods;
    // Each read moves on through the packet, so the order of these lines is the packet's layout.
    // Fields that nobody uses must still be read, or all later ones would shift.
    goods.sid = in.readShort();
    goods.propId = in.readInt();
    goods.buyType = static_cast<BuyType>(in.readShort());
    goods.serverFlag = in.readByte() != 0;
    goods.isTriedOn = in.readByte() != 0;
    goods.superLabel = static_cast<GoodsShowLabel>(in.readShort());
    goods.subLabel = static_cast<GoodsShowLabel>(in.readShort());
    goods.canPresent = in.readByte() != 0;
    goods.saleKey = in.readInt();
    goods.saleShort = in.readSignedShort();
    goods.saleValue = in.readInt();
    goods.startTime = in.readInt();
    goods.endTime = in.readInt();
    goods.discount = in.readSignedByte();
    goods.prices = readList(in, in.readByte(), readPriceOption);
    goods.remainCount = in.readInt();
    return goods;
}

const Prop* Goods::getProp() const {
    const Prop* item = PropManage::shared().find(propId);
    if (!item) gameLog.error("Goods get prop faild, id = {}", propId);
    return item;
}

bool Goods::permanentOnly() const {
    // This is also true for an offer without any price, which a sale may send.
    return std::ranges::all_of(prices, [](const Price& price) { return price.days == Price::kForEver; });
}

bool Goods::isCanTry() const {
    // A missing item gives null here just like an item that is no equipment, so both end as
    // "cannot be tried on".
    const auto* equipment = dynamic_cast<const Equipment*>(getProp());
    if (!equipment) return false;
    const WearType type = equipment->wearType();
    // The comparison relies on the order of WearType: a new value between hat and wing would count
    // as one that can be tried on.
    return type >= WearType::hat && type <= WearType::wing && type != WearType::weapon &&
           type != WearType::deputyWeapon;
}

std::int64_t Goods::getShownPrice() const {
    // With a price of 50, a count of 3 and a discount of 80, a promotion shows 50 * 80 / 100 = 40,
    // and any other offer 150 * 80 / 100 = 120.
    return isPromotion ? getUintDiscountPrice() : getTotalDiscountPrice();
}

Price Goods::chosenPrice() const {
    return priceIndex >= 0 && priceIndex < std::ssize(prices) ? prices[static_cast<std::size_t>(priceIndex)] : Price{};
}

}  // namespace game
