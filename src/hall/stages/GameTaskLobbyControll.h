#pragma once

#include "core/network/PendingRequest.h"
#include "core/scenes/SceneController.h"
#include "hall/stages/TaskLobbyRoomHallView.h"

namespace game {

class GameTaskLobbyView;

// The lobby of the monster stages: opens the hall of a stage or of the tower, sends what its buttons ask for, and fills
// it with the answers. An answer for a hall that is not open is dropped.
class GameTaskLobbyControll : public SceneController {
  public:
    GameTaskLobbyControll();

    // Opens the hall of this stage, in place of the one that is open.
    void openTaskRoomHallView(int stage);

  protected:
    void onEntered() override;

  private:
    // The open hall; null when none is open or when it is of another kind.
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
    // Whether the player has the level that the chosen difficulty needs. If not, he gets a hint.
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
    int mPollsSinceRefresh = 0;  // counts only while the hall of a stage is open
};

}  // namespace game
