#pragma once

#include <array>
#include <deque>
#include <optional>
#include <random>
#include <vector>

#include "battle/field/TerrainMask.h"
#include "battle/records/Hit.h"
#include "sandbox/server/Reply.h"
#include "sandbox/server/battle/MatchPlan.h"

namespace game {

// What skills and cards have added to the coming shot.
struct ShotBoost {
    int rounds = 1, bullets = 1;
    float damage = 1;
    int criticalPercent = 10;
    int card = 0, petSkill = 0;
    bool isRage = false, isGuided = false, flies = false, freezes = false, burns = false, heals = false;
};

// A player or a monster as the server knows him. He stands on the lowest free point above the ground.
struct ServerFighter {
    static constexpr int kOwnTeam = 2, kOtherTeam = 1;
    static constexpr int kFullSp = 240, kFullRage = 100;
    // States: two of the sample table, which the stand-in gives, and hiding, which the game knows by itself.
    static constexpr int kFrozen = 2, kShielded = 4, kHidden = 16;

    bool isPlayer() const { return isPlayerUid(uid); }
    // Alive, and still in the fight.
    bool fights() const { return hp > 0 && !hasLeft; }
    Point centre() const { return place - Point{0, radius}; }
    void turnTo(const ServerFighter& other) { face = other.place.x < place.x ? Face::left : Face::right; }

    int uid = 0, team = kOtherTeam;
    int sid = 0;  // of a monster, or of a player's weapon
    bool isBoss = false, hasLeft = false;
    Point place, start;
    Face face = Face::right;
    float radius = 25;
    int hp = 0, maxHp = 0, sp = kFullSp, rage = 0;

    std::array<int, 3> carriedSkills{};
    std::vector<int> petSkills, cards;
    ShotBoost boost;
    int freeSteps = 0;  // in SP
    bool isFrozen = false;
    // How many of the fighter's turns have yet to begin until these end.
    int shieldTurns = 0, hiddenTurns = 0, flyRest = 0, assistantRest = 0;
};

// The map of a match, all that is on it, and what can happen there. Places are whole points.
class Arena {
  public:
    // Boxes in the air, and fires in craters.
    struct Thing {
        int id = 0, round = 0;  // in which it came
        Point place;
    };

    Arena(const MatchPlan& plan, const ServerPlayer& player);

    // A random number from low to high, both included.
    int roll(int low, int high);
    bool chance(int percent) { return roll(0, 99) < percent; }

    ServerFighter& own() { return fighters.front(); }
    const ServerFighter& own() const { return fighters.front(); }
    // The fighter with this uid; null when there never was one.
    ServerFighter* find(int uid);
    const ServerFighter* find(int uid) const;
    // The fighters of a team who still fight.
    std::vector<ServerFighter*> team(int team);
    std::vector<ServerFighter*> foesOf(const ServerFighter& fighter);
    // The fighter must have a foe.
    ServerFighter& nearestFoe(const ServerFighter& fighter);
    ServerFighter& addMonster(const MatchPlan::Monster& monster, int x);

    // Where a fall from there ends: at the map's height when there is no ground.
    Point landing(Point from) const;
    bool isOffMap(Point place) const { return place.y >= static_cast<float>(mask.height()); }
    // The place on top of the ground at this x, or as near to it as there is ground.
    Point groundNear(int x) const;
    // Where a step from there leads. None at a wall, at the map's side and above an abyss.
    std::optional<Point> step(Point from, int by) const;

    Hit hurt(ServerFighter& target, int damage, bool isCritical = false);
    Hit heal(ServerFighter& target, int amount);
    // Puts the fighter there. Off the map he dies.
    void drop(ServerFighter& fighter, Point place) const;
    // Digs a crater, hurts all around it, and lets the players fall who have lost their ground.
    std::vector<Hit> blast(Point at, int hole, int damage, const ShotBoost& boost = {});

    TerrainMask mask;
    bool canBomb = false;
    int round = 0, wind = 0;
    std::deque<ServerFighter> fighters;  // the players in the order of their turns, then the monsters
    std::vector<Thing> boxes, fires;
    int lastThing = 0;

  private:
    void addPlayer(const ServerPlayer& player, int team, int position, int hp);

    std::mt19937 mDice;
    int mLastMonster = 0;
};

Fields placeFields(Point place);
inline Fields faceField(Face face) {
    return i8(static_cast<int>(face));
}
// What packets tell of a bullet's hit, and of a hit by a pet or a monster.
Fields bulletHitFields(const Hit& hit);
Fields hitFields(const Hit& hit);

// A list as packets have it: the number of entries, then the fields of each.
Fields listFields(Fields (*count)(int), const auto& list, auto fieldsOf) {
    Fields all = count(sizeOf(list));
    for (const auto& one : list) all += fieldsOf(one);
    return all;
}

}  // namespace game
