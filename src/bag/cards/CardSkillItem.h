#pragma once

#include "core/SearchPaths.h"
#include "items/cards/CardSkill.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

// While an object of this class exists, the pictures of cards and their windows are found.
class CardPictures : public ResPath {
  public:
    CardPictures() : ResPath("UI/SkillCard", "UI/Pack", "UI/Skill", "gfx/Ui") {}
};

// The card's icon in the ring of its rarity, placed by its centre.
Ref<Node> makeRingedCard(const CardSkill& card);

// A card in the collection, with its level and the number of copies that the player has for the next level.
class CardSkillItem : public Node {
  public:
    CardSkillItem(const CardSkill& card, Callback<CardSkillItem&> onClick);

    int sid() const { return mSid; }
    void setSelected(bool selected) { mButton->setSelected(selected); }

  private:
    void addUpgradeBar(int copies, int needed, bool isEnough);

    int mSid;
    CCButtonEx* mButton;
};

// A slot of a battle group, empty at first.
class CardSkillMiniItem : public Node {
  public:
    // The call gets the sid of the card that is tapped.
    explicit CardSkillMiniItem(Callback<int> onClick);

    // Null empties the slot.
    void updateWithCardSkill(const CardSkill* card);

  private:
    Callback<int> mOnClick;
    Node* mButton = nullptr;
};

}  // namespace game
