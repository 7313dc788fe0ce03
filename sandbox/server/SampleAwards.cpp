/*
 * Turns award ids and rows of gift tables into lists of items, and hands those lists to the player
 * through his award(). A gift row only names its awards by id, so sampleGift reads two tables in
 * turn: first the gift's own, then AwardProp.bin by way of itemsOfAwards. Tables are loaded anew
 * on each call, and nothing is kept between calls.
 */
#include "sandbox/server/SampleAwards.h"

#include "core/Table.h"
#include "sandbox/server/SampleTable.h"

namespace game {

std::vector<ServerItem> itemsOfAwards(const std::vector<int>& ids) {
    struct Award {
        int sid = 0, item = 0, count = 0;
    };
    const Column<Award> itemColumns[] = {{"sid", &Award::sid}, {"propId", &Award::item}, {"count", &Award::count}};
    const Table<Award> awards = loadTable(sampleTable("AwardProp.bin"), itemColumns);
    std::vector<ServerItem> items;
    for (const int id : ids) {
        // An id without a row is skipped, and an id that is listed twice gives its item twice.
        if (const Award* award = awards.find(id)) items.push_back({award->item, award->count});
    }
    return items;
}

Replies giveAwards(ServerPlayer& player, const std::vector<int>& ids) {
    return player.award({.items = itemsOfAwards(ids)});
}

SampleGift sampleGift(const std::string& table, int sid) {
    struct Gift {
        int sid = 0, price = 0;
        std::vector<int> awards;
    };
    // Three captions fill the same field, so that tables which name their list of awards
    // differently can share this reader.
    const Column<Gift> giftColumns[] = {{"sid", &Gift::sid},
                                        {"salePrice", &Gift::price},
                                        {"awardId", &Gift::awards},
                                        {"awardSid", &Gift::awards},
                                        {"awardPropID", &Gift::awards}};
    const Table<Gift> gifts = loadTable(sampleTable(table), giftColumns);
    const Gift* gift = gifts.find(sid);
    // A sid without a row gives no items and the price 0.
    return gift ? SampleGift{itemsOfAwards(gift->awards), gift->price} : SampleGift{};
}

Replies giveGift(ServerPlayer& player, const std::string& table, int sid) {
    return player.award({.items = sampleGift(table, sid).items});
}

}  // namespace game
