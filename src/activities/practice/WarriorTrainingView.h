#pragma once

#include "activities/practice/WarriorTrainingMgr.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class ProgressView;
class ScrollTextView;
class Sprite;
class TableCell;
class TableView;

// The warrior training: the master, what he has taught so far, and the three ways to train.
class WarriorTrainingView : public FramedPopup {
  public:
    WarriorTrainingView();

  private:
    void addMaster();
    void addTrainings();
    Label& addItemCount(const char* icon, Point at);
    void updateData();
    void showState();
    void fillRow(TableCell& cell);
    void changeMaster();
    void trainWithItem(WarriorTrainingMgr::Kind kind, WarriorTrainingMgr::Item item);
    void offerDiamondTraining();
    void trainWithDiamonds(float agreedCost);

    Sprite* mMaster;
    ScrollTextView* mMasterText;
    ProgressView* mProgress;
    Label *mNormalCount, *mSeniorCount, *mAllowance;
    MenuItem *mSenior, *mDiamonds;
    TableView* mAttributes;
};

}  // namespace game
