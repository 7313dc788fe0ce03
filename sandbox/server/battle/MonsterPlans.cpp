/*
 * Carries out the turns of small monsters and bosses on the arena, and describes them for the game
 * in one reply. Each turn changes the arena at once and notes in a ToldOrders what the game has to
 * show; of() then seals the notes, and turnOfMonsters packs the sealed turns. A turn first lets
 * the monster fall to its ground, and goes on to an attack if the monster still fights. Summoning
 * is apart from this: it has a reply of its own.
 */
#include "sandbox/server/battle/MonsterPlans.h"

#include "sandbox/server/battle/Bots.h"
#include "sandbox/server/battle/Shots.h"

namespace game {

namespace {

constexpr int kBiteDamage = 150, kBossDamage = 280, kBossBullet = 2, kBossHole = 1;

// The values go to the game as bytes, so a new kind must not shift those after it.
enum {
    kStrike,
    kShot,
    kMagic = 5,
    kTeleportStrikes,
    kFallingMissile,
    kVenom = 9,
    kPose = 12,
    kAreaStrike,
    kThrow,
    kShockWave,
    kLeaving,
    kMagicWithCrater,
    kQuake,
    kSecondQuake,
    kNoAttack = 255
};

struct ToldTurn {
    Fields orders, shot;  // the shot is empty where there is none
};

// The orders of all monsters; the player whom the camera shows next, unless the last monster shoots; then the shots,
// each with that player behind it.
Reply turnOfMonsters(const Arena& arena, const std::vector<ToldTurn>& turns) {
    const Fields next = arena.own().uid;
    Reply all(97, listFields(i8, turns, [](const ToldTurn& turn) { return turn.orders; }));
    // Needs at least one turn. If two monsters act and the first alone shoots, the order is:
    // orders, next player, shot, next player. If both shoot, it is: orders, shot, next player,
    // shot, next player.
    if (turns.back().shot.bytes.empty()) all.add(next);
    for (const ToldTurn& turn : turns) {
        if (!turn.shot.bytes.empty()) all.add(turn.shot, next);
    }
    return all;
}

// A monster's turn, which ends where the monster now is.
struct ToldOrders {
    // Reads the monster's place at the moment of the call, so it must come after all movement. The
    // face is a copy instead, and has to be set again whenever the monster turns.
    ToldTurn of(const ServerFighter& monster) const {
        const Fields orders{monster.uid,
                            line,
                            faceField(face),
                            movement,
                            placeFields(monster.place),
                            i8(attackKind),
                            i16(skill),
                            hole,
                            listFields(i8, hits, hitFields),
                            i8(!shot.bytes.empty())};
        return {orders, shot};
    }

