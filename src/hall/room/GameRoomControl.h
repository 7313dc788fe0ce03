#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "core/network/PendingRequest.h"
#include "core/scenes/SceneController.h"
#include "core/scenes/SceneSwitchSetManage.h"
#include "session/GameRoom.h"

namespace game {

class GameRoomView;

// The scene in which players gather for a fight. It turns taps into requests, and the server's messages into changes of
// the room's record and view.
class GameRoomControl : public SceneController {
  public:
    // The order holds the rest of the packet that lets the player in. After a fight there is none: the room is shown as
    // it was before.
    explicit GameRoomControl(const SceneOrder& order);

    GameRoomView& view() const { return *mView; }

  private:
    enum class Relive { byDiamonds, byGuild };

    void onEnter() override;
    void onEntered() override { initGuide(); }
    void onLeave() override;
    static void reloadRoomData();
    void initGuide();
    static bool leadsOutOfRoom(int scene);
    void switchScene(int target);

    // ---- the player's wishes
    void clickBtnEvent(Object* button);
    void clickSettingBtnEvent(Object* settings);
    void clickRoomSiteEvent(Object* seat);
    void sendOutTeam(Object* uid);
    void sendCurrentExitScene();
    void switchBots();
    void invite();
    void switchMatching();
    void clickStart();
    bool warnOfSinglePlayer();
    bool offerRelive();
    void sendStartOrReady();
    void requestStart(const SendablePack& request);
    void onRequestEnded();

    // ---- the server's messages: GameRoomMessages.cpp
    void listMessages();
    void goOn(int scene, PackageUnit& in) override;
    void readExit(PackageUnit& in);
    void beThrownOut();
    void readEntry(PackageUnit& in);
    template <bool IsReady>
    void setReady(int uid);
    template <bool IsOpen>
    void readSeatState(PackageUnit& in);
    void readTeamChange(PackageUnit& in);
    void readLevel(PackageUnit& in);
    void readEquipChange(PackageUnit& in);
    void playerQuit(const Departure& departure);
    void readStart(PackageUnit& in);
    void readFightReady(PackageUnit& in);
    void cancelStart();
    void changeMap(int map);
    void changeBattleMap(int map);
    void rename(const std::string& name);
    void setPassword(const std::string& password);
    void clearPassword();
    void readRoomType(PackageUnit& in);
    void switchBotMatch(int isOn);
    void startCountdown(int seconds);
    void readWarScores(PackageUnit& in);
    void startWar();
    void readWarEnd(PackageUnit& in);
    void readHostileGuild(PackageUnit& in);
    void readMatchingStart(PackageUnit& in);
    void cancelMatching();
    void readMatchFound(PackageUnit& in);
    void readMatchedTeam(PackageUnit& in);
    void commonResponds();
    void showDialogChatMessage(Object* record);
    void updateMembers();
    void updateCopyPlayer(int uid);
    void handleUpdatePlayerUI();
    void refresh();
    void canShow();

    GameRoomView* mView;
    bool mIsFightAnnounced = false;
    bool mIsGuide = false;
    // Starting, getting ready and taking either back is all done by one button, so one request stands for all.
    const Ref<PendingRequest> mStartRequest = make<PendingRequest>(41, 133);
    const Ref<PendingRequest> mMatchRequest = make<PendingRequest>(13001, 13003, 13004, 13005);
    const Ref<PendingRequest> mExitRequest = make<PendingRequest>(87), mTowerReset = make<PendingRequest>(195);
    std::optional<std::int64_t> mCountdownEnd;  // when a personal war begins, by the engine's clock in milliseconds

    // Only in a guild war.
    int mReliveWait = 0;   // above 0 the player has to be revived before he fights
    int mGuildRelive = 0;  // above 0 his guild can pay for that
    Relive mReliveMode = Relive::byDiamonds;
    bool mHasChosenRelive = false;
};

}  // namespace game
