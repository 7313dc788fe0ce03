#pragma once

#include <vector>

#include "activities/practice/PracticePage.h"
#include "actors/tables/PracticeTitleManage.h"

namespace game {

class ListView;
class MenuItem;
class Sprite;
class TableCell;

// The page with the practice titles, by kind of fight. A title that the player owns can be put on and taken off.
class TitleWallPage : public PracticePage {
  public:
    // `category` belongs to the window. The page first shows this category, and writes the player's choice into it.
    explicit TitleWallPage(int& category);

    void titlesChanged() override;

  private:
    void addCategories();
    void showCategory(int sid);
    void fillRow(TableCell& cell);
    // The chosen title; null when none is chosen or the player doesn't own it.
    const PracticeTitle* usableTitle() const;
    void showUseButton();
    void onBtnUse();

    int& mCategory;
    std::vector<PracticeTitle> mTitles;  // from the top; those that the player owns come first
    std::vector<MenuItem*> mCategoryButtons;
    Sprite* mCaption;
    ListView* mList;
    MenuItem* mUse;
};

}  // namespace game
