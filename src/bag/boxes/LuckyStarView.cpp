/*
 * Runs the window that opens boxes one by one. A press passes refusal() and hasBox(), then open()
 * sends the request, takes one box off the window's own copy of the stack and starts the wheel
 * before any answer is known. Replies and the end of the request then confirm the opening or let
 * takeBack() undo it, with mAwaitsAnswer making sure that this happens once. The wheel runs on its
 * own time and calls end(), which opens the next box if mGoesOn is set.
 */
#include "bag/boxes/LuckyStarView.h"

#include <algorithm>

#include "actors/players/PlayerManage.h"
#include "bag/PackManage.h"
#include "bag/boxes/PrizeWheel.h"
#include "bag/details/PropDetailView.h"
#include "core/Colors.h"
#include "core/Texts.h"
#include "core/network/ReceiveQueues.h"
#include "engine/base/Characters.h"
#include "engine/input/TableView.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "items/awards/AwardTable.h"
#include "items/model/PropKinds.h"
#include "items/views/GoodsView.h"
#include "session/CommonManage.h"
#include "ui/buttons/MutexButtonGroup.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/tiles/TiledContainer.h"

namespace game {

namespace {

// The tabs carry these numbers and hand them to showPage().
constexpr int kWinnersPage = 4, kPrizesPage = 5;

struct BoxLook {
    const char *title, *wheel, *sheet;
};
constexpr BoxLook kLuckyStarLook{"pack_luckystar_text.png", "luckystar_bg.png", "wuxingzhuan"};
constexpr BoxLook kVipBoxLook{"pack_vipbox_text.png", "vipbox_bg.png", "wuxingzhuan_vip"};

// The prizes that the window shows, each only once.
std::vector<AwardProp> prizesOfBox(const Prop& box) {
    std::vector<AwardProp> prizes;
    const auto* vipBox = box.as<VipBox>();
    const auto* luckyStar = box.as<LuckyStar>();
    // Past this line luckyStar is set whenever vipBox is null, which the choice below relies on.
    if (!vipBox && !luckyStar) return prizes;
    for (const int id : (vipBox ? vipBox->row() : luckyStar->row()).awardIds) {
        const AwardProp* award = AwardTable::shared().find(id);
        if (!award || award->level <= 0 || !award->getProp()) continue;
        // Equal means the same item in the same number: of the awards 7 x 1, 7 x 5 and 7 x 1, the
        // first two are shown.
        const auto isSame = [award](const AwardProp& other) {
            return other.propId == award->propId && other.count == award->count;
        };
        if (std::ranges::none_of(prizes, isSame)) prizes.push_back(*award);
    }
    return prizes;
}

// Shortens the name by whole characters.
std::string_view cutToWidth(std::string_view name, float width) {
    name = firstCharacters(name, 24);  // more never fit, and each try has to lay out the text
    while (!name.empty() && Label::measure(name, {}).width > width) name = withoutLastCharacter(name);
    return name;
}

}  // namespace

LuckyStarView::LuckyStarView(const PackageProp& boxes)
    : FramedPopup({.picture = "pack_luckystar_bg.png", .folders = {"UI/Pack", "UI/Role"}}),
      mBoxes(boxes.copy()),
      mIsVip(boxes.prop->as<VipBox>() != nullptr) {
    const ResPath pictures = images();
    const BoxLook& look = mIsVip ? kVipBoxLook : kLuckyStarLook;
    const auto prizes = prizesOfBox(*boxes.prop);
    std::vector<Ref<const Prop>> candidates;
    for (const auto& prize : prizes) candidates.emplace_back(prize.getProp());

    content().add(make<Sprite>(look.title), {.at = {30, 603}, .anchor = {0, 0.5f}});
    mWheel = &content().add(make<PrizeWheel>(look.wheel, look.sheet, std::move(candidates)));
    mWheel->onEnd = slot<&LuckyStarView::end>(this);
    mCount =
        &content().add(make<Label>("", TextStyle{.color = kPopupTextColor}), {.at = {90, 118}, .anchor = {0, 0.5f}});
    // Only a VIP box gets this label, so showVipOpenings(), which uses it unchecked, is called and
    // observed only here.
    if (mIsVip) {
        mVipOpenings =
            &content().add(make<Label>("", TextStyle{.color = {255, 0, 0}}), {.at = {35, 540}, .anchor = {0, 0.5f}});
        showVipOpenings();
        observe<&LuckyStarView::showVipOpenings>(kVipQueue);
    }
    addButtons();
    addPages(prizes);
    // The widgets must all exist by now, since showState() and the replies observed below use them
    // without a check.
    showState();
    observe<&LuckyStarView::hearCommonReply>(CommonManage::kQueue);
    observe<&LuckyStarView::hearBagReply>(PackManage::kQueue);
    observe<&LuckyStarView::hearEnd>(PendingRequest::kEnded);
}

void LuckyStarView::addButtons() {
    mOpen =
        &menu().addToggle({{"btn_open_nor.png", {}, "btn_open_dis.png"}, {"btn_stop_nor.png", {}, "btn_open_dis.png"}},
                          {.at = {227, 43}}, slot<&LuckyStarView::pressOpen>(this));
    mContinuous = &menu().addToggle(
        {{"checkbox_uncheck.png", {}, "checkbox_disable.png"}, {"checkbox_check.png", {}, "checkbox_disable.png"}},
        {.at = {250, 118}});
    auto& tabs = content().add(make<MutexButtonGroup>(slot<&LuckyStarView::showPage>(this)), {.at = {480, 522}});
    tabs.appendButton("btn_awardrecord_nor.png", "btn_awardrecord_sel.png", kWinnersPage);
    tabs.appendButton("btn_awardgoods_nor.png", "btn_awardgoods_sel.png", kPrizesPage);
}

// ---- the pages

void LuckyStarView::addPages(const std::vector<AwardProp>& prizes) {
    constexpr Size kPage{478, 476};
    mWinners = &content().add(make<TableView>(kPage, 30, slot<&LuckyStarView::fillWinner>(this)), {.at = {463, 36}});
    mWinners->reload(winners().size());

    const Tiles tiles{
        .count = static_cast<int>(prizes.size()), .columns = 5, .cell = GoodsView::kSize, .gap = {13, 13}};
    mPrizes = &content().add(make<TiledScrollView>(kPage, tiles), {.at = {463, 36}});
    int index = 0;
    for (const auto& prize : prizes) {
        const auto icon = make<GoodsView>(prize.getProp());
        icon->setShowBackground(true);
        icon->setCount(prize.count);
        mPrizes->tiles().addCell(icon, 0, index++);
    }
    mPrizes->tiles().setActionEnabled(Gesture::doubleTap, false);
    mPrizes->tiles().onGesture(slot(this, [this](int cell, Gesture gesture) {
        // The cast holds because addPages() puts only GoodsView icons into these tiles.
        const auto* icon = static_cast<const GoodsView*>(mPrizes->tiles().getCell(0, cell));
        if (icon && gesture == Gesture::tap) PropDetailView::open(icon->getProp());
    }));
    showPage(kWinnersPage);
}

void LuckyStarView::showPage(int page) {
    mWinners->setVisible(page == kWinnersPage);
    mPrizes->setVisible(page == kPrizesPage);
}

const std::vector<LuckyStarResult>& LuckyStarView::winners() const {
    return CommonManage::shared().lotteries[mIsVip ? 1 : 0];
}

void LuckyStarView::fillWinner(TableCell& cell) const {
    const auto row = static_cast<std::size_t>(cell.row());
    // The list is read anew for each cell and may have become shorter than at the last reload.
    if (row >= winners().size()) return;
    const auto addText = [&cell](std::string_view words, float x, Color color) {
        cell.add(make<Label>(words, TextStyle{.color = color}), {.at = {x, 15}, .anchor = {0, 0.5f}});
    };
    addText(text("TXT_CHAT_PROMPT_CONGRATULATIONS"), 10, kPopupTextColor);
    addText(cutToWidth(winners()[row].heroName, 75), 117, kWhite);
    addText(text("TXT_CHAT_LUCKSTAR_GET"), 195, kPopupTextColor);
    addText(cutToWidth(winners()[row].propName, 90), 353, kWhite);
}

void LuckyStarView::showVipOpenings() {
    mVipOpenings->setText(fill(text("TXT_VIP_VIP_LUCKSTAR_TIME"), {{"/d", ownPlayer().vipBoxTimes}}));
}

// ---- opening

void LuckyStarView::pressOpen() {
    if (mWheel->isRunning()) {
        // Stops only the series: the present box plays to its end, and end() then opens no other.
        mGoesOn = false;
    } else if (const char* hint = refusal()) {
        PopHintBaseView::showMessage(text(hint));
    } else if (hasBox() && !PackManage::shared().isBeingSorted(mBoxes->pack)) {
        // Reached only with the pack at rest, as sorting could move another item to the place that
        // the request names.
        mGoesOn = mContinuous->index() == 1;
        open();
    }
    showState();
}

const char* LuckyStarView::refusal() const {
    if (mIsVip && !ownPlayer().getIsVip()) return "TXT_VIP_VIP_LUCKSTAR_NOT";
    if (mIsVip && ownPlayer().vipBoxTimes < 1) return "TXT_VIP_VIP_LUCKSTAR_TIME_ENOUGH";
    for (const PackType pack : {PackType::items, PackType::equipment}) {
        if (PackManage::shared().firstEmptyPositionInPack(pack) < 0) return "TXT_PACKAGE_WARN_PACK_FULL";
    }
    return nullptr;
}

// The request names only the place, and would use up whatever lies there by now. The count in the server's list may
// lag behind, so it is not compared.
bool LuckyStarView::hasBox() const {
    const PackageProp* now = PackManage::shared().getPackageProp(mBoxes->position, mBoxes->pack);
    return mBoxes->prop->count > 0 && now && now->prop->sid() == mBoxes->prop->sid();
}

void LuckyStarView::open() {
    // use() sends nothing while the last change at this place is pending. Returning here leaves
    // count and wheel untouched, which also ends a series if an answer takes longer than the
    // wheel.
    if (!PackManage::shared().use(mBoxes->pack, mBoxes->position)) return;
    mAwaitsAnswer = true;
    // Of 3 boxes the window now counts 2; a refusal brings back 3 through takeBack().
    --mBoxes->prop->count;
    mWheel->spin();
}

void LuckyStarView::end() {
    // The wheel is already idle here, so open() can spin it again. The series ends without a hint
    // when the boxes or the VIP openings run out.
    if (mGoesOn && hasBox() && (!mIsVip || ownPlayer().vipBoxTimes > 0)) open();
    showState();
}

void LuckyStarView::showState() {
    const bool runs = mWheel->isRunning();
    mCount->setText(std::to_string(mBoxes->prop->count));
    closeButton()->setEnabled(!runs);
    mContinuous->setEnabled(!runs);
    // At rest the button opens a box. During a series it shows the stop picture and can be pressed
    // once, as that clears mGoesOn; during a single opening it is disabled.
    mOpen->setIndex(runs && mGoesOn ? 1 : 0);
    mOpen->setEnabled(runs ? mGoesOn : hasBox());
}

// ---- replies

void LuckyStarView::hearCommonReply() {
    const auto& common = CommonManage::shared();
    if (common.lastCommand() == CommonManage::kAward && !common.award.items.empty()) {
        // The wheel keeps the prize until its burst is over, and spin() forgets it before the next
        // box.
        mWheel->setPrize(common.award.items.front()->prop);
    } else if (common.lastCommand() == CommonManage::kLotteries ||
               common.lastCommand() == CommonManage::kAwardRecords) {
        mWinners->reload(winners().size());
        if (mWinners->offset().y < 0) mWinners->setOffset({0, 0});  // the latest winner is the last
    }
}

void LuckyStarView::hearBagReply() {
    const auto& bag = PackManage::shared();
    const bool isLocked = bag.lastCommand() == PackManage::kLocked;
    // Without an opening under way, the answer belongs to some other use of an item and settles
    // nothing here. kLocked counts as a refusal whatever the result.
    if ((isLocked || bag.lastCommand() == PackManage::kUsed) && mAwaitsAnswer) {
        mAwaitsAnswer = false;
        if (isLocked || bag.result() != kSuccess) takeBack();
    }
    // A request that was never answered may have opened a box all the same: the list has the right count.
    if (bag.lastCommand() == PackManage::kItemPack && hasBox() && !bag.isPending(*mBoxes)) {
        mBoxes->prop->count = bag.getPackageProp(mBoxes->position, mBoxes->pack)->prop->count;
    }
    showState();
}

// A request ends just before its answer is read, so only the next frame knows whether there was one.
void LuckyStarView::hearEnd() {
    scheduleOnce<&LuckyStarView::hearNoAnswer>();
}

void LuckyStarView::hearNoAnswer() {
    // The end may have been that of another request, so the one for this place may still be
    // pending. If the answer has come in the meantime, mAwaitsAnswer is already false.
    if (!mAwaitsAnswer || PackManage::shared().isPending(*mBoxes)) return;
    mAwaitsAnswer = false;
    takeBack();
    showState();
}

// Undoes open(). As stop() doesn't call onEnd, a refused opening also ends the series. Callers
// clear mAwaitsAnswer first, so no box is given back twice.
void LuckyStarView::takeBack() {
    ++mBoxes->prop->count;
    mWheel->stop();
}

}  // namespace game
