#pragma once

#include "bag/cards/CardPopup.h"
#include "items/cards/CardSkill.h"

namespace game {

// The popup with all about one card. Each of its buttons closes it.
class CardSkillInfoView : public CardPopup {
  public:
    static constexpr int kNotOwned = -1;

    // Without buttons, only to read.
    static Ref<CardSkillInfoView> createWithId(int sid);
    // With buttons to level the card up and to put it into the current group. `count` is the number of the player's
    // copies, or kNotOwned.
    static Ref<CardSkillInfoView> createWithIdANumAIsUse(int sid, int count);
    // With a button to take the card out of that group.
    static Ref<CardSkillInfoView> createWithIdAGroupIdx(int sid, int group);

    CardSkillInfoView(int sid, bool hasButtons);

  private:
    void addFacts(const CardSkill& card, float bottom);
    void addUpgradeCost(const CardSkill& card, float y);
    void addFact(std::string_view captionKey, std::string_view value, Point at);
    void addOwnerButtons(int count);
    void addRemoveButton(int group);
    void levelUp(int count);

    // Null when the tables lack the card.
    const CardSkill* card() const;

    int mSid;
};

}  // namespace game
