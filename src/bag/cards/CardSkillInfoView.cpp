/*
 * Shows one card skill, and depending on the factory used, buttons to level it up, use it or take
 * it out of a group. The constructor draws the facts and the upgrade cost, then the factory adds
 * the buttons. A tap closes the window and passes a request to the CardSkillControl, except that
 * levelUp first checks whether the request makes sense.
 */
#include "bag/cards/CardSkillInfoView.h"

#include "bag/buying/MoneyLine.h"
#include "bag/cards/CardSkillItem.h"
#include "core/Texts.h"
#include "items/cards/CardSkillControl.h"
#include "ui/popups/PopHintBaseView.h"
#include "ui/text/ScrollTextView.h"

namespace game {

namespace {

// The facts move up by this height when there are buttons, so the name stands at 240 without them
// and at 311 with them.
constexpr float kCardButtonsHeight = 71, kCardButtonsY = 52;
constexpr float kFirstFactsX = 140, kSecondFactsX = 345;

}  // namespace

Ref<CardSkillInfoView> CardSkillInfoView::createWithId(int sid) {
    return make<CardSkillInfoView>(sid, false);
}

Ref<CardSkillInfoView> CardSkillInfoView::createWithIdANumAIsUse(int sid, int count) {
    // With true the constructor only makes room and draws the cost. The buttons must be added
    // afterwards.
    const auto view = make<CardSkillInfoView>(sid, true);
    view->addOwnerButtons(count);
    return view;
}

Ref<CardSkillInfoView> CardSkillInfoView::createWithIdAGroupIdx(int sid, int group) {
    const auto view = make<CardSkillInfoView>(sid, true);
    view->addRemoveButton(group);
    return view;
}

CardSkillInfoView::CardSkillInfoView(int sid, bool hasButtons)
    : CardPopup(hasButtons ? "card_skill_lv_up_bg.png" : "card_skill_info_bg.png"), mSid(sid) {
    // An unknown sid leaves a window with just its background and close button.
    if (!card()) return;
    addFacts(*card(), hasButtons ? kCardButtonsHeight : 0);
    // 71 + 144 puts the cost at 215, which is 30 below the last row of facts at 245, the same step
    // as between those rows.
    if (hasButtons) addUpgradeCost(*card(), kCardButtonsHeight + 144);
}

// Looked up anew on each call and null for an unknown sid, so callers must test it.
const CardSkill* CardSkillInfoView::card() const {
    return CardSkillControl::shared().getCardSkillBySid(mSid);
}

void CardSkillInfoView::addFacts(const CardSkill& card, float bottom) {
    content().add(make<Label>(card.name, TextStyle{.size = 22, .color = kCaptionColor}),
                  {.at = {kFirstFactsX, bottom + 240}, .anchor = {0, 0.5f}});
    content().add(makeRingedCard(card), {.at = {78, bottom + 205}});
    addFact("TXT_SKILL_SKILLCARD_TIP_4", CardSkillControl::getCardSkillQuaTxt(card.skillCharacter),
            {kFirstFactsX, bottom + 204});
    addFact("TXT_SKILL_SKILLCARD_TIP_5", std::to_string(card.skillLevel), {kSecondFactsX, bottom + 204});
    addFact("TXT_SKILL_SKILLCARD_TIP_6", card.skillTypeName, {kFirstFactsX, bottom + 174});
    addFact("TXT_SKILL_SKILLCARD_TIP_7", std::to_string(card.costSP), {kSecondFactsX, bottom + 174});
    content().add(make<Label>(text("TXT_SKILL_SKILLCARD_TIP_10"), TextStyle{.size = 18}),
                  {.at = {40, bottom + 112}, .anchor = {0, 0.5f}});
    content().add(make<ScrollTextView>(card.description, Size{460, 56},
                                       TextStyle{.size = 16, .color = kDescriptionColor, .align = Align::left}),
                  {.at = {40, bottom + 32}});
}

void CardSkillInfoView::addUpgradeCost(const CardSkill& card, float y) {
    const CardPictures images;
    addFact("TXT_SKILL_SKILLCARD_TIP_8", std::to_string(card.upgradeCostPropNum), {kFirstFactsX, y});
    content()
        .add(make<Sprite>(coinIcon(static_cast<BuyType>(card.upgradeCostMoneyType))), {.at = {kSecondFactsX + 14, y}})
        .setScale(0.5f);
    content().add(make<Label>(std::to_string(card.upgradeCostMoneyNum), TextStyle{.size = 18}),
                  {.at = {kSecondFactsX + 34, y}, .anchor = {0, 0.5f}});
}

// The value starts 6 after the end of the caption, whatever its translated length: a caption 80
// wide at 140 puts the value at 226.
void CardSkillInfoView::addFact(std::string_view captionKey, std::string_view value, Point at) {
    const auto& caption = content().add(make<Label>(text(captionKey), TextStyle{.size = 18, .color = kCaptionColor}),
                                        {.at = {at.x, at.y}, .anchor = {0, 0.5f}});
    content().add(make<Label>(value, TextStyle{.size = 18}),
                  {.at = {at.x + caption.size().width + 6, at.y}, .anchor = {0, 0.5f}});
}

void CardSkillInfoView::addOwnerButtons(int count) {
    const CardPictures images;
    const float middle = content().size().width / 2;
    // kNotOwned is a mark and not a number of upgrade items. Such a card gets a picture in place
    // of both buttons.
    if (count == kNotOwned) {
        content().add(make<Sprite>("btn_not_have_dis.png"), {.at = {middle, kCardButtonsY}});
        return;
    }
    // A card at the highest level can be neither levelled up nor used here. An unknown card shows
    // the level-up picture, but takes no touches either.
    const bool isHighest = card() && card()->isHighestLevel(), takesTouches = card() && !isHighest;
    addButton(content(), isHighest ? "btn_card_skill_full_lv.png" : "btn_card_skill_lv_up.png",
              {middle - 110, kCardButtonsY}, slot(this, [this, count] { levelUp(count); }))
        .setTouchEnable(takesTouches);
    const auto use = [this] {
        dismiss();
        // The current group is read at the tap, whereas addRemoveButton keeps the group that it
        // was given.
        CardSkillControl::shared().requestAddCardSkill(CardSkillControl::shared().currentGroup, mSid);
    };
    enable(addButton("btn_use_skill_nor.png", ButtonState::disabled, "btn_use_skill_dis.png",
                     {middle + 110, kCardButtonsY}, slot(this, use)),
           takesTouches);
}

void CardSkillInfoView::addRemoveButton(int group) {
    const CardPictures images;
    const auto takeOut = [this, group] {
        dismiss();
        CardSkillControl::shared().requestRemoveCardSkill(group, mSid);
    };
    addButton(content(), "btn_remove_skill.png", {content().size().width / 2, kCardButtonsY}, slot(this, takeOut))
        .setTouchEnable(card() != nullptr);
}

void CardSkillInfoView::levelUp(int count) {
    // The answer to that request turns the card into another one, with another price.
    if (CardSkillControl::shared().levellingUp->isPending()) return;
    dismiss();
    // A known card that the player no longer owns just closes the window, without a message.
    if (card() && !CardSkillControl::shared().findOwned(mSid)) return;
    if (!card() || card()->isHighestLevel()) return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_12"));
    // The count is the one given when the window was made. With a cost of 5, a count of 4 shows
    // the message and 5 is enough. The money isn't checked here.
    if (count < card()->upgradeCostPropNum) return PopHintBaseView::showMessage(text("TXT_SKILL_SKILLCARD_TIP_13"));
    CardSkillControl::shared().requestLvUpCardSkill(mSid);
}

}  // namespace game
