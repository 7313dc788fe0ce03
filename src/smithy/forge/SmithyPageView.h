#pragma once

#include "smithy/forge/SmithyLogic.h"
#include "ui/tiles/BaseContainer.h"

namespace game {

class Menu;
class MenuItem;

// Whether a tap on an empty cell of the strengthening page offers to buy the item for it.
bool isCanQuickBuy(const SmithyLogic& logic);

// The left half of the smithy's window: the cells, texts, buttons and animations of one page. Each page has a new one.
class SmithyPageView : public Node {
  public:
    explicit SmithyPageView(SmithyLogic& logic);

    Callback<> onExecute, onTargetInfo;
    // Called when the result's animation is over.
    Callback<> onResultShown;

    BaseContainer& cells() const { return *mCells; }
    void updatePage();
    // Marks the cells into which this entry can go; none for null.
    void highlightCellsFor(const SmithyEntry* entry);

    void playBegin();
    bool isBeginPlaying() const { return static_cast<bool>(mBeginAnimation); }
    void playResult();

  private:
    void addCells();
    void addButtons();
    void addAutoControls();
    void updateCells();
    void updateTexts();
    void updateDailyCount();
    // Adds a caption and its value beside it.
    void addFigure(std::string_view caption, Point at, const std::string& value);
    void addCost(std::string_view caption, Point at);
    void addLine(std::string_view line, Point at);
    void addProgress(std::string_view key);
    Node& play(std::string_view sheet, int cell, Callback<> onEnd = {});
    void tellResult();

    Ref<SmithyLogic> mLogic;
    SmithyPage mPage;
    BaseContainer* mCells = nullptr;
    Node *mTexts = nullptr, *mDailyCount = nullptr;
    Menu* mMenu = nullptr;
    MenuItem *mMain = nullptr, *mInstall = nullptr, *mAuto = nullptr, *mTargetInfo = nullptr;
    Weak<Node> mBeginAnimation, mResultAnimation;
};

}  // namespace game