    std::string line;
    Face face = Face::left;
    Fields movement{i8(0), i8(0)};  // its kind, no assist, and a path's points
    int attackKind = kNoAttack, skill = 0;
    Fields hole{};
    std::vector<Hit> hits;
    Fields shot{};
};

// A monster that has lost its ground falls now. False when there is no ground below: its path then leads out of the
// fight.
bool settleMonster(Arena& arena, ServerFighter& monster, ToldOrders& orders) {
    constexpr int kByPath = 3, kWalksAndLeaves = 8 | 4;
    // The drop comes first, since it decides whether the monster still fights, and the path below
    // needs the place where it ended.
    arena.drop(monster, arena.landing(monster.place));
    if (monster.fights()) return true;
    monster.hasLeft = true;
    orders.movement = Fields{i8(kByPath), i8(0), i8(1), placeFields(monster.place), i8(kWalksAndLeaves)};
    return false;
}

ToldTurn smallMonsterActs(Arena& arena, ServerFighter& monster, bool shoots) {
    constexpr int kStride = 4, kStrides = 45;
    ToldOrders orders{.face = monster.face};
    if (!settleMonster(arena, monster, orders) || arena.foesOf(monster).empty()) return orders.of(monster);
    ServerFighter& prey = arena.nearestFoe(monster);
    monster.turnTo(prey);
    orders.face = monster.face;
    if (shoots) {
        // Replaces the whole boost, so nothing stays from an earlier shot. At a quarter of the 620
        // that a shot deals, a hit starts from 155, close to a bite.
        monster.boost = {.damage = 0.25f};
        orders.attackKind = kShot;
        orders.shot = fireShot(arena, monster, botAims(arena, monster), kBossBullet);
        return orders.of(monster);
    }
    const float reach = monster.radius + prey.radius;
    // At most 45 strides of 4, so 180 units in a turn. Where a step is impossible the monster
    // keeps its place.
    for (int i = 0; i < kStrides && std::abs(prey.place.x - monster.place.x) > reach; ++i) {
        monster.place =
            arena.step(monster.place, monster.face == Face::left ? -kStride : kStride).value_or(monster.place);
    }
    // The walk looks at the horizontal distance alone, but the bite at the whole one. With a reach
    // of 40, a prey 40 away and 40 higher is about 57 off and within 60; at 50 higher it is 64 off
    // and gets away.
    if ((prey.place - monster.place).length() <= 1.5f * reach) {
        orders.attackKind = kStrike;
        orders.hits = {arena.hurt(prey, kBiteDamage, arena.chance(10))};
    }
    return orders.of(monster);
}

void driftTo(ServerFighter& boss, Point place, ToldOrders& orders) {
    constexpr int kByDrifting = 1;
    boss.place = place;
    // Drifting has no path points: the game learns the destination from the place that of() adds.
    orders.movement = Fields{i8(kByDrifting), i8(0)};
}

// The boss hovers high up: what he drops starts below him, and venom a good way further down.
void hoverAbove(const ServerFighter& prey, ServerFighter& boss, ToldOrders& orders) {
    constexpr float kHeight = 400;
    // Stops at the top of the map: above a prey at 650 the boss hovers at 250, above one at 300 at
    // 0.
    driftTo(boss, {prey.place.x, std::max(0.0f, prey.place.y - kHeight)}, orders);
}

void returnToPost(const Arena& arena, ServerFighter& boss, ToldOrders& orders) {
    // Brings the boss back after hoverAbove. If he hovers right over his start, nothing is done
    // here, and settleMonster lets him fall.
    if (boss.place.x == boss.start.x) return;
    // The height is looked up anew, as the ground there may have changed since.
    boss.start = arena.groundNear(static_cast<int>(boss.start.x));
    driftTo(boss, boss.start, orders);
}

void planBossAttack(Arena& arena, ServerFighter& boss, ToldOrders& orders) {
    constexpr int kByTeleport = 2, kPlainPose = 114, kRingSkill = 101, kBurstSkill = 106, kLightning = 1155;
    ServerFighter& prey = arena.nearestFoe(boss);
    boss.turnTo(prey);
    orders.face = boss.face;
    const auto strike = [&](ServerFighter& target, int damage) {
        // The check is made for each strike, so the second of two is left out once the first has
        // put the target out of the fight.
        if (target.fights()) orders.hits.push_back(arena.hurt(target, damage, arena.chance(10)));
    };
    switch (orders.attackKind) {
        case kShot:
            orders.shot = fireShot(arena, boss, botAims(arena, boss), kBossBullet);
            break;
        case kPose:
            // This hit is written by hand, without arena.hurt, so the prey loses nothing by a
            // pose.
            orders.hits = {{.uid = prey.uid, .place = prey.place, .passiveState = kPlainPose, .power = prey.rage}};
            break;
        case kLeaving:
            boss.hasLeft = true;
            break;
        case kNoAttack:
            break;
        case kMagicWithCrater:
            orders.skill = kBurstSkill;
            orders.hole = Fields{placeFields(prey.place), i16(arena.canBomb ? kBossHole : -1)};
            orders.hits = arena.blast(prey.place, kBossHole, kBossDamage);
            break;
        case kTeleportStrikes:
            // Two strikes of 140 add up to one full strike of 280.
            for (int i = 0; i < 2; ++i) strike(prey, kBossDamage / 2);
            break;
        case kFallingMissile:
        case kVenom:
            hoverAbove(prey, boss, orders);
            strike(prey, kBossDamage);
            break;
        case kQuake:
        case kSecondQuake:
            orders.movement = Fields{i8(kByTeleport), i8(0)};
            [[fallthrough]];
        case kAreaStrike:
        case kShockWave:
            // Multiplies before it divides: 280 * 2 / 3 gives 186, whereas 2 / 3 alone would be 0.
            for (ServerFighter* foe : arena.foesOf(boss)) strike(*foe, kBossDamage * 2 / 3);
            break;
        case kMagic:
        case kThrow:
            orders.skill = orders.attackKind == kMagic ? kRingSkill : kLightning;
            [[fallthrough]];
        default:
            // Also serves kStrike, which has no case of its own.
            strike(prey, kBossDamage);
    }
}

Reply bossSummons(Arena& arena, const ServerFighter& boss) {
    const int x = static_cast<int>(boss.place.x);
    // The first pointer is still used after the second monster is added, so the arena must not
    // move its fighters when it adds one.
    const std::vector<ServerFighter*> called{&arena.addMonster({sample::kSlime, 400}, x - 330),
                                             &arena.addMonster({sample::kGhost, 500}, x - 210)};
    return {96, boss.uid, "TXT_PVE_BOSS_SUMMONS", appearanceFields(called)};
}

}  // namespace

int monsterClassOf(const ServerFighter& monster) {
    return monster.isBoss ? 4 : 1;
}

Fields appearanceFields(const std::vector<ServerFighter*>& monsters) {
    return listFields(i8, monsters, [](const ServerFighter* one) {
        return Fields{one->uid, i16(one->sid),           placeFields(one->place), faceField(one->face),
                      one->hp,  i8(monsterClassOf(*one))};
    });
}

Reply smallMonstersAct(Arena& arena, const std::vector<ServerFighter*>& monsters) {
    // Rolled once for the whole group, so that either all shoot or all walk.
    const bool isVolley = arena.chance(25);
    std::vector<ToldTurn> turns;
    for (ServerFighter* monster : monsters) {
        // The shot of another monster may have killed this one.
        if (monster->fights()) turns.push_back(smallMonsterActs(arena, *monster, isVolley));
    }
    return turnOfMonsters(arena, turns);
}

Reply monsterWalks(Arena& arena, ServerFighter& monster, int x) {
    // The face compares the goal with the old place, so it must be set before the monster moves.
    const ToldOrders orders{.face = static_cast<float>(x) < monster.place.x ? Face::left : Face::right};
    monster.place = arena.groundNear(x);
    return turnOfMonsters(arena, {orders.of(monster)});
}

Reply bossActs(Arena& arena, ServerFighter& boss, int attackKind) {
    if (attackKind == MatchPlan::kSummons) return bossSummons(arena, boss);
    ToldOrders orders{.line = arena.round % 4 == 1 ? "TXT_PVE_BOSS_THREAT" : "", .face = boss.face};
    // The return comes before the fall, so that the ground is tested at his post and not under the
    // place where he hovered. Without ground he leaves, and the attack stays kNoAttack.
    returnToPost(arena, boss, orders);
    if (settleMonster(arena, boss, orders)) {
        orders.attackKind = attackKind;
        planBossAttack(arena, boss, orders);
    }
    return turnOfMonsters(arena, {orders.of(boss)});
}

}  // namespace game
