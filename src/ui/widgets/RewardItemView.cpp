/*
 * Builds a cell from a background, an icon, a name and a count, placed by a table row for the
 * style. The public constructors fill it once; afterwards only the background changes, when the
 * selection does. Touches are taken only after onTap(), and a tap is decided when the finger is
 * lifted, from the place and time stored when it came down.
 */
#include "ui/widgets/RewardItemView.h"

#include <fmt/format.h>

#include <cmath>

#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/base/Clock.h"
#include "engine/input/Menu.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

constexpr std::int64_t kLongestTap = 600;  // milliseconds
// Measured separately across and up or down, not as a straight distance.
constexpr float kFarthestTap = 5;
constexpr float kHighestName = 34;

// The size and pictures of a style, and the place of its icon. The styles serve as indexes into
// the table below, so a new style needs a row at the same position.
struct CellLook {
    Size size;
    Point icon;
    const char *folder, *normal, *selected;
};

// In the order of RewardItemView::Style.
constexpr CellLook kCellLooks[] = {
    {{86, 87}, {43, 44}, "UI/Task", "reward_goods_nor.png", "reward_goods_sel.png"},
    {{86, 107}, {43, 64}, "UI/Task", "reward_goods_nor.png", "reward_goods_sel.png"},
    {{124, 150}, {62, 100}, "UI/Vip", "vip_item_nor.png", "vip_item_sel.png"},
    {{124, 150}, {62, 100}, "UI/Vip", "vip_item_nor1.png", "vip_item_sel1.png"},
};

// The picture, the key of the name and the colour of a currency, found by its position in the
// enum.
struct CurrencyLook {
    const char *icon, *name;
    Color color;
};

// In the order of RewardCurrency.
constexpr CurrencyLook kCurrencyLooks[] = {
    {"pack_gold.png", "TXT_TASK_REWARD_GOLD", {255, 127, 0}},
    {"pack_gifts.png", "TXT_PACKAGE_TIPS_GIFT", {95, 152, 237}},
    {"pack_medal.png", "TXT_TASK_REWARD_MEDAL", {255, 0, 255}},
};

}  // namespace

RewardItemView::RewardItemView(Style style) : mStyle(style) {
    setSize(kCellLooks[static_cast<int>(style)].size);
}

RewardItemView::RewardItemView(Style style, const ShownReward& reward, bool selected) : RewardItemView(style) {
    // The selection has to be set before the background is shown, which picks its picture by it.
    mSelected = selected;
    showBackground();
    if (reward.icon) add(reward.icon, {.at = kCellLooks[static_cast<int>(style)].icon});
    // The small style has no name; the 2 stands in for its height and puts the count at 3 + 2 = 5.
    const float nameHeight = style == Style::small ? 2 : addName(reward.name, 18, reward.color);
    addCount(reward.count, reward.color, nameHeight);
}

RewardItemView::RewardItemView(RewardCurrency currency, int amount, bool selected) : RewardItemView(Style::large) {
    mSelected = selected;
    showBackground();
    const ResPath images("UI/Pack");
    const CurrencyLook& look = kCurrencyLooks[static_cast<int>(currency)];
    add(make<Sprite>(look.icon), {.at = kCellLooks[static_cast<int>(Style::large)].icon});
    addName(fill(text(look.name), {{"/d", ""}}), 20, look.color);
    // Large cells have a fixed place for the count, so the height of the name does not matter
    // here.
    addCount(amount, look.color, 0);
}

float RewardItemView::addName(const std::string& name, float fontSize, Color color) {
    auto& label = add(make<Label>(name), {.at = {size().width / 2, isLarge() ? 29.0f : 2.0f}, .anchor = {0.5f, 0}});
    // A long name gets smaller letters, until it fits into two lines.
    for (const float each : {fontSize, 14.0f, 12.0f, 10.0f}) {
        label.setStyle({.size = each, .color = color, .box = {size().width - 4, 0}});
        if (label.size().height <= kHighestName) break;
    }
    return label.size().height;
}

// Large cells show a count from 1 on, small ones only from 2, and nothing is shown for less than
// 1. In small cells the count stands above the name: a name 20 high, which starts at 2, puts it at
// 23.
void RewardItemView::addCount(int count, Color color, float nameHeight) {
    if (count < 1) return;
    if (isLarge()) {
        add(make<Label>(fmt::format("X{}", count), TextStyle{.color = color}), {.at = {62, 20}});
    } else if (count > 1) {
        add(make<SpriteText>("fontPropNumber", std::to_string(count)), {.at = {81, 3 + nameHeight}, .anchor = {1, 0}});
    }
}

void RewardItemView::setSelected(bool selected) {
    if (selected == mSelected) return;
    mSelected = selected;
    showBackground();
}

void RewardItemView::showBackground() {
    const CellLook& look = kCellLooks[static_cast<int>(mStyle)];
    const ResPath images(look.folder);
    const char* picture = mSelected ? look.selected : look.normal;
    // The node is made once and then only changes its picture. Its order of -1 keeps it behind
    // icon and texts.
    if (mBackground) return mBackground->show(picture);
    mBackground = &add(make<NineSlice>(picture, size()), {.at = {0, 0}, .anchor = {0, 0}, .order = -1});
}

void RewardItemView::onTap(Callback<RewardItemView&> call) {
    mOnTap = std::move(call);
    takeTouches(kMenuTouches);
}

bool RewardItemView::touchBegan(const Touch& touch) {
    // A touch outside the visible part of the cell is refused.
    if (!isSeenAt(touch.now)) return false;
    mTouch = touch.id;
    mPressed = Clock::milliseconds();
    return true;
}

void RewardItemView::touchEnded(const Touch& touch) {
    // The finger must be lifted over the cell. A touch that has become a scroll no longer matches,
    // since mTouch was set to 0.
    if (touch.id != mTouch || !covers(touch.now)) return;
    const Point way = touch.now - touch.first;
    const bool stayed = std::abs(way.x) <= kFarthestTap && std::abs(way.y) <= kFarthestTap;
    // A strict tap may move by 5 in each direction and must end before 600 milliseconds: 599 still
    // counts, 600 does not. Otherwise neither the time nor the way within the cell matters.
    if (mStrictTap && (!stayed || Clock::milliseconds() - mPressed >= kLongestTap)) return;
    mOnTap(*this);
}

}  // namespace game
