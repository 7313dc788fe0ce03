#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace game {

class Label;
class Menu;
class MenuItem;
class ProgressView;
struct AwardProp;
struct ConsumeGifts;
struct LevelGifts;
struct Looks;
struct MonthCardPropRow;

// One page of the gifts window: a gift, what is in it and the button that claims it. The window's folders have to be
// searched while it is built.
class GiftsItem : public Node {
  public:
    static constexpr Size kSize{910, 580};

    int getSid() const { return mSid; }
    // `claimable`: the server lists the gift. One that the player has reached but that is not listed has been claimed.
    virtual void updateState(bool /*claimable*/) {}

  protected:
    GiftsItem(int sid, int worth);

    void addBubble(std::string_view description, float width);
    void addAwards(const std::vector<AwardProp>& awards);
    Menu& menu() const { return *mMenu; }

  private:
    int mSid;
    Menu* mMenu;
};

// A gift that can be claimed once, when the player has reached an amount or a level.
class EarnedGiftsItem : public GiftsItem {
  protected:
    using GiftsItem::GiftsItem;

    void addTakeButton(const Looks& looks, std::string_view takenMark);
    void showState(bool reached, bool claimable);
    virtual void take();

  private:
    MenuItem* mTake = nullptr;
    Node* mTaken = nullptr;
};

// A gift for a number of diamonds that the player has recharged, or spent, in all.
class ConsumeGiftsItem : public EarnedGiftsItem {
  public:
    enum class EItemType { recharge, spending };

    ConsumeGiftsItem(const ConsumeGifts& gift, EItemType type);

    void updateState(bool claimable) override;

  private:
    void addHeading();

    EItemType mType;
    int mAmount;
    ProgressView* mProgress;
    Label* mRemaining = nullptr;
};

// A gift that is sold cheaply from a level on.
class LevelGiftsItem : public EarnedGiftsItem {
  public:
    explicit LevelGiftsItem(const LevelGifts& gift);

    int level() const { return mLevel; }
    void updateState(bool claimable) override;

  private:
    void take() override;

    int mLevel, mSalePrice;
};

// The daily reward of the month card. MonthCardManager tells of its state.
class MonthGiftsItem : public GiftsItem {
  public:
    MonthGiftsItem();

  private:
    explicit MonthGiftsItem(const MonthCardPropRow& card);

    void addRewards(const std::vector<int>& awardIds);
    void showCard(bool showsDays);
    void onRecord();
    void onRewardGranted();

    MenuItem* mClaim;
    ProgressView* mDays;
    Label* mNoCard;
};

}  // namespace game
