#pragma once

#include <memory>
#include <optional>

#include "battle/records/FightNews.h"
#include "battle/records/Stopwatch.h"
#include "engine/scene/Layer.h"

namespace game {

class Actor;
class Fight;
class FightCommands;
class VersusPage;

// The scene of a fight. It loads the fight behind the versus page, lets it tick, takes the server's commands when it is
// time for them, and goes where the result says. The room's record and players must be known. The roster may come
// before the scene or after it.
class GameFight : public Layer {
  public:
    GameFight();
    ~GameFight() override;

    // Null once the fight has been left.
    Fight* fight() const { return mFight.get(); }

  private:
    void onEntered() override;
    void onLeave() override;

    void tick();
    void updateLoadingPage();
    void takeLoadingStep(int step);
    void beginFight();

    void netWorkCommunication();
    bool isDeathStillToCome(PackageUnit news) const;
    void handleFightCommandImmediate();
    void handleFightCommandWait();
    void handleFightCommandSpecial();
    // Handles the oldest command of the fight's queue. The command leaves the queue unless it has to wait.
    void handle(PackageUnit& in);
    void handleRoster(PackageUnit& in);

    void handleFightResult(const FightEnding& ending);
    void updateEndPrompt();
    void releaseFight();
    void switchScene();

    void showDialogChatMessage(Object* record);
    void playerQuitNotification();
    void keyBackClickedNotification();

    std::unique_ptr<Fight> mFight;
    std::unique_ptr<FightCommands> mCommands;
    VersusPage* mVersusPage;  // until the fight is loaded
    Stopwatch mAge;
    int mLoadingStep = 0;
    FightEnding mEnding;
    Actor* mEndPrompt = nullptr;
};

}  // namespace game
