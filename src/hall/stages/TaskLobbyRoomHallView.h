#pragma once

#include <string>
#include <vector>

#include "core/network/PendingRequest.h"
#include "engine/input/Menu.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class CCActivityIndicatorEx;
class Label;
class ListView;
class ScrollView;
class TableCell;
struct PVEConfig;

enum class HallButton { back, quickJoin, search, create, nextPage, resetTower, enterTower };

// What the halls of a stage and of the tower have in common: on the left the stage's picture, story and rewards, on the
// right a list that asks for its next page when it is pulled past its end.
class TaskLobbyRoomHallView : public PopViewBase {
  public:
    // The replies that bring a page of the list.
    static constexpr int kRooms = 64, kTowerRanks = 190;

    int stage() const { return mStage; }
    // The first level of the chosen difficulty; null in a stage that has none.
    const PVEConfig* chosenLevel() const;
    int rowCount() const;

    Callback<HallButton> onButton;

    bool touchBegan(const Touch& touch) override;

  protected:
    static inline const std::vector<std::string> kFolders{"UI/Lobby/room", "UI/map/task_lobby"};

    struct Layout {
        const char* listTitle;
        Rect rewardBox, listBox;  // in their panels
        Rect list;                // in its box
        float rowHeight;
    };

    TaskLobbyRoomHallView(int stage, const Layout& layout);

    void addButton(HallButton button, const Looks& looks, Point corner);
    Node& picture() const { return *mPicture; }
    ListView& list() const { return *mList; }

    // The first level of each difficulty that the player may see.
    const std::vector<const PVEConfig*>& levels() const { return mLevels; }
    void chooseLevel(std::size_t index);

    virtual void fillRow(TableCell& cell) = 0;
    // To be called when a page has come: the list now has so many rows.
    void showRows(std::size_t rows);

  private:
    void addLeftPanel(const Layout& layout);
    void addRightPanel(const Layout& layout);
    void showIntro(bool isUnfolded);
    void loadRewards();
    void menuRewardCallback(MenuItem& cell);
    void askForNextPage();
    void onPageEnded(Object* request);

    const int mStage;
    const std::vector<const PVEConfig*> mLevels;
    std::size_t mChosen = 0;

    Menu* mMenu;
    Node *mPicture = nullptr, *mIntroBox = nullptr;
    Label* mIntro = nullptr;
    bool mIsIntroUnfolded = false;
    ScrollView* mRewards = nullptr;
    ListView* mList = nullptr;
    CCActivityIndicatorEx* mLoadingMark = nullptr;
    Ref<PendingRequest> mPage;  // a new object for each page
};

}  // namespace game
