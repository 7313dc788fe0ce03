#include "bag/cards/CardSkillItem.h"

#include <fmt/core.h>

#include "core/Texts.h"
#include "items/cards/CardSkillControl.h"
#include "ui/widgets/ProgressView.h"

namespace game {

Ref<Node> makeRingedCard(const CardSkill& card) {
    const CardPictures images;
    const auto ring = make<Sprite>(fmt::format("skill_card_quan_{}.png", card.skillCharacter));
    // The icon has to be seen and touched even when there is no picture of the ring.
    if (!ring->hasPicture()) ring->setSize({76, 76});
    const Size size = ring->size();
    ring->add(make<Sprite>(card.icon), {.at = {size.width / 2, size.height / 2}, .order = -1})
        .scaleTo({size.width - 6, 0});
    return ring;
}

CardSkillItem::CardSkillItem(const CardSkill& card, Callback<CardSkillItem&> onClick) : mSid(card.sid) {
    const CardPictures images;
    setSize(add(make<Sprite>("skill_item_bg.png"), {.anchor = {0, 0}}).size());
    const auto [width, height] = size();
    add(make<Sprite>(fmt::format("skill_card_qua_{}.png", card.skillCharacter)), {.at = {width / 2, height / 2}});
    mButton = &add(make<CCButtonEx>("skill_bg_nor.png", -1, slot(this, [this, onClick] { onClick(*this); })));
    mButton->setBackgroundSprite("skill_bg_sel.png", ButtonState::selected);
    add(make<Sprite>(card.icon), {.at = {width / 2, height - 62}});

    const Point cost{27, height - 20};
    add(make<Sprite>("skill_sp_lv.png"), {.at = {cost.x, cost.y}});
    add(make<Label>(std::to_string(card.costSP), TextStyle{.color = {207, 175, 169}}), {.at = {cost.x, cost.y}});

    const CardSkillData* owned = CardSkillControl::shared().findOwned(card.sid);
    add(make<Sprite>("skill_lv_bg.png"), {.at = {width / 2, 44}});
    add(make<Label>(owned ? fmt::format("LV{}", card.skillLevel) : text("TXT_SKILL_SKILLCARD_TIP_18"),
                    TextStyle{.size = 17}),
        {.at = {width / 2, 44}});
    addUpgradeBar(owned ? owned->count : 0, card.upgradeCostPropNum, owned && owned->count >= card.upgradeCostPropNum);
}

void CardSkillItem::addUpgradeBar(int copies, int needed, bool isEnough) {
    auto& bar = add(make<ProgressView>("skill_lvUp_bg.png", "skill_lvUp_green.png",
                                       TextStyle{.size = 16, .color = {193, 160, 158}}),
                    {.at = {size().width / 2, 19}, .anchor = {0.5f, 0.5f}});
    bar.setMaxValue(needed);
    bar.setCurValue(copies);
    bar.add(make<Sprite>(isEnough ? "skill_lvUp_arrow_green.png" : "skill_lvUp_arrow_blue.png"),
            {.at = {8, bar.size().height / 2}});
}

CardSkillMiniItem::CardSkillMiniItem(Callback<int> onClick) : mOnClick(std::move(onClick)) {
    const CardPictures images;
    setSize(add(make<Sprite>("btn_battle_Skill_card_nor.png"), {.anchor = {0, 0}}).size());
}

void CardSkillMiniItem::updateWithCardSkill(const CardSkill* card) {
    if (mButton) std::exchange(mButton, nullptr)->remove();
    if (!card) return;
    mButton = &add(make<CCButtonEx>(makeRingedCard(*card), -1, slot(this, [this, sid = card->sid] { mOnClick(sid); })),
                   {.at = {size().width / 2, size().height / 2}, .anchor = {0.5f, 0.5f}});
}

}  // namespace game
