#pragma once

#include "smithy/quenching/QuenchingManager.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Grid;
class Label;
class QuenchingIconView;
class QuenchingListCell;
class ScrollListView;

// The window that quenches one piece of equipment. The player moves materials from the right list to the left one, and
// pays in gold.
class QuenchingView : public FramedPopup {
  public:
    explicit QuenchingView(PackageProp& equipment);

  private:
    struct Side {
        QuenchingEntries entries;
        ScrollListView* list = nullptr;
    };

    void addList(Side& side, int columns, float x);
    void onNotiRefresh(Object* carried);
    void refresh(PackageProp& equipment);
    bool isAtLastStage() const;
    void showStage();
    void showExperience();
    void listEntries();
    void updateCost();

    Side& sideOpposite(const Side& side) { return &side == &mMaterials ? mSelected : mMaterials; }
    void carry(Grid& cell, const Touch& touch);
    void drop(Side& from, QuenchingListCell& cell);
    void moveOver(Side& from, QuenchingListCell& cell);
    void moveEntry(Side& from, const PackageProp& stack, int count);
    void quench();

    Ref<PackageProp> mEquipment;
    Side mMaterials, mSelected;
    std::vector<QuenchingIconView*> mStageIcons;
    Node *mBar, *mCarried;
    Label* mCost;
    MenuItem* mQuench;
    bool mAwaitsAnswer = false;
};

}  // namespace game
