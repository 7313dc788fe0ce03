#pragma once

#include <vector>

#include "activities/daily/ExchangePowerView.h"
#include "core/network/PendingRequest.h"
#include "core/network/QueueKeeper.h"

namespace game {

class Label;

// The experience that has gathered while the player was away, points that he can exchange for more, and today's tasks.
class ExperienceView : public QueueKeeper<FramedPopup> {
  public:
    // When the system menu opens the window, it also has a button that logs the player out.
    enum class Opener { hallIcon, systemMenu };

    explicit ExperienceView(Opener opener);

  private:
    void addButtons(Opener opener);
    void addDailyTasks();

    void askForData();
    void openExchange();
    void onExchangePower(int offer);
    void collect();
    void leave();
    void askAfterSilence();

    void showPoints(int points);
    void showStored(int experience);

    void readData(PackageUnit& in);
    void readExchange(PackageUnit& in);
    void tellWhyNotExchanged(int reason);
    void readCollection(PackageUnit& in);

    const Ref<PendingRequest> mData = make<PendingRequest>(9012);
    int mPoints = 0, mStoredExperience = 0;
    std::vector<ExchangeData> mOffers;
    Label *mPointsLabel, *mSecondLabel, *mStoredLabel;
    Menu* mButtons = nullptr;
    Weak<ExchangePowerView> mExchange;
};

}  // namespace game
