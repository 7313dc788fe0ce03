#pragma once

#include <optional>
#include <vector>

#include "battle/records/Hit.h"

namespace game {

// A bullet's whole way, a point for each tick, and what happens at its end.
struct BulletRecord {
    struct TrackPoint {
        Point place;
        int angle = 0;
    };
    // A reward box that the bullet strikes on its way.
    struct BoxHit {
        int pointIndex = 0, box = 0, rewardKind = 0;
        int slot = -1, skill = 0;
    };

    bool explodes() const { return kind & 1; }
    bool carriesAttacker() const { return kind & 8; }
    bool vanishes() const { return kind == 2; }

    std::vector<TrackPoint> track;
    int kind = 0;
    int extraType = 0, keepId = 0;
    Point landing;  // where the attacker lands, if the bullet carries him
    bool landsAlive = true;
    std::vector<Hit> hits;
    std::vector<BoxHit> boxes;
};

// The bullets of an attack that are fired together.
struct AttackRound {
    int bulletSid = 0, bombId = 0, cardSkill = 0;
    std::vector<BulletRecord> bullets;
};

// A state of the attacker that takes effect when a round is fired. Some of these states heal a player.
struct ShootInfo {
    int round = 0, effectType = 0;
    int uid = 0, heal = 0;
};

// A shot as the server has worked it out.
struct AttackInfo {
    int attacker = -1;
    Face face = Face::right;
    bool mirrorsBullets = false;
    int attackType = 0;  // 1: an ultimate shot
    std::vector<AttackRound> rounds;
    std::vector<ShootInfo> shootInfos;
    int nextCamera = 0;  // uid of the fighter that the camera shows afterwards
    int power = 0;       // the attacker's new rage, if he is a player
};
AttackInfo readAttackInfo(PackageUnit& in);

// One attack of a pet after its master's shot. Without hits it is a miss.
struct PetAttack {
    int skill = -1;
    std::vector<Hit> hits;
};
std::vector<PetAttack> readPetAttacks(PackageUnit& in);

// What the server lets a monster do in its turn.
struct MonsterOrders {
    static constexpr int kByPath = 3;                         // a movementKind
    static constexpr int kShoots = 1, kSkillWithCrater = 17;  // attackKinds

    struct PathPoint {
        Point place;
        int flags = 0;
    };
    struct Hole {
        Point place;
        int type = -1;
    };

    int uid = 0;
    std::string line;  // key of the text that the monster says before it acts
    Face face = Face::right;
    int movementKind = 0, assistKind = 0;
    std::vector<PathPoint> path;
    Point target;
    int attackKind = 0, skill = 0;
    Hole hole;
    std::vector<Hit> hits;
    std::optional<AttackInfo> shot;
};

struct MonstersTurn {
    std::vector<MonsterOrders> orders;
    int nextCamera = 0;  // the same, unless the last monster shoots: then its shot names it
};
MonstersTurn readMonstersTurn(PackageUnit& in);

// A monster that comes into a running fight.
struct MonsterAppearance {
    int uid = 0, sid = 0;
    Point place;
    Face face = Face::right;
    int hp = 0, monsterClass = 0;
};
std::vector<MonsterAppearance> readAppearances(PackageUnit& in);

// The monsters that a boss calls into the fight.
struct Summons {
    int boss = 0;
    std::string line;  // key of the text that the boss says meanwhile
    std::vector<MonsterAppearance> monsters;
};
Summons readSummons(PackageUnit& in);

}  // namespace game
