/*
 * Builds the details of one task from scratch each time showTask is called, as three scroll areas
 * under a title: targets, description and rewards. The contents are laid out downwards from y = 0
 * and then turned by hangFromTop into nodes that addArea can place by their lower left corner.
 * RewardFlow breaks the rewards into rows. A tap on a reward either opens its details or, for an
 * optional one, records the choice that chosenAward reports to the task window.
 */
#include "activities/tasks/TaskInfoPanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "bag/details/PropDetailView.h"
#include "core/Colors.h"
#include "core/SearchPaths.h"
#include "core/Texts.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/views/ItemReward.h"
#include "ui/Layout.h"

namespace game {

namespace {

constexpr float kInfoWidth = 600;

Ref<Label> makeInfoText(std::string_view words) {
    return make<Label>(words, TextStyle{.color = kPopupTextColor, .box = {kInfoWidth, 0}, .align = Align::left});
}

// Puts what was laid out from y = 0 downwards into a node that is placed by its lower left corner.
Ref<Node> hangFromTop(const Ref<Node>& laidOut, float height) {
    // Raises the contents by their full height, so that their top meets the node's upper edge.
    // With a height of 63, something that ends at y = -63 now ends at 0.
    const auto whole = make<Node>();
    whole->setSize({kInfoWidth, height});
    whole->add(laidOut, {.at = {0, height}});
    return whole;
}

Ref<Node> makeTargets(const Task& task) {
    const auto lines = make<Node>();
    float height = 0;
    for (const TaskTarget& target : task.targets) {
        if (height > 0) height += 3;
        const auto line = makeInfoText(
            target.needValue > 0 ? fmt::format("{}   ({}/{})", target.name, target.currentValue, target.needValue)
                                 : target.name);
        height += lines->add(line, {.at = {0, -height}, .anchor = {0, 1}}).size().height;
    }
    return hangFromTop(lines, height);
}

}  // namespace

// Lays the rewards out from left to right in rows, as words stand in lines.
class TaskInfoPanel::RewardFlow {
  public:
    void add(const Ref<Node>& item, float step) {
        // An item that would cross the right edge opens another row with the same indent and
        // height; one that ends exactly at 600 still fits. Award cells, with indent 10 and step
        // 106, stand at x = 10, 116, 222 and so on.
        if (mX + item->size().width > kInfoWidth) startRow(mIndent, mRowHeight);
        mItems->add(item, {.at = {mX, -mTop - mRowHeight / 2}, .anchor = {0, 0.5f}});
        mX += step;
    }
    void add(const Ref<Node>& item) { add(item, item->size().width + 10); }
    void startRow(float indent, float height) {
        // The height of the finished row must be added before it is replaced, since mTop is where
        // the new row begins.
        mTop += mRowHeight;
        mRowHeight = height;
        mX = mIndent = indent;
    }
    Ref<Node> finish() const { return hangFromTop(mItems, mTop + mRowHeight); }

  private:
    Ref<Node> mItems = make<Node>();
    float mX = 0, mIndent = 0, mTop = 0, mRowHeight = 28;
};

void TaskInfoPanel::showTask(const Task* task) {
    // The details belong to an award of the task shown before, so they go away with it. This
    // happens for a null task too.
    if (mDetails) mDetails->dismiss();
    mChosenAward = 0;
    removeChildren();
    if (!task) return;
    const ResPath images("UI/Task");
    auto& title = add(make<Label>(task->name, TextStyle{.size = 32}), {.at = {kInfoWidth / 2 - 20, 608}});
    shrinkToWidth(title, 540);
    add(make<Sprite>("task_target_text.png"), {.at = {0, 564}, .anchor = {0, 0.5f}});
    addArea(makeTargets(*task), 472, 80);
    add(make<Sprite>("task_discription_text.png"), {.at = {0, 466}, .anchor = {0, 0.5f}});
    addArea(makeInfoText(task->description), 374, 80);
    addArea(makeRewards(*task), 84, 290);
}

void TaskInfoPanel::addArea(const Ref<Node>& content, float y, float height) {
    auto& area = add(make<ScrollView>(Size{kInfoWidth, height}), {.at = {0, y}});
    area.content().setSize({kInfoWidth, content->size().height});
    area.content().add(content, {.at = {0, 0}, .anchor = {0, 0}});
    area.setOffset(area.start());
    // Content that fits stays fixed: in an area 80 high, content of 80 can't be scrolled and
    // content of 81 can.
    area.setScrollable(content->size().height > height);
}

Ref<Node> TaskInfoPanel::makeRewards(const Task& task) {
    constexpr int kMostStars = 8;
    RewardFlow flow;
    flow.add(make<Sprite>("task_reward_text.png"));
    if (task.needPv > 0) flow.add(make<Label>(fill(text("TXT_TASK_XIAOHAOTILI"), {{"/d", task.needPv}})));
    const auto addAmount = [&](const char* name, int amount, Color color = kWhite) {
        if (amount <= 0) return;
        // The text's own placeholder is emptied and the amount is put behind it after two spaces.
        // Amounts of 0 or less have been left out above.
        flow.add(make<Label>(fmt::format("{}  {}", fill(text(name), {{"/d", ""}}), amount), TextStyle{.color = color}));
    };
    addAmount("TXT_MENU_EXPPIRIC", task.awardExp);
    addAmount("TXT_TASK_REWARD_GOLD", task.awardMoney);
    addAmount("TXT_PACKAGE_TIPS_GIFT", task.awardGifts, {95, 151, 237});
    addAmount("TXT_TASK_REWARD_MEDAL", task.awardMedal);
    addAwards(flow, task.mustAwards, false);
    if (!task.optionalAwards.empty()) {
        flow.startRow(0, 28);
        flow.add(make<Sprite>("task_optional_text.png"));
        addAwards(flow, task.optionalAwards, true);
    }
    if (task.isRefreshable()) {
        flow.startRow(160, 50);
        // The number of stars is the task's color, cut off at kMostStars: 3 gives three stars, 10
        // gives eight, and 0 gives none.
        for (int star = std::min(task.color, kMostStars); star > 0; --star)
            flow.add(make<Sprite>("task_star_bg.png"), 50);
    }
    return flow.finish();
}

void TaskInfoPanel::addAwards(RewardFlow& flow, std::span<const AwardProp> awards, bool areOptional) {
    // Award cells need a higher row than the texts. Without awards no row is started, so no empty
    // band appears.
    if (!awards.empty()) flow.startRow(10, 117);
    for (const AwardProp& award : awards) {
        const auto cell = make<RewardItemView>(RewardItemView::Style::smallWithName, rewardOf(award));
        // The award is captured by value, so the tap doesn't depend on the task's own list, which
        // a reply from the server may replace while the cell is still shown.
        cell->onTap(slot(this, [this, award, areOptional](RewardItemView& tapped) {
            areOptional ? choose(tapped, award.sid) : showDetails(award);
        }));
        flow.add(cell, 106);
    }
}

void TaskInfoPanel::showDetails(const AwardProp& award) {
    mDetails = PropDetailView::open(award.getProp(), {.closing = DetailClosing::backButton});
}

void TaskInfoPanel::choose(RewardItemView& cell, int award) {
    // At most one optional award is selected, so the cell chosen before is reset first, if it
    // still exists.
    if (mChosenCell) mChosenCell->setSelected(false);
    cell.setSelected(true);
    mChosenCell = &cell;
    mChosenAward = award;
}

}  // namespace game
