#pragma once

#include <vector>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

class Prop;

// An award: a number of one item, as tasks, gifts and boxes give it.
struct AwardProp {
    int sid = 0, propId = 0, count = 0, level = 0;

    // The item's template; null when there is none.
    const Prop* getProp() const;
};

// All awards by the ids under which other tables and the server name them.
class AwardTable : public Keeper<AwardTable> {
  public:
    AwardTable();

    // Null when the table has no such award.
    const AwardProp* find(int sid) const { return mAwards.find(sid); }
    // Adds the award to the list. The id 0 stands for no award; any other id that the table lacks is logged and left
    // out.
    void append(int sid, std::vector<AwardProp>& awards) const;

  private:
    const Table<AwardProp> mAwards;
};

// For a table that names an award in each column of this caption:
//   const Column<Gift> kGiftColumns[] = {{"sid", &Gift::sid}, awardColumns("awardId", &Gift::awards)};
template <class Row>
Column<Row> awardColumns(const char* caption, std::vector<AwardProp> Row::*awards) {
    Column<Row> column(
        caption, [awards](Row& row, std::string_view cell) { AwardTable::shared().append(toInt(cell), row.*awards); });
    column.takesAll = true;
    return column;
}

}  // namespace game
