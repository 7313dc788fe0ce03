#include "bag/cards/CardSkillOpenBoxView.h"

#include <fmt/core.h>

#include "bag/PackManage.h"
#include "bag/buying/BuyView.h"
#include "bag/cards/CardSkillItem.h"
#include "core/Texts.h"
#include "items/cards/CardSkillControl.h"
#include "items/model/PropManage.h"
#include "ui/animation/AnimationView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/CCLabelShadowEx.h"

namespace game {

namespace {

constexpr float kPauseBetweenBoxes = 0.3f;

Ref<Node> makeWonCard(const CardSkill& card, const OpenCardSkillBoxData& won) {
    const auto cell = make<Sprite>("btn_battle_Skill_card_nor.png");
    const auto [width, height] = cell->size();
    cell->add(makeRingedCard(card), {.at = {width / 2, height / 2}});
    cell->add(make<CCLabelShadowEx>(fmt::format("X{}", won.count), TextStyle{.size = 18}),
              {.at = {width - 11, 6}, .anchor = {1, 0}})
        .setShadowColor(kBlack);
    if (won.isNew) cell->add(make<Sprite>("tips_new_txt.png"), {.at = {width - 10, height - 6}});
    return cell;
}

}  // namespace

CardSkillOpenBoxView::CardSkillOpenBoxView(int boxSid) : CardPopup("open_box_bg.png"), mBoxSid(boxSid) {
    const CardPictures images;
    const auto [width, height] = content().size();
    if (const Prop* box = PropManage::shared().find(boxSid)) {
        content().add(make<Sprite>(box->getIcon()), {.at = {70, height - 112}}).setScale(0.9f);
    }
    mCount = &content().add(make<Label>(std::to_string(boxCount()), TextStyle{.size = 22}),
                            {.at = {106, height - 132}, .anchor = {0, 0.5f}});
    content().add(make<Label>(text("TXT_SKILL_SKILLCARD_TIP_15"), TextStyle{.color = kCaptionColor}),
                  {.at = {160, height - 112}, .anchor = {0, 0.5f}});
    mGrid = &content().add(make<ScrollView>(Size{width - 40, 193}), {.at = {20, 96}});

    mContinuous = &addButton("btn_check_nor.png", ButtonState::selected, "btn_check_sel.png", {130, 50},
                             slot(this, [this] { setContinuous(!mContinuous->isSelected()); }));
    mOpen = &addButton("btn_open_skillBox_nor.png", ButtonState::disabled, "btn_open_skillBox_dis.png",
                       {width - 250, 50}, slot<&CardSkillOpenBoxView::openOrBuy>(this));
    mStop = &addButton("btn_stop_skillBox_nor.png", ButtonState::disabled, "btn_stop_skillBox_dis.png",
                       {width - 95, 50}, slot(this, [this] { setContinuous(false); }));
    updateButtons();

    observe<&CardSkillOpenBoxView::openResult>(CardSkillControl::kBoxOpened);
    observe<&CardSkillOpenBoxView::packResponds>(PackManage::kQueue);
    observe<&CardSkillOpenBoxView::onRequestEnded>(PendingRequest::kEnded);
}

void CardSkillOpenBoxView::show() {
    CardPopup::show();
    sendOpen();
}

int CardSkillOpenBoxView::boxCount() const {
    return PackManage::shared().findPropCount(mBoxSid, PackType::items);
}

// ---- one opening, step by step

void CardSkillOpenBoxView::openOrBuy() {
    if (boxCount() > 0) return sendOpen();
    BuyView::offer(mBoxSid);
}

void CardSkillOpenBoxView::sendOpen() {
    if (boxCount() < 1) {
        setContinuous(false);
        enter(Phase::idle);
        return PopHintBaseView::showMessage(text("TXT_SKILL_CARDBOX_USED_OUT"));
    }
    if (!CardSkillControl::shared().openingBox->begin()) return;
    mResults.clear();
    updateBoxList();
    auto& bag = PackManage::shared();
    bag.sendUseProp(PackType::items, bag.findPropIndex(mBoxSid, PackType::items));
    mCountWhenAsked = boxCount();
    mBagList->begin();
    enter(Phase::asked);
}

void CardSkillOpenBoxView::openResult(Object* cards) {
    const CardPictures images;
    mResults = *unbox<std::vector<OpenCardSkillBoxData>>(cards);
    if (mAnimation) mAnimation->remove();
    auto& animation = content().add(make<AnimationView>(Asprite::load("effect_open_box"), 0, Play::once),
                                    {.at = {content().size().width / 2, content().size().height / 2}, .order = 100});
    animation.onAnimationEnd = slot<&CardSkillOpenBoxView::onAnimationEnd>(this);
    mAnimation = &animation;
    enter(Phase::playing);
}

void CardSkillOpenBoxView::onAnimationEnd() {
    std::exchange(mAnimation, nullptr)->remove();
    updateBoxList();
    enter(Phase::pausing);
}

void CardSkillOpenBoxView::continuousOpen() {
    if (!mContinuous->isSelected()) return enter(Phase::idle);
    if (!mCountWhenAsked) sendOpen();
}

void CardSkillOpenBoxView::packResponds() {
    const auto& bag = PackManage::shared();
    const int command = bag.lastCommand();
    if (command == PackManage::kUsed && bag.result() != kSuccess) {
        CardSkillControl::shared().openingBox->answer();
        mBagList->answer();
    }
    if (command != PackManage::kItemPack) return;
    mCount->setText(std::to_string(boxCount()));
    // A list with the same count was made before the request.
    if (mCountWhenAsked != boxCount()) {
        mCountWhenAsked.reset();
        mBagList->answer();
    }
    updateButtons();
}

// A request ends just before its answer is read. So this waits for the next frame.
void CardSkillOpenBoxView::onRequestEnded() {
    scheduleOnce<&CardSkillOpenBoxView::giveUpOnWhatIsMissing>();
}

void CardSkillOpenBoxView::giveUpOnWhatIsMissing() {
    const bool hasNoCards = mPhase == Phase::asked && !CardSkillControl::shared().openingBox->isAwaited();
    const bool hasNoList = mCountWhenAsked && !mBagList->isAwaited();
    if (!hasNoCards && !hasNoList) return updateButtons();
    mCountWhenAsked.reset();
    setContinuous(false);
    if (mPhase == Phase::asked) enter(Phase::idle);
}

// ---- what is shown

void CardSkillOpenBoxView::setContinuous(bool continuous) {
    mContinuous->setSelected(continuous);
    updateButtons();
}

void CardSkillOpenBoxView::enter(Phase phase) {
    mPhase = phase;
    unschedule<&CardSkillOpenBoxView::continuousOpen>();
    // Tries again and again, since the bag's list may be late.
    if (phase == Phase::pausing) schedule<&CardSkillOpenBoxView::continuousOpen>(kPauseBetweenBoxes);
    updateButtons();
}

void CardSkillOpenBoxView::updateButtons() {
    const bool goesOn = mContinuous->isSelected() && mPhase != Phase::idle;
    // The request may come from another window, which has been closed.
    const bool isOpening = CardSkillControl::shared().openingBox->isAwaited();
    const bool isUnderWay = isOpening || mPhase == Phase::asked || mPhase == Phase::playing || mCountWhenAsked;
    enable(*mStop, goesOn);
    enable(*mOpen, !goesOn && !isUnderWay);
    closeButton().setTouchEnable(mPhase != Phase::playing);
}

void CardSkillOpenBoxView::updateBoxList() {
    constexpr int kColumns = 5;
    constexpr float kRowHeight = 88;
    const CardPictures images;
    const auto& cards = CardSkillControl::shared();
    std::erase_if(mResults, [&cards](const auto& won) { return !cards.getCardSkillBySid(won.sid); });
    const float width = mGrid->size().width;
    const float height = kRowHeight * static_cast<float>((mResults.size() + kColumns - 1) / kColumns);
    Node& grid = mGrid->content();
    grid.removeChildren();
    grid.setSize({width, height});
    for (int place = 0; const auto& won : mResults) {
        const auto column = static_cast<float>(place % kColumns), row = static_cast<float>(place / kColumns);
        grid.add(makeWonCard(*cards.getCardSkillBySid(won.sid), won),
                 {.at = {(column + 0.5f) * width / kColumns, height - (row + 0.5f) * kRowHeight}});
        ++place;
    }
    mGrid->setOffset(mGrid->start());
}

}  // namespace game
