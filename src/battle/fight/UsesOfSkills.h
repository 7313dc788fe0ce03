#pragma once

namespace game {

class Fight;
struct CardUse;
struct SkillUse;

// Bring about and show what a player's skill or card does, once the server has accepted it. No 56 is sent for this.
void applySkillUse(Fight& fight, const SkillUse& use);
void applyCardUse(Fight& fight, const CardUse& use);

}  // namespace game
