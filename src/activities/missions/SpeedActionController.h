#pragma once

#include <string>

#include "core/Keeper.h"
#include "core/Table.h"

namespace game {

class PackageUnit;

// A race against the clock on one monster stage, at certain hours.
struct SpeedAction {
    static constexpr int kNoRanking = -1;

    int sid = 0, stage = 0;
    std::string name;
    int count = 0;
    int startHour = 0, startMinute = 0, endHour = 0, endMinute = 0;
    int rankings = 0;
};

// Knows which race is on, and whether it is open now.
class SpeedActionController : public Keeper<SpeedActionController> {
  public:
    static constexpr const char* kOpened = "NSNOTIFI_SPEEDACTION_ACTIVE";
    static constexpr const char* kClosed = "NSNOTIFI_SPEEDACTION_NOT_ACTIVE";

    SpeedActionController();

    void readState(PackageUnit& in);

    bool isOpen() const { return mIsOpen; }
    // The sid of the race's stage; -1 when there is no race.
    int getActiveBattleFieldID() const;
    // The race that is on, or else the table's first one; null when the table is empty.
    const SpeedAction* shownAction() const;

    // Asks the lobby of the monster stages to open the race's stage. Reset when the race's difficulty is chosen there.
    bool jumpToStage = false;

  private:
    const Table<SpeedAction> mActions;
    int mActiveSid = 0;
    bool mIsOpen = false;
};

}  // namespace game
