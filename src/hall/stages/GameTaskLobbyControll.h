#pragma once

#include "core/network/PendingRequest.h"
#include "core/scenes/SceneController.h"
#include "hall/stages/TaskLobbyRoomHallView.h"

namespace game {

class GameTaskLobbyView;

// The lobby of the monster stages: opens the hall of a stage or of the tower, sends what its buttons ask for, and fills
// it with the answers. Those that find no hall of their kind are dropped.
class GameTaskLobbyControll : public SceneController {
  public:
    GameTaskLobbyControll();

    // In place of the hall that is open.
    void openTaskRoomHallView(int stage);

  protected:
    void onEntered() override;

  private:
    // Null unless one of that kind is open.
    template <class Hall>
    Hall* hall() const {
        return dynamic_cast<Hall*>(mHall);
    }

    // ---- requests
    void refresh();
    void requestRoomList();
    void sendTowerList();
    void exitScene();

    // ---- the player
    void goBack();
    void clickBtnEvent(HallButton button);
    // Tells him when he lacks it.
    bool verifyLevel() const;
    void forgetHall() { mHall = nullptr; }

    // ---- replies
    void goOn(int scene, PackageUnit& in) override;
    void readCreatedRoom(PackageUnit& in);
    void readRooms(PackageUnit& in);
    void readRanks(PackageUnit& in);
    void readTowerRecord(PackageUnit& in);
    void readTowerReset();
    void readEntries(PackageUnit& in);

    GameTaskLobbyView* mView;
    TaskLobbyRoomHallView* mHall = nullptr;
    const Ref<PendingRequest> mTowerReset = make<PendingRequest>(195);
    int mPollsSinceRefresh = 0;  // only those count at which a stage's hall is open
};

}  // namespace game
