/*
 * Shows the active effects as a scrolling grid of boxes. The view starts with empty boxes and
 * listens to the queue of CommonManage; when the buffs arrive, it builds the whole grid anew from
 * ActiveBuffs. A tap on a filled box moves the selection there and opens a StatusPopView with the
 * details.
 */
#include "social/profile/RoleStatusView.h"

#include <algorithm>
#include <cmath>

#include "actors/players/ActiveBuffs.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "session/CommonManage.h"
#include "ui/Layout.h"
#include "ui/text/SpriteText.h"

namespace game {

namespace {

std::string statusLine(std::string_view key, const std::string& value) {
    return text(key) + ": " + value;
}

}  // namespace

// The box of one effect. An empty box takes no taps.
class RoleStatusItem : public Sprite {
  public:
    // A null buff leaves just the frame, and without takeTouches() the box gets no taps. The frame
    // picture is set first because the layout below measures size(). The buff is copied, so the
    // box doesn't depend on the list it came from.
    RoleStatusItem(const ActiveBuff* buff, Callback<RoleStatusItem&> onTap) : mOnTap(std::move(onTap)) {
        setSelected(false);
        if (!buff) return;
        mBuff = *buff;
        const float middle = size().width / 2;
        add(makeFrom<Sprite>("UI/Icon", buff->icon), {.at = {middle, 88}});
        auto& time =
            add(make<Label>(statusLine("TXT_PACKAGE_TIPS_OVERAGE", buff->time), TextStyle{.color = kPopupTextColor}),
                {.at = {middle, 28}, .anchor = {0.5f, 0.5f}});
        shrinkToWidth(time, size().width - 10);
        // The number is anchored at its right end, so longer ones grow to the left. Zero and
        // negative values show none.
        if (buff->value > 0) {
            add(make<SpriteText>("fontPropNumber", std::to_string(buff->value)),
                {.at = {middle + 40, 52}, .anchor = {1, 0}});
        }
        takeTouches(0, false);
    }

    const ActiveBuff& buff() const { return mBuff; }
    void setSelected(bool selected) {
        const ResPath images("UI/Role");
        show(selected ? "ic_statu_box_sel.png" : "ic_statu_box_nor.png");
    }

    bool touchBegan(const Touch& touch) override { return isSeenAt(touch.now); }
    void touchEnded(const Touch& touch) override {
        // Tells a tap from a drag by comparing only the first and last positions: a way of (2, -2)
        // is a tap, (0, 3) is not. The finger must also be lifted where the box can be seen.
        constexpr float kShortestDrag = 3;
        const Point way = touch.now - touch.first;
        if (std::max(std::abs(way.x), std::abs(way.y)) < kShortestDrag && isSeenAt(touch.now)) mOnTap(*this);
    }

  private:
    ActiveBuff mBuff;
    Callback<RoleStatusItem&> mOnTap;
};

RoleStatusView::RoleStatusView() : FramedPopup({.size = {460, 370}, .title = "TXT_MENU_STATUS"}, {.dimmed = false}) {
    mScroll = &content().add(make<ScrollView>(Size{440, 290}), {.at = {10, 14}});
    showBuffs({});
    observe<&RoleStatusView::commonResponds>(CommonManage::kQueue);
}

void RoleStatusView::commonResponds() {
    if (CommonManage::shared().lastCommand() == CommonManage::kBuffs) showBuffs(ActiveBuffs::shared().all());
}

void RoleStatusView::showBuffs(const std::vector<ActiveBuff>& buffs) {
    constexpr std::size_t kColumns = 3, kRowsSeen = 2;
    constexpr float kStep = 150;
    // Rounds up to full rows, but never below the two that fit. 7 buffs give 3 rows and a height
    // of 440; no buffs give 2 rows and 290, just the height of the scroll view. Boxes beyond the
    // last buff are empty.
    const std::size_t rows = std::max(kRowsSeen, (buffs.size() + kColumns - 1) / kColumns);
    const float height = static_cast<float>(rows) * kStep - 10;
    Node& grid = mScroll->content();
    // The old boxes go, and with them the selected one. mSelected is a weak reference, so
    // tapOnStatusItem() doesn't touch a box that no longer exists.
    grid.removeChildren();
    grid.setSize({mScroll->size().width, height});
    for (std::size_t i = 0; i < rows * kColumns; ++i) {
        // The y axis points up, so rows are counted down from the top: with a height of 440, index
        // 4 stands at (150, 290).
        const Point at{kStep * static_cast<float>(i % kColumns), height - kStep * static_cast<float>(i / kColumns)};
        grid.add(
            make<RoleStatusItem>(i < buffs.size() ? &buffs[i] : nullptr, slot<&RoleStatusView::tapOnStatusItem>(this)),
            {.at = at, .anchor = {0, 1}});
    }
    mScroll->setOffset(mScroll->start());
    mScroll->setScrollable(rows > kRowsSeen);
}

void RoleStatusView::tapOnStatusItem(RoleStatusItem& item) {
    // The old box is reset before the new one is marked, so a second tap on the same box leaves it
    // selected.
    if (RoleStatusItem* old = mSelected.get()) old->setSelected(false);
    mSelected = &item;
    item.setSelected(true);
    make<StatusPopView>(item.buff())->show();
}

StatusPopView::StatusPopView(const ActiveBuff& buff)
    : FramedPopup({.size = {460, 280}, .title = "TXT_MENU_STATUSPRESENT"}) {
    content().add(makeFrom<NineSlice>("UI/Common", "bg_ellipse_5.png", Size{440, 200}),
                  {.at = {10, 14}, .anchor = {0, 0}});
    // Upper edge of the next line. Texts wrap at 420, so each line is measured before the next is
    // placed: after one 30 high, the next begins at 200 - 30 - 12 = 158.
    float top = 200;
    const auto addLine = [&](const std::string& line) {
        const TextStyle style{.color = kPopupTextColor, .box = {420, 0}, .align = Align::left};
        top -= content().add(make<Label>(line, style), {.at = {20, top}, .anchor = {0, 1}}).size().height + 12;
    };
    addLine(statusLine("TXT_MENU_STATUS", buff.name));
    addLine(statusLine("TXT_MALL_FUNCTION", buff.description));
    // A value of 0 still gets this line, though its box in the grid shows no number; a negative
    // one gets none.
    if (buff.value >= 0) addLine(fill(text("TXT_PACKAGE_PROMPT_GOODS_DEADLINE"), {{"/s", buff.value}}));
}

}  // namespace game
