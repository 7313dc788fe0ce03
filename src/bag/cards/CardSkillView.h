#pragma once

#include <array>

#include "bag/cards/CardPopup.h"
#include "bag/cards/CardSkillItem.h"
#include "engine/input/ScrollView.h"

namespace game {

class Label;
class ProgressView;
class ScrollTextView;

// The window of the skill cards: the player's own and the suggested ones, his battle groups and his boxes.
class CardSkillView : public CardPopup {
  public:
    CardSkillView();

    void show() override;
    void dismiss() override;

  private:
    void addPages();
    Ref<Node> makeTemplatesPage();
    void addCardButtons();
    void addBoxRow();
    void addBattleGroups();

    void parseData();
    void updateCradSkillList();
    void updateReferCardSkillGroup();
    void updateBattleCardSkillInfo();
    void updateCardSkillBoxInfo();
    void updateBoxProgress();
    void updateBtnState();

    void showPage(bool templates);
    void turnTemplate(int step);
    void select(CardSkillItem* cell);
    Ref<CardSkillItem> makeCell(const CardSkill& card);
    void useCard();
    void showDetails();
    void chooseGroup(int group);
    void markGroupTab(int group);
    void startBattle();
    void showHelp();

    // Only the page that is shown is a child of the window.
    Ref<ScrollView> mMyCards;
    Ref<Node> mTemplatesPage;
    CCButtonEx *mMyCardsTab, *mTemplatesTab;
    Ref<CardSkillItem> mSelected;

    int mTemplateIndex = 0;
    Label* mTemplateName;
    ScrollView* mTemplateCards;
    ScrollTextView* mTemplateDescription;

    CCButtonEx *mDetails, *mUse;
    std::array<CCButtonEx*, 3> mGroupTabs;
    std::array<CardSkillMiniItem*, 8> mSlots;
    Node* mBoxes;
    ProgressView* mBoxProgress;
};

}  // namespace game
