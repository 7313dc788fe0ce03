#pragma once

#include <vector>

#include "hall/arena/RoomListItem.h"
#include "hall/stages/PVEMapLaveView.h"
#include "hall/stages/TaskLobbyRoomHallView.h"

namespace game {

// The hall of a stage: the rooms that others have opened for it, its difficulties, and the entries that are left.
class StageHall : public TaskLobbyRoomHallView {
  public:
    explicit StageHall(int stage);

    // Adds a page of rooms, before which `start` others come. The first page replaces the list; a room that is listed
    // already moves to the end.
    void takePage(int start, std::vector<ListedRoom> page);
    void updatePveMapLave(const PVEMapLaveInfo& entries) { mEntries->refreshWithTime(entries); }

  private:
    Label& addFact(const char* caption, float y);
    void addDifficulties();
    void SwitchButtonIndexChange(int index);

    void fillRow(TableCell& cell) override;
    const ListedRoom& roomOf(const TableCell& cell) const;
    void highlight(TableCell& cell);

    std::vector<std::size_t> mLevelsOfTabs;  // the first level of each tab: several levels may share a difficulty
    std::vector<ListedRoom> mRooms;
    Label *mRecommended, *mDifficulty;
    PVEMapLaveView* mEntries = nullptr;
};

}  // namespace game
