#pragma once

#include "actors/players/Player.h"
#include "engine/base/Callback.h"
#include "hall/cups/CupScore.h"

namespace game {

class CupRanking;
class Label;
class Menu;
class MenuItem;
class Sprite;

enum class SoloCupButton { back, rules, ownCard, details, fightItems, queue, firstSkill, secondSkill, pet };

// The solo cup's screen: the ranking, and one player's card with his statistics.
class PersonalQualifyingView : public Node {
  public:
    PersonalQualifyingView(Callback<SoloCupButton> onButton, Callback<> onRank);

    CupRanking& ranking() { return *mRanking; }

    // The player on the card; null before the first one.
    Player* shownPlayer() const { return mPlayer.get(); }
    // Both show stars instead while the chosen row is that of a player who hides his name.
    void showPlayerInfo(Player& player);
    void showPlayerScore(const CupScore& score, bool isOwn);
    void showTitle(const Player& player);
    void showCupTime(std::string_view time);
    // How long the player has waited in the queue; none when he is not in it.
    void showQueue(std::optional<int> seconds);

  private:
    void initRightUI();
    void initMenu();
    MenuItem& button(SoloCupButton which) const;
    bool isMasked() const;
    void showMaskedCard();
    void showIcons(const Player& player);
    void showIcon(SoloCupButton which, const Ref<Node>& icon, bool opensEmpty);

    Callback<SoloCupButton> mOnButton;
    Ref<Player> mPlayer;
    CupRanking* mRanking;
    Menu* mMenu;
    Sprite* mVip;
    ColumnLabel *mName, *mTitle, *mLevel, *mCombat, *mStealthNote, *mCupTime, *mQueueTime;
    CupScoreLabels* mScore;
};

}  // namespace game
