#pragma once

#include "bag/cards/CardPopup.h"
#include "items/cards/CardSkill.h"

namespace game {

// All about one card. Each of its buttons closes it.
class CardSkillInfoView : public CardPopup {
  public:
    static constexpr int kNotOwned = -1;

    // Only to read.
    static Ref<CardSkillInfoView> createWithId(int sid);
    // To level the card up or to put it into the current group; the count is of the player's copies.
    static Ref<CardSkillInfoView> createWithIdANumAIsUse(int sid, int count);
    // To take it out of that group.
    static Ref<CardSkillInfoView> createWithIdAGroupIdx(int sid, int group);

    CardSkillInfoView(int sid, bool hasButtons);

  private:
    void addFacts(const CardSkill& card, float bottom);
    void addUpgradeCost(const CardSkill& card, float y);
    void addFact(std::string_view captionKey, std::string_view value, Point at);
    void addOwnerButtons(int count);
    void addRemoveButton(int group);
    void levelUp(int count);

    // Null when the tables lack it.
    const CardSkill* card() const;

    int mSid;
};

}  // namespace game
