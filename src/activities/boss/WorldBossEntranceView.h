#pragma once

#include <optional>

#include "activities/boss/WorldBossPopup.h"

namespace game {

class TableCell;

// Lists the bosses; those that are open can be joined.
class WorldBossEntranceView : public WorldBossPopup {
  public:
    WorldBossEntranceView();

  private:
    void fillRow(TableCell& cell);
    void onJoinBtn();

    // The row that was touched last: the list hears of a tap before the button in the row does.
    std::optional<std::size_t> mTouchedRow;
};

}  // namespace game
