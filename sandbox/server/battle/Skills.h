#pragma once

#include <optional>

#include "sandbox/server/battle/Arena.h"

namespace game {

// Where a skill lies among the player's buttons, as the request names it.
struct ServerSkillSlot {
    static constexpr int kBuiltIn = 1, kCarried = 3, kOfPet = 11;

    int kind = kBuiltIn, code = 0;
};

inline constexpr int kRageSkill = 14, kRageCard = 10000;

// These bring about what the skill or the card does, and give the replies that tell of it. There are none when the
// fighter does not have it or cannot pay.
Replies useSkill(Arena& arena, ServerFighter& user, ServerSkillSlot slot, int skill);
Replies useCard(Arena& arena, ServerFighter& user, int card);

// Deals the player four cards of the deck; his pet's skills lie beside them.
Reply dealCards(Arena& arena, ServerFighter& player, std::vector<int> deck);

}  // namespace game
