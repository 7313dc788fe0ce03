#pragma once

#include <vector>

#include "core/Keeper.h"
#include "ui/popups/AlertView.h"

namespace game {

// What is done when a player comes into the game and when he leaves it, each list in its order. app/ fills the lists.
struct SessionSteps {
    using Steps = std::vector<void (*)()>;

    Steps load;     // once the login has succeeded
    Steps reset;    // at the logout, while the player's scene still runs
    Steps release;  // when that scene has ended: the keepers that have to end before all others
};

// A player's time in the game, from the login to the logout. After the login it loads what the game needs. Every way
// out, from the back key to a lost link, leads through it back to the login.
class GameSession : public Keeper<GameSession> {
  public:
    static constexpr bool kOutlivesLogin = true;

    // Posted by the login when another player than the last one has come.
    static constexpr const char* kOtherPlayer = "not_social_player_change";
    // The user default that tells by which kind of account the player logs in; -1 after a logout.
    static constexpr const char* kAccountKind = "PelodinLoginType";

    GameSession();

    SessionSteps steps;

    // Called by the login once the center server has accepted the account. The game server lets the player in after it.
    void initGame();
    // Asks the running scene to go back to the login (AutoQuitScene). When the scene has ended, everything that belongs
    // to this login is released.
    void quitGame();
    // Ends what belongs to this login: the steps in their order, then every keeper that does not outlive the login.
    void releaseStaticManager();

    // The player has pressed the back key: asks whether he wants to leave, or closes that question again.
    void keyBackClicked();

  private:
    void onSDKQuitGame();
    void leave();
    void onLinkEnded(Object* reason);
    void onFarewellRead(AlertView::Answer answer);
    void repeatFarewell();

    bool mQuits = false;
    const char* mFarewell = "";  // the key of the text that says why the link has ended
    Weak<AlertView> mLeaveQuestion;
};

}  // namespace game
