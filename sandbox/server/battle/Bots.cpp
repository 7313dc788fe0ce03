/*
 * Works out a bot's turn in three parts that Match calls in order: the walk, a step at a time,
 * then the skills, then the aim. Each part changes the bot or the arena at once, and the first two
 * return the replies that tell the game of it.
 */
#include "sandbox/server/battle/Bots.h"

#include "sandbox/server/battle/Skills.h"

namespace game {

Replies botSteps(const Arena& arena, ServerFighter& bot) {
    constexpr int kHalfStep = 3, kDeepestStep = 14;
    // The two half steps are tried on a copy, so a wall or a drop at the second leaves the bot
    // unmoved, with his SP unspent.
    Point place = bot.place;
    for (int half = 0; half < 2; ++half) {
        const auto next = arena.step(place, bot.face == Face::left ? -kHalfStep : kHalfStep);
        if (!next || next->y > place.y + kDeepestStep) return {};
        place = *next;
    }
    bot.place = place;
    bot.sp -= 2 * kHalfStep;
    return Reply{51, bot.uid, placeFields(place), faceField(bot.face)};
}

Replies botUsesSkills(Arena& arena, ServerFighter& bot, RoomType room) {
    Replies used;
    const auto use = [&](ServerSkillSlot slot, int skill) { used = used + useSkill(arena, bot, slot, skill); };
    if (room == RoomType::skillCards) {
        used = useCard(arena, bot, kRageCard);
        return used + useCard(arena, bot, bot.cards.empty() ? 0 : bot.cards.front());
    }
    use({ServerSkillSlot::kBuiltIn, 96}, kRageSkill);
    if (bot.hp < bot.maxHp / 2) {
        const int slot = arena.roll(0, 2);
        use({ServerSkillSlot::kCarried, slot}, bot.carriedSkills[static_cast<std::size_t>(slot)]);
    }
    if (!bot.petSkills.empty() && arena.chance(30)) use({ServerSkillSlot::kOfPet, 4}, bot.petSkills.front());
    // Rolls 4 and 5 use nothing; 1 to 3 name the skill, in slots -4 to -2.
    if (const int skill = arena.roll(1, 5); skill <= 3) use({ServerSkillSlot::kBuiltIn, skill - 5}, skill);
    return used;
}

ServerAim botAims(Arena& arena, ServerFighter& bot) {
    const ServerFighter& foe = arena.nearestFoe(bot);
    bot.turnTo(foe);
    ServerAim aim = bestAim(arena, bot, foe);
    const int error = foe.hiddenTurns > 0 ? 9 : 3;
    aim.power = std::clamp(aim.power + arena.roll(-error, error), 1, 100);
    return aim;
}

}  // namespace game
