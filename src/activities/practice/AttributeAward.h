#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// What a practice task adds to the player for good.
struct AttributeAward {
    struct Bonus {
        std::string key;    // the caption of its column
        std::string value;  // an amount, a fraction, or "stage;fraction"
    };

    // Empty for a key that is no attribute.
    static std::string getAwardDiscriptionByKey(std::string_view key, std::string_view value);
    // Of all its bonuses; short ones stand two in a line.
    std::string getAwardDescription() const;

    int sid = 0;
    std::vector<Bonus> attributes;  // those that it has, in the order of the table's columns
};

class AttributeAwardConfigManage : public Keeper<AttributeAwardConfigManage> {
  public:
    AttributeAwardConfigManage();

    // Null when there is none.
    const AttributeAward* getAwardBySid(int sid) const { return mAwards.find(sid); }

  private:
    const Table<AttributeAward> mAwards;
};

}  // namespace game
