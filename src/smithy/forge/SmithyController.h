#pragma once

#include <array>

#include "items/views/GoodsView.h"
#include "smithy/forge/SmithyLogic.h"
#include "ui/lists/SimpleTouchActionEx.h"
#include "ui/popups/PopViewBase.h"

namespace game {

class IconMover;
class MenuItem;
class SmithyPackView;
class SmithyPageView;

// The smithy's window: its tabs, the open page, the lists of items, and how items move between lists and cells.
class SmithyController : public PopViewBase {
  public:
    static Ref<SmithyController> open(SmithyPage page, SmithyOwner owner = SmithyOwner::player);

    SmithyController(SmithyPage page, SmithyOwner owner);

    SmithyLogic& logic() const { return *mLogic; }
    // These two return points of the window.
    Point centreOfCell(int cell) const;
    Point centreInList(const SmithyEntry& entry) const;

  protected:
    void onLeave() override;

  private:
    void addFrame();
    void addTabs();
    bool isBusy() const;
    void advanceGuide() const;
    void chooseTab(SmithyPage page);
    void close();
    void popHelpInfo();
    void popPropInfo(const Prop* item);
    void quickBuy(SmithyCellType type);

    void onSmithyLogicEvent(SmithyLogicEvent event);
    void changePage();
    void showPackFrames();
    void updatePacks();
    void showCounts();

    SmithyPackView& packOf(const SmithyEntry& entry) const;
    void touchList(int pack, int index, Gesture gesture);
    void touchCell(int cell, Gesture gesture);
    GoodsView& pickUp(SmithyEntry& entry, Node& from, Point at);
    // The icon comes from this cell, or with -1 from its list.
    void drag(GoodsView& icon, int fromCell);
    void fly(GoodsView& icon, int toCell);
    void land(int cell);
    void endMove();

    Ref<SmithyLogic> mLogic;
    bool mIsGuided;
    std::array<MenuItem*, 7> mTabs{};
    std::array<SmithyPackView*, SmithyPageData::kPacks> mPacks{};
    Node* mPackFrames = nullptr;
    SmithyPageView* mPageView = nullptr;
    IconMover* mMover = nullptr;
    Ref<SmithyEntry> mMoving;
    Ref<GoodsView> mMovingIcon;
    Weak<PopViewBase> mPropInfo;
};

}  // namespace game
