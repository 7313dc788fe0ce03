#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Callback.h"
#include "engine/scene/NineSlice.h"

namespace game {

// What a reward cell shows of an item. For a missing item all of this stays unset, and the cell is empty.
struct ShownReward {
    Ref<Node> icon;
    std::string name;
    Color color;  // of the item's quality
    int count = 0;
};

enum class RewardCurrency { gold, giftCoupons, medals };

// A cell with a reward, which can be selected and tapped.
class RewardItemView : public Node {
  public:
    enum class Style { small, smallWithName, large, firstCharge };

    RewardItemView(Style style, const ShownReward& reward, bool selected = false);
    RewardItemView(RewardCurrency currency, int amount, bool selected = false);

    bool isSelected() const { return mSelected; }
    void setSelected(bool selected);

    // From now on the cell takes touches.
    void onTap(Callback<RewardItemView&> call);
    // For cells in lists: only a short touch that stays in its place is a tap.
    void setStrictTap(bool strict) { mStrictTap = strict; }

    bool touchBegan(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchBecameScroll(const Touch&) override { mTouch = 0; }

  private:
    explicit RewardItemView(Style style);

    void showBackground();
    // Returns the height of the name.
    float addName(const std::string& name, float fontSize, Color color);
    void addCount(int count, Color color, float nameHeight);
    bool isLarge() const { return mStyle == Style::large || mStyle == Style::firstCharge; }

    Style mStyle;
    bool mSelected = false, mStrictTap = false;
    NineSlice* mBackground = nullptr;
    Callback<RewardItemView&> mOnTap;
    int mTouch = 0;
    std::int64_t mPressed = 0;  // in milliseconds
};

}  // namespace game
