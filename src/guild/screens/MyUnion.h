#pragma once

#include <string>
#include <vector>

#include "guild/screens/UnionScene.h"

namespace game {

class MutexButtonGroup;
class TableCell;
class TableView;
class UnionMemberList;
class UnionNotice;

// The scene of the player's own guild. It shows the guild's figures, and on two tabs its texts and events or its
// members. The buttons at the bottom open everything that a member can do.
class MyUnion : public UnionScene {
  public:
    enum Tab { information, members };

    MyUnion();

    void showTab(int tab);

  private:
    void addTabs();
    void addButtons();
    Ref<Node> createInfoView();
    void fillEvent(TableCell& cell);

    void unionResponds(int command) override;
    void update();
    void showFigures();

    void openManagement(MenuItem& button);
    void openApprovals();
    void askForGuildList();
    void switchScene();

    Node* mFigures;  // includes the title bar; made anew at each update
    MutexButtonGroup* mTabs = nullptr;
    Ref<Node> mInfoView;
    Ref<UnionMemberList> mMemberView;
    UnionNotice *mIntroduction = nullptr, *mDeclaration = nullptr;
    std::vector<std::string> mEvents;
    TableView* mEventList = nullptr;
    MenuItem* mApprovals = nullptr;
    bool mHasAskedForList = false;
};

}  // namespace game
