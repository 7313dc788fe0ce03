#pragma once

#include "core/SearchPaths.h"
#include "items/cards/CardSkill.h"
#include "ui/buttons/CCButtonEx.h"

namespace game {

// Where the pictures of cards and of their windows are looked for.
class CardPictures : public ResPath {
  public:
    CardPictures() : ResPath("UI/SkillCard", "UI/Pack", "UI/Skill", "gfx/Ui") {}
};

// The card's icon in the ring of its rarity; it stands by its centre.
Ref<Node> makeRingedCard(const CardSkill& card);

// A card in the collection, with its level and how far the player's copies go towards the next.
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
    // A tap on a card tells its sid.
    explicit CardSkillMiniItem(Callback<int> onClick);

    // Null empties it.
    void updateWithCardSkill(const CardSkill* card);

  private:
    Callback<int> mOnClick;
    Node* mButton = nullptr;
};

}  // namespace game
