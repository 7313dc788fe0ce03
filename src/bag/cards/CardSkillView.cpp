#include "bag/cards/CardSkillView.h"

#include <fmt/core.h>

#include <algorithm>
#include <vector>

#include "bag/buying/BuyView.h"
#include "bag/cards/CardSkillInfoView.h"
#include "bag/cards/CardSkillOpenBoxView.h"
#include "core/Texts.h"
#include "engine/scene/NineSlice.h"
#include "items/cards/CardSkillControl.h"
#include "items/model/Amounts.h"
#include "items/model/PropManage.h"
#include "ui/Layout.h"
#include "ui/popups/HelpInfoPopView.h"
#include "ui/popups/LoadingPopView.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"
#include "ui/widgets/ProgressView.h"

namespace game {

namespace {

constexpr Size kCardPageSize{598, 332};
constexpr Point kCardPagePlace{24, 224};
constexpr float kCardGap = 4;

CardSkillControl& cardKeeper() {
    return CardSkillControl::shared();
}

bool groupHasEmptySlot() {
    return std::ranges::any_of(cardKeeper().currentSlots(), [](int sid) { return sid <= 0; });
}

bool groupHasSkillType(int skillType) {
    return std::ranges::any_of(cardKeeper().currentSlots(), [skillType](int sid) {
        const CardSkill* card = cardKeeper().getCardSkillBySid(sid);
        return card && card->skillType == skillType;
    });
}

std::vector<const CardSkill*> ownedCardsUnder(const CardSkillType& type) {
    std::vector<const CardSkill*> cards;
    for (const CardSkillData& owned : cardKeeper().ownedCards()) {
        const CardSkill* card = cardKeeper().getCardSkillBySid(owned.sid);
        if (card && card->skillIndexType == type.sid) cards.push_back(card);
    }
    return cards;
}

// The suggested card at the level at which the player has it; null when the tables lack it.
const CardSkill* suggestedCard(int sid) {
    const CardSkill* card = cardKeeper().getCardSkillBySid(sid);
    const CardSkillData* owned = card ? cardKeeper().findOwnedOfSkillType(card->skillType) : nullptr;
    return owned ? cardKeeper().getCardSkillBySid(owned->sid) : card;
}

void openOrBuyCardBox(const CardSkillBoxData& box) {
    if (box.count > 0) return make<CardSkillOpenBoxView>(box.sid)->show();
    BuyView::offer(box.sid);
}

}  // namespace

CardSkillView::CardSkillView() : CardPopup("cardSkill_bg.png") {
    const CardPictures images;
    cardKeeper().currentGroup = -1;
    addButton(content(), "btn_card_skill_help.png", {36, content().size().height - 32},
              slot<&CardSkillView::showHelp>(this));
    addPages();
    addCardButtons();
    addBoxRow();
    addBattleGroups();
    showPage(false);
}

void CardSkillView::show() {
    LoadingPopView::hideLoading();
    cardKeeper().requestCardSkillInfo();
    observe<&CardSkillView::parseData>(CardSkillControl::kReceived);
    CardPopup::show();
    LoadingPopView::showWhile(cardKeeper().loading, text("TXT_SKILL_SKILLCARD_TIP_3"));
}

void CardSkillView::dismiss() {
    stopObserving();
    CardPopup::dismiss();
}

// ---- the parts of the window

void CardSkillView::addPages() {
    mMyCardsTab = &addButton("btn_skill_tab_nor.png", ButtonState::selected, "btn_skill_tab_sel.png", {114, 587},
                             slot(this, [this] { showPage(false); }));
    mTemplatesTab = &addButton("btn_referSkill_tab_nor.png", ButtonState::selected, "btn_referSkill_tab_sel.png",
                               {300, 587}, slot(this, [this] { showPage(true); }));
    mMyCards = make<ScrollView>(Size{592, kCardPageSize.height});
    mTemplatesPage = makeTemplatesPage();
}

Ref<Node> CardSkillView::makeTemplatesPage() {
    const auto [width, height] = kCardPageSize;
    const auto page = make<Node>();
    const float headingY = height - 30;
    page->add(make<NineSlice>("cardSkill_small_bg.png", Size{width, 60}), {.at = {0, height}, .anchor = {0, 1}});
    mTemplateName =
        &page->add(make<Label>("", TextStyle{.size = 22, .color = kCaptionColor}), {.at = {width / 2, headingY}});
    addButton(*page, "btn_upper_Group.png", {42, headingY}, slot(this, [this] { turnTemplate(-1); }));
    addButton(*page, "btn_next_group.png", {width - 42, headingY}, slot(this, [this] { turnTemplate(1); }));

    mTemplateCards = &page->add(make<ScrollView>(Size{width, 153}, Direction::horizontal), {.at = {0, 104}});

    addPanel(*page, "cardSkill_small_bg.png", {0, 0, width, 90});
    mTemplateDescription =
        &page->add(make<ScrollTextView>("", Size{width - 28, 74},
                                        TextStyle{.size = 18, .color = kDescriptionColor, .align = Align::left}),
                   {.at = {14, 8}});
    return page;
}

void CardSkillView::addCardButtons() {
    mDetails = &addButton("btn_skill_info_nor.png", ButtonState::disabled, "btn_skill_info_dis.png", {223, 187},
                          slot<&CardSkillView::showDetails>(this));
    mUse = &addButton(content(), "btn_use_skill_nor.png", {423, 187}, slot<&CardSkillView::useCard>(this));
}

void CardSkillView::addBoxRow() {
    content().add(make<Sprite>("txt_get_box.png"), {.at = {110, 128}});
    mBoxProgress = &content().add(
        make<ProgressView>("get_box_pro_bg.png", "get_box_pro.png", TextStyle{.size = 18, .color = {193, 160, 158}}),
        {.at = {196, 128}, .anchor = {0, 0.5f}});
    mBoxProgress->setDisplayText("");
    mBoxes = &content().add(make<Node>(), {.at = {0, 36}});
}

void CardSkillView::addBattleGroups() {
    for (int group = 0; CCButtonEx * &tab : mGroupTabs) {
        tab =
            &addButton("btn_num_bg_nor.png", ButtonState::selected, "btn_num_bg_sel.png",
                       {680 + 72 * static_cast<float>(group), 587}, slot(this, [this, group] { chooseGroup(group); }));
        tab->add(make<Label>(std::to_string(++group)), {.at = {tab->size().width / 2, tab->size().height / 2}});
    }
    const auto offerRemoval = [](int sid) {
        CardSkillInfoView::createWithIdAGroupIdx(sid, cardKeeper().currentGroup)->show();
    };
    for (int place = 0; CardSkillMiniItem * &cell : mSlots) {
        const auto column = static_cast<float>(place % 2), row = static_cast<float>(place / 2);
        cell = &content().add(make<CardSkillMiniItem>(slot(this, offerRemoval)),
                              {.at = {672 + 84 * column, 470 - 84 * row}});
        ++place;
    }
    addButton(content(), "btn_enter_skill_battle_nor.png", {752, 110}, slot<&CardSkillView::startBattle>(this));
}

// ---- replies

void CardSkillView::parseData() {
    using Control = CardSkillControl;
    const int command = cardKeeper().lastCommand();
    if (command == Control::kEverything || command == Control::kCards || command == Control::kLevelledUp) {
        select(nullptr);
        updateCradSkillList();
        if (mTemplatesTab->isSelected()) updateReferCardSkillGroup();
    }
    if (command == Control::kEverything || command == Control::kBoxes) updateCardSkillBoxInfo();
    if (command != Control::kCards && command != Control::kBoxes) updateBattleCardSkillInfo();
    if (command == Control::kEverything) updateBoxProgress();
    if (command == Control::kLevelledUp) PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_17"));
    updateBtnState();
}

Ref<CardSkillItem> CardSkillView::makeCell(const CardSkill& card) {
    return make<CardSkillItem>(card, slot(this, [this](CardSkillItem& cell) { select(&cell); }));
}

void CardSkillView::updateCradSkillList() {
    constexpr std::size_t kColumns = 4;
    constexpr float kMargin = 10, kHeadingHeight = 40, kRowHeight = 163;
    const CardPictures images;
    const float width = mMyCards->size().width;
    mMyCards->content().removeChildren();
    // The cells hang from the top of the list, so that its height need not be known beforehand.
    Node& list = mMyCards->content().add(make<Node>());
    float height = 0;
    for (const CardSkillType& type : cardKeeper().types()) {
        list.add(make<Sprite>(type.skillTypeIcon), {.at = {width / 2, -height}, .anchor = {0.5f, 1}});
        height += kHeadingHeight;
        for (std::size_t place = 0; const CardSkill* card : ownedCardsUnder(type)) {
            const std::size_t column = place++ % kColumns;
            if (column == 0) height += kRowHeight;
            Node& cell = list.add(makeCell(*card), {.anchor = {0, 1}});
            cell.setPosition(
                {kMargin + static_cast<float>(column) * (cell.size().width + kCardGap), kRowHeight - height});
        }
    }
    list.setPosition({0, height - kMargin});
    mMyCards->content().setSize({width, height});
    mMyCards->setOffset(mMyCards->start());
}

void CardSkillView::updateReferCardSkillGroup() {
    Node& row = mTemplateCards->content();
    row.removeChildren();
    const CardSkillGroup* suggestion = cardKeeper().getCardSkillGroupByIdx(mTemplateIndex);
    if (!suggestion) return;
    mTemplateName->setText(suggestion->name);
    mTemplateDescription->setContent(suggestion->description);
    float x = kCardGap;
    for (const int sid : suggestion->cards) {
        if (const CardSkill* card = suggestedCard(sid)) {
            x += row.add(makeCell(*card), {.at = {x, 0}}).size().width + kCardGap;
        } else {
            gameLog.debug("**********card skill sid : {} not found", sid);
        }
    }
    row.setSize({x, mTemplateCards->size().height});
    mTemplateCards->setOffset(mTemplateCards->start());
}

void CardSkillView::updateBattleCardSkillInfo() {
    markGroupTab(cardKeeper().currentGroup);
    const auto sids = cardKeeper().currentSlots();
    for (std::size_t i = 0; i < mSlots.size(); ++i) {
        const bool isFilled = i < sids.size() && sids[i] > 0;
        mSlots[i]->updateWithCardSkill(isFilled ? cardKeeper().getCardSkillBySid(sids[i]) : nullptr);
    }
}

void CardSkillView::updateCardSkillBoxInfo() {
    const CardPictures images;
    mBoxes->removeChildren();
    float x = 50;
    for (const CardSkillBoxData& box : cardKeeper().boxes()) {
        if (const Prop* item = PropManage::shared().find(box.sid)) {
            auto& button = mBoxes->add(
                make<CCButtonEx>(item->getIcon(), -1, slot(this, [box] { openOrBuyCardBox(box); })), {.at = {x, 0}});
            button.setScale(0.8f);
            mBoxes->add(make<Label>(std::to_string(box.count)),
                        {.at = {x + button.boundingBox().width, 0}, .anchor = {0, 0}});
        }
        x += 142;
    }
}

void CardSkillView::updateBoxProgress() {
    const auto [goal, addedGoal, value] = cardKeeper().boxProgress();
    mBoxProgress->setTextMode(ProgressView::Text::numbers);
    mBoxProgress->setMaxValue(toAmount(static_cast<double>(goal) + addedGoal));
    mBoxProgress->setCurValue(value);
    if (addedGoal > 0) mBoxProgress->setDisplayText(fmt::format("{} / {} + {}", value, goal, addedGoal));
}

void CardSkillView::updateBtnState() {
    const CardPictures images;
    const CardSkill* card = mSelected ? cardKeeper().getCardSkillBySid(mSelected->sid()) : nullptr;
    const bool isLacking = card && !cardKeeper().findOwnedOfSkillType(card->skillType);
    mUse->setBackgroundSprite(isLacking ? "btn_not_have_dis.png" : "btn_use_skill_dis.png", ButtonState::disabled);
    enable(*mUse, card && !isLacking && !groupHasSkillType(card->skillType));
    enable(*mDetails, card != nullptr);
}

// ---- touches

void CardSkillView::showPage(bool templates) {
    mMyCardsTab->setSelected(!templates);
    mTemplatesTab->setSelected(templates);
    const Ref<Node> myCards = mMyCards;
    (templates ? myCards : mTemplatesPage)->detach();
    content().add(templates ? mTemplatesPage : myCards, {.at = {kCardPagePlace.x, kCardPagePlace.y}});
    select(nullptr);
    if (templates) updateReferCardSkillGroup();
}

void CardSkillView::turnTemplate(int step) {
    const int count = cardKeeper().getReferSkillCardGroupCount();
    if (count > 0) mTemplateIndex = (mTemplateIndex + step + count) % count;
    select(nullptr);
    updateReferCardSkillGroup();
}

void CardSkillView::select(CardSkillItem* cell) {
    if (mSelected) mSelected->setSelected(false);
    mSelected = cell;
    if (mSelected) mSelected->setSelected(true);
    updateBtnState();
}

void CardSkillView::useCard() {
    if (!cardKeeper().hasGroup(cardKeeper().currentGroup)) return;
    if (!groupHasEmptySlot()) return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_1"));
    if (!mSelected) return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_2"));
    cardKeeper().requestAddCardSkill(cardKeeper().currentGroup, mSelected->sid());
}

void CardSkillView::showDetails() {
    if (!mSelected) return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_2"));
    const CardSkillData* owned = cardKeeper().findOwned(mSelected->sid());
    CardSkillInfoView::createWithIdANumAIsUse(mSelected->sid(), owned ? owned->count : CardSkillInfoView::kNotOwned)
        ->show();
}

void CardSkillView::chooseGroup(int group) {
    if (mGroupTabs[static_cast<std::size_t>(group)]->isSelected()) return;
    markGroupTab(group);
    cardKeeper().requestChangeBattleCardSkillGroupTab(group);
}

void CardSkillView::markGroupTab(int group) {
    for (int index = 0; CCButtonEx * tab : mGroupTabs) tab->setSelected(index++ == group);
}

void CardSkillView::startBattle() {
    if (cardKeeper().currentSlots().empty() || groupHasEmptySlot()) {
        return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_11"));
    }
    cardKeeper().createBattleRoom();
}

void CardSkillView::showHelp() {
    HelpInfoPopView::showRules("TXT_SKILL_SKILLCARD_HELP_1");
}

}  // namespace game
