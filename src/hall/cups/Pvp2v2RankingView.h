#pragma once

#include <array>

#include "core/scenes/SceneController.h"

namespace game {

class ColumnLabel;
class CupRanking;
class CupScoreLabels;
class MenuItem;
class RefInviteListView;

// The cup of the corps of two: their ranking and one corps' card. Here a corps is formed, and opens its room.
class Pvp2v2RankingView : public SceneController {
  public:
    Pvp2v2RankingView();

  protected:
    void onEntered() override;

  private:
    // The leader's line on the card, or the member's.
    struct Fellow {
        int id = 0;
        ColumnLabel *name = nullptr, *first = nullptr, *second = nullptr;
        MenuItem* details = nullptr;
    };

    void addCard(Node& card);
    void addButtons(Node& card);
    void updateUIState();
    bool isOwnPlayerOnCard() const;
    void showEverywhere(std::string_view name, std::string_view number);
    void resetCard();
    void maskCard();

    // ---- the player
    void showChosenCorps();
    void showOwnCorps();
    void startMatch();
    bool needsCorps() const;
    void openInviteList();
    void onInvite(int playerId);

    // ---- the server
    void awaitCard();
    void endLoading();
    void onNotify(Object* packet);
    bool readCorps(PackageUnit& in);
    void readOwnCorps(PackageUnit& in);
    void readScore(PackageUnit& in);
    void readFriends(PackageUnit& in);

    CupRanking* mRanking;
    ColumnLabel *mCorpsName, *mCupTime;
    std::array<Fellow, 2> mFellows;
    CupScoreLabels* mScore;
    MenuItem *mCreate, *mOwnCorps;
    Weak<RefInviteListView> mInviteList;
    bool mIsInCorps = false, mIsMasked = false;
    bool mAwaitsPage = false, mAwaitsCard = false;
};

}  // namespace game
