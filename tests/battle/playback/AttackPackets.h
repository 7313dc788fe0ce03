#pragma once

#include "sandbox/server/Reply.h"

namespace game {

// Every kind of field that an attack can have, written without the stand-in's help.

// Player 2001 shoots to the left with full rage: a round of two bullets, then one that carries him.
inline Fields fullAttackOfPlayer() {
    const Fields hitPlayer{1001, i8(1), i8(1), 120, i16(2), i16(4), i16(410), i16(-5), i8(200), i8(2), i16(1), i16(5)};
    const Fields hitMonster{7, i8(0), i8(0), -30, i16(0), i16(0), i16(700), i16(599), i8(0), "TXT_OUCH", i8(0)};
    const Fields otherEvent{i16(0), i8(2)}, box{i16(1), i8(1), i8(9), i8(3), i8(-1), i16(12)};
    const Fields track{i16(2), i16(800), i16(-40), i16(-135), i16(420), i16(600), i16(120)};
    const Fields bursting{track, i8(1), i16(2), i8(77), i8(2), hitPlayer, hitMonster, i8(2), otherEvent, box};
    const Fields lost{i16(0), i8(2), i16(0), i8(0), i8(0)};
    const Fields carrying{i16(1), i16(300), i16(500), i16(0), i8(8), i16(1), i16(300), i16(900), i8(0), i8(0), i8(0)};
    const Fields rounds{i8(2), i16(3), i8(4), 301, i8(2), bursting, lost, i16(1), i8(0), -1, i8(1), carrying};
    const Fields shootInfos{i8(2), i8(0), i16(73), 2001, i16(55), i8(1), i16(3)};
    return {2001, i8(1), i8(1), i8(1), rounds, shootInfos, 1001, i8(40)};
}

// A miss, then a hit on a player and on a monster.
inline Fields twoPetAttacks() {
    const Fields player{1001, i16(400), i16(599), i8(1), i8(2), 33, i16(1), i16(4), i8(60), i8(1), i16(2)};
    const Fields monster{7, i16(700), i16(599), i8(0), i8(0), -9, i16(0), i16(0), i8(0), "TXT_OUCH", i8(0)};
    return {2, i8(5), 201, 0, i8(5), 202, 2, player, monster};
}

// A monster that follows a path and leaves a crater.
inline Fields ordersOfClimber() {
    const Fields hit{1001, i16(400), i16(599), i8(1), i8(0), 25, i16(0), i16(0), i8(10), i8(0)};
    const Fields path{i8(2), i16(650), i16(590), i8(8), i16(600), i16(500), i8(6)};
    const Fields crater{i16(410), i16(605), i16(2)};
    return {7, "TXT_GRR", i8(1), i8(3), i8(2), path, i16(600), i16(500), i8(17), i16(101), crater, i8(1), hit, i8(0)};
}
// A monster that shoots. Its shot follows behind the orders of all.
inline Fields ordersOfShooter(int uid) {
    return {uid, "", i8(0), i8(0), i8(0), i16(900), i16(599), i8(1), i16(-1), i8(0), i8(1)};
}
inline Fields shotOfMonster(int uid) {
    return {uid, i8(0), i8(0), i8(0), i8(1), i16(2), i8(2), 0, i8(-1), i8(0)};
}
inline Fields turnOfTwoMonsters() {
    return {i8(2), ordersOfClimber(), ordersOfShooter(8), shotOfMonster(8), 1001};
}

inline Fields twoAppearances() {
    return {i8(2), 7, i16(1), i16(700), i16(-20), i8(1), 300, i8(1), 8, i16(3), i16(900), i16(599), i8(0), 9000, i8(4)};
}

}  // namespace game
