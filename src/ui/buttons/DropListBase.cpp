/*
 * Builds a header button with the chosen text and, under it, a panel with one item for each text,
 * which stays hidden until the header is tapped. A text's index is also the tag of its item, and
 * this links a tap to the text and to the index that the owner gets. No index of the choice is
 * stored: the highlighted item stands for it.
 */
#include "ui/buttons/DropListBase.h"

#include "core/SearchPaths.h"
#include "engine/scene/NineSlice.h"
#include "ui/Layout.h"
#include "ui/buttons/TextRow.h"

namespace game {

namespace {

constexpr float kDropItemHeight = 50, kDropItemGap = 3;
constexpr Color kHeaderText{255, 240, 190}, kPanelText{239, 231, 139};

}  // namespace

DropListBase::DropListBase(std::vector<std::string> contents, Callback<int> onSelect, int touchNumber)
    : Menu(touchNumber),
      mContents(std::move(contents)),
      mOnSelect(std::move(onSelect)),
      mPanel(add(make<Menu>(touchNumber), {.at = {0, 0}, .anchor = {0, 1}})) {
    ResPath images("UI/RankingList");
    auto& header = addItem("rank_drop_bg.png", {.at = {0, 0}, .anchor = {0, 0}}, slot<&DropListBase::toggle>(this));
    setSize(header.size());
    const TextStyle style{.size = 21, .color = kHeaderText, .box = {80, 35}, .vertical = AlignVertical::centre};
    mLabel =
        &header.add(make<Label>(mContents.empty() ? "" : mContents.front(), style), {.at = {10, 9}, .anchor = {0, 0}});

    // The items take the header's width, so the header has to be added before the panel is laid
    // out.
    const Size item{size().width, kDropItemHeight};
    // Three texts give 3 * 53 + 3 = 162, and the upper edges of their items then stand at 162, 109
    // and 56.
    mPanel.setSize({item.width, static_cast<float>(mContents.size()) * (item.height + kDropItemGap) + kDropItemGap});
    mPanel.setVisible(false);
    addPanel(mPanel, "rank_drop_item_bg.png", {{}, mPanel.size()});
    float top = mPanel.size().height;
    int tag = 0;
    for (const auto& text : mContents) {
        const TextStyle inPanel{.size = 21, .color = kPanelText};
        mPanel.addItem({textRow(item, text, inPanel),
                        captioned(make<NineSlice>("rank_drop_item_sel.png", item), make<Label>(text, inPanel))},
                       {.at = {0, top}, .anchor = {0, 1}, .tag = tag++}, slot<&DropListBase::choose>(this));
        top -= item.height + kDropItemGap;
    }
    showChosen(0);
}

void DropListBase::showChosen(int index) {
    for (int i = 0; i < static_cast<int>(mContents.size()); ++i) {
        // Sets every item, so the one that was chosen before loses its highlight in the same pass.
        // With no texts the loop does nothing.
        mPanel.childWithTag<MenuItem>(i)->setHighlighted(i == index);
    }
}

void DropListBase::choose(MenuItem& item) {
    // A highlighted item is the current choice already: the call ends here, without a report and
    // with the panel left open.
    if (item.isHighlighted()) return;
    showChosen(item.tag());
    mLabel->setText(mContents[item.tag()]);
    mPanel.setVisible(false);
    mOnSelect(item.tag());
}

}  // namespace game
