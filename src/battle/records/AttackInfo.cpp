/*
 * Turns the server's packets for shots, pet attacks, monsters' turns and summons into records. The
 * order of the reads is the format: one read too many, too few or out of place shifts everything
 * behind it. Many reads stand in braced initializers, whose parts C++ evaluates from left to
 * right, which it doesn't promise for the arguments of a call in parentheses. A list follows its
 * count, and some fields are present only if an earlier one calls for them.
 */
#include "battle/records/AttackInfo.h"

#include "actors/tables/BulletBombConfig.h"
#include "actors/tables/StateEffectConfig.h"

namespace game {

namespace {

BulletRecord::TrackPoint readTrackPoint(PackageUnit& in) {
    return {readMapPoint(in), in.readSignedShort()};
}

// Several kinds of events can lie on a bullet's way; only struck boxes are shown.
std::optional<BulletRecord::BoxHit> readPreEvent(PackageUnit& in) {
    constexpr int kBoxHit = 1;
    const int pointIndex = in.readSignedShort();
    // For other kinds nothing more is read: their entry ends after the point index and the kind.
    if (in.readByte() != kBoxHit) return std::nullopt;
    return BulletRecord::BoxHit{pointIndex, in.readByte(), in.readByte(), in.readSignedByte(), in.readSignedShort()};
}

BulletRecord readBulletRecord(PackageUnit& in) {
    BulletRecord bullet;
    bullet.track = readList(in, in.readSignedShort(), readTrackPoint);
    bullet.kind = in.readByte();
    bullet.extraType = in.readSignedShort();
    // The local table decides whether this byte is expected, not the packet, so the table has to
    // agree with the server's.
    if (bullet.extraType != 0 && BulletBombConfig::shared().extraEffects[bullet.extraType].isKeep) {
        bullet.keepId = in.readByte();
    }
    // A kind of 9 is 8 + 1: the bullet explodes and carries the attacker, so a landing follows.
    // With a kind of 2 the hits come next.
    if (bullet.carriesAttacker()) {
        bullet.landing = readMapPoint(in);
        bullet.landsAlive = in.readByte() != 0;
    }
    bullet.hits = readList(in, in.readByte(), readBulletHit);
    for (const auto& box : readList(in, in.readByte(), readPreEvent)) {
        if (box) bullet.boxes.push_back(*box);
    }
    return bullet;
}

AttackRound readAttackRound(PackageUnit& in) {
    return {in.readSignedShort(), in.readByte(), in.readInt(), readList(in, in.readSignedByte(), readBulletRecord)};
}

ShootInfo readShootInfo(PackageUnit& in) {
    ShootInfo info{in.readByte(), in.readSignedShort()};
    if (needReadOtherInfoWithEffectType(info.effectType)) {
        info.uid = in.readInt();
        info.heal = in.readSignedShort();
    }
    return info;
}

PetAttack readPetAttack(PackageUnit& in) {
    // The value isn't used, but it must be read to get to the skill.
    in.readByte();
    return {in.readInt(), readList(in, in.readInt(), readHit)};
}

MonsterOrders::PathPoint readPathPoint(PackageUnit& in) {
    return {readMapPoint(in), in.readByte()};
}

MonsterOrders readMonsterOrders(PackageUnit& in) {
    MonsterOrders orders{in.readInt(), in.readString(), readFace(in), in.readByte(), in.readByte()};
    if (orders.movementKind == MonsterOrders::kByPath) orders.path = readList(in, in.readByte(), readPathPoint);
    orders.target = readMapPoint(in);
    orders.attackKind = in.readByte();
    orders.skill = in.readSignedShort();
    if (orders.attackKind == MonsterOrders::kSkillWithCrater) orders.hole = {readMapPoint(in), in.readSignedShort()};
    orders.hits = readList(in, in.readByte(), readHit);
    if (in.readByte() == 1) orders.shot.emplace();  // read later: the shots follow behind all orders
    return orders;
}

MonsterAppearance readAppearance(PackageUnit& in) {
    return {in.readInt(), in.readSignedShort(), readMapPoint(in), readFace(in), in.readInt(), in.readSignedByte()};
}

}  // namespace

AttackInfo readAttackInfo(PackageUnit& in) {
    AttackInfo attack{in.readInt(), readFace(in), in.readByte() == 1, in.readByte()};
    attack.rounds = readList(in, in.readByte(), readAttackRound);
    attack.shootInfos = readList(in, in.readByte(), readShootInfo);
    // For a monster neither field is read here: power stays 0, and readMonstersTurn() takes
    // nextCamera from behind the shot.
    if (isPlayerUid(attack.attacker)) {
        attack.nextCamera = in.readInt();
        attack.power = in.readByte();
    }
    return attack;
}

std::vector<PetAttack> readPetAttacks(PackageUnit& in) {
    return readList(in, in.readInt(), readPetAttack);
}

MonstersTurn readMonstersTurn(PackageUnit& in) {
    MonstersTurn turn{readList(in, in.readByte(), readMonsterOrders)};
    // The fighter for the camera. A turn without orders may lack it.
    const bool namesCamera = turn.orders.empty() ? in.hasMore() : !turn.orders.back().shot;
    // Only the last order decides. If the first of two monsters shoots and the second doesn't, the
    // camera stands here, ahead of the first one's shot. If the second shoots, the turn's
    // nextCamera stays 0.
    if (namesCamera) turn.nextCamera = in.readInt();
    for (MonsterOrders& orders : turn.orders) {
        if (!orders.shot) continue;
        // Replaces the empty shot that marked these orders. nextCamera has to be set afterwards,
        // as this assignment overwrites the whole record.
        orders.shot = readAttackInfo(in);
        orders.shot->nextCamera = in.readInt();
    }
    return turn;
}

std::vector<MonsterAppearance> readAppearances(PackageUnit& in) {
    return readList(in, in.readByte(), readAppearance);
}

Summons readSummons(PackageUnit& in) {
    return {in.readInt(), in.readString(), readAppearances(in)};
}

}  // namespace game
