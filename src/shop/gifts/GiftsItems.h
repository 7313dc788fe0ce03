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

// One page of the gifts window, which finds its pictures: a gift, what is in it and the button that takes it.
class GiftsItem : public Node {
  public:
    static constexpr Size kSize{910, 580};

    int getSid() const { return mSid; }
    // Whether the server lists the gift. One that is reached and not listed has been taken.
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

// A gift that is taken once, when the player has reached something.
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

// For diamonds that were recharged, or spent, in all.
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

// Sold cheaply from a level on.
class LevelGiftsItem : public EarnedGiftsItem {
  public:
    explicit LevelGiftsItem(const LevelGifts& gift);

    int level() const { return mLevel; }
    void updateState(bool claimable) override;

  private:
    void take() override;

    int mLevel, mSalePrice;
};

// The daily reward of the month card. It follows the card's own replies.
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
