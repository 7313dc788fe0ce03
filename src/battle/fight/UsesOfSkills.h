#pragma once

namespace game {

class Fight;
struct CardUse;
struct SkillUse;

// What the server has accepted of any player takes effect, and is shown. It tells nothing of the end of that.
void applySkillUse(Fight& fight, const SkillUse& use);
void applyCardUse(Fight& fight, const CardUse& use);

}  // namespace game
