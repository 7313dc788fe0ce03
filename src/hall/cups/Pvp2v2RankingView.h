#pragma once

#include "core/scenes/SceneController.h"

namespace game {

class CorpsCupView;
class RefInviteListView;
enum class CorpsCupButton;

// The scene of the cup for corps of two players. Here a corps is formed, and opens its room for a match. The screen is
// the CorpsCupView.
class Pvp2v2RankingView : public SceneController {
  public:
    Pvp2v2RankingView();

  protected:
    void onEntered() override;

  private:
    // ---- the player
    void menuCallback(CorpsCupButton button);
    void showChosenCorps();
    void showOwnCorps();
    void startMatch();
    // Tells a player who is in no corps that he needs one for this.
    bool needsCorps() const;
    void openInviteList();
    void onInvite(int playerId);

    // ---- the server
    void awaitCard();
    void endLoading();
    void onNotify(Object* packet);
    void readOwnCorps(PackageUnit& in);
    void readOtherCorps(PackageUnit& in);
    void readScore(PackageUnit& in);
    void readFriends(PackageUnit& in);

    CorpsCupView* mView;
    Weak<RefInviteListView> mInviteList;
    bool mIsInCorps = false;
    bool mAwaitsPage = false, mAwaitsCard = false;
};

}  // namespace game
