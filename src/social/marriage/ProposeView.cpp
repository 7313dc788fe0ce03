/*
 * Lets the player pick an item to propose with. addItems() makes one cell for each known item of
 * the table, and the cells report taps to choose() and double taps to writeLetter(). choose()
 * marks a cell and shows its description. writeLetter() then posts the row to MarriageControl if
 * the item is in the bag, and offers to sell it otherwise.
 */
#include "social/marriage/ProposeView.h"

#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "bag/buying/GoodsManage.h"
#include "bag/buying/Wallet.h"
#include "core/Table.h"
#include "core/Texts.h"
#include "engine/base/Clock.h"
#include "engine/input/ScrollView.h"
#include "engine/scene/Label.h"
#include "items/model/PropManage.h"
#include "social/marriage/ProposeInstructioView.h"
#include "ui/Layout.h"
#include "ui/popups/PopHintBaseView.h"

namespace game {

namespace {

struct EngageInfo {
    int item = 0;
};
const Column<EngageInfo> kEngageColumns[] = {{"needPropSid", &EngageInfo::item}};

}  // namespace

// One of the items to propose with. The first tap calls onTap at once, even if a second tap makes it a double tap.
class ProposePropView : public Node {
  public:
    static constexpr Size kSize{142, 168};

    // The price is left out for an item that is not among the goods. The creator of a cell has to
    // set onTap and onDoubleTap, which are called without a check.
    explicit ProposePropView(const Prop& item) : mItem(&item) {
        const Point middle = Rect({}, kSize).centre();
        mFrame = &add(make<Sprite>("marry_item_nor.png"), {.at = middle});
        mSelection = &add(make<Sprite>("marry_item_sel.png"), {.at = middle});
        setSelect(false);
        add(makeFrom<Sprite>("UI/Icon", item.getIcon()), {.at = {middle.x, 112}});
        auto& name = add(make<Label>(item.name()), {.at = {middle.x, 56}});
        shrinkToWidth(name, 122);
        if (const Goods* goods = GoodsManage::shared().findGoodsByPropId(item.sid())) addPrice(goods->getUintPrice());
        takeTouches(kListTouches - 1, false);
    }

    const Prop& item() const { return *mItem; }
    void setSelect(bool selected) { mSelection->setVisible(selected); }

    Callback<ProposePropView&> onTap;
    Callback<> onDoubleTap;

    bool touchBegan(const Touch& touch) override {
        mIsDragged = false;
        return mFrame->isSeenAt(touch.now);
    }
    void touchMoved(const Touch& touch) override {
        // Catches quick moves of more than 5 between two reports, even if the finger returns to
        // its start. A slow drag in small steps is caught in touchEnded(), by its distance of 10
        // or more from the first touch.
        mIsDragged = mIsDragged || (touch.now - touch.previous).length() > 5;
    }
    void touchEnded(const Touch& touch) override {
        if (!mFrame->isSeenAt(touch.now)) return;
        // Asked before onTap, so that the second tap of a double tap does not choose the cell
        // again.
        if (countTap()) return onDoubleTap();
        if (!mIsDragged && (touch.now - touch.first).length() < 10) onTap(*this);
    }

  private:
    void addPrice(int price) {
        // A balance equal to the price is enough: with 100 points a price of 100 is white, and 101
        // is red.
        const Color color = Wallet::balance(BuyType::point) >= price ? kWhite : Color{255, 0, 0};
        add(makeFrom<Sprite>("UI/Pack", "pack_point.png"), {.at = {44, 28}}).setScale(0.375f);
        add(make<Label>(std::to_string(price), TextStyle{.color = color}), {.at = {62, 28}, .anchor = {0, 0.5f}});
    }

    // Whether this tap completes a double tap. A tap that comes a little too late for that does not begin the next one
    // either.
    bool countTap() {
        const std::int64_t now = Clock::milliseconds();
        if (mFirstTap && now - *mFirstTap < 500) {
            mFirstTap.reset();
            return true;
        }
        // Taps at 0 and 400 ms make a double tap. After taps at 0 and 700 the first one still
        // counts as the start, so a tap at 900 completes nothing; one at 1100 begins anew.
        if (!mFirstTap || now - *mFirstTap > 1000) mFirstTap = now;
        return false;
    }

    Ref<const Prop> mItem;
    Node *mFrame, *mSelection;
    std::optional<std::int64_t> mFirstTap;
    bool mIsDragged = false;
};

ProposeView::ProposeView() : MarriageWindow("bg_marry_propose.png", "title_marry_propose.png") {
    const ResPath images(kFolder);
    content().add(make<Sprite>("txt_marry_choose.png"), {.at = {390, 404}});
    mPrompt = &content().add(
        make<Label>(text("TXT_MARRY_MARRY_QIUHUN"), TextStyle{.size = 24, .color = kDarkInk, .box = {520, 0}}),
        {.at = {390, 152}});
    addItems();
    addCaptionedButton("txt_propose_rule.png", {260, 62}, slot<&ProposeView::showRules>(this));
    addCaptionedButton("txt_marry_letter.png", {520, 62}, slot<&ProposeView::writeLetter>(this));
}

// A cell's tag is the item's row in the table, by which the server knows the item. Rows with an unknown item are left
// out, but counted.
void ProposeView::addItems() {
    // Cells stand side by side without gaps. If the second of four rows has an unknown item, the
    // tags are 1, 3 and 4, at x = 0, 142 and 284.
    constexpr Size kCell = ProposePropView::kSize;
    auto& scroll = content().add(make<ScrollView>(Size{710, kCell.height}, Direction::horizontal), {.at = {35, 206}});
    float x = 0;
    for (int row = 0; const EngageInfo& info : loadRows("EngageInfo.bin", kEngageColumns)) {
        // Must come before the skip below, or the later tags would no longer match the table.
        ++row;
        const Prop* item = PropManage::shared().find(info.item);
        if (!item) continue;
        auto& cell = scroll.content().add(make<ProposePropView>(*item), {.at = {x, 0}, .tag = row});
        cell.onTap = slot<&ProposeView::choose>(this);
        cell.onDoubleTap = slot<&ProposeView::writeLetter>(this);
        x += kCell.width;
    }
    // After the loop x is the total width, 426 for three cells, which sets how far the list
    // scrolls.
    scroll.content().setSize({x, kCell.height});
}

// At most one cell is marked: the old one is cleared first, which also works if the same cell is
// tapped again.
void ProposeView::choose(ProposePropView& cell) {
    if (mChosen) mChosen->setSelect(false);
    mChosen = &cell;
    cell.setSelect(true);
    mPrompt->setText(cell.item().description());
}

// Serves both the button and the double tap, and works on the cell that choose() stored. With no
// cell chosen it only shows a hint.
void ProposeView::writeLetter() {
    if (!mChosen) return PopHintBaseView::showMessage(text("TXT_MARRY_MARRY_DAOJU"));
    const int item = mChosen->item().sid();
    if (PackManage::shared().findProp(item, PackType::items))
        return post(MarriageControl::kWriteLetter, box(mChosen->tag()));
    // This leads only to the purchase; the letter has to be asked for again afterwards.
    BuyView::offer(item);
}

void ProposeView::showRules() {
    // Added to the window and not to its content, with the menu's touch number, so that the sheet
    // can hold back touches from the buttons.
    add(make<ProposeInstructioView>(menu().touchNumber()));
}

}  // namespace game
