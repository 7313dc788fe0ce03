/*
 * Lets fighters use skills and cards, and deals a player's hand. useSkill and useCard first check
 * whether the user has the thing and can pay; a refusal is an empty reply and changes nothing.
 * Then the cost is taken and the effect applied. Healing, hiding and the like happen at once,
 * while changes to a shot are gathered in the user's boost, which fireShot reads later.
 */
#include "sandbox/server/battle/Skills.h"

#include "sandbox/server/battle/MatchTables.h"

namespace game {

namespace {

// The numbers arrive in requests and also index kCosts, so their order matters. Boxes in the shots
// code give skills 5 to 12, which are kCure to kFreeze here.
enum {
    kSecondRound = 1,
    kThreeBullets,
    kStrongShot,
    kFly,
    kCure,
    kCureTeam,
    kGuidedShot,
    kAnger,
    kHide,
    kHideTeam,
    kCarriedFly,
    kFreeze,
    kAssistant
};

// A card's sid is 100 times its kind plus its level.
enum {
    kHeavyShellCard = 1,
    kTwinRocketsCard,
    kWildfireCard,
    kThunderboltCard,
    kDragonBreathCard,
    kBullseyeCard,
    kIronWallCard,
    kFirstAidCard,
    kGuardianAngelCard,
    kLuckyCharmCard,
    kTailwindCard,
    kGhostWalkCard,
    kDeepFreezeCard,
    kStolenTimeCard
};

// The SP that a skill costs; none when the user cannot use it now.
std::optional<int> costOf(const ServerFighter& user, ServerSkillSlot slot, int skill) {
    // Entry skill - 1 belongs to a skill: kStrongShot is 3 and costs 85. Every number up to
    // kRageSkill needs an entry.
    static constexpr int kCosts[] = {100, 100, 85, 140, 140, 160, 90, 110, 50, 140, 140, 140, 100, 0};
    if (slot.kind == ServerSkillSlot::kOfPet) {
        const auto& skills = MatchTables::get().petSkills;
        // The pet must have the skill and the table must know it, because the pet's turn looks it
        // up without a check.
        if (std::ranges::count(user.petSkills, skill) == 0 || !skills.contains(skill)) return std::nullopt;
        return skills.at(skill).cost;
    }
    // A negative code turns into a huge index, which the size check below refuses.
    const auto code = static_cast<std::size_t>(slot.code);
    // A carried skill must lie in the very slot that was named. Otherwise the first three skills
    // are free to use, flying and the assistant need their rest to be over, and the rage skill
    // needs full rage.
    const bool hasIt = slot.kind == ServerSkillSlot::kCarried
                           ? code < user.carriedSkills.size() && user.carriedSkills[code] == skill
                           : skill <= kStrongShot || (skill == kFly && user.flyRest == 0) ||
                                 (skill == kAssistant && user.assistantRest == 0) ||
                                 (skill == kRageSkill && user.rage >= ServerFighter::kFullRage);
    // An empty slot holds 0 and would match a request for skill 0, so numbers below 1 are refused
    // before they can index kCosts.
    if (!hasIt || skill < 1 || skill > kRageSkill) return std::nullopt;
    return kCosts[skill - 1];
}

void rageOf(ServerFighter& user) {
    user.rage = 0;
    user.boost.isRage = true;
    user.boost.damage *= 1.6f;
}

void addRound(ShotBoost& boost) {
    ++boost.rounds;
    // Weakens all rounds, not just the new one: two rounds deal 2 * 0.75 = 1.5 times the damage of
    // one, three deal 3 * 0.5625, about 1.69 times.
    boost.damage *= 0.75f;
}

// Brings about what the skill does, and gives the fields that the reply has for it.
Fields applySkill(Arena& arena, ServerFighter& user, int skill) {
    constexpr int kTeamCure = 300;
    ShotBoost& boost = user.boost;
    const auto uidOf = [](const ServerFighter* fighter) { return fighter->uid; };
    switch (skill) {
        case kSecondRound:
            addRound(boost);
            break;
        case kThreeBullets:
            boost.bullets = 3;
            boost.damage *= 0.55f;
            // If all three bullets hit, they deal 3 * 0.55 = 1.65 times the damage of one.
            break;
        case kStrongShot:
            boost.damage *= 1.3f;
            break;
        case kFly:
            // The rest blocks this skill in costOf until it is back at 0. The carried flight below
            // neither needs nor sets it.
            user.flyRest = 3;
            [[fallthrough]];
        case kCarriedFly:
            boost.flies = true;
            break;
        case kCure:
            return {user.uid, i16(-arena.heal(user, 500).value)};
        case kCureTeam:
            for (ServerFighter* member : arena.team(user.team)) arena.heal(*member, kTeamCure);
            // Tells the same 300 for the whole team, whatever each member gained.
            return {i16(kTeamCure), listFields(i8, arena.team(user.team), uidOf)};
        case kGuidedShot:
            boost.isGuided = true;
            break;
        case kAnger:
            user.rage = std::min(ServerFighter::kFullRage, user.rage + 50);
            return {user.uid, i8(user.rage)};
        case kHide:
            user.hiddenTurns = 2;
            return user.uid;
        case kHideTeam:
            for (ServerFighter* member : arena.team(user.team)) member->hiddenTurns = 2;
            return listFields(i8, arena.team(user.team), uidOf);
        case kFreeze:
            boost.freezes = true;
            break;
        case kAssistant:
            user.assistantRest = 3;
            // The healing itself follows with the next shot.
            boost.heals = true;
            break;
        case kRageSkill:
            rageOf(user);
            break;
        default:
            // What is left is a pet's skill, which is used after the shot.
            boost.petSkill = skill;
    }
    return {};
}

struct CardEffect {
    Fields type = i16(1);  // and its fields; type 1 has none
    std::vector<Hit> hits;
    Replies more;
};

CardEffect applyCard(Arena& arena, ServerFighter& user, int card) {
    constexpr int kRageType = 5, kFreeStepsType = 11, kHideType = 12;
    CardEffect effect;
    ShotBoost& boost = user.boost;
    const auto heal = [&](ServerFighter& target, int amount) {
        // A target at full health gets no entry, so the reply does not count it among the hits.
        if (target.hp < target.maxHp) effect.hits.push_back(arena.heal(target, amount));
    };
    // The level plays no part in the effect: card 402 is of kind 4, the thunderbolt, like 401.
    switch (card / 100) {
        case kHeavyShellCard:
            boost.damage *= 1.2f;
            break;
        case kTwinRocketsCard:
            addRound(boost);
            break;
        case kWildfireCard:
            boost.burns = true;
            break;
        case kThunderboltCard:
            boost.damage *= 1.3f;
            // The shot names this card in the head of each round.
            boost.card = card;
            break;
        case kDragonBreathCard:
            for (ServerFighter* foe : arena.foesOf(user)) effect.hits.push_back(arena.hurt(*foe, 260));
            break;
        case kBullseyeCard:
            boost.criticalPercent += 25;
            break;
        case kIronWallCard:
        case kLuckyCharmCard:
            // Renews the shield to two turns in any case, but tells the new state just when there
            // was no shield before.
            if (std::exchange(user.shieldTurns, 2) == 0)
                effect.more = Reply{2836, user.uid, i16(ServerFighter::kShielded)};
            break;
        case kFirstAidCard:
            heal(user, 300);
            break;
        case kGuardianAngelCard:
            for (ServerFighter* member : arena.team(user.team)) heal(*member, 220);
            break;
        case kTailwindCard:
        case kStolenTimeCard:
            user.freeSteps = ServerFighter::kFullSp / 2;
            effect.type = Fields{i16(kFreeStepsType), user.freeSteps};
            break;
        case kGhostWalkCard:
            user.hiddenTurns = 2;
            effect.type = Fields{i16(kHideType), i8(1)};
            break;
        case kDeepFreezeCard:
            boost.freezes = true;
            break;
        // The rage card ends up here, as does any card of a kind not listed.
        default:
            rageOf(user);
            effect.type = i16(kRageType);
    }
    return effect;
}

}  // namespace

Replies useSkill(Arena& arena, ServerFighter& user, ServerSkillSlot slot, int skill) {
    const auto cost = costOf(user, slot, skill);
    // Nothing has been changed up to here, so a refused request leaves no trace.
    if (!cost || *cost > user.sp) return {};
    user.sp -= *cost;
    // A 0 frees the slot for the next box.
    if (slot.kind == ServerSkillSlot::kCarried) user.carriedSkills[static_cast<std::size_t>(slot.code)] = 0;
    return Reply{70, user.uid, skill, i8(slot.code), applySkill(arena, user, skill)};
}

Replies useCard(Arena& arena, ServerFighter& user, int card) {
    const int cost = MatchTables::valueOf(MatchTables::get().cardCosts, card);
    // The rage card depends on rage and need not be in the hand. For others, erase both tests for
    // the card and takes it out; it runs after the price check, so a card too dear stays in the
    // hand.
    if (card == kRageCard ? user.rage < ServerFighter::kFullRage
                          : cost > user.sp || std::erase(user.cards, card) == 0) {
        return {};
    }
    user.sp -= cost;
    const CardEffect effect = applyCard(arena, user, card);
    // Built after the effect, so that it tells the rage as the card left it.
    Reply used{107, i8(1), user.uid, card, i16(user.sp), i8(user.rage), effect.type, sizeOf(effect.hits)};
    for (const Hit& hit : effect.hits) {
        used.add(hit.uid, placeFields(hit.place), i8(hit.hurtState), i8(hit.critical), hit.value);
    }
    return used + effect.more;
}

Reply dealCards(Arena& arena, ServerFighter& player, std::vector<int> deck) {
    const auto& tables = MatchTables::get();
    player.cards.clear();
    // The pet's skills have the fifth and the sixth slot, so empty slots before them are told, too.
    Reply dealt{108, i8(4)};
    for (int slot = 0; slot < 4; ++slot) {
        const int card = deck.empty() ? 0 : deck[static_cast<std::size_t>(arena.roll(0, sizeOf(deck) - 1))];
        // Removes every copy from the deck, so no card is dealt twice: a deck of 101, 101 and 203
        // fills two slots, and the other two get 0. The deck is a copy, so the caller's stays
        // whole.
        if (std::erase(deck, card) > 0) player.cards.push_back(card);
        dealt.add(card, i16(MatchTables::valueOf(tables.cardCosts, card)));
    }
    std::vector<int> ofPet = player.petSkills;
    // Pads with 0 or cuts to exactly two slots. An empty one has no cost in costOf and is told
    // with 0.
    ofPet.resize(2);
    return dealt.add(listFields(i8, ofPet, [&](int skill) {
        return Fields{skill, i16(costOf(player, {ServerSkillSlot::kOfPet}, skill).value_or(0))};
    }));
}

}  // namespace game
