#pragma once

#include <array>
#include <string_view>

#include "engine/base/Callback.h"
#include "engine/scene/Node.h"

namespace game {

class ColumnLabel;
class CupRanking;
class CupScoreLabels;
class Menu;
class MenuItem;
struct Corps;
struct CupScore;

enum class CorpsCupButton { back, rules, create, ownCorps, fightItems, start, leader, member };

// The corps cup's screen: the ranking, and the card of one corps with its statistics.
class CorpsCupView : public Node {
  public:
    CorpsCupView(Callback<CorpsCupButton> onButton, Callback<> onRank);

    CupRanking& ranking() { return *mRanking; }

    void showCorps(const Corps& corps);
    void showScore(const CupScore& score);
    void showCupTime(std::string_view time);
    // Both leave no player on the card. maskCard() is for a corps that hides its names.
    void clearCard();
    void maskCard();

    bool isOwnPlayerOnCard() const;
    // The player whose details this button opens; 0 while nobody is on the card.
    int playerOf(CorpsCupButton details) const;
    void setCreationEnabled(bool isEnabled);

  private:
    // The leader's line on the card, or the member's.
    struct Line {
        int id = 0;
        ColumnLabel *name = nullptr, *first = nullptr, *second = nullptr;
        MenuItem* details = nullptr;
    };

    void addCard(Node& card);
    void addButtons(Node& card);
    MenuItem& addButton(CorpsCupButton which, const char* picture, const Place& place);
    void showEverywhere(std::string_view name, std::string_view number);
    void updateButtons();

    Callback<CorpsCupButton> mOnButton;
    CupRanking* mRanking;
    Menu* mMenu;
    ColumnLabel *mCorpsName, *mCupTime;
    std::array<Line, 2> mLines;
    CupScoreLabels* mScore;
    MenuItem *mCreate, *mOwnCorps;
    bool mIsMasked = false;
};

}  // namespace game
