#pragma once

#include <array>
#include <deque>
#include <optional>

#include "core/network/PendingRequest.h"
#include "core/scenes/SceneController.h"
#include "hall/rankings/RankingReplies.h"

namespace game {

class CCActivityIndicatorEx;
class ColumnLabel;
class ListView;
class MutexButtonGroup;
class RolePreview;
class Sprite;
class TableCell;

// The scene of the rankings: seven lists that fill page by page, the own place in each, and the chosen row's player.
class RankingList2 : public SceneController {
  public:
    RankingList2();

  protected:
    void onEntered() override;

  private:
    struct List {
        std::deque<HeroRank2> rows;  // the preview keeps a pointer to one of them
        int total = 0, updateTime = 0;
        HeroRank2 own;
    };
    List& listOf(RankingKind kind) { return mLists[static_cast<std::size_t>(kind)]; }
    List& shown() { return listOf(mKind); }

    void addTable();
    void addChoices();
    void fillRow(TableCell& cell);

    void chooseGroup(int group);
    void chooseKind(int kind);
    void preview(TableCell& cell);
    void chooseLastRole();
    void changeLastUpdate();
    void changeMyRank();

    bool isPageAwaited() const;
    bool lacksRows() { return std::ssize(shown().rows) < shown().total; }
    bool isEvent() const { return mKind >= RankingKind::worldBoss; }
    void receiveData();
    void requestPage();
    void requestMore();
    void onPageEnded(Object* request);
    void sendCurrentExitScene();
    void goOn(int scene, PackageUnit& in) override;
    void readRanking(PackageUnit& in);

    std::array<List, 7> mLists;
    RankingKind mKind{};
    Ref<PendingRequest> mPage;  // a new object for each page
    RankingKind mPageKind{};
    std::optional<int> mNextGroup;  // chosen while a page was awaited; it opens when that has come
    std::vector<MutexButtonGroup*> mGroups;
    ListView* mTable;
    CCActivityIndicatorEx* mWaiting;
    Sprite *mTableTitle, *mOwnPanel;
    ColumnLabel *mOwnPlace, *mOwnValue;
    Node* mUpdateLine;
    RolePreview* mPreview;
};

}  // namespace game
