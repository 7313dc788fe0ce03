/*
 * Sets up the map and fighters of a match and applies what happens to them: steps, falls, harm,
 * healing and craters. Heights grow downwards, and a fall ends at the last free point above the
 * ground or at the map's height. Harm goes through hurt, which returns a Hit; blast corrects that
 * Hit after the fall, and the field functions at the end lay it out for packets. Random numbers
 * come from one generator seeded by the plan, so adding or reordering rolls changes all that
 * follow.
 */
#include "sandbox/server/battle/Arena.h"

#include "sandbox/server/battle/MatchTables.h"

namespace game {

namespace {

constexpr int kHighestStep = 14, kMapMargin = 30;

Fields harmFields(const Hit& hit) {
    return {i8(hit.hurtState), i8(hit.critical), hit.value, i16(hit.activeState), i16(hit.passiveState)};
}

Fields aftermathFields(const Hit& hit) {
    Fields all = i8(hit.power);
    // The layout depends on the uid, which is why both callers write the uid before these fields.
    if (hit.uid <= 500) all += hit.speech;
    return {all, listFields(i8, hit.removedStates, i16)};
}

// Reports the target as it is now, so health and rage must be changed before the call.
Hit hitOn(const ServerFighter& target, int value) {
    return {.uid = target.uid, .place = target.place, .hurtState = target.hp > 0, .value = value, .power = target.rage};
}

}  // namespace

Arena::Arena(const MatchPlan& plan, const ServerPlayer& player)
    : mask(MatchTables::get().map(plan.map).mask), canBomb(MatchTables::get().map(plan.map).canBomb), mDice(plan.seed) {
    addPlayer(player, ServerFighter::kOwnTeam, 0, plan.hp);
    // Runs over the longer team so that the turns alternate: the own player, first foe, first
    // friend, second foe, second friend. The shorter team simply runs out.
    for (std::size_t i = 0; i < std::max(plan.friends.size(), plan.foes.size()); ++i) {
        const int position = static_cast<int>(i);
        if (i < plan.foes.size()) {
            addPlayer(ServerPlayer::other(plan.foes[i]), ServerFighter::kOtherTeam, position, plan.hp);
        }
        if (i < plan.friends.size()) {
            // One further, as the own player already has position 0.
            addPlayer(ServerPlayer::other(plan.friends[i]), ServerFighter::kOwnTeam, position + 1, plan.hp);
        }
    }
    for (const auto& monster : plan.monsters) {
        // mLastMonster is read before addMonster raises it, so ordinary monsters stand 550, 680,
        // 810 points from the right; a boss uses up a number too.
        addMonster(monster, mask.width() - (monster.isBoss ? plan.bossFromRight : 550 + 130 * mLastMonster));
    }
}

void Arena::addPlayer(const ServerPlayer& player, int team, int position, int hp) {
    ServerFighter& fighter = fighters.emplace_back(ServerFighter{.uid = player.uid, .team = team});
    const auto weapon = player.worn.find(static_cast<int>(WearType::weapon));
    fighter.sid = weapon == player.worn.end() ? 1 : weapon->second.sid;
    // Position 0 stands 460 to 500 points from its side and position 1 stands 340 to 380, nearer
    // the edge. The other team is mirrored.
    const int fromSide = 480 - 120 * position + roll(-20, 20);
    fighter.face = team == ServerFighter::kOwnTeam ? Face::right : Face::left;
    fighter.place = fighter.start = groundNear(fighter.face == Face::right ? fromSide : mask.width() - fromSide);
    fighter.hp = fighter.maxHp = hp > 0 ? hp : player.attributes.life;
    if (const ServerPet* pet = player.fightingPet()) fighter.petSkills = pet->activeSkills;
}

ServerFighter& Arena::addMonster(const MatchPlan::Monster& monster, int x) {
    const int height = MatchTables::valueOf(MatchTables::get().monsterHeights, monster.sid);
    const Point ground = groundNear(x);
    // A deque keeps references to its elements valid when it grows at the end, so a monster can
    // join while others are being referred to. Its radius is half its height but at least 25.
    return fighters.emplace_back(ServerFighter{.uid = ++mLastMonster,
                                               .sid = monster.sid,
                                               .isBoss = monster.isBoss,
                                               .place = ground,
                                               .start = ground,
                                               .face = Face::left,
                                               .radius = static_cast<float>(std::max(25, height / 2)),
                                               .hp = monster.hp,
                                               .maxHp = monster.hp});
}

// The library's distributions differ between compilers; its generator does not.
int Arena::roll(int low, int high) {
    // high must not be below low. For -20 to 20 the remainder of 41 is shifted down by 20.
    return low + static_cast<int>(mDice() % static_cast<unsigned>(high - low + 1));
}

ServerFighter* Arena::find(int uid) {
    return const_cast<ServerFighter*>(std::as_const(*this).find(uid));
}

const ServerFighter* Arena::find(int uid) const {
    const auto found = std::ranges::find(fighters, uid, &ServerFighter::uid);
    return found == fighters.end() ? nullptr : &*found;
}

std::vector<ServerFighter*> Arena::team(int team) {
    std::vector<ServerFighter*> members;
    for (ServerFighter& fighter : fighters) {
        if (fighter.team == team && fighter.fights()) members.push_back(&fighter);
    }
    return members;
}

std::vector<ServerFighter*> Arena::foesOf(const ServerFighter& fighter) {
    return team(fighter.team == ServerFighter::kOwnTeam ? ServerFighter::kOtherTeam : ServerFighter::kOwnTeam);
}

ServerFighter& Arena::nearestFoe(const ServerFighter& fighter) {
    // The minimum of an empty list is undefined, hence the need for a foe. Among equally near foes
    // the earliest in the turn order wins.
    return *std::ranges::min(foesOf(fighter), {}, [&](auto* foe) { return (foe->place - fighter.place).length(); });
}

// A point already resting on the ground comes back unchanged, by which blast tells who has lost
// his footing.
Point Arena::landing(Point from) const {
    while (!isOffMap(from) && mask.isFree({from.x, from.y + 1})) ++from.y;
    return from;
}

Point Arena::groundNear(int x) const {
    // Searches outwards in steps of 10, left before right, dropping from the top of the map. The
    // clamp keeps the result off the sides.
    for (int away = 0; away < mask.width(); away += 10) {
        for (const int tried : {x - away, x + away}) {
            const int inside = std::clamp(tried, kMapMargin, mask.width() - kMapMargin);
            const Point ground = landing({static_cast<float>(inside), 0});
            if (!isOffMap(ground)) return ground;
        }
    }
    return {static_cast<float>(x), 0};
}

std::optional<Point> Arena::step(Point from, int by) const {
    const int x = static_cast<int>(from.x) + by;
    if (x < kMapMargin || x > mask.width() - kMapMargin) return std::nullopt;
    // Takes the lowest free point up to 14 above, then falls from it, so the same loop serves
    // slopes in both directions. Ground 5 points higher is climbed; 15 points higher is a wall.
    for (int up = 0; up <= kHighestStep; ++up) {
        const Point free{static_cast<float>(x), from.y - static_cast<float>(up)};
        if (!mask.isFree(free)) continue;
        const Point ground = landing(free);
        return isOffMap(ground) ? std::nullopt : std::optional(ground);
    }
    return std::nullopt;
}

// The order matters: the critical half is added first, the shield takes 15 percent of the sum, and
// the rest is capped at the health left. A critical 100 on a shielded player becomes 150, then
// 128, and gives 6 rage.
Hit Arena::hurt(ServerFighter& target, int damage, bool isCritical) {
    if (isCritical) damage += damage / 2;
    if (target.shieldTurns > 0) damage -= damage * 15 / 100;
    damage = std::min(damage, target.hp);
    target.hp -= damage;
    if (target.isPlayer()) target.rage = std::min(ServerFighter::kFullRage, target.rage + damage / 20);
    Hit hit = hitOn(target, damage);
    hit.critical = isCritical;
    return hit;
}

Hit Arena::heal(ServerFighter& target, int amount) {
    amount = std::min(amount, target.maxHp - target.hp);
    target.hp += amount;
    // A negative value marks healing, and only what was really restored is reported.
    return hitOn(target, -amount);
}

void Arena::drop(ServerFighter& fighter, Point place) const {
    fighter.place = place;
    if (isOffMap(place)) fighter.hp = 0;
}

std::vector<Hit> Arena::blast(Point at, int hole, int damage, const ShotBoost& boost) {
    const CraterShape& crater = MatchTables::get().crater(hole);
    // Cut before the loop, so that landing already sees the new hole.
    if (canBomb) mask.cut(crater, at);
    const float reach = static_cast<float>(crater.width() / 2 + 25);
    std::vector<Hit> hits;
    for (ServerFighter& target : fighters) {
        if (!target.fights()) continue;
        // Measured from the fighter's edge. A crater 80 wide reaches 65 points, so at a gap of
        // 32.5 a damage of 100 becomes 50.
        const float gap = std::max(0.0f, (target.centre() - at).length() - target.radius);
        const int share = std::max(0, static_cast<int>(static_cast<float>(damage) * (1 - gap / reach)));
        // Monsters only fall when they next walk.
        const Point ground = target.isPlayer() ? landing(target.place) : target.place;
        if (share == 0 && ground == target.place) continue;
        Hit hit = hurt(target, share, share > 0 && chance(boost.criticalPercent));
        if (target.hp > 0) drop(target, ground);
        // Taken again, because the fall came after the Hit was made and may have killed him.
        hit.place = target.place;
        hit.hurtState = target.hp > 0;
        // The exchange stands last, so the flag is set only when all else holds, and a fighter
        // already frozen is not reported again.
        if (boost.freezes && share > 0 && target.isPlayer() && target.hp > 0 && !std::exchange(target.isFrozen, true)) {
            hit.activeState = ServerFighter::kFrozen;
        }
        hits.push_back(hit);
    }
    return hits;
}

Fields placeFields(Point place) {
    return {i16(static_cast<int>(place.x)), i16(static_cast<int>(place.y))};
}

Fields bulletHitFields(const Hit& hit) {
    return {hit.uid, harmFields(hit), placeFields(hit.place), aftermathFields(hit)};
}

Fields hitFields(const Hit& hit) {
    return {hit.uid, placeFields(hit.place), harmFields(hit), aftermathFields(hit)};
}

}  // namespace game
