#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

// The bonuses that a practice task gives the player for good.
struct AttributeAward {
    struct Bonus {
        std::string key;    // the caption of its column
        std::string value;  // an amount, a fraction, or "stage;fraction"
    };

    // The text that describes a bonus; empty for an unknown key.
    static std::string getAwardDiscriptionByKey(std::string_view key, std::string_view value);
    // The text that describes all bonuses. Two short ones share a line.
    std::string getAwardDescription() const;

    int sid = 0;
    std::vector<Bonus> attributes;  // in the order of the table's columns
};

class AttributeAwardConfigManage : public Keeper<AttributeAwardConfigManage> {
  public:
    AttributeAwardConfigManage();

    // Null when the table has no such award.
    const AttributeAward* getAwardBySid(int sid) const { return mAwards.find(sid); }

  private:
    const Table<AttributeAward> mAwards;
};

}  // namespace game
