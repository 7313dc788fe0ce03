#pragma once

#include <vector>

#include "activities/practice/PracticePage.h"
#include "actors/tables/PracticeTitleManage.h"

namespace game {

class ListView;
class MenuItem;
class Sprite;
class TableCell;

// The practice titles by the kinds of fights; one that the player owns can be worn and taken off.
class TitleWallPage : public PracticePage {
  public:
    // Shows the category that it is given and keeps it up to date: the window remembers it.
    explicit TitleWallPage(int& category);

    void titlesChanged() override;

  private:
    void addCategories();
    void showCategory(int sid);
    void fillRow(TableCell& cell);
    // Null unless one is chosen that the player owns.
    const PracticeTitle* usableTitle() const;
    void showUseButton();
    void onBtnUse();

    int& mCategory;
    std::vector<PracticeTitle> mTitles;  // from the top: first those that he owns
    std::vector<MenuItem*> mCategoryButtons;
    Sprite* mCaption;
    ListView* mList;
    MenuItem* mUse;
};

}  // namespace game
