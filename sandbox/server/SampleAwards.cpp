#include "sandbox/server/SampleAwards.h"

#include "core/Table.h"
#include "sandbox/server/SampleTable.h"

namespace game {

SampleGift sampleGift(const std::string& table, int sid) {
    struct Gift {
        int sid = 0, price = 0;
        std::vector<int> awards;
    };
    const Column<Gift> giftColumns[] = {{"sid", &Gift::sid},
                                        {"salePrice", &Gift::price},
                                        {"awardId", &Gift::awards},
                                        {"awardSid", &Gift::awards},
                                        {"awardPropID", &Gift::awards}};
    struct Award {
        int sid = 0, item = 0, count = 0;
    };
    const Column<Award> itemColumns[] = {{"sid", &Award::sid}, {"propId", &Award::item}, {"count", &Award::count}};

    const Table<Gift> gifts = loadTable(sampleTable(table), giftColumns);
    const Table<Award> awards = loadTable(sampleTable("AwardProp.bin"), itemColumns);
    const Gift* gift = gifts.find(sid);
    if (!gift) return {};
    SampleGift result{{}, gift->price};
    for (const int id : gift->awards) {
        if (const Award* award = awards.find(id)) result.items.push_back({award->item, award->count});
    }
    return result;
}

}  // namespace game
