#pragma once

#include <cstdint>
#include <vector>

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TiledContainer;

// A day of one of the two schedules.
struct DailyCheckData {
    int month = 0;  // 1: of odd months, 0: of even ones
    int day = 0;
    int awardProdId = 0;
    int vipValue = 0;  // above 0 on a day with a VIP bonus
    bool whetherFlash = false;
};

// The month's calendar, with a reward for each sign-in. Its replies wait while it is closed.
class DailyCheckView : public QueueKeeper<FramedPopup> {
  public:
    // Asks for the month's state.
    DailyCheckView();

  private:
    void readCalendar(PackageUnit& in);
    void readSignResult(PackageUnit& in);
    void readMadeUpDay(PackageUnit& in);
    void readMakeUps(PackageUnit& in);
    void buildCalendar();
    void fillCalendar();
    void freshCheckBtAndRetroBtState();
    void askToMakeUp();
    void makeUp(std::int64_t agreedPrice);
    void askAfterSilence();
    DailyCheckData getDailyDataByMonthAndDay(int month, int day) const;

    std::vector<DailyCheckData> mSchedules;
    bool mSignedToday = false;
    int mDayIndex = 0;  // the cell that today's sign-in fills, from 1
    int mCalendarMonth = 0;
    int mRetroAvailable = -1, mRetroUsed = -1;
    Node* mCalendar;
    TiledContainer* mDays = nullptr;
    MenuItem *mSign, *mMakeUp;
};

// Asks before a missed day is made up for diamonds. Whether the player has enough is for the server to say.
class RetroDailyCheckView : public FramedPopup {
  public:
    RetroDailyCheckView(int retroUsed, int retroAvailable, Callback<> onConfirmed = {});
};

}  // namespace game
