/*
 * Shows the slots of the current card group and lets the player switch between groups. The panel
 * keeps no cards itself: it asks CardSkillControl for them when it enters the scene and draws from
 * there whenever kReceived is posted. A tap on a group only sends a request, and the answer comes
 * back along the same way.
 */
#include "hall/room/panels/BattleCardPanel.h"

#include "bag/cards/CardSkillInfoView.h"
#include "bag/cards/CardSkillItem.h"
#include "engine/scene/Label.h"
#include "items/cards/CardSkillControl.h"
#include "ui/Layout.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

BattleCardPanel::BattleCardPanel() {
    const CardPictures images;
    auto& ground = addPanel(*this, "bg_battle_card_skill2.png", {10, 14, 325, 160});
    const auto onCardSkillItemClick = slot(this, [](int sid) { CardSkillInfoView::createWithId(sid)->show(); });
    for (std::size_t i = 0; i < mCards.size(); ++i) {
        // Four cards to a row: card 5 has column 1 and row 1 and so stands at {84, 81}.
        const Point at{static_cast<float>(i % 4 * 80 + 4), static_cast<float>(i / 4 * 77 + 4)};
        mCards[i] = &ground.add(make<CardSkillMiniItem>(onCardSkillItemClick), {.at = at, .anchor = {0, 0}});
        mCards[i]->setScale(0.9f);
    }

    int group = 0;
    // Tags count from 0, as they are compared with currentGroup, but the captions from 1; group is
    // therefore raised only after the place and the tag have used it.
    for (CCButtonEx*& button : mGroupButtons) {
        button = &add(make<CCButtonEx>("btn_num_bg_nor.png", -1, slot<&BattleCardPanel::battleSkillCardGroupBtn>(this)),
                      {.at = {static_cast<float>(group * 104 + 30), 190}, .anchor = {0, 0}, .tag = group});
        button->setBackgroundSprite("btn_num_bg_sel.png", ButtonState::selected);
        button->add(make<Label>(std::to_string(++group)), {.at = Rect({}, button->size()).centre(), .order = 1});
    }
    observe<&BattleCardPanel::updateBattleCardSkillInfo>(CardSkillControl::kReceived);
}

void BattleCardPanel::onEnter() {
    CardSkillControl::shared().requestbattleCardSkill();
    // Draws what is already known, so the panel needn't wait for the reply.
    updateBattleCardSkillInfo();
}

// The tapped button is selected only by the server's reply.
void BattleCardPanel::battleSkillCardGroupBtn(CCButtonEx& button) {
    if (button.isSelected()) return;
    for (CCButtonEx* other : mGroupButtons) other->setSelected(false);
    CardSkillControl::shared().requestChangeBattleCardSkillGroupTab(button.tag());
}

void BattleCardPanel::updateBattleCardSkillInfo() {
    const auto& cards = CardSkillControl::shared();
    for (CCButtonEx* button : mGroupButtons) button->setSelected(button->tag() == cards.currentGroup);
    const std::span<const int> sids = cards.currentSlots();
    for (std::size_t i = 0; i < mCards.size(); ++i) {
        // A group may have fewer slots than the panel has places, and a slot may hold no card; the
        // index is checked before the slot is read, and both cases pass null.
        mCards[i]->updateWithCardSkill(i < sids.size() && sids[i] > 0 ? cards.getCardSkillBySid(sids[i]) : nullptr);
    }
}

}  // namespace game
