#pragma once

#include <vector>

#include "items/model/PackageProp.h"
#include "ui/popups/FramedPopup.h"

namespace game {

class Label;
class PrizeWheel;
class TableCell;
class TableView;
class TiledScrollView;
struct AwardProp;
struct LuckyStarResult;

// Opens the boxes of a stack, one at a time or one after another. Also lists the latest winners and all prizes.
class LuckyStarView : public FramedPopup {
  public:
    // The stack is one of lucky stars or of VIP boxes.
    explicit LuckyStarView(const PackageProp& boxes);

  private:
    void addButtons();
    void addPages(const std::vector<AwardProp>& prizes);
    void showPage(int page);
    const std::vector<LuckyStarResult>& winners() const;
    void fillWinner(TableCell& cell) const;
    void showVipOpenings();

    void pressOpen();
    // Why no box may be opened, as the key of a text; null when one may.
    const char* refusal() const;
    bool hasBox() const;
    void open();
    void end();
    void showState();

    void hearCommonReply();
    void hearBagReply();
    void hearEnd();
    void hearNoAnswer();
    void takeBack();

    Ref<PackageProp> mBoxes;  // a copy of the stack, which is counted down ahead of the server's lists
    bool mIsVip;
    bool mGoesOn = false;  // the next box is opened after the present one
    bool mAwaitsAnswer = false;
    PrizeWheel* mWheel;
    Label *mCount, *mVipOpenings = nullptr;
    ToggleItem *mOpen, *mContinuous;
    TableView* mWinners;
    TiledScrollView* mPrizes;
};

}  // namespace game
