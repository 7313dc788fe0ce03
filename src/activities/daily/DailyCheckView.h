#pragma once

#include <cstdint>
#include <vector>

#include "core/network/QueueKeeper.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class TiledContainer;

// The reward of a day. The table has one schedule for odd months and one for even ones.
struct DailyCheckData {
    int month = 0;  // 1: odd months, 0: even months
    int day = 0;
    int awardProdId = 0;
    int vipValue = 0;  // above 0 on a day with a VIP bonus
    bool whetherFlash = false;
};

// The month's calendar, with a reward for each sign-in. While the window is closed, its replies wait in their queue.
class DailyCheckView : public QueueKeeper<FramedPopup> {
  public:
    // Asks the server for the month's state.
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
    int mRetroAvailable = -1, mRetroUsed = -1;  // missed days that can be, and were, made up; -1: not known
    Node* mCalendar;
    TiledContainer* mDays = nullptr;
    MenuItem *mSign, *mMakeUp;
};

// Asks the player before a missed day is made up for diamonds. The server checks whether he has enough.
class RetroDailyCheckView : public FramedPopup {
  public:
    RetroDailyCheckView(int retroUsed, int retroAvailable, Callback<> onConfirmed = {});
};

}  // namespace game
