#pragma once

#include <vector>

#include "core/Keeper.h"
#include "ui/popups/AlertView.h"

namespace game {

// What belongs to a player's time in the game, each list in its order. Only app/ knows it.
struct SessionSteps {
    using Steps = std::vector<void (*)()>;

    Steps load;     // once the login has succeeded
    Steps reset;    // at the logout, while the player's scene still runs
    Steps release;  // after it, so that the next login finds nothing of this player
};

// A player's time in the game: what it needs is loaded after the login, and every way out of it, from the back key to
// a lost link, leads back to the login.
class GameSession : public Keeper<GameSession> {
  public:
    GameSession();

    SessionSteps steps;

    void initGame();
    // The running scene is asked by "QuitSceneStartNotify" to go back to the login. It answers by "QuitSceneEndNotify",
    // and everything is released.
    void quitGame();

    // Asks whether the player wants to leave, or takes the question back.
    void keyBackClicked();

  private:
    void releaseStaticManager();
    void onSDKQuitGame();
    void leave();
    void onLinkEnded(Object* reason);
    void onFarewellRead(AlertView::Answer answer);
    void repeatFarewell();

    bool mQuits = false;
    const char* mFarewell = "";  // why the link ended, by its text key
    Weak<AlertView> mLeaveQuestion;
};

}  // namespace game
