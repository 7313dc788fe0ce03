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
    Steps release;  // after it: the keepers that have to end before all others, in this order
};

// A player's time in the game: what it needs is loaded after the login, and every way out of it, from the back key to
// a lost link, leads back to the login.
class GameSession : public Keeper<GameSession> {
  public:
    static constexpr bool kOutlivesLogin = true;

    // Posted by the login when another player than the last one has come.
    static constexpr const char* kOtherPlayer = "not_social_player_change";
    // The user default that tells by which kind of account the player logs in; -1 after a logout.
    static constexpr const char* kAccountKind = "PelodinLoginType";

    GameSession();

    SessionSteps steps;

    void initGame();
    // Asks the running scene to go back to the login (AutoQuitScene). When the scene has ended, everything that belongs
    // to this login is released.
    void quitGame();
    // Ends what belongs to this login: the steps in their order, then every keeper that does not outlive the login.
    void releaseStaticManager();

    // Asks whether the player wants to leave, or takes the question back.
    void keyBackClicked();

  private:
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
